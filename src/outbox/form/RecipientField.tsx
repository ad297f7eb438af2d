import { View } from 'react-native';
import { shortAddr } from '../../core/format/short-address.ts';
import { t } from '../../i18n/translate.ts';
import { AddressField, type AddressFieldProps } from './AddressField.tsx';
import { FieldNote } from './FieldNote.tsx';
import { FormErrors } from './FormErrors.tsx';
import { useIsSettled } from './use-is-settled.ts';
import type { PaymentForm } from './use-payment-form.ts';

type Props = Omit<AddressFieldProps, 'value' | 'onChange'> & {
  readonly form: PaymentForm;
  /** For a text that is no address; translated. */
  readonly addressError: string;
};

/** Whom the payment goes to, and whom a typed name stands for. */
export function RecipientField({ form, addressError, ...field }: Props) {
  const { to, recipient, change } = form;
  const isSettled = useIsSettled(to);
  return (
    <View>
      <AddressField {...field} value={to} onChange={(text) => change({ to: text })} />
      {recipient.kind === 'name' && <NameLine {...recipient} />}
      {recipient.kind === 'no-address' && isSettled && <FormErrors errors={[addressError]} />}
    </View>
  );
}

type NameProps = { readonly name: string; readonly address: string | null | undefined };

function NameLine({ name, address }: NameProps) {
  if (address === undefined) return <FieldNote>{t('Resolving {name}…', { name })}</FieldNote>;
  if (address === null) return <FormErrors errors={[t('Could not resolve that name.')]} />;
  const meaning = `${name} → ${shortAddr(address, 10, 8)}`;
  return <FieldNote>{meaning}</FieldNote>;
}
