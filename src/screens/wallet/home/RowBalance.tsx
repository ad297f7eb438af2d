import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { FLAT } from '../../../platform/flat.ts';
import { AmountText } from '../../../ui/components/AmountText.tsx';
import { Spinner } from '../../../ui/components/Spinner.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { WalletEntry } from '../../../wallet/registry.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { isUnknownCoin } from '../../../wallet/wallet-coins.ts';
import {
  type BalancesById,
  describePending,
  formatGroupBalance,
  groupBalance,
} from '../../../wallet/wallet-rows.ts';
import { useBalanceState } from './resting-balances.ts';
import { withSaved } from './saved-balances.ts';

type Props = {
  readonly wallets: readonly WalletEntry[];
  readonly asset: SendAsset | null;
  /** The id by which the row's accessible label refers to this text. */
  readonly nativeID: string;
  /** In a long list no spinners are shown, because a hundred of them would make scrolling stutter. */
  readonly isInLongList: boolean;
};

/** The total balance of these wallets. It appears only when all of them have been read. */
export function RowBalance({ wallets, asset, nativeID, isInLongList }: Props) {
  const total = useBalanceState(({ byId }) => sum(wallets, byId).totalRaw);
  const isStale = useBalanceState(({ byId }) => sum(wallets, byId).stale);
  const pending = useBalanceState(({ byId }) => sum(wallets, byId).pendingRaw);
  const isWaiting = useBalanceState(({ byId, loading, mainLoading }) => {
    const known = withSaved(wallets, byId);
    return wallets.some(({ id }) => !known[id]) || (total === null && (loading || mainLoading));
  });
  if (wallets.every(isUnknownCoin)) return <UnknownCoin nativeID={nativeID} />;
  if (isWaiting) return <Spinner isStill={isInLongList} />;
  const amount = total === null || !asset ? null : formatGroupBalance(total, asset.decimals);
  return (
    <BalanceText
      amount={amount}
      pending={pending && asset && describePending(pending, asset)}
      isStale={isStale}
      nativeID={nativeID}
    />
  );
}

/** Shown for a coin that the app doesn't know, and whose balance it can never read. */
function UnknownCoin({ nativeID }: { readonly nativeID: string }) {
  const styles = useStyles(makeStyles);
  return (
    <Text nativeID={nativeID} style={styles.unavailable}>
      {t('Unknown coin')}
    </Text>
  );
}

const sum = (wallets: readonly WalletEntry[], byId: BalancesById) =>
  groupBalance(wallets, withSaved(wallets, byId));

type TextProps = {
  /** Null if it couldn't be read. */
  readonly amount: string | null;
  /** Describes pending outgoing payments; null if there are none. */
  readonly pending?: string | null;
  readonly isStale: boolean;
  readonly nativeID?: string;
};

export function BalanceText({ amount, pending, isStale, nativeID }: TextProps) {
  const styles = useStyles(makeStyles);
  return (
    <View nativeID={nativeID} style={styles.column}>
      {amount === null ? (
        <Text style={styles.unavailable}>{t('Unavailable')}</Text>
      ) : (
        <AmountText amount={amount} style={[styles.amount, amount === '0' && styles.zero]} />
      )}
      {!!pending && <Text style={styles.stale}>{pending}</Text>}
      {isStale && amount !== null && <Text style={styles.stale}>{t('last known')}</Text>}
    </View>
  );
}

const makeStyles = ({ goldText, text, muted, muted2 }: ThemeTokens) =>
  StyleSheet.create({
    column: { ...FLAT, flexShrink: 1, alignItems: 'flex-end' },
    // A long amount wraps to a second line, so that no digit is cut off.
    amount: { ...FLAT, ...TYPE.monoBalance, color: text, textAlign: 'right', maxWidth: '100%' },
    zero: { color: muted2 },
    unavailable: { ...FLAT, ...TYPE.secondary, color: muted, textAlign: 'right' },
    stale: { ...TYPE.caption, color: goldText, textAlign: 'right' },
  });
