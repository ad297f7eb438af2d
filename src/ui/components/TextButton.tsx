import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { TYPE } from '../typography.ts';
import { GoldText } from './GoldText.tsx';
import { PressableScale } from './PressableScale.tsx';

type Props = {
  readonly title: string;
  readonly onPress: () => void;
  /** The title, unless given. */
  readonly accessibilityLabel?: string;
  readonly disabled?: boolean;
  /** For the title. */
  readonly style?: StyleProp<TextStyle>;
};

/** A quiet action beside the primary one. */
export function TextButton({
  title,
  onPress,
  accessibilityLabel = title,
  disabled = false,
  style,
}: Props) {
  return (
    <PressableScale
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      onPress={onPress}
      accessibilityState={{ disabled }}
      disabled={disabled}
      style={[styles.button, disabled && styles.disabled]}
    >
      <GoldText text={title} style={[styles.title, style]} />
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  button: { minHeight: 44, justifyContent: 'center', paddingVertical: 6, paddingHorizontal: 12 },
  disabled: { opacity: 0.5 },
  title: { ...TYPE.bodyEmphasis, textAlign: 'center' },
});
