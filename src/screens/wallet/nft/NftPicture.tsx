import { StyleSheet, Text, View } from 'react-native';
import { FramedImage } from '../../../platform/FramedImage.tsx';
import { parseUrl } from '../../../platform/parse-url.ts';
import { settings } from '../../../settings.ts';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { FONT } from '../../../ui/tokens.ts';
import { useLoadFailure } from '../../../ui/use-load-failure.ts';
import type { NftItem } from '../../../wallet/nft/nft-item.ts';

type Props = {
  readonly item: NftItem;
  readonly fit: 'cover' | 'contain';
  /** The number of letters that replace a missing picture. */
  readonly letters?: number;
};

/** The pictures of NFTs are often large. */
const MOST_BYTES = 50_000_000;

/** Fills its box with the item's picture, or else with the first letters of its name. */
export function NftPicture({ item, fit, letters = 2 }: Props) {
  const styles = useStyles(makeStyles);
  const uri = item.meta?.image ?? '';
  const [hasFailed, fail] = useLoadFailure(uri);
  if (isPicture(uri) && !hasFailed) {
    return <FramedImage uri={uri} fit={fit} mostBytes={MOST_BYTES} onError={fail} />;
  }
  return (
    <View style={styles.box}>
      <Text style={styles.letters}>
        {[...nameOf(item)].slice(0, letters).join('').toUpperCase()}
      </Text>
    </View>
  );
}

export const nameOf = ({ meta, collectionName, tokenId }: NftItem): string =>
  meta?.name ?? collectionName ?? tokenId;

/** Whether the address can be a picture. The maker of an NFT can write any text there. */
function isPicture(uri: string): boolean {
  if (/^data:image\//i.test(uri)) return true;
  const protocol = parseUrl(uri)?.protocol ?? '';
  return protocol === 'https:' || protocol === OWN_PROTOCOL;
}

const OWN_PROTOCOL = settings.nftMetadata && new URL(settings.nftMetadata).protocol;

const makeStyles = ({ muted, panel2 }: ThemeTokens) =>
  StyleSheet.create({
    box: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: panel2 },
    letters: { fontFamily: FONT.semi, fontSize: 20, color: muted },
  });
