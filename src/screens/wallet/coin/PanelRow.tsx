/*
 * Draws a bordered row that acts as one button around the caller's content and is highlighted
 * while pressed.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';

type Props = {
  /**
   * Required because the row is a single accessible element: a screen reader announces this text
   * in place of the separate children.
   */
  readonly accessibilityLabel: string;
  readonly onPress: () => void;
  readonly children: ReactNode;
};

/** A single row that opens a sheet. */
export function PanelRow({ accessibilityLabel, onPress, children }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {children}
    </Pressable>
  );
}

/**
 * A minimum height instead of a fixed one lets the row grow when the user has set a larger text
 * size.
 */
const makeStyles = ({ panel, goldDim, line, r, space }: ThemeTokens) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.md,
      minHeight: 48,
      paddingVertical: space.sm,
      paddingHorizontal: space.md,
      backgroundColor: panel,
      borderWidth: 1,
      borderColor: line,
      borderRadius: r,
    },
    pressed: { backgroundColor: goldDim },
  });
