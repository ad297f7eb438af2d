/*
 * Draws one pressable row of the wallet list: coin icon, title with tags, subtitle and balance.
 * All texts come from `describeRow`, while the balance is left to `RowBalance`, which reads the
 * shared store itself. A changed balance therefore updates that text without rendering the row.
 * The outer component is memoised and compares its props by identity, so the caller must pass the
 * same row, accounts and callbacks for as long as nothing has changed.
 */
import { memo, useId } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { FLAT } from '../../../platform/flat.ts';
import { onHold } from '../../../platform/hold.ts';
import { CoinIcon } from '../../../ui/CoinIcon.tsx';
import { makeAssetRowStyles } from '../../../ui/components/asset-row.ts';
import { Contained } from '../../../ui/components/Contained.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import type { AccountMap } from '../../../wallet/accounts.ts';
import type { WalletRow } from '../../../wallet/wallet-rows.ts';
import { RowBalance } from './RowBalance.tsx';
import { describeRow } from './row-texts.ts';
import { Tag } from './Tag.tsx';

type Props = {
  readonly row: WalletRow;
  readonly accounts: AccountMap;
  readonly isInLongList: boolean;
  readonly onPress: (row: WalletRow) => void;
  readonly onLongPress: (row: WalletRow) => void;
};

/** A row with a single wallet, or with all wallets of one asset. */
export const WalletListRow = memo((props: Props) => (
  <Contained name="wallet" of={props.row}>
    <Row {...props} />
  </Contained>
));

/**
 * Kept apart from the memoised wrapper so that its hooks and `describeRow` run inside `Contained`,
 * not beside it.
 */
function Row({ row, accounts, isInLongList, onPress, onLongPress }: Props) {
  const layout = useStyles(makeAssetRowStyles);
  const styles = useStyles(makeStyles);
  // The spoken label replaces the texts within the button for a screen reader. These ids let the
  // row name its balance and tags as a description, and `useId` keeps them distinct from those of
  // other rows.
  const balanceId = useId();
  const tagsId = useId();
  // For a group the chain id is undefined, so its icon gets no chain.
  const { title, subtitle, tags, symbol, assetKey, chainId, spoken } = describeRow(row, accounts);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={spoken}
      aria-describedby={tags.length > 0 ? `${tagsId} ${balanceId}` : balanceId}
      onPress={() => onPress(row)}
      {...onHold(() => onLongPress(row))}
      style={({ pressed }) => [layout.row, pressed && styles.pressed]}
    >
      <CoinIcon symbol={symbol} assetKey={assetKey} chainId={chainId} />
      <View style={layout.names}>
        <View style={styles.title}>
          <Text numberOfLines={1} style={[layout.symbol, styles.name]}>
            {title}
          </Text>
          {tags.length > 0 && (
            <View nativeID={tagsId} style={styles.tags}>
              {tags.map((tag) => (
                <Tag key={tag}>{tag}</Tag>
              ))}
            </View>
          )}
        </View>
        <Text numberOfLines={1} style={layout.name}>
          {subtitle}
        </Text>
      </View>
      <RowBalance
        wallets={row.kind === 'group' ? row.wallets : [row.wallet]}
        asset={row.asset}
        nativeID={balanceId}
        isInLongList={isInLongList}
      />
    </Pressable>
  );
}

/**
 * Only the name may shrink. Beside a long name the tags keep their full width, and the name is cut
 * off at one line.
 */
const makeStyles = ({ goldDim, space }: ThemeTokens) =>
  StyleSheet.create({
    pressed: { backgroundColor: goldDim },
    title: { ...FLAT, flexDirection: 'row', alignItems: 'center', gap: space.xs + 2 },
    tags: { ...FLAT, flexDirection: 'row', flexShrink: 0, gap: space.xs + 2 },
    name: { flexShrink: 1 },
  });
