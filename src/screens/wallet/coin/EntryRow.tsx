/*
 * Renders one payment of a coin as a row that opens the transaction's page, if there is one. An
 * entry with a direction is headed by its amount. One without is headed by its shortened
 * transaction ID, and the amount moves into the details. The details join whatever else is known
 * of the entry into one text.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { txPage } from '../../../chains/explorer.ts';
import { formatAmount } from '../../../core/format/amount.ts';
import { shortAddr } from '../../../core/format/short-address.ts';
import { groupInt } from '../../../i18n/currency.ts';
import { showTime } from '../../../i18n/dates.ts';
import { t } from '../../../i18n/translate.ts';
import { openLink } from '../../../platform/links.ts';
import { makeAssetRowStyles } from '../../../ui/components/asset-row.ts';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import type { CoinEntry, CoinHistory } from './coin-family.ts';
import { DirectionDisc, StatusDisc } from './discs.tsx';

type Props = {
  readonly entry: CoinEntry;
  readonly asset: SendAsset;
  /**
   * Spread into shortAddr when the transaction ID is shortened. Without it, 12 and 6 apply.
   */
  readonly idEnds?: CoinHistory['idEnds'];
};

/** An entry of a coin's history. A press opens it in the chain's explorer. */
export function EntryRow({ entry, asset, idEnds = [12, 6] }: Props) {
  const layout = useStyles(makeAssetRowStyles);
  const styles = useStyles(makeStyles);
  // For an entry without a direction, an undefined isFailed draws no disc at all, while false
  // draws the one for success.
  const { txid, amount, direction, isFailed } = entry;
  // A payment that waits to be signed has no transaction yet.
  const page = txid ? txPage(asset.family, txid, asset.chainId) : null;
  // Compares with undefined because an amount of zero is falsy too, but has to be shown.
  const value =
    amount === undefined ? '' : `${groupInt(formatAmount(amount, asset.decimals))} ${asset.symbol}`;
  // With a direction, the amount is already the heading. The empty text is then filtered out, so
  // the amount doesn't appear twice.
  const details = describeDetails(entry, direction ? '' : value);
  return (
    <Pressable
      accessibilityRole={page ? 'link' : undefined}
      disabled={!page}
      onPress={() => page && openLink(page)}
      style={({ pressed }) => [layout.row, pressed && styles.pressed]}
    >
      {direction && <DirectionDisc received={direction === 'in'} />}
      {!direction && isFailed !== undefined && <StatusDisc ok={!isFailed} />}
      <View style={layout.names}>
        <Text style={direction ? layout.symbol : styles.id}>
          {direction ? value : shortAddr(txid, ...idEnds)}
        </Text>
        {details !== '' && <Text style={styles.details}>{details}</Text>}
      </View>
      {entry.isPending && <Text style={styles.pending}>{t('pending')}</Text>}
    </Pressable>
  );
}

/** The latest time that a JavaScript date can hold. A server could send a later one. */
const LAST_SEC = 8.64e12;

/**
 * Parts that don't apply become false, undefined or empty, and filter(Boolean) drops them before
 * joining, so no separator is left without a neighbor. Times are in seconds and are multiplied by
 * 1000 for the date; the limit is checked first, since a later one would give an invalid date. A
 * block of 0 is left out, so an entry with only a time and block 0 shows just the time.
 */
const describeDetails = ({ timeSec, block, memo, to }: CoinEntry, value: string): string =>
  [
    value,
    to !== undefined && t('To {address}', { address: shortAddr(to) }),
    timeSec !== undefined && Math.abs(timeSec) <= LAST_SEC && showTime(timeSec * 1000),
    block !== undefined && block > 0 && t('block {number}', { number: block }),
    memo,
  ]
    .filter(Boolean)
    .join('  ·  ');

const makeStyles = ({ text, muted, amber, goldDim }: ThemeTokens) =>
  StyleSheet.create({
    pressed: { backgroundColor: goldDim },
    id: { ...TYPE.monoBody, color: text },
    details: { ...TYPE.caption, color: muted },
    pending: { ...TYPE.caption, color: amber },
  });
