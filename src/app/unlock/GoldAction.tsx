/*
 * Draws a framed button with a title, which hands its presses to the parent.
 */
import { StyleSheet, Text } from 'react-native';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { darkTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

type Props = {
  readonly title: string;
  readonly onPress: () => void;
  /**
   * Has three effects: presses are blocked, screen readers are told, and the button fades to an
   * opacity of 0.6.
   */
  readonly disabled?: boolean;
};

/** The main button of the lock screen, dark in both themes. */
export const GoldAction = ({ title, onPress, disabled = false }: Props) => (
  <PressableScale
    accessibilityRole="button"
    accessibilityLabel={title}
    accessibilityState={{ disabled }}
    disabled={disabled}
    onPress={onPress}
    style={[styles.button, disabled && styles.disabled]}
  >
    <Text style={styles.title}>{title}</Text>
  </PressableScale>
);

/**
 * Read once when the module loads, and from the dark tokens rather than the current theme, so a
 * change of theme has no effect here.
 */
const { goldBright, goldDim, goldLight, pill } = darkTokens;

const styles = StyleSheet.create({
  button: {
    width: 300,
    maxWidth: '100%',
    height: 54,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: goldBright,
    borderRadius: pill,
    backgroundColor: goldDim,
  },
  disabled: { opacity: 0.6 },
  title: { ...TYPE.bodyEmphasis, color: goldLight },
});
