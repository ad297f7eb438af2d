/*
 * Draws one wallet as a row with three parts: its name and address, a chip with its state, and a
 * button that pushes or unpushes it. The row stores nothing about the push; it reports the coin to
 * the parent and waits for new props. Tapping the name side copies the full address, though the
 * row shows a shortened one.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { shortAddr } from '../../core/format/short-address.ts';
import { t } from '../../i18n/translate.ts';
import { writeClipboard } from '../../platform/clipboard.ts';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { ArrowUp, Close } from '../../ui/icons/icons.tsx';
import { useStyles } from '../../ui/theme.tsx';
import { toast } from '../../ui/toast.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import type { WalletEntry } from '../../wallet/registry.ts';
import { walletRowDisplay } from '../../wallet/wallet-coins.ts';

type Props = {
  readonly wallet: WalletEntry;
  /** The service derives new addresses for this coin. */
  readonly isDerived: boolean;
  /**
   * Has no effect on the row while `isDerived` is true, since a derived coin shows neither the
   * pushed state nor a button.
   */
  readonly isPushed: boolean;
  /**
   * Disables and dims the push button, so no second request starts from this row meanwhile.
   * Copying the address still works.
   */
  readonly isBusy: boolean;
  /**
   * Takes a list, though a row passes just its own coin. Memoisation compares props by identity,
   * so the parent has to keep this function and `onUnpush` the same between renders, or the rows
   * all render again.
   */
  readonly onPush: (coins: readonly string[]) => void;
  readonly onUnpush: (coins: readonly string[]) => void;
};

/** A wallet, and whether the pay service has it. Memoised, because there may be hundreds of rows. */
export const PayWalletRow = memo(function PayWalletRow(props: Props) {
  const { wallet, isDerived, isPushed, isBusy, onPush, onUnpush } = props;
  const styles = useStyles(makeStyles);
  const { symbol } = walletRowDisplay(wallet);
  const { address, label } = wallet;
  // Colours the chip green for either way in which the service can have an address for this coin.
  const isLive = isDerived || isPushed;
  // Derived wins over pushed: with both flags true the chip says 'Derived' and there is no button.
  // With both false it says 'Not pushed' and the button offers a push.
  const state = isDerived ? t('Derived') : isPushed ? t('Pushed') : t('Not pushed');
  const short = shortAddr(address);

  // Copies `address` in full, not the shortened form. Failures end inside the function, which is
  // why the press handler can discard the promise with `void`.
  async function copy(): Promise<void> {
    try {
      await writeClipboard(address);
      // Comes after the awaited write, so the message appears only if the write did not fail.
      toast(t('Address copied'), 'ok');
    } catch {
      // Without a clipboard nothing is copied.
    }
  }

  // The symbol and the address are one button, while the chip is plain text. An empty label leaves
  // the short address alone, without the separating dot.
  return (
    <View style={styles.row}>
      <PressableScale
        dim
        accessibilityRole="button"
        accessibilityLabel={t('{symbol} address, tap to copy', { symbol })}
        onPress={() => void copy()}
        style={styles.wallet}
      >
        <Text style={styles.symbol}>{symbol}</Text>
        <Text numberOfLines={1} style={styles.address}>
          {label ? `${label} · ${short}` : short}
        </Text>
      </PressableScale>
      <View style={[styles.chip, isLive && styles.liveChip]}>
        <Text style={[styles.state, isLive && styles.live]}>{state}</Text>
      </View>
      {!isDerived && (
        <PressableScale
          accessibilityRole="button"
          accessibilityLabel={
            isPushed
              ? t('Unpush {symbol} from Pay', { symbol })
              : t('Push {symbol} to Pay', { symbol })
          }
          accessibilityState={{ disabled: isBusy }}
          disabled={isBusy}
          onPress={() => (isPushed ? onUnpush : onPush)([wallet.coinId])}
          style={[styles.button, isBusy && styles.busy]}
        >
          {isPushed ? <Close size={16} /> : <ArrowUp size={16} />}
        </PressableScale>
      )}
    </View>
  );
});

/**
 * The text side takes the free width and its address is cut to one line, so a long label does not
 * push the chip and the button off the row.
 */
const makeStyles = (tokens: ThemeTokens) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: tokens.space.sm,
      paddingRight: tokens.space.md,
    },
    wallet: {
      flex: 1,
      minHeight: 60,
      justifyContent: 'center',
      gap: 2,
      paddingVertical: tokens.space.sm,
      paddingLeft: tokens.space.lg,
    },
    symbol: { ...TYPE.bodyEmphasis, color: tokens.text },
    address: { ...TYPE.caption, color: tokens.muted },
    chip: {
      paddingHorizontal: tokens.space.sm,
      paddingVertical: 3,
      borderWidth: 1,
      borderColor: tokens.line,
      borderRadius: tokens.pill,
    },
    liveChip: { backgroundColor: tokens.greenBg, borderColor: tokens.green },
    state: { ...TYPE.caption, color: tokens.muted },
    live: { color: tokens.green },
    button: {
      width: 44,
      height: 44,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderColor: tokens.line,
      borderRadius: tokens.pill,
    },
    busy: { opacity: 0.5 },
  });
