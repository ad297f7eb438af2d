import { View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { FieldLabel } from '../../ui/components/FieldLabel.tsx';
import { useStyles } from '../../ui/theme.tsx';
import { DecimalField } from './DecimalField.tsx';
import { FieldNote } from './FieldNote.tsx';
import { FieldPill } from './FieldPill.tsx';
import { sendScreenStyles } from './send-screen-styles.ts';

type Props = {
  readonly value: string;
  readonly onChange: (text: string) => void;
  readonly symbol: string;
  /** The formatted balance; null if it couldn't be read. */
  readonly balance: string | null;
  /** Fills in the whole balance. Without it there is no button "MAX". */
  readonly onMax?: (() => void) | undefined;
  readonly canFillMax?: boolean;
  readonly placeholder?: string;
  /** The field's name for screen readers. The symbol is added to it. */
  readonly accessibilityLabel?: string;
  /** Replaces the whole name for screen readers, the symbol included. */
  readonly inputLabel?: string;
  /** Replaces the line with the balance. */
  readonly note?: string;
};

/** The field for an amount as decimal text, with the button "MAX" and the balance below. */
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
  return (
    <View>
      <FieldLabel>{t('Amount')}</FieldLabel>
      <View style={styles.amountRow}>
        <DecimalField
          mono
          value={value}
          onChange={onChange}
          placeholder={placeholder}
          accessibilityLabel={inputLabel}
          style={FILLING}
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

const FILLING = { flex: 1 } as const;
