import { StyleSheet, Text } from 'react-native';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { pillStyles } from '../../ui/components/pill-styles.ts';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

type Props = {
  readonly label: string;
  readonly on: boolean;
  readonly disabled?: boolean;
  readonly onPress: () => void;
  /** The label by default. */
  readonly accessibilityLabel?: string;
};

/** A button that can be on or off: one of a few choices, or a switch. */
export function Chip({ label, on, disabled = false, onPress, accessibilityLabel = label }: Props) {
  const styles = useStyles(makeStyles);
  // The types of react-native don't know `aria-pressed`, but it is passed on to the browser.
  const pressed: object = { 'aria-pressed': on };
  return (
    <PressableScale
      {...pressed}
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      disabled={disabled}
      onPress={onPress}
      style={[styles.chip, on && styles.chosen, disabled && styles.disabled]}
    >
      <Text style={[styles.label, on && styles.chosenLabel]}>{label}</Text>
    </PressableScale>
  );
}

const makeStyles = (tokens: ThemeTokens) => {
  const { space } = tokens;
  const { pill, label, ...shared } = pillStyles(tokens);
  return StyleSheet.create({
    ...shared,
    chip: {
      ...pill,
      minHeight: 44,
      minWidth: 56,
      maxWidth: '100%',
      paddingHorizontal: space.lg,
      paddingVertical: space.sm,
      alignItems: 'center',
      justifyContent: 'center',
    },
    disabled: { opacity: 0.35 },
    label: {
      ...label,
      fontFamily: TYPE.bodyEmphasis.fontFamily,
      textAlign: 'center',
    },
  });
};
