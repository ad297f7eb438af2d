import { useEffect, useSyncExternalStore } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { RefreshScrollView } from '../../../platform/RefreshScrollView.tsx';
import { ChainIcon } from '../../../ui/ChainIcon.tsx';
import { EmptyCard } from '../../../ui/components/EmptyCard.tsx';
import { ImageGlyph } from '../../../ui/icons/glyphs.tsx';
import { useStyles, useT } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { chainLabel } from '../../../wallet/evm-chains.ts';
import type { NftItem } from '../../../wallet/nft/nft-item.ts';
import { ensureNftSweep, getNftState, subscribeNft } from '../../../wallet/nft/nfts.ts';
import { useReconnects } from '../coin/use-reconnects.ts';
import { useRowsNear } from '../coin/use-rows-near.ts';
import { NftTile } from './NftTile.tsx';

type Props = {
  /** The gallery keeps its place with this record. */
  readonly route: object;
  /** The user's own EVM address. */
  readonly address: string;
  readonly onOpen: (item: NftItem) => void;
};

/** The NFTs of the user's EVM address, chain by chain. */
export function NftGalleryScreen({ route, address, onOpen }: Props) {
  const styles = useStyles(makeStyles);
  const { bg, gold } = useT();
  const { items, loading, error } = useSyncExternalStore(subscribeNft, () => getNftState(address));
  const { rows, scrolling } = useRowsNear(route, LOWEST_TILE_PX / COLUMNS);
  const reconnects = useReconnects();
  // biome-ignore lint/correctness/useExhaustiveDependencies: what failed is read again with the network
  useEffect(() => void ensureNftSweep(address), [address, reconnects]);
  return (
    <RefreshScrollView
      {...scrolling}
      refreshing={loading}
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
            <Text accessibilityRole="header" style={styles.chain}>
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
    </RefreshScrollView>
  );
}

const COLUMNS = 3;
const LOWEST_TILE_PX = 90;

/** Each chain with its items, and how many stand before them. */
function groupByChain(items: readonly NftItem[]) {
  const groups = new Map<number, NftItem[]>();
  for (const item of items) groups.set(item.chainId, [...(groups.get(item.chainId) ?? []), item]);
  let before = 0;
  return [...groups].map(([chainId, group]) => {
    before += group.length;
    return [chainId, group, before - group.length] as const;
  });
}

const makeStyles = ({ text, red, space }: ThemeTokens) =>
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
    tiles: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -space.xs },
  });
