import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';

type Props = { readonly style?: StyleProp<ViewStyle>; readonly children?: ReactNode };

/** The first card of a screen, with a golden edge. */
export function HeroCard({ style, children }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <View style={[styles.card, style]}>
      <View style={styles.edge} />
      <View style={styles.sheen} />
      {children}
    </View>
  );
}

/** A streak of light that fades out at both ends. */
const shine = (color: string): object => ({
  backgroundImage: `linear-gradient(90deg, transparent, ${color} 40%, transparent)`,
});

const makeStyles = ({ panelSolid, gold, goldSheen, rL, space, shadowCard }: ThemeTokens) =>
  StyleSheet.create({
    card: {
      backgroundColor: panelSolid,
      borderRadius: rL,
      padding: space.xl,
      overflow: 'hidden',
      ...shadowCard,
    },
    // This border belongs to a box as high as the corner radius, so it follows the card's corners and gets
    // thinner along them.
    edge: {
      position: 'absolute',
      top: 0,
      left: 0,
      right: 0,
      height: rL,
      borderTopWidth: 2,
      borderTopLeftRadius: rL,
      borderTopRightRadius: rL,
      borderColor: gold,
    },
    sheen: {
      position: 'absolute',
      top: 2,
      left: 0,
      width: '45%',
      height: 1,
      ...shine(goldSheen),
      opacity: 0.35,
    },
  });
