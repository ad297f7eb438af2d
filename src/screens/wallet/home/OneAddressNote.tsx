import { StyleSheet, Text } from 'react-native';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { useWalletRegistry } from '../../../wallet/registry.ts';
import type { WalletTotals } from '../../../wallet/wallet-totals.ts';

/** Other wallets give each payment a new address of the same phrase. */
export const ONE_ADDRESS = en(
  'This app shows one address of each coin. Money on others is safe, but only the wallet that you used before shows it: send it here from there.',
);

/** Explains a total of 0 to somebody who has brought the phrase of another wallet. */
export function OneAddressNote({ totals }: { readonly totals: WalletTotals }) {
  const styles = useStyles(makeStyles);
  const { wallets } = useWalletRegistry();
  const { totalUsd, loading, unavailableCount, unpriced } = totals;
  const isZero = totalUsd === 0 && !loading && unavailableCount === 0 && unpriced.length === 0;
  if (!isZero || !wallets.some(({ origin }) => origin === 'recovered')) return null;
  return <Text style={styles.note}>{t(ONE_ADDRESS)}</Text>;
}

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    note: { ...TYPE.secondary, color: muted, textAlign: 'center', marginTop: space.md },
  });
