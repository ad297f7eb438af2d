/*
 * Draws a bordered chip with the requested amount beside a close button. It keeps no state: the
 * button calls back to the owner, which drops the amount and with it the chip.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { PressableScale } from '../../../ui/components/PressableScale.tsx';
import { Close } from '../../../ui/icons/icons.tsx';
import { useStyles, useT } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';

type Props = {
  readonly symbol: string;
  /** As the user typed it. */
  readonly amount: string;
  /**
   * Only the close button calls this; pressing the text does nothing.
   */
  readonly onClear: () => void;
};

/** Shows the requested amount, and removes it when pressed. */
export function RequestChip({ symbol, amount, onClear }: Props) {
  const styles = useStyles(makeStyles);
  // The icon takes its colour as a prop, so the token is needed here as well as in the style
  // sheet.
  const { text } = useT();
  return (
    <View style={styles.chip}>
      <Text style={styles.text}>{t('Asks for {amount} {symbol}', { amount, symbol })}</Text>
      <PressableScale
        accessibilityRole="button"
        accessibilityLabel={t('Clear requested amount')}
        hitSlop={12}
        onPress={onClear}
      >
        <Close size={16} color={text} />
      </PressableScale>
    </View>
  );
}

/**
 * The chip's maxWidth and the text's flexShrink work together: a long amount wraps within the
 * screen's width and doesn't push the close button out.
 */
const makeStyles = ({ text, panel3, lineGold, rL, space }: ThemeTokens) =>
  StyleSheet.create({
    chip: {
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'center',
      gap: space.sm,
      maxWidth: '100%',
      paddingVertical: space.sm,
      paddingHorizontal: space.md,
      backgroundColor: panel3,
      borderWidth: 1,
      borderColor: lineGold,
      borderRadius: rL,
    },
    text: { ...TYPE.secondary, color: text, flexShrink: 1 },
  });
