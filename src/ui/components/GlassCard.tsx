/*
 * Draws a panel with a thin border, rounded corners and a shadow around its children. The caller's
 * `style` comes last and can override each of these, as `GroupedList` does to clip its rows.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';

type Props = { readonly style?: StyleProp<ViewStyle>; readonly children?: ReactNode };

export function GlassCard({ style, children }: Props) {
  const styles = useStyles(makeStyles);
  return <View style={[styles.card, style]}>{children}</View>;
}

const makeStyles = ({ panelSolid, line, rM, shadowCard }: ThemeTokens) =>
  StyleSheet.create({
    card: {
      backgroundColor: panelSolid,
      borderWidth: 1,
      borderColor: line,
      borderRadius: rM,
      ...shadowCard,
    },
  });
