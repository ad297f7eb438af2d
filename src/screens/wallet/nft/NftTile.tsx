/*
 * Renders one square of the gallery's grid: a picture with a caption, which opens the NFT on a
 * press. The outer component skips renders with unchanged props and puts the inner one into a
 * container. Metadata is requested on mounting, so the gallery's limit on rendered tiles also
 * limits the requests.
 */
import { memo, useEffect } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { onHold } from '../../../platform/hold.ts';
import { Contained } from '../../../ui/components/Contained.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { NftItem } from '../../../wallet/nft/nft-item.ts';
import { ensureNftMeta, hideNft } from '../../../wallet/nft/nfts.ts';
import { NftPicture, nameOf } from './NftPicture.tsx';

type Props = { readonly item: NftItem; readonly onOpen: (item: NftItem) => void };

/**
 * In characters. The spoken label uses the same cut name as the caption.
 */
const LONGEST_CAPTION = 24;

/** An NFT in the gallery. It loads its metadata when it is rendered; a long press hides it. */
export const NftTile = memo((props: Props) => (
  <Contained name="nft" of={props.item}>
    <Tile {...props} />
  </Contained>
));

/**
 * Separate from the exported component, so that its hooks and the name are evaluated inside the
 * container and not around it.
 */
function Tile({ item, onOpen }: Props) {
  const styles = useStyles(makeStyles);
  const name = nameOf(item).slice(0, LONGEST_CAPTION);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new object with the same key is the same item
  useEffect(() => void ensureNftMeta(item), [item.key]);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t('NFT {name}, long-press to hide', { name })}
      onPress={() => onOpen(item)}
      {...onHold(() => hideNft(item.key))}
      style={({ pressed }) => [styles.tile, pressed && styles.pressed]}
    >
      <View style={styles.picture}>
        <NftPicture item={item} fit="cover" />
      </View>
      <Text numberOfLines={1} style={styles.caption}>
        {name}
      </Text>
    </Pressable>
  );
}

/**
 * The space between tiles is padding within the third of the width. A gap would come on top of it,
 * and the third tile would no longer fit on its line.
 */
const makeStyles = ({ text, line, r, space }: ThemeTokens) =>
  StyleSheet.create({
    tile: { width: '33.33%', padding: space.xs, marginBottom: space.sm },
    pressed: { opacity: 0.7 },
    picture: {
      aspectRatio: 1,
      overflow: 'hidden',
      borderWidth: 1,
      borderColor: line,
      borderRadius: r,
    },
    caption: { ...TYPE.caption, color: text, marginTop: space.xs, textAlign: 'center' },
  });
