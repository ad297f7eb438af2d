/*
 * Lays out a payment form: the caller's fields on top, the review button with its notes below. The
 * step of the form decides what is shown. While fees are checked only the button's title changes,
 * and while the payment is sent the fields also fade and stop taking touches. The button follows
 * form.canReview and starts form.review, whose progress comes back as the next step.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { useKbPad } from '../../ui/keyboard-hooks.ts';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { useIsLate } from '../../ui/use-is-late.ts';
import { sendScreenStyles } from './send-screen-styles.ts';
import type { PaymentForm } from './use-payment-form.ts';

type Props = {
  readonly form: PaymentForm;
  readonly reviewTitle?: string;
  /** Shown below the review button. */
  readonly note?: string;
  /** Shown at the very end, so that nothing moves when it appears. */
  readonly warning?: ReactNode;
  /** The form's fields. */
  readonly children: ReactNode;
};

/**
 * The fields of a payment form with the review button. The form scrolls, stays above the keyboard, and is
 * disabled while the payment is sent.
 */
export function PaymentFields({ form, reviewTitle = t('Review'), note, warning, children }: Props) {
  const shared = useStyles(sendScreenStyles);
  const styles = useStyles(makeStyles);
  // The ref and onLayout must sit on the same ScrollView that gets the padding. That view lets its
  // children handle taps while the keyboard is open, so the first tap on the button counts and
  // doesn't just close the keyboard.
  const { pad, ref, onLayout } = useKbPad();
  const { kind } = form.step;
  const isSending = kind === 'sending';
  // False outside of these two steps, in which case the button falls back to reviewTitle.
  const busyTitle = kind === 'building' ? t('Checking fees…') : isSending && t('Sending…');
  return (
    <ScrollView
      ref={ref}
      onLayout={onLayout}
      keyboardShouldPersistTaps="handled"
      style={shared.host}
      contentContainerStyle={[styles.content, { paddingBottom: pad + BOTTOM }]}
    >
      <View pointerEvents={isSending ? 'none' : 'auto'} style={[styles.fields, isSending && BUSY]}>
        {children}
      </View>
      <View style={styles.end}>
        <GoldButton
          title={busyTitle || reviewTitle}
          disabled={!form.canReview}
          onPress={() => void form.review()}
        />
        {!!note && <Text style={styles.note}>{note}</Text>}
        {isSending && <SlowReason />}
        {warning}
      </View>
    </ScrollView>
  );
}

function SlowReason() {
  const styles = useStyles(makeStyles);
  // Mounted only while sending, so the wait begins anew with each payment and the text is gone as
  // soon as the step changes.
  if (!useIsLate(PATIENCE_MS)) return null;
  return (
    <Text role="status" style={styles.note}>
      {t('The network is slow. You may leave this screen: the app will say how it ended.')}
    </Text>
  );
}

const PATIENCE_MS = 4000;
/**
 * Added to the keyboard's padding: with a pad of 300 the content ends 324 above the bottom edge.
 * It replaces the bottom part of the general padding because it comes later in the style list.
 */
const BOTTOM = 24;
/**
 * Applied to the fields alone; the button and the notes below stay fully visible because they tell
 * what is going on.
 */
const BUSY = { opacity: 0.5 };

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    content: { gap: space.xl, padding: space.gutter },
    fields: { gap: space.lg },
    end: { gap: space.md },
    note: { ...TYPE.secondary, color: muted, textAlign: 'center' },
  });
