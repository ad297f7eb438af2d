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
  /** Stands below the review button. */
  readonly note?: string;
  /** The fields. */
  readonly children: ReactNode;
};

/** A form over its review button: it scrolls, keeps above the keyboard, and rests while it sends. */
export function PaymentFields({ form, reviewTitle = t('Review'), note, children }: Props) {
  const shared = useStyles(sendScreenStyles);
  const styles = useStyles(makeStyles);
  const { pad, ref, onLayout } = useKbPad();
  const { kind } = form.step;
  const isSending = kind === 'sending';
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
        {isSending ? <SendingNote note={note} /> : <Note text={note} />}
      </View>
    </ScrollView>
  );
}

/** Until a payment takes long, nothing changes. */
function SendingNote({ note }: { readonly note: string | undefined }) {
  const reason = t(
    'The network is slow to answer. You may leave this screen: the app will say how the payment ended.',
  );
  return <Note text={useIsLate(PATIENCE_MS) ? reason : note} />;
}

function Note({ text }: { readonly text: string | undefined }) {
  const styles = useStyles(makeStyles);
  return text ? <Text style={styles.note}>{text}</Text> : null;
}

const PATIENCE_MS = 4000;
const BOTTOM = 24;
const BUSY = { opacity: 0.5 };

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    content: { gap: space.xl, padding: space.gutter },
    fields: { gap: space.lg },
    end: { gap: space.md },
    note: { ...TYPE.secondary, color: muted, textAlign: 'center' },
  });
