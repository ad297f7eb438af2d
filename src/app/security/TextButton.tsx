/*
 * Draws a button that is only a line of text, with PressableScale handling the press and carrying
 * the accessibility role and label.
 */
import { StyleSheet, Text } from 'react-native';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

type Props = {
  readonly title: string;
  /**
   * For a title that says too little when read aloud without its surroundings; the title itself is
   * used if this is left out.
   */
  readonly accessibilityLabel?: string;
  readonly onPress: () => void;
};

/** A quiet action beside the primary one. */
export function TextButton({ title, accessibilityLabel = title, onPress }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <PressableScale
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      onPress={onPress}
      style={styles.button}
    >
      <Text style={styles.title}>{title}</Text>
    </PressableScale>
  );
}

/**
 * The minimum height keeps the area to touch taller than the single line of text.
 */
const makeStyles = ({ goldText, space }: ThemeTokens) =>
  StyleSheet.create({
    button: { minHeight: 44, justifyContent: 'center', paddingHorizontal: space.md },
    title: { ...TYPE.bodyEmphasis, color: goldText, textAlign: 'center' },
  });
