/*
 * Draws a line of text that works as a button, with an area for the finger that is larger than the
 * text.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { darkTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

type Props = {
  readonly text: string;
  /**
   * What a screen reader says. It falls back to the visible text.
   */
  readonly label?: string;
  readonly onPress: () => void;
  /**
   * Comes after the link's own text style, so it can override the size or colour.
   */
  readonly style?: StyleProp<TextStyle>;
};

/** A quiet second way on the lock screen. */
export const TextLink = ({ text, label = text, onPress, style }: Props) => (
  <PressableScale
    accessibilityRole="button"
    accessibilityLabel={label}
    onPress={onPress}
    hitSlop={6}
    style={styles.link}
  >
    <Text style={[styles.text, style]}>{text}</Text>
  </PressableScale>
);

const styles = StyleSheet.create({
  link: { paddingVertical: 8, paddingHorizontal: 12 },
  text: { ...TYPE.secondary, color: darkTokens.goldLight, textAlign: 'center' },
});
