/*
 * Centres its children in a round, bordered disc of a given size.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';

type Props = { readonly children?: ReactNode; readonly size?: number };

/** A golden disc around an icon. */
export function GlyphCircle({ children, size = 40 }: Props) {
  const styles = useStyles(makeStyles);
  // Half the size as corner radius makes the square a circle: 40 gives 20, and the 56 of
  // `EmptyNotice` gives 28.
  return (
    <View style={[styles.circle, { width: size, height: size, borderRadius: size / 2 }]}>
      {children}
    </View>
  );
}

/**
 * `overflow` clips an icon that is larger than the disc.
 */
const makeStyles = ({ goldDim, lineGold }: ThemeTokens) =>
  StyleSheet.create({
    circle: {
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: goldDim,
      borderWidth: 1,
      borderColor: lineGold,
      overflow: 'hidden',
    },
  });
