/*
 * Draws the lock methods as a row of segments that act as a radio group. It holds no selection:
 * the parent passes the current method and decides which ones are disabled, and a press only
 * reports the choice through onChoose. The highlight therefore moves when the parent passes a new
 * value, not at the press.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import type { LockChoice } from './lock-change.ts';

type Props = {
  readonly value: LockChoice;
  /**
   * Called twice per segment in each render, for the press and for the look, so it should be cheap
   * and free of side effects.
   */
  readonly isDisabled: (choice: LockChoice) => boolean;
  /** Also called for the selected method, to set a new PIN or pattern. */
  readonly onChoose: (choice: LockChoice) => void;
};

/**
 * The order here is the order on the screen. The labels stay in English in this list and go
 * through t() while rendering, so that they follow the language in use at that time and not the
 * one at import.
 */
const CHOICES: readonly (readonly [LockChoice, string])[] = [
  ['none', en('None')],
  ['biometric', en('Biometric')],
  ['pin', en('PIN')],
  ['pattern', en('Pattern')],
];

export function MethodPicker({ value, isDisabled, onChoose }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <View accessibilityRole="radiogroup" accessibilityLabel={t('APP LOCK')} style={styles.track}>
      {CHOICES.map(([choice, label]) => (
        <Pressable
          key={choice}
          accessibilityRole="radio"
          accessibilityLabel={t(label)}
          accessibilityState={{ checked: choice === value }}
          disabled={isDisabled(choice)}
          onPress={() => onChoose(choice)}
          style={[
            styles.segment,
            choice === value && styles.selected,
            isDisabled(choice) && styles.disabled,
          ]}
        >
          <Text style={[styles.label, choice === value && styles.selectedLabel]}>{t(label)}</Text>
        </Pressable>
      ))}
    </View>
  );
}

/**
 * The segments grow to fill their row, so a wrapped second row is filled too. A segment can be
 * selected and disabled at once: it then keeps the gold background and is only dimmed.
 */
const makeStyles = ({ panel, line, gold, muted, onGold, pill }: ThemeTokens) =>
  StyleSheet.create({
    track: {
      flexDirection: 'row',
      // On a small phone, long words wrap into a second row.
      flexWrap: 'wrap',
      padding: 3,
      backgroundColor: panel,
      borderWidth: 1,
      borderColor: line,
      borderRadius: pill,
    },
    segment: {
      flexGrow: 1,
      minHeight: 40,
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: 6,
      borderRadius: pill,
    },
    selected: { backgroundColor: gold },
    disabled: { opacity: 0.35 },
    label: { ...TYPE.secondary, color: muted, textAlign: 'center' },
    selectedLabel: { color: onGold },
  });
