/*
 * Previews the NFTs of an address as small squares inside one large button. It only reads the
 * store and starts no load itself, so what it shows depends on sweeps and metadata requested
 * elsewhere. Without items it shows a card whose text follows the state of the sweep.
 */
import { useSyncExternalStore } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { Contained } from '../../../ui/components/Contained.tsx';
import { EmptyCard } from '../../../ui/components/EmptyCard.tsx';
import { ImageGlyph } from '../../../ui/icons/glyphs.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { getNftState, subscribeNft } from '../../../wallet/nft/nfts.ts';
import { NftPicture } from './NftPicture.tsx';

type Props = {
  /** The user's default EVM address. */
  readonly address: string;
  /**
   * Gets no item, because the whole strip is a single button and the squares can't be pressed on
   * their own.
   */
  readonly onOpen: () => void;
};

/**
 * The square with the number of remaining items comes on top of these.
 */
const MOST_TILES = 12;

/** The home tab's section with some NFTs, which opens the gallery. */
export function NftStrip({ address, onOpen }: Props) {
  const styles = useStyles(makeStyles);
  const { items, loading, sweptAt } = useSyncExternalStore(subscribeNft, () =>
    getNftState(address),
  );
  // Counts all items, not just the displayed ones. With 15 NFTs there are 12 pictures and a "+3",
  // and the spoken label says 15. With exactly 12 there is no extra square.
  const count = items.length;
  // While there are no items, a running load decides the card's text first. After that, "No NFTs
  // yet" needs a finished sweep, as before one nothing is known about the address and the card
  // just invites the user to open the gallery.
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={
        count === 0 ? t('Open NFT gallery') : t('{count} NFTs, open gallery', { count })
      }
      onPress={onOpen}
      style={({ pressed }) => pressed && styles.pressed}
    >
      {count === 0 ? (
        <View style={styles.empty}>
          <EmptyCard
            icon={<ImageGlyph size={26} />}
            title={
              loading ? t('Scanning chains…') : t(sweptAt ? 'No NFTs yet' : 'Open NFT gallery')
            }
          />
        </View>
      ) : (
        <View style={styles.tiles}>
          {items.slice(0, MOST_TILES).map((item) => (
            <View key={item.key} style={styles.tile}>
              <Contained name="nft" of={item} fallback={null}>
                <NftPicture item={item} fit="cover" letters={1} />
              </Contained>
            </View>
          ))}
          {count > MOST_TILES && (
            <View style={[styles.tile, styles.rest]}>
              <Text style={styles.restText}>{`+${count - MOST_TILES}`}</Text>
            </View>
          )}
        </View>
      )}
    </Pressable>
  );
}

/**
 * The squares have a fixed size and wrap, so the width of the screen decides how many fit on a
 * line.
 */
const makeStyles = ({ muted, line, panel2, rS, space }: ThemeTokens) =>
  StyleSheet.create({
    pressed: { opacity: 0.7 },
    // The same distance from its heading as in the other sections.
    empty: { marginTop: -space.md },
    tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: space.sm },
    tile: {
      width: 52,
      height: 52,
      overflow: 'hidden',
      borderWidth: 1,
      borderColor: line,
      borderRadius: rS,
    },
    rest: { alignItems: 'center', justifyContent: 'center', backgroundColor: panel2 },
    restText: { ...TYPE.secondary, color: muted },
  });
