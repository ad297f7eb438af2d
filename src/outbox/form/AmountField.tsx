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
