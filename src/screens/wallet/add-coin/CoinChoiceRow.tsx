/*
 * Draws a coin that can be added, with its icon, name and note, and reports a press to the caller.
 * It keeps no state: the caller says whether the row is disabled or busy.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { CoinIcon } from '../../../ui/CoinIcon.tsx';
import { makeAssetRowStyles } from '../../../ui/components/asset-row.ts';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { type CoinChoice, noteOf } from './coin-choices.ts';

type Props = {
  readonly choice: CoinChoice;
  /**
   * Blocks presses and dims the row. Being busy does neither, so a caller that wants no second
   * press during the derivation must set this as well.
   */
  readonly disabled: boolean;
  /** True while the coin's address is being derived. */
  readonly isBusy: boolean;
  readonly onPress: () => void;
};

export function CoinChoiceRow({ choice, disabled, isBusy, onPress }: Props) {
  const layout = useStyles(makeAssetRowStyles);
  const styles = useStyles(makeStyles);
  // Also part of the accessibility label, which replaces the texts inside the row for a screen
  // reader.
  const note = noteOf(choice);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${choice.name}, ${note}`}
      accessibilityState={{ disabled, busy: isBusy }}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        layout.row,
        styles.row,
        disabled && styles.disabled,
        pressed && styles.pressed,
      ]}
    >
      <CoinIcon symbol={choice.symbol} size={32} />
      <View style={layout.names}>
        <Text style={layout.symbol}>{choice.name}</Text>
        <Text style={layout.name}>{note}</Text>
      </View>
      <Text style={styles.end}>{isBusy ? '…' : '+'}</Text>
    </Pressable>
  );
}

/**
 * The minimum width gives the plus sign and the dots that replace it the same reserved space.
 */
const makeStyles = ({ goldDim, goldText, r, space }: ThemeTokens) =>
  StyleSheet.create({
    row: { minHeight: 56, paddingVertical: space.sm, borderRadius: r },
    disabled: { opacity: 0.45 },
    pressed: { backgroundColor: goldDim },
    end: { ...TYPE.screenTitle, color: goldText, minWidth: 20, textAlign: 'center' },
  });
