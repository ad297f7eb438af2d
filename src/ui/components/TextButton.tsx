import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { TYPE } from '../typography.ts';
import { GoldText } from './GoldText.tsx';
import { PressableScale } from './PressableScale.tsx';

type Props = {
  readonly title: string;
  readonly onPress: () => void;
  /** The title, unless given. */
  readonly accessibilityLabel?: string;
  /** For the title. */
  readonly style?: StyleProp<TextStyle>;
  readonly disabled?: boolean;
};

/** A quiet action beside the primary one. */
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
    // Beside others a long title takes a row of its own, not more.
    maxWidth: '100%',
    minHeight: 44,
    justifyContent: 'center',
    paddingVertical: 6,
    paddingHorizontal: 12,
  },
  disabled: { opacity: 0.5 },
  title: { ...TYPE.bodyEmphasis, textAlign: 'center' },
});
