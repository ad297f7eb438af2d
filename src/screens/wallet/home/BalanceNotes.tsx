/*
 * Builds a list of sentences from the wallet totals and draws one text for each. A condition adds
 * its sentence or an empty array, so the order is fixed and no gaps appear. If none applies, the
 * container is drawn empty.
 */
import { StyleSheet, Text, View } from 'react-native';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { WalletTotals } from '../../../wallet/wallet-totals.ts';

const MISSING = en({
  one: 'Could not load {count} wallet. Check your connection.',
  many: 'Could not load {count} wallets. Check your connection.',
});
const STALE = en({
  one: "{count} wallet showing the last known balance from this device. It won't update until your connection is live again.",
  many: "{count} wallets showing the last known balance from this device. It won't update until your connection is live again.",
});

/** Tells which balances are missing, outdated, without a price, or only watched. */
export function BalanceNotes({ totals }: { readonly totals: WalletTotals }) {
  const styles = useStyles(makeStyles);
  const { unavailableCount, staleCount, allUnavailable, unpriced, hasWatched } = totals;
  // The count of missing wallets is left out if all are unavailable. Otherwise, 2 unavailable and
  // 1 stale wallet give "Could not load 2 wallets…" followed by "1 wallet showing…".
  const notes = [
    ...(allUnavailable ? [] : countWallets(MISSING, unavailableCount)),
    ...countWallets(STALE, staleCount),
    ...(unpriced.length > 0
      ? [t('Not in the total, as no price came: {coins}', { coins: unpriced.join(', ') })]
      : []),
    ...(hasWatched ? [t('The total includes the addresses that you only watch.')] : []),
  ];
  // The sentence can serve as the key, because each condition adds at most one and their wordings
  // differ.
  return (
    <View role="status" style={styles.notes}>
      {notes.map((note) => (
        <Text key={note} style={styles.note}>
          {note}
        </Text>
      ))}
    </View>
  );
}

/**
 * Returns an array so that the caller can spread it: nothing for 0, the `one` text for 1 and the
 * `many` text from 2 on.
 */
const countWallets = ({ one, many }: typeof MISSING, count: number): readonly string[] =>
  count > 0 ? [t(count === 1 ? one : many, { count })] : [];

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    notes: { gap: space.sm, marginTop: space.md, paddingHorizontal: space.xs },
    note: { ...TYPE.secondary, color: muted },
  });
