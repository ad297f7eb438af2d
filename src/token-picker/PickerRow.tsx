/*
 * Draws one selectable line of the picker: an icon, the symbol with a star if featured, the name,
 * the chain and a check mark if chosen. Pressing it passes the item itself to `onSelect`. The
 * memoised export is cast back to the type of `Row`, because `memo` would lose the type parameter
 * that ties the item to the callback.
 */
import { memo, useId } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { CoinIcon, Monogram } from '../ui/CoinIcon.tsx';
import { makeAssetRowStyles } from '../ui/components/asset-row.ts';
import { Icon } from '../ui/icons/Icon.tsx';
import { Check } from '../ui/icons/icons.tsx';
import { useStyles, useT } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';
import type { PickerItem } from './picker-item.ts';

type Props<Item> = {
  readonly item: Item;
  readonly isChosen: boolean;
  readonly onSelect: (item: Item) => void;
};

/**
 * After the absolute start, each step of this SVG path is relative, so changing one moves the
 * points that follow.
 */
const STAR = 'M12 2.6l2.9 5.9 6.5.9-4.7 4.6 1.1 6.5-5.8-3.1-5.8 3.1 1.1-6.5-4.7-4.6 6.5-.9Z';

function Row<Item extends PickerItem>({ item, isChosen, onSelect }: Props<Item>) {
  const { key, symbol, name, chainLabel, family, chainId, featured } = item;
  const layout = useStyles(makeAssetRowStyles);
  const styles = useStyles(makeStyles);
  const { goldText } = useT();
  // Unique for each mounted row. With a fixed id, the rows would all be described by the chain of
  // the first one.
  const chainLabelId = useId();
  // Items without a `family`, such as currencies, get a monogram instead of a coin icon. `isChosen
  // || undefined` leaves `aria-pressed` out of the other rows, so they aren't announced as toggles
  // that are off.
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${symbol}, ${name}`}
      // Names the chain, because the same token can exist on several chains.
      aria-describedby={chainLabelId}
      aria-pressed={isChosen || undefined}
      onPress={() => onSelect(item)}
      style={({ pressed }) => [layout.row, pressed && styles.pressed]}
    >
      {family === undefined ? (
        <Monogram symbol={symbol} size={36} />
      ) : (
        <CoinIcon symbol={symbol} assetKey={key} chainId={family === 'evm' ? chainId : undefined} />
      )}
      <View style={layout.names}>
        <View style={styles.symbol}>
          <Text numberOfLines={1} style={layout.symbol}>
            {symbol}
          </Text>
          {featured && <Icon size={12} filled={STAR} />}
        </View>
        <Text numberOfLines={1} style={layout.name}>
          {name}
        </Text>
      </View>
      {!!chainLabel && (
        <Text nativeID={chainLabelId} style={styles.chain}>
          {chainLabel}
        </Text>
      )}
      {isChosen && <Check size={18} color={goldText} />}
    </Pressable>
  );
}

/** Memoised, so that scrolling renders only rows that come into view. */
export const PickerRow = memo(Row) as typeof Row;

/**
 * `flexShrink` lets a long chain name give way, so that it doesn't push the check mark out of the
 * row.
 */
const makeStyles = ({ muted, goldDim, r, space }: ThemeTokens) =>
  StyleSheet.create({
    pressed: { backgroundColor: goldDim, borderRadius: r },
    symbol: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
    chain: { ...TYPE.caption, color: muted, flexShrink: 1, textAlign: 'right' },
  });
