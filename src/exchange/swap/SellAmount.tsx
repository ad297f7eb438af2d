/*
 * A controlled field for the sold amount: the parent owns the text, and an edit goes through
 * `takeDecimalKey`, with the old and the new text, before the parent gets it. Just the focus is
 * kept here.
 */
import { useState } from 'react';
import { TextInput } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { sendScreenStyles } from '../../outbox/form/send-screen-styles.ts';
import { takeDecimalKey } from '../../outbox/form/take-decimal-key.ts';
import { useStyles, useT } from '../../ui/theme.tsx';

/**
 * The amount stays text because a number couldn't hold unfinished input such as "0." between two
 * keys.
 */
type Props = { readonly value: string; readonly onChange: (text: string) => void };

/** How much is sold, as decimal text. */
export function SellAmount({ value, onChange }: Props) {
  const styles = useStyles(sendScreenStyles);
  const { muted2 } = useT();
  // Drives the style alone; `inputFocused` comes last in the array so that it wins over the styles
  // before it.
  const [isFocused, setIsFocused] = useState(false);
  return (
    <TextInput
      value={value}
      onChangeText={(text) => onChange(takeDecimalKey(value, text))}
      inputMode="decimal"
      autoCapitalize="none"
      autoComplete="off"
      autoCorrect={false}
      placeholder="0.0"
      placeholderTextColor={muted2}
      accessibilityLabel={t('Amount to swap')}
      onFocus={() => setIsFocused(true)}
      onBlur={() => setIsFocused(false)}
      style={[styles.input, AS_HIGH, isFocused && styles.inputFocused]}
    />
  );
}

/** As the asset beside it. */
const AS_HIGH = { alignSelf: 'stretch' } as const;
