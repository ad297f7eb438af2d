/*
 * Draws a box with a label, and a press anywhere on the row counts. The tick isn't kept here: the
 * component reports the wanted state to its owner and changes its look once the owner passes the
 * new value back.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Check } from '../ui/icons/icons.tsx';
import { useStyles, useT } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';

type Props = {
  readonly label: string;
  readonly isOn: boolean;
  /**
   * Gets the state that the press asks for, not the current one: if isOn is false, a press calls
   * it with true.
   */
  readonly onChange: (isOn: boolean) => void;
  readonly disabled?: boolean;
};

/** A checkbox with which the user confirms something. */
export function TickBox({ label, isOn, onChange, disabled = false }: Props) {
  const styles = useStyles(makeStyles);
  const { onGold } = useT();
  return (
    <Pressable
      accessibilityRole="checkbox"
      accessibilityLabel={label}
      accessibilityState={{ checked: isOn, disabled }}
      disabled={disabled}
      onPress={() => onChange(!isOn)}
      style={styles.tick}
    >
      <View style={[styles.box, isOn && styles.boxOn]}>
        {isOn && <Check size={16} color={onGold} />}
      </View>
      <Text style={styles.tickLabel}>{label}</Text>
    </Pressable>
  );
}

/**
 * The border is as wide with a tick as without, and just its colour changes, so the label doesn't
 * move when the box is ticked.
 */
const makeStyles = ({ text, gold, lineStrong, space }: ThemeTokens) =>
  StyleSheet.create({
    tick: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.md,
      minHeight: 44,
      marginVertical: space.md,
    },
    box: {
      width: 24,
      height: 24,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1.5,
      borderColor: lineStrong,
      borderRadius: 7,
    },
    boxOn: { backgroundColor: gold, borderColor: gold },
    tickLabel: { ...TYPE.body, flex: 1, color: text },
  });
