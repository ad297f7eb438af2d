/*
 * Lists the NFTs of one address in a grid for each chain, with the hidden ones in a list of their
 * own at the end. Opening the screen, another address or a restored connection asks the store for
 * a sweep, and pulling down asks for one with an extra flag. The results come back through the
 * subscription. The scroll position decides how many tiles are rendered, counted across all
 * chains, so each group has to know how many items come before it.
 */
import { useEffect, useSyncExternalStore } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { RefreshScrollView } from '../../../platform/RefreshScrollView.tsx';
import { ChainIcon } from '../../../ui/ChainIcon.tsx';
import { Contained } from '../../../ui/components/Contained.tsx';
import { EmptyCard } from '../../../ui/components/EmptyCard.tsx';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { SectionLabel } from '../../../ui/components/SectionLabel.tsx';
import { TextButton } from '../../../ui/components/TextButton.tsx';
import { ImageGlyph } from '../../../ui/icons/glyphs.tsx';
import { useStyles, useT } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { useReconnects } from '../../../ui/use-reconnects.ts';
import { chainLabel } from '../../../wallet/evm-chains.ts';
import type { NftItem } from '../../../wallet/nft/nft-item.ts';
import {
  ensureNftMeta,
  ensureNftSweep,
  getNftState,
  showNft,
  subscribeNft,
} from '../../../wallet/nft/nfts.ts';
import { useRowsNear } from '../coin/use-rows-near.ts';
import { nameOf } from './NftPicture.tsx';
import { NftTile } from './NftTile.tsx';

type Props = {
  /** The gallery keeps its scroll position with this route. */
  readonly route: object;
  /** The user's default EVM address. */
  readonly address: string;
  /**
   * Goes unchanged to each tile. The tiles are memoized, so a caller that passes a new function
   * each time makes all of them render again.
   */
  readonly onOpen: (item: NftItem) => void;
};

/** The NFTs of the user's EVM address, grouped by chain. */
export function NftGalleryScreen({ route, address, onOpen }: Props) {
  const styles = useStyles(makeStyles);
  const { bg, gold } = useT();
  // The arrow function passes the address on. It is new in each render, which does no harm as long
  // as the store returns the same object for an unchanged state.
  const { items, hidden, loading, error } = useSyncExternalStore(subscribeNft, () =>
    getNftState(address),
  );
  // The hook is given a height per item, not per line of tiles: three tiles share at least 90 px,
  // which makes 30 px each, so 900 px of scrolling count as 30 items. Headings and higher tiles
  // make the real list longer than this estimate, so it errs towards rendering too many tiles, not
  // too few.
  const { rows, scrolling } = useRowsNear(route, LOWEST_TILE_PX / COLUMNS);
  // Used only as a dependency of the effect below, where a new value starts it again.
  const reconnects = useReconnects();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a failed load is repeated when the network is back
  useEffect(() => void ensureNftSweep(address), [address, reconnects]);
  // Items already in the store stay visible beside an error, and the empty card waits until a load
  // has ended without one. A group gets what is left of the limit after the groups before it. With
  // a limit of 40 and groups of 25, 30 and 20 items, they show 25, 15 and 0 tiles. The third would
  // get 40 - 55 = -15, and a slice with that end would show 5 tiles, hence the maximum with 0. The
  // headings still give the full counts.
  return (
    <RefreshScrollView
      {...scrolling}
      refreshing={loading}
      refreshingLabel={t('Loading')}
      onRefresh={() => void ensureNftSweep(address, true)}
      tintColor={gold}
      discColor={bg}
      contentContainerStyle={styles.content}
    >
      {error && (
        <Text accessibilityRole="alert" style={styles.error}>
          {t(error)}
        </Text>
      )}
      {!loading && !error && items.length === 0 && (
        <EmptyCard icon={<ImageGlyph size={26} />} title={t('No NFTs found for this wallet.')} />
      )}
      {groupByChain(items).map(([chainId, group, before]) => (
        <View key={chainId}>
          <View style={styles.heading}>
            <ChainIcon chainId={chainId} size={18} />
            <Text accessibilityRole="header" aria-level={2} style={styles.chain}>
              {`${chainLabel(chainId)} · ${group.length}`}
            </Text>
          </View>
          <View style={styles.tiles}>
            {group.slice(0, Math.max(0, rows.end - before)).map((item) => (
              <NftTile key={item.key} item={item} onOpen={onOpen} />
            ))}
          </View>
        </View>
      ))}
      {hidden.length > 0 && (
        <>
          <SectionLabel>{t('Hidden NFTs')}</SectionLabel>
          <GroupedList inset={12}>
            {hidden.map((item) => (
              <Contained key={item.key} name="hidden nft" of={item} fallback={null}>
                <HiddenNftRow item={item} />
              </Contained>
            ))}
          </GroupedList>
        </>
      )}
    </RefreshScrollView>
  );
}

/**
 * Asks for its own metadata, as a tile does, so that a name can take the place of the token ID
 * here too.
 */
function HiddenNftRow({ item }: { readonly item: NftItem }) {
  const styles = useStyles(makeStyles);
  const name = nameOf(item).slice(0, LONGEST_NAME);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new object with the same key is the same item
  useEffect(() => void ensureNftMeta(item), [item.key]);
  return (
    <View style={styles.hidden}>
      <Text
        numberOfLines={1}
        style={styles.hiddenName}
      >{`${name} · ${chainLabel(item.chainId)}`}</Text>
      <TextButton
        title={t('Show')}
        accessibilityLabel={t('Show {symbol} again', { symbol: name })}
        onPress={() => showNft(item.key)}
      />
    </View>
  );
}

/**
 * In characters. The cut name is also what a screen reader speaks for the button.
 */
const LONGEST_NAME = 40;
/**
 * Has to match the tile's width of a third in NftTile, or the estimate of visible items is wrong.
 */
const COLUMNS = 3;
/**
 * Should be no more than the real height of a tile. A higher value would count too few items and
 * leave gaps at the bottom while scrolling.
 */
const LOWEST_TILE_PX = 90;

/** Each chain with its items, and the number of items before them. */
function groupByChain(items: readonly NftItem[]) {
  // A map keeps the order of insertion, so the chains appear in the order of their first items,
  // even if the items of several chains are mixed.
  const groups = new Map<number, NftItem[]>();
  for (const item of items) groups.set(item.chainId, [...(groups.get(item.chainId) ?? []), item]);
  let before = 0;
  return [...groups].map(([chainId, group]) => {
    // The sum already includes this group, which is why its length is taken off again below.
    // Groups of 25, 30 and 20 items get 0, 25 and 55.
    before += group.length;
    return [chainId, group, before - group.length] as const;
  });
}

/**
 * The negative margin of the tiles makes up for the padding around each tile, so that the outer
 * pictures line up with the headings.
 */
const makeStyles = ({ text, muted, red, space }: ThemeTokens) =>
  StyleSheet.create({
    content: { padding: space.gutter, paddingBottom: space.xxl },
    error: { ...TYPE.secondary, color: red, textAlign: 'center', marginBottom: space.md },
    heading: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.sm,
      marginTop: space.lg,
      marginBottom: space.md,
    },
    chain: { ...TYPE.title, color: text },
    hidden: { flexDirection: 'row', alignItems: 'center', minHeight: 48, paddingLeft: space.md },
    hiddenName: { ...TYPE.body, color: muted, flex: 1 },
    tiles: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -space.xs },
  });
