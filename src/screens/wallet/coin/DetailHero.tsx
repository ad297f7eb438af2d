/*
 * Shows a coin's icon beside its balance, with further lines below it. The balance is turned into
 * text first, because the font size depends on that text and on the width of the screen. The
 * pending amount, the note on a stale balance and the wallet's label appear only if they apply,
 * while the symbol and the chain's name are always there.
 */
import { StyleSheet, Text, View } from 'react-native';
import { formatAmountFixed } from '../../../core/format/balance.ts';
import { groupInt } from '../../../i18n/currency.ts';
import { t } from '../../../i18n/translate.ts';
import { useScreenSize } from '../../../platform/screen-size.ts';
import { CoinIcon } from '../../../ui/CoinIcon.tsx';
import { HeroCard } from '../../../ui/components/HeroCard.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { FIXED_TYPE, sizeToFit, TYPE } from '../../../ui/typography.ts';
import type { ShownBalance } from '../../../wallet/last-good.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { describePending } from '../../../wallet/wallet-rows.ts';

type Props = {
  readonly asset: SendAsset;
  /** Absent until the balance has been read. */
  readonly balance: ShownBalance | undefined;
  /**
   * Null and an empty text both leave the line out.
   */
  readonly label: string | null;
};

/** The balance at the top of a coin's page. */
export function DetailHero({ asset, balance, label }: Props) {
  const styles = useStyles(makeStyles);
  const { width } = useScreenSize();
  const { key, symbol, chainLabel, chainId, family, decimals } = asset;
  const text = describeBalance(balance, decimals);
  // Shrinks a long balance to the room beside the icon, down to a lower limit. On a screen 390
  // wide, 390 - 138 = 252 remain for the text.
  const fontSize = Math.max(SMALLEST_PX, sizeToFit(text, TYPE.amount, width - BESIDE_PX));
  return (
    <HeroCard style={styles.card}>
      <CoinIcon
        symbol={symbol}
        assetKey={key}
        size={ICON_PX}
        chainId={family === 'evm' ? chainId : undefined}
      />
      <View style={styles.column}>
        <Text style={[styles.balance, { fontSize }, !balance?.balance && styles.unknown]}>
          {text}
        </Text>
        {balance?.pending && (
          <Text style={styles.stale}>{describePending(balance.pending, asset)}</Text>
        )}
        {balance?.stale && balance.balance !== null && (
          <Text style={styles.stale}>
            {t("Last known balance. It won't update until your connection is live again.")}
          </Text>
        )}
        {!!label && (
          <Text numberOfLines={1} style={styles.label}>
            {label}
          </Text>
        )}
        <Text style={styles.line}>{`${symbol} · ${chainLabel}`}</Text>
      </View>
    </HeroCard>
  );
}

/**
 * Tells three states apart: not read yet, read without a result, and known. The second test is for
 * null and not for any falsy value, so that a balance of zero is written as a number.
 */
function describeBalance(shown: ShownBalance | undefined, decimals: number): string {
  if (!shown) return '…';
  if (shown.balance === null) return t('Unavailable');
  return groupInt(formatAmountFixed(shown.balance, decimals));
}

/**
 * BESIDE_PX follows a change of this size, but its 12 and 80 are plain numbers that have to be
 * adapted by hand when the spacing changes.
 */
const ICON_PX = 46;
/** The width of the icon, the gap, and the horizontal padding of screen and card. */
const BESIDE_PX = ICON_PX + 12 + 80;
/**
 * Derived from the normal size, so it follows the typography. At 60% the text stops shrinking,
 * even if it is still too wide.
 */
const SMALLEST_PX = 0.6 * TYPE.amount.fontSize;

/**
 * In the column, minWidth: 0 lets it become narrower than its content, so that a long label is cut
 * to its one line instead of widening the card.
 */
const makeStyles = ({ text, muted, goldText, space }: ThemeTokens) =>
  StyleSheet.create({
    card: { flexDirection: 'row', alignItems: 'center', gap: space.md },
    column: { flex: 1, minWidth: 0, alignItems: 'flex-end', gap: 2 },
    balance: {
      ...TYPE.amount,
      ...FIXED_TYPE,
      color: goldText,
      textAlign: 'right',
      maxWidth: '100%',
    },
    unknown: { color: muted },
    stale: { ...TYPE.caption, color: goldText, textAlign: 'right' },
    label: { ...TYPE.bodyEmphasis, color: text, textAlign: 'right' },
    line: { ...TYPE.secondary, color: muted, textAlign: 'right' },
  });
