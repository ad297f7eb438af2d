/*
 * Puts the scanned key and a warning before the user, and leaves both outcomes to the callbacks.
 * The key, the busy flag and the error come from the pairing state that `AddDevice` spreads into
 * the props, so this step changes only when that state does.
 */
import { StyleSheet, Text } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { GlassCard } from '../../../ui/components/GlassCard.tsx';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { PressableScale } from '../../../ui/components/PressableScale.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { StepPage } from './StepPage.tsx';

type Props = {
  /**
   * Shown unshortened, since the user has to compare it with the key on the other device.
   */
  readonly pairKey: string;
  /**
   * Disables only the confirming button, so that a second press can't start the handoff again.
   * Cancelling stays possible meanwhile.
   */
  readonly pairBusy: boolean;
  /**
   * The untranslated text, which goes through `t` when it is shown. Null leaves out the alert.
   */
  readonly pairError: string | null;
  readonly onConfirm: () => void;
  readonly onCancel: () => void;
};

/** Shows the key that was scanned, and asks for a confirmation before the phrase is handed over. */
export function ConfirmStep({ pairKey, pairBusy, pairError, onConfirm, onCancel }: Props) {
  const styles = useStyles(makeStyles);
  // The card goes in as `subject`, apart from the error and the buttons, which are the children.
  // The error therefore stands directly above the button that can be pressed again.
  return (
    <StepPage
      note={t('Move your identity to a new device. Nothing goes through any server.')}
      subject={
        <GlassCard style={styles.card}>
          <Text style={styles.caption}>{t('New device key')}</Text>
          <Text selectable style={styles.key}>
            {pairKey}
          </Text>
          <Text style={styles.warning}>
            {t(
              'Go on only if your new device shows the same key. Whoever has that device gets your recovery phrase and controls your funds.',
            )}
          </Text>
        </GlassCard>
      }
    >
      {pairError && (
        <Text accessibilityRole="alert" style={styles.error}>
          {t(pairError)}
        </Text>
      )}
      <GoldButton title={t('Add this device')} disabled={pairBusy} onPress={onConfirm} />
      <PressableScale
        accessibilityRole="button"
        accessibilityLabel={t('Cancel')}
        onPress={onCancel}
        style={styles.cancel}
      >
        <Text style={styles.cancelTitle}>{t('Cancel')}</Text>
      </PressableScale>
    </StepPage>
  );
}

const makeStyles = ({ text, muted, red, space }: ThemeTokens) =>
  StyleSheet.create({
    card: { gap: space.sm, padding: space.lg },
    caption: { ...TYPE.caption, color: muted },
    key: { ...TYPE.monoBody, color: text },
    warning: { ...TYPE.secondary, color: red },
    error: { ...TYPE.secondary, marginBottom: space.lg, color: red, textAlign: 'center' },
    cancel: { minHeight: 48, justifyContent: 'center', marginTop: space.xs },
    cancelTitle: { ...TYPE.bodyEmphasis, color: muted, textAlign: 'center' },
  });
