/*
 * Draws a small pill with the translated word for on or off, green when on and muted when off. The
 * same pill is returned bare or wrapped in a button, so both forms look alike. It holds no state:
 * a press only calls `onPress`, and the look changes when the parent passes another `on`.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';

type Props = { readonly on: boolean; readonly onPress?: () => void };

/** Shows whether a setting is on. It is a button only if `onPress` is given. */
export function OnOffChip({ on, onPress }: Props) {
  const styles = useStyles(makeStyles);
  const word = on ? t('On') : t('Off');
  const chip = (
    <View style={[styles.chip, on && styles.on]}>
      <Text style={[styles.word, on && styles.onWord]}>{word}</Text>
    </View>
  );
  if (!onPress) return chip;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={word}
      onPress={onPress}
      style={styles.target}
    >
      {chip}
    </Pressable>
  );
}

/**
 * In `target`, the margin of -11 cancels the padding of 11, so the button takes no more room in
 * the layout than the chip.
 */
const makeStyles = ({ green, greenBg, panel, line, muted, font, pill, space }: ThemeTokens) =>
  StyleSheet.create({
    // Makes the touch area larger than the chip.
    target: { padding: 11, margin: -11 },
    chip: {
      paddingHorizontal: space.sm,
      paddingVertical: 3,
      backgroundColor: panel,
      borderWidth: 1,
      borderColor: line,
      borderRadius: pill,
    },
    on: { backgroundColor: greenBg, borderColor: green },
    word: {
      fontFamily: font.semi,
      fontSize: 10,
      lineHeight: 14,
      letterSpacing: 0.4,
      color: muted,
      textAlign: 'center',
    },
    onWord: { color: green },
  });
