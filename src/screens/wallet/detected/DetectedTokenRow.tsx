/*
 * Draws one token as a row with two separate press targets: the wide part opens the token and the
 * narrow cross at the end hides it. The row keeps no state of its own. Both presses go to the
 * caller's callbacks, and the balance text is worked out from the props at each render.
 */
import { useId } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { formatAmount } from '../../../core/format/amount.ts';
import { groupInt } from '../../../i18n/currency.ts';
import { t } from '../../../i18n/translate.ts';
import { AmountText } from '../../../ui/components/AmountText.tsx';
import { Close } from '../../../ui/icons/icons.tsx';
import { useStyles, useT } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';

type Props = {
  readonly asset: SendAsset;
  /** In base units; undefined before the first read, and null if the read failed. */
  readonly balance: string | null | undefined;
  readonly onOpen: () => void;
  readonly onHide: () => void;
};

export function DetectedTokenRow({ asset, balance, onOpen, onHide }: Props) {
  const styles = useStyles(makeStyles);
  const { muted } = useT();
  const { symbol, chainLabel } = asset;
  // Ties the balance to the open button: the amount carries this id as its nativeID and the button
  // refers to it in aria-describedby, because the button's own label holds just the symbol and
  // chain. useId keeps the ids of several rows apart.
  const balanceId = useId();
  return (
    <View style={styles.row}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={t('{symbol} on {chain}', { symbol, chain: chainLabel })}
        aria-describedby={balanceId}
        onPress={onOpen}
        style={({ pressed }) => [styles.main, pressed && styles.pressed]}
      >
        <View style={styles.names}>
          <Text style={styles.symbol}>{symbol}</Text>
          <Text style={styles.chain}>{chainLabel}</Text>
        </View>
        <AmountText
          amount={describeBalance(balance, asset)}
          nativeID={balanceId}
          style={styles.amount}
        />
      </Pressable>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={t('Hide {symbol}', { symbol })}
        onPress={onHide}
        style={({ pressed }) => [styles.hide, pressed && styles.pressed]}
      >
        <Close size={16} color={muted} />
      </Pressable>
    </View>
  );
}

/**
 * Undefined and null must both be sorted out before formatAmount, which gets a string here. A
 * balance of "0" is neither of them, so it is formatted as a number and not shown as unavailable.
 */
function describeBalance(balance: string | null | undefined, { decimals }: SendAsset): string {
  if (balance === undefined) return '…';
  return balance === null ? t('unavailable') : groupInt(formatAmount(balance, decimals));
}

/**
 * The names keep a width of at least 88 while the amount may shrink, so a long amount gives way
 * first. With minWidth 0, main can become narrower than its content, which leaves room for the
 * hide button of width 44.
 */
const makeStyles = ({ text, muted, goldText, goldDim, space }: ThemeTokens) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'stretch' },
    main: {
      flex: 1,
      minWidth: 0,
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.md,
      minHeight: 56,
      padding: space.md,
    },
    pressed: { backgroundColor: goldDim },
    names: { flex: 1, minWidth: 88 },
    symbol: { ...TYPE.title, color: goldText },
    chain: { ...TYPE.caption, color: muted },
    amount: { ...TYPE.monoBalance, color: text, textAlign: 'right', flexShrink: 1 },
    hide: { width: 44, alignItems: 'center', justifyContent: 'center' },
  });
