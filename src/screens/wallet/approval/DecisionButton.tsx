/*
 * Draws one button of a decision, either outlined or filled with gold. The caller decides which
 * one is primary and when it is disabled; the button keeps no state of its own. The disabled flag
 * goes both to the pressable, which blocks the press, and to the accessibility state, which
 * announces it.
 */
import { StyleSheet, Text } from 'react-native';
import { PressableScale } from '../../../ui/components/PressableScale.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';

type Props = {
  readonly title: string;
  readonly onPress: () => void;
  readonly disabled: boolean;
  /** The one that goes ahead, in gold. */
  readonly isPrimary?: boolean;
  /** The title, unless given. */
  readonly accessibilityLabel?: string;
};

export function DecisionButton({
  title,
  onPress,
  disabled,
  isPrimary = false,
  accessibilityLabel = title,
}: Props) {
  const styles = useStyles(makeStyles);
  return (
    <PressableScale
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      accessibilityState={{ disabled }}
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, isPrimary && styles.primary, disabled && styles.disabled]}
    >
      <Text style={[styles.title, isPrimary && styles.primaryTitle]}>{title}</Text>
    </PressableScale>
  );
}

/**
 * Growing from a basis of 0 gives buttons in the same row equal widths, whatever the length of
 * their titles. The primary style comes after the base style and so replaces its border colour;
 * the disabled style changes only the opacity, so a disabled primary button stays gold.
 */
const makeStyles = ({ text, gold, onGold, lineStrong, r, space }: ThemeTokens) =>
  StyleSheet.create({
    button: {
      flexGrow: 1,
      flexBasis: 0,
      minHeight: 48,
      alignItems: 'center',
      justifyContent: 'center',
      paddingVertical: space.md,
      paddingHorizontal: space.sm,
      borderWidth: 1,
      borderColor: lineStrong,
      borderRadius: r,
    },
    primary: { backgroundColor: gold, borderColor: gold },
    disabled: { opacity: 0.5 },
    title: { ...TYPE.bodyEmphasis, color: text, textAlign: 'center' },
    primaryTitle: { color: onGold },
  });
