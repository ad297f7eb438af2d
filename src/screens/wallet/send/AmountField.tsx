/*
 * Puts a label above an amount input and the available balance below it. The text and its changes
 * belong to the caller, and so does the meaning of MAX.
 */
import { View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { FieldLabel } from '../../../ui/components/FieldLabel.tsx';
import { AmountInput } from './AmountInput.tsx';
import { FieldNote } from './FieldNote.tsx';

type Props = {
  readonly value: string;
  readonly onChange: (text: string) => void;
  /**
   * Used for the balance line and for the spoken label, which by default reads "Amount in USDC"
   * for "USDC".
   */
  readonly symbol: string;
  /** As text to show; null when nobody could tell. */
  readonly balance: string | null;
  /**
   * Passes no amount: the caller has to work out the maximum and set the value itself.
   */
  readonly onMax: () => void;
  /** The symbol follows it. */
  readonly accessibilityLabel?: string;
};

/** How much to pay, over what there is. */
export function AmountField({
  value,
  onChange,
  symbol,
  balance,
  onMax,
  accessibilityLabel = t('Amount'),
}: Props) {
  return (
    <View>
      <FieldLabel>{t('Amount')}</FieldLabel>
      <AmountInput
        value={value}
        onChange={onChange}
        onMax={onMax}
        placeholder="0"
        accessibilityLabel={t('{label} in {symbol}', { label: accessibilityLabel, symbol })}
      />
      <FieldNote>
        {balance === null
          ? t('Balance: unavailable')
          : t('Balance: {balance} {symbol}', { balance, symbol })}
      </FieldNote>
    </View>
  );
}
