import { StyleSheet, Text } from 'react-native';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

type Props = {
  readonly label: string;
  readonly on: boolean;
  readonly disabled?: boolean;
  readonly onPress: () => void;
  /** The label, unless given. */
  readonly accessibilityLabel?: string;
};

/** One of a few choices, or a switch of its own. */
export function Chip({ label, on, disabled = false, onPress, accessibilityLabel = label }: Props) {
  const styles = useStyles(makeStyles);
  // The toolkit knows no pressed state of buttons, but hands it on.
  const pressed: object = { 'aria-pressed': on };
  return (
    <PressableScale
      {...pressed}
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      disabled={disabled}
      onPress={onPress}
      style={[styles.chip, on && styles.on, disabled && styles.disabled]}
    >
      <Text style={[styles.label, on && styles.onLabel]}>{label}</Text>
    </PressableScale>
  );
}

const makeStyles = ({ panel, line, gold, onGold, text, pill, space }: ThemeTokens) =>
  StyleSheet.create({
    chip: {
      minHeight: 44,
      minWidth: 56,
      maxWidth: '100%',
      paddingHorizontal: space.lg,
      paddingVertical: space.sm,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: panel,
      borderWidth: 1,
      borderColor: line,
      borderRadius: pill,
    },
    on: { backgroundColor: gold, borderColor: gold },
    disabled: { opacity: 0.35 },
    label: {
      ...TYPE.secondary,
      fontFamily: TYPE.bodyEmphasis.fontFamily,
      color: text,
      textAlign: 'center',
    },
    onLabel: { color: onGold },
  });
