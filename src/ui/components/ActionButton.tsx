/*
 * Draws a button with an optional icon before its title, either outlined or filled with gold. The
 * component passes its state to `PressableScale` for behaviour and accessibility, and picks the
 * matching entries of the style sheet for the look. That sheet is built from the theme's tokens by
 * `makeStyles`, through `useStyles`.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE, WHOLE_WORDS } from '../typography.ts';
import { PressableScale } from './PressableScale.tsx';

type Props = {
  /**
   * Shown as given, so the caller translates it.
   */
  readonly title: string;
  readonly onPress: () => void;
  /** The one that goes ahead, in gold. */
  readonly isPrimary?: boolean;
  /**
   * Blocks presses, is announced to screen readers and halves the opacity.
   */
  readonly disabled?: boolean;
  /**
   * Rendered unchanged. The caller has to give it a colour that suits a gold or plain background.
   */
  readonly icon?: ReactNode;
  /** The title, unless given. */
  readonly accessibilityLabel?: string;
  /**
   * Comes last in the list, so it overrides the button's own styles.
   */
  readonly style?: StyleProp<ViewStyle>;
};

/** One of several actions side by side. */
export function ActionButton({
  title,
  onPress,
  isPrimary = false,
  disabled = false,
  icon,
  accessibilityLabel = title,
  style,
}: Props) {
  const styles = useStyles(makeStyles);
  return (
    <PressableScale
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      accessibilityState={{ disabled }}
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, isPrimary && styles.primary, disabled && styles.disabled, style]}
    >
      {icon}
      <Text style={[styles.title, isPrimary && styles.primaryTitle]}>{title}</Text>
    </PressableScale>
  );
}

/**
 * `primary` changes colours but keeps the border, so both kinds have the same size side by side.
 */
const makeStyles = ({ text, gold, onGold, lineStrong, r, space }: ThemeTokens) =>
  StyleSheet.create({
    button: {
      ...WHOLE_WORDS,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: space.sm,
      minHeight: 48,
      paddingVertical: space.md,
      paddingHorizontal: space.md,
      borderWidth: 1,
      borderColor: lineStrong,
      borderRadius: r,
    },
    primary: { backgroundColor: gold, borderColor: gold },
    disabled: { opacity: 0.5 },
    title: { ...TYPE.bodyEmphasis, color: text, textAlign: 'center', flexShrink: 1 },
    primaryTitle: { color: onGold },
  });
