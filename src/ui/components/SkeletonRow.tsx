/*
 * Imitates one asset row with plain shapes: a round icon, two bars for the names and a bar at the
 * end. It borrows the row and names styles of the real asset rows, so both share height and
 * spacing, and adds only colours and shapes of its own. A band of light lies above the shapes and
 * is handed to the shimmer hook through a ref.
 */
import { StyleSheet, View } from 'react-native';
import { useShimmer } from '../motion.ts';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { makeAssetRowStyles } from './asset-row.ts';

/** A placeholder for an asset row while the list loads. */
export function SkeletonRow({ width = 92 }: { readonly width?: number }) {
  const layout = useStyles(makeAssetRowStyles);
  const styles = useStyles(makeStyles);
  const band = useShimmer(TRAVEL);
  // With the default width of 92, the name bars are 62 and 116 wide. The band comes last, so it is
  // painted over the other shapes.
  return (
    <View aria-hidden style={[layout.row, styles.clipped]}>
      <View style={styles.icon} />
      <View style={[layout.names, styles.bars]}>
        <View style={[styles.bar, { width: width - 30, height: 12 }]} />
        <View style={[styles.bar, { width: width + 24, height: 9 }]} />
      </View>
      <View style={[styles.bar, { width: 48, height: 12 }]} />
      <View ref={band} pointerEvents="none" style={styles.band} />
    </View>
  );
}

/**
 * The band starts this far left of its place. It is 60 wide, so at rest it covers -220 to -160,
 * where the clipped row hides it.
 */
const TRAVEL = 220;

/** A band of light that fades out at both sides. */
const glow = (color: string): object => ({
  backgroundImage: `linear-gradient(90deg, transparent, ${color}, transparent)`,
});

const makeStyles = ({ panel2, goldDim, rS, space }: ThemeTokens) =>
  StyleSheet.create({
    clipped: { overflow: 'hidden' },
    icon: { width: 36, height: 36, borderRadius: 18, backgroundColor: panel2 },
    bars: { gap: space.sm },
    bar: { backgroundColor: panel2, borderRadius: rS },
    band: {
      position: 'absolute',
      top: 0,
      bottom: 0,
      left: 0,
      width: 60,
      ...glow(goldDim),
      transform: [{ translateX: -TRAVEL }],
    },
  });
