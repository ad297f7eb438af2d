import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { TYPE } from '../typography.ts';
import { GoldText } from './GoldText.tsx';
import { PressableScale } from './PressableScale.tsx';

type Props = {
  readonly title: string;
  readonly onPress: () => void;
  /** By default the title. */
  readonly accessibilityLabel?: string;
  /** The style of the title. */
  readonly style?: StyleProp<TextStyle>;
  readonly disabled?: boolean;
};

/** A less prominent action next to the main one. */
export function TextButton({
  title,
  onPress,
  accessibilityLabel = title,
  style,
  disabled = false,
}: Props) {
  return (
    <PressableScale
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      accessibilityState={{ disabled }}
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, disabled && styles.disabled]}
    >
      <GoldText text={title} style={[styles.title, style]} />
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  button: {
    // Next to other buttons, a long title wraps to a row of its own without overflowing it.
    maxWidth: '100%',
    minHeight: 44,
    justifyContent: 'center',
    paddingVertical: 6,
    paddingHorizontal: 12,
  },
  disabled: { opacity: 0.5 },
  title: { ...TYPE.bodyEmphasis, textAlign: 'center' },
});
