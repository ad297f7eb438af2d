/*
 * Turns the state of a pay action into what covers the screen: a confirmation page, a waiting
 * panel, or nothing. The caller owns that state and changes it; dropping the wait through the
 * scrim or the modal's close request just calls `onDrop`.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { Modal } from '../../platform/Modal.tsx';
import { Spinner } from '../../ui/components/Spinner.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import type { PayActionState } from './pay-action.ts';
import { StepUpPage } from './StepUpPage.tsx';

type Props = { readonly action: PayActionState; readonly onDrop: () => void };

/** Covers the screen while the pay service is asked, or while the user has to confirm. */
export function PayOverlay({ action: { isAsking, stepUp }, onDrop }: Props) {
  const styles = useStyles(makeStyles);
  // Confirmation goes first, so it replaces the waiting panel even if `isAsking` is still true.
  // The URL as key gives another confirmation a fresh page, with no state left from the one
  // before.
  if (stepUp) return <StepUpPage key={stepUp.url} stepUp={stepUp} />;
  if (!isAsking) return null;
  return (
    <Modal
      transparent
      accessibilityLabel={t('Connecting to Pay...')}
      animationType="fade"
      onRequestClose={onDrop}
    >
      <View style={styles.layer}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t('Cancel')}
          onPress={onDrop}
          style={[StyleSheet.absoluteFill, styles.scrim]}
        />
        <View style={styles.panel}>
          <Spinner size="large" />
          <Text style={styles.text}>{t('Connecting to Pay...')}</Text>
        </View>
      </View>
    </Modal>
  );
}

/**
 * The scrim fills the whole layer and is drawn before the panel, its sibling. A tap beside the
 * panel therefore cancels, while a tap on the panel does not reach the scrim.
 */
const makeStyles = ({ bg, text, scrim, rL, space }: ThemeTokens) =>
  StyleSheet.create({
    layer: { flex: 1, alignItems: 'center', justifyContent: 'center' },
    scrim: { backgroundColor: scrim },
    panel: {
      alignItems: 'center',
      gap: space.lg,
      padding: space.xl,
      backgroundColor: bg,
      borderRadius: rL,
    },
    text: { ...TYPE.body, color: text },
  });
