/*
 * Draws a line of gold text that acts as a button and passes a press on to its owner.
 */
import { StyleSheet } from 'react-native';
import { GoldText } from '../../ui/components/GoldText.tsx';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { TYPE } from '../../ui/typography.ts';

type Props = {
  readonly text: string;
  readonly onPress: () => void;
  /** The text, unless given. */
  readonly accessibilityLabel?: string;
};

/** A quiet way on, beside the screen's main button. */
export function GoldLink({ text, onPress, accessibilityLabel = text }: Props) {
  return (
    <PressableScale
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      onPress={onPress}
      style={styles.link}
    >
      <GoldText text={text} style={styles.text} />
    </PressableScale>
  );
}

/**
 * The least height belongs to the pressable part and not to the text, so even a single short line
 * can be hit over a height of 44.
 */
const styles = StyleSheet.create({
  link: { minHeight: 44, alignItems: 'center', justifyContent: 'center', paddingVertical: 6 },
  text: { ...TYPE.bodyEmphasis, textAlign: 'center' },
});
