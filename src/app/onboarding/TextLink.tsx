/*
 * Renders gold text as a pressable button whose spoken label is the visible text unless the caller
 * gives another.
 */
import { Pressable, StyleSheet } from 'react-native';
import { GoldText } from '../../ui/components/GoldText.tsx';
import { TYPE } from '../../ui/typography.ts';

type Props = {
  readonly text: string;
  readonly onPress: () => void;
  /** The text, unless given. */
  readonly accessibilityLabel?: string;
};

/** A quiet way on, beside the screen's main button. */
export function TextLink({ text, onPress, accessibilityLabel = text }: Props) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      onPress={onPress}
      style={styles.link}
    >
      <GoldText text={text} style={styles.text} />
    </Pressable>
  );
}

/**
 * Needs no theme tokens, so it is built once at load. The minimum height keeps the touch area at
 * 44 even if the text is lower.
 */
const styles = StyleSheet.create({
  link: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  text: { ...TYPE.bodyEmphasis, textAlign: 'center' },
});
