/*
 * Draws a bordered button with an icon above a centred title of two lines at most. Tiles placed
 * side by side divide the width of their row among themselves, because each one has `flex: 1`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { PressableScale } from '../../../ui/components/PressableScale.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';

type Props = {
  readonly title: string;
  /**
   * Falls back to the title, so it is needed only where the title alone says too little when read
   * aloud.
   */
  readonly accessibilityLabel?: string;
  readonly icon: ReactNode;
  readonly onPress: () => void;
};

/** A button that shares a row with several others. */
export function ToolTile({ title, accessibilityLabel = title, icon, onPress }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <PressableScale
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      onPress={onPress}
      style={styles.tile}
    >
      {icon}
      <Text numberOfLines={2} style={styles.title}>
        {title}
      </Text>
    </PressableScale>
  );
}

/**
 * The cast to `object` is needed because React Native's style types don't accept 'min-content' as
 * a `minWidth`.
 */
const makeStyles = ({ text, lineStrong, r, space }: ThemeTokens) =>
  StyleSheet.create({
    tile: {
      flex: 1,
      // A tile with a long word gets more width.
      minWidth: 'min-content',
      minHeight: 56,
      alignItems: 'center',
      justifyContent: 'center',
      gap: space.xs,
      padding: space.xs,
      borderWidth: 1,
      borderColor: lineStrong,
      borderRadius: r,
    } as object,
    title: { ...TYPE.tabLabel, color: text, textAlign: 'center' },
  });
