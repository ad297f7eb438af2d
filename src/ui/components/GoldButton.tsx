/*
 * Draws a gold button with a centred title on top of `PressableScale`. `disabled` has three
 * effects: it blocks the press, tells screen readers, and switches the colours of both the button
 * and its title.
 */
import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';
import { PressableScale } from './PressableScale.tsx';

type Props = {
  readonly title: string;
  readonly onPress?: () => void;
  readonly style?: StyleProp<ViewStyle>;
  readonly disabled?: boolean;
};

/** The main action of a screen. */
export function GoldButton({ title, onPress, style, disabled = false }: Props) {
  const styles = useStyles(makeStyles);
  // The order in these style arrays decides, not the order in `makeStyles`: `disabledTitle` has to
  // follow `title` to replace its colour. The caller's `style` comes last, so a background colour
  // in it also replaces the one for the disabled state.
  return (
    <PressableScale
      accessibilityRole="button"
      accessibilityLabel={title}
      accessibilityState={{ disabled }}
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, disabled && styles.disabled, style]}
    >
      <Text style={[styles.title, disabled && styles.disabledTitle]}>{title}</Text>
    </PressableScale>
  );
}

const makeStyles = ({ gold, goldDeep, goldSheen, onGold, r, space }: ThemeTokens) =>
  StyleSheet.create({
    button: {
      minHeight: 48,
      paddingVertical: space.md,
      paddingHorizontal: space.lg,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: gold,
      borderRadius: r,
    },
    disabled: { backgroundColor: goldDeep, opacity: 0.55 },
    // A disabled button has light text, because dark text would be unreadable on its deep gold.
    disabledTitle: { color: goldSheen },
    title: { ...TYPE.bodyEmphasis, color: onGold, textAlign: 'center' },
  });
