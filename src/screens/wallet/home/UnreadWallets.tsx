/*
 * Fills the place of the wallet list with a spinner while the wallets are being read. If that
 * takes unusually long, a note below the spinner tells the user how to try again.
 */
import { StyleSheet, Text } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { GlassCard } from '../../../ui/components/GlassCard.tsx';
import { Spinner } from '../../../ui/components/Spinner.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { useIsLate } from '../../../ui/use-is-late.ts';

/**
 * Four seconds, so that a read of ordinary length shows the spinner alone and the advice to lock
 * the app doesn't alarm anybody too early.
 */
const PATIENCE_MS = 4000;

/** Shown until the wallet list has been read from the device. */
export function UnreadWallets() {
  const styles = useStyles(makeStyles);
  const isLate = useIsLate(PATIENCE_MS);
  return (
    <GlassCard style={styles.card}>
      <Spinner />
      {isLate && (
        <Text role="status" style={styles.note}>
          {t("Your wallets are still being read. If they don't show, lock the app and unlock it.")}
        </Text>
      )}
    </GlassCard>
  );
}

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    card: { alignItems: 'center', gap: space.md, padding: space.xl },
    note: { ...TYPE.secondary, color: muted, textAlign: 'center' },
  });
