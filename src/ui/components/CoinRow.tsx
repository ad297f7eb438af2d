import { Pressable, StyleSheet, Text, View } from 'react-native';
import { formatAmount } from '../../core/format/amount.ts';
import { groupInt } from '../../i18n/currency.ts';
import { t } from '../../i18n/translate.ts';
import { onHold } from '../../platform/hold.ts';
import { CoinIcon } from '../CoinIcon.tsx';
import { useStyles, useT } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';
import { AmountText } from './AmountText.tsx';
import { describeAsset, makeAssetRowStyles } from './asset-row.ts';

export type CoinRowAsset = {
  readonly key?: string;
  readonly symbol: string;
  readonly name: string;
  readonly chainLabel: string;
  /** The coin family; "evm" for all EVM chains. */
  readonly family: string;
  /** The EVM chain id. Other families ignore it. */
  readonly chainId: number;
  readonly decimals: number;
  /** The balance in base units; null if it is unknown. */
  readonly balance: string | null;
  /** The latest request failed, so the balance is from an earlier one. */
  readonly stale: boolean;
  /** The amount of pending outgoing payments, in base units; absent if there are none. */
  readonly pending?: string | undefined;
};

type Props = {
  readonly asset: CoinRowAsset;
  readonly onPress?: () => void;
  readonly onLongPress?: () => void;
};

/** An asset with its balance. The balance may be current, outdated or unavailable. */
export function CoinRow({ asset, onPress, onLongPress }: Props) {
  const { symbol, family, chainId, decimals, balance, stale, pending } = asset;
  const layout = useStyles(makeAssetRowStyles);
  const styles = useStyles(makeStyles);
  const { gold } = useT();
  const amount = balance === null ? null : groupInt(formatAmount(balance, decimals));
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={describe(asset, amount)}
      onPress={onPress}
      {...(onLongPress && onHold(onLongPress))}
      style={({ pressed }) => [layout.row, pressed && styles.pressed]}
    >
      <CoinIcon
        symbol={symbol}
        assetKey={asset.key}
        color={gold}
        size={36}
        chainId={family === 'evm' ? chainId : undefined}
      />
      <View style={layout.names}>
        <Text style={layout.symbol}>{symbol}</Text>
        <Text style={layout.name}>{describeAsset(asset)}</Text>
      </View>
      <View style={styles.amounts}>
        <AmountText
          amount={amount ?? t('Unavailable')}
          style={[styles.amount, (amount === null || balance === '0') && styles.dim]}
        />
        {stale && amount !== null && <Text style={styles.stale}>{t('last known')}</Text>}
        {pending !== undefined && (
          <Text style={styles.stale}>
            {t('{amount} {symbol} pending', {
              amount: groupInt(formatAmount(pending, decimals)),
              symbol,
            })}
          </Text>
        )}
      </View>
    </Pressable>
  );
}

function describe(
  { symbol, name, chainLabel: chain, stale }: CoinRowAsset,
  balance: string | null,
): string {
  if (balance === null) return t('{symbol}, {name}, {chain}, unavailable', { symbol, name, chain });
  const state = stale
    ? t('last known balance {balance}, offline', { balance })
    : t('balance {balance}', { balance });
  return t('{symbol}, {name}, {chain}, {state}', { symbol, name, chain, state });
}

const makeStyles = ({ goldDim, goldText, text, muted2 }: ThemeTokens) =>
  StyleSheet.create({
    pressed: { backgroundColor: goldDim },
    amounts: { flexShrink: 1, alignItems: 'flex-end' },
    // A long amount wraps to a second line, so that no digit is cut off.
    amount: { ...TYPE.monoBalance, color: text, textAlign: 'right', maxWidth: '100%' },
    dim: { color: muted2 },
    stale: { ...TYPE.caption, color: goldText, textAlign: 'right' },
  });
