/*
 * Pairs a decimal text input with a MAX button. The caller owns the text: each edit goes out
 * through onChange and shows up once it returns as the value.
 */
import { useState } from 'react';
import { TextInput, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { useStyles, useT } from '../../../ui/theme.tsx';
import { FieldPill } from './FieldPill.tsx';
import { sendScreenStyles } from './send-screen-styles.ts';
import { takeDecimalKey } from './take-decimal-key.ts';

type Props = {
  readonly value: string;
  /**
   * Gets the text after takeDecimalKey has compared it with the previous value, not the raw input.
   * A decimal inputMode only suggests a keyboard and doesn't stop other characters.
   */
  readonly onChange: (text: string) => void;
  readonly onMax: () => void;
  /**
   * False disables MAX while typing stays possible.
   */
  readonly canFillMax?: boolean;
  readonly placeholder: string;
  readonly accessibilityLabel: string;
};

/** An amount as decimal text, and the way to all that there is. */
export function AmountInput({
  value,
  onChange,
  onMax,
  canFillMax = true,
  placeholder,
  accessibilityLabel,
}: Props) {
  const styles = useStyles(sendScreenStyles);
  const { muted2 } = useT();
  // Serves only the input's focused style.
  const [isFocused, setIsFocused] = useState(false);
  return (
    <View style={styles.amountRow}>
      <TextInput
        value={value}
        onChangeText={(text) => onChange(takeDecimalKey(value, text))}
        inputMode="decimal"
        autoComplete="off"
        placeholder={placeholder}
        placeholderTextColor={muted2}
        accessibilityLabel={accessibilityLabel}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
        style={[styles.input, isFocused && styles.inputFocused]}
      />
      <FieldPill
        title={t('MAX')}
        accessibilityLabel={t('Use maximum balance')}
        disabled={!canFillMax}
        onPress={onMax}
      />
    </View>
  );
}
