/*
 * Shows a single NFT with its picture, name, collection, chain, token ID and traits, and lets the
 * user open it in an explorer or hide it. The item handed in is enough for the first frame. An
 * effect then asks the store for the metadata, and the subscription brings the completed item
 * back, which is found by its key. Hiding goes through the same store and then leaves the screen.
 */
import { useEffect, useSyncExternalStore } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { openLink } from '../../../platform/links.ts';
import { useScreenSize } from '../../../platform/screen-size.ts';
import { BorderedButton } from '../../../ui/components/BorderedButton.tsx';
import { Contained } from '../../../ui/components/Contained.tsx';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { ExternalLink } from '../../../ui/icons/icons.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { chainLabel } from '../../../wallet/evm-chains.ts';
import type { NftItem } from '../../../wallet/nft/nft-item.ts';
import {
  ensureNftMeta,
  getNftState,
  hideNft,
  nftItemUrl,
  subscribeNft,
} from '../../../wallet/nft/nfts.ts';
import { NftPicture } from './NftPicture.tsx';

/**
 * The item is a snapshot from the moment of opening. Its key is what ties it to the store, so it
 * has to stay the same for as long as the NFT does.
 */
type Props = { readonly item: NftItem; readonly onBack: () => void };

export function NftDetailScreen({ item, onBack }: Props) {
  const styles = useStyles(makeStyles);
  const { height } = useScreenSize();
  // React compares snapshots by identity, so the store has to return the same object until
  // something changes. A new object for each call would make this render without end.
  const { items } = useSyncExternalStore(subscribeNft, getNftState);
  // The store's item comes first, because it can hold metadata that arrived after the screen was
  // opened. The prop steps in when the list has no item with this key, so the screen doesn't go
  // blank.
  const shown = items.find(({ key }) => key === item.key) ?? item;
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new object with the same key is the same item
  useEffect(() => void ensureNftMeta(item), [item.key]);
  const { chainId, tokenId, collectionName, meta } = shown;
  // Can be empty, in which case the explorer button below is left out.
  const url = nftItemUrl(shown);

  function hide(): void {
    hideNft(item.key);
    onBack();
  }

  // The picture is square, so limiting its width limits its height too. On a screen 400 high it
  // gets at most 0.6 * 400 = 240, while on one 800 high the limit is 480 and the screen's width
  // usually decides. The heading takes the first of name, collection and token ID that isn't null
  // or undefined: token 7 with neither of the others is headed "#7".
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <View style={[styles.picture, { maxWidth: HIGHEST * height }]}>
        <Contained name="nft" of={shown}>
          <NftPicture item={shown} fit="contain" />
        </Contained>
      </View>
      <Text accessibilityRole="header" aria-level={2} numberOfLines={3} style={styles.name}>
        {meta?.name ?? collectionName ?? `#${tokenId}`}
      </Text>
      <Text numberOfLines={3} style={styles.line}>
        {`${collectionName ?? t('Unknown collection')} · ${chainLabel(chainId)}`}
      </Text>
      <Text selectable style={styles.line}>
        {t('Token ID {id}', { id: tokenId })}
      </Text>
      {meta && meta.attributes.length > 0 && (
        <GroupedList inset={12} style={styles.traits}>
          {meta.attributes.map(({ trait_type, value }, at) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the traits never change
            <View key={at} style={styles.trait}>
              <Text style={styles.traitName}>{trait_type ?? t('Trait')}</Text>
              <Text style={styles.traitValue}>{value}</Text>
            </View>
          ))}
        </GroupedList>
      )}
      <View style={styles.actions}>
        {url && (
          <BorderedButton
            title={t('View on explorer')}
            icon={<ExternalLink size={16} />}
            onPress={() => openLink(url)}
          />
        )}
        <BorderedButton title={t('Hide this NFT')} onPress={hide} />
      </View>
    </ScrollView>
  );
}

/** The picture's maximum share of the screen's height, so that it fits in landscape. */
const HIGHEST = 0.6;

/**
 * The picture's box needs the hidden overflow, or the corners of the image would stick out of the
 * rounded border. Trait names and values may both shrink, so that a long text wraps within its row
 * and doesn't push the other one out.
 */
const makeStyles = ({ text, muted, line, rL, space }: ThemeTokens) =>
  StyleSheet.create({
    content: { padding: space.gutter, paddingBottom: space.xxl },
    picture: {
      width: '100%',
      alignSelf: 'center',
      aspectRatio: 1,
      overflow: 'hidden',
      marginBottom: space.lg,
      borderWidth: 1,
      borderColor: line,
      borderRadius: rL,
    },
    name: { ...TYPE.screenTitle, color: text, textAlign: 'center', marginBottom: space.xs },
    line: { ...TYPE.secondary, color: muted, textAlign: 'center' },
    traits: { marginTop: space.xl },
    trait: {
      flexDirection: 'row',
      justifyContent: 'space-between',
      gap: space.md,
      padding: space.md,
    },
    traitName: { ...TYPE.secondary, color: muted, flexShrink: 1 },
    traitValue: { ...TYPE.bodyEmphasis, color: text, flexShrink: 1, textAlign: 'right' },
    actions: { gap: space.md, marginTop: space.xl },
  });
