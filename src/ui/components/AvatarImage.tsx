import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FramedImage } from '../../platform/FramedImage.tsx';
import { DadrOzevEdize } from '../icons/glyphs.tsx';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { useLoadFailure } from '../use-load-failure.ts';

type Props = {
  readonly url?: string | null;
  readonly size?: number;
  /** Replaces a missing picture together with its ring. Without it, the brand mark is shown in the ring. */
  readonly standIn?: ReactNode;
};

/** A round picture in a golden ring. */
export function AvatarImage({ url, size = 26, standIn }: Props) {
  const styles = useStyles(makeStyles);
  // Stays above the early return, because hooks must run in the same order on every render.
  const [hasFailed, fail] = useLoadFailure(url ?? '');
  const hasPicture = !!url && !hasFailed;
  // Compares with `undefined`, so that a caller can pass null to show nothing at all.
  if (!hasPicture && standIn !== undefined) return standIn;
  // For size 26 the ring is 30 wide. Its border takes 1.5 on each side, which leaves 27: exactly
  // the brand mark, or the picture with a gap of 0.5 around it.
  const ring = { width: size + 4, height: size + 4, borderRadius: (size + 4) / 2 };
  return (
    <View style={[styles.ring, ring]}>
      {hasPicture ? (
        <View style={[styles.picture, { width: size, height: size, borderRadius: size / 2 }]}>
          <FramedImage uri={url} fit="cover" onError={fail} />
        </View>
      ) : (
        <DadrOzevEdize size={size + 1} />
      )}
    </View>
  );
}

const makeStyles = ({ lineGold }: ThemeTokens) =>
  StyleSheet.create({
    ring: {
      flexShrink: 0,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1.5,
      borderColor: lineGold,
      overflow: 'hidden',
    },
    picture: { overflow: 'hidden' },
  });
