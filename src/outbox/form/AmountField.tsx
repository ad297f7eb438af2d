import { useState } from 'react';
import { TextInput, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { FieldLabel } from '../../ui/components/FieldLabel.tsx';
import { useStyles, useT } from '../../ui/theme.tsx';
import { FieldNote } from './FieldNote.tsx';
import { FieldPill } from './FieldPill.tsx';
import { sendScreenStyles } from './send-screen-styles.ts';
import { takeDecimalKey } from './take-decimal-key.ts';

type Props = {
  readonly value: string;
  readonly onChange: (text: string) => void;
  readonly symbol: string;
  /** As text to show; null when nobody could tell. */
  readonly balance: string | null;
  /** Without it there is no way to fill in all there is. */
  readonly onMax?: (() => void) | undefined;
  readonly canFillMax?: boolean;
  readonly placeholder?: string;
  /** The symbol follows it. */
  readonly accessibilityLabel?: string;
  /** In place of both. */
  readonly inputLabel?: string;
  /** In place of the balance. */
  readonly note?: string;
};

/** How much to pay, as decimal text, over what there is and the way to all of it. */
export function AmountField({
  value,
  onChange,
  symbol,
  balance,
  onMax,
  canFillMax = true,
  placeholder = '0',
  accessibilityLabel: label = t('Amount'),
  inputLabel = t('{label} in {symbol}', { label, symbol }),
  note = balance === null
    ? t('Balance: unavailable')
    : t('Balance: {balance} {symbol}', { balance, symbol }),
}: Props) {
  const styles = useStyles(sendScreenStyles);
  const { muted2 } = useT();
  const [isFocused, setIsFocused] = useState(false);
  return (
    <View>
      <FieldLabel>{t('Amount')}</FieldLabel>
      <View style={styles.amountRow}>
        <TextInput
          value={value}
          onChangeText={(text) => onChange(takeDecimalKey(value, text))}
          inputMode="decimal"
          autoComplete="off"
          placeholder={placeholder}
          placeholderTextColor={muted2}
          accessibilityLabel={inputLabel}
          onFocus={() => setIsFocused(true)}
          onBlur={() => setIsFocused(false)}
          style={[styles.input, isFocused && styles.inputFocused]}
        />
        {onMax && (
          <FieldPill
            title={t('MAX')}
            accessibilityLabel={t('Use maximum balance')}
            disabled={!canFillMax}
            onPress={onMax}
          />
        )}
      </View>
      <FieldNote>{note}</FieldNote>
    </View>
  );
}
