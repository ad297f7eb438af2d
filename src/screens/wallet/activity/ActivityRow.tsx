/*
 * Shows one transaction as a row: direction, texts, partner address, chain and amount. The texts
 * come from describeItem, and the colour and icon depend on whether a token is in the app's own
 * list, so that a token can't pass for a known one by its name. A press goes to the caller if it
 * gave a handler, otherwise to the chain's explorer. The exported component is memoised and wraps
 * the inner row in Contained, so describeItem runs inside that wrapper.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { explorerTxUrl } from '../../../chains/explorer.ts';
import { shortAddr } from '../../../core/format/short-address.ts';
import { t } from '../../../i18n/translate.ts';
import { FLAT } from '../../../platform/flat.ts';
import { openLink } from '../../../platform/links.ts';
import { CoinIcon, Monogram } from '../../../ui/CoinIcon.tsx';
import { AmountText } from '../../../ui/components/AmountText.tsx';
import { makeAssetRowStyles } from '../../../ui/components/asset-row.ts';
import { Contained } from '../../../ui/components/Contained.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { ActivityItem } from '../../../wallet/activity/activity-item.ts';
import { chainLabel, nativeSymbol } from '../../../wallet/evm-chains.ts';
import { DirectionDisc } from '../coin/discs.tsx';
import { describeItem, findKnown, isIncome } from './describe-item.ts';

type Props = {
  readonly r: ActivityItem;
  /** If absent, a press opens the transaction in an explorer. */
  readonly onOpen?: (item: ActivityItem) => void;
};

/** A transaction in the history of an EVM address. */
export const ActivityRow = memo((props: Props) => (
  <Contained name="activity" of={props.r}>
    <Row {...props} />
  </Contained>
));

function Row({ r, onOpen }: Props) {
  const layout = useStyles(makeAssetRowStyles);
  const styles = useStyles(makeStyles);
  // These texts are used twice, for the visible row and for the accessibility label, which
  // replaces the single texts for a screen reader.
  const { label, details, amount } = describeItem(r);
  const isIn = r.direction === 'in';
  // The other side of the transfer: the sender if the user received, otherwise the recipient.
  const partner = shortAddr(isIn ? r.from : r.to);
  const chain = chainLabel(r.chainId);
  // An array, so that it can be spread into both lists of texts. For a successful transaction it
  // is empty and adds neither a word nor a separator.
  const failed = r.isError ? [t('failed')] : [];
  return (
    <Pressable
      accessibilityRole={onOpen ? 'button' : 'link'}
      accessibilityLabel={[label, amount, chain, ...failed].join(', ')}
      onPress={() => (onOpen ? onOpen(r) : openLink(explorerTxUrl(r.chainId, r.hash)))}
      style={({ pressed }) => [layout.row, styles.row, pressed && styles.pressed]}
    >
      <DirectionDisc received={isIn} />
      <View style={layout.names}>
        <Text numberOfLines={1} style={layout.symbol}>
          {label}
        </Text>
        {/* The address comes first, because the end of a long line is cut off. */}
        <Text numberOfLines={1} style={layout.name}>
          {[partner, details].filter(Boolean).join(' · ')}
        </Text>
        <Text numberOfLines={1} style={[layout.name, r.isError && styles.failed]}>
          {[chain, ...failed].join(' · ')}
        </Text>
      </View>
      <View style={styles.amounts}>
        <ItemIcon item={r} />
        <AmountText
          amount={amount}
          numberOfLines={2}
          style={[styles.amount, isIn && (isIncome(r) ? styles.received : styles.unasked)]}
        />
      </View>
    </Pressable>
  );
}

/** An unknown token gets letters instead of a logo, because it may imitate a known one. */
function ItemIcon({ item }: { readonly item: ActivityItem }) {
  // Coins of the chain itself have no contract address to look up, so they are handled before
  // findKnown.
  if (item.kind === 'native') return <CoinIcon symbol={nativeSymbol(item.chainId)} size={20} />;
  const known = findKnown(item);
  // The symbol comes from the app's list and not from the transaction, whose token chooses its own
  // symbol.
  if (known) return <CoinIcon symbol={known.symbol} size={20} />;
  // A token may report an empty symbol; the monogram then takes its letters from a fixed word.
  return <Monogram symbol={item.tokenSymbol || 'TOKEN'} size={20} />;
}

/**
 * Of the amount colours, the default is for outgoing transfers, green for received coins and known
 * tokens, and muted for incoming tokens that aren't in the list.
 */
const makeStyles = ({ text, muted, green, red, goldDim, space }: ThemeTokens) =>
  StyleSheet.create({
    row: { flexGrow: 1 },
    pressed: { backgroundColor: goldDim },
    failed: { color: red },
    // The amounts may extend into the row's padding: only the names determine the row's height.
    amounts: {
      ...FLAT,
      flexShrink: 1,
      maxWidth: '45%',
      alignItems: 'flex-end',
      gap: 4,
      marginVertical: -space.sm,
    },
    amount: { ...FLAT, ...TYPE.monoBalance, color: text, textAlign: 'right', maxWidth: '100%' },
    received: { color: green },
    unasked: { color: muted },
  });
