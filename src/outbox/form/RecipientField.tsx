import { View } from 'react-native';
import { DISPUTED_NAME } from '../../chains/names.ts';
import { shortAddr } from '../../core/format/short-address.ts';
import { t } from '../../i18n/translate.ts';
import { AddressField, type AddressFieldProps } from './AddressField.tsx';
import { FieldNote } from './FieldNote.tsx';
import { FormErrors } from './FormErrors.tsx';
import { useIsSettled } from './use-is-settled.ts';
import type { PaymentForm } from './use-payment-form.ts';
import type { Recipient } from './use-recipient.ts';

type Props = Omit<AddressFieldProps, 'value' | 'onChange'> & {
  readonly form: PaymentForm;
  /** Replaces the field's own handling of a typed or pasted text. */
  readonly onChange?: (text: string) => void;
  /** The translated error for a text that is no valid address. */
  readonly addressError: string;
};

/** The recipient's field. Below a typed name it shows the address that the name resolves to. */
export function RecipientField({
  form,
  addressError,
  onChange = (to) => form.change({ to }),
  ...field
}: Props) {
  const { to, recipient } = form;
  const isSettled = useIsSettled(to);
  return (
    <View>
      <AddressField {...field} value={to} onChange={onChange} />
      {recipient.kind === 'name' && <NameLine {...recipient} />}
      {recipient.kind === 'no-address' && isSettled && <FormErrors errors={[addressError]} />}
    </View>
  );
}

function NameLine({ name, answer }: Extract<Recipient, { kind: 'name' }>) {
  switch (answer?.kind) {
    case undefined:
      return <FieldNote>{t('Resolving {name}…', { name })}</FieldNote>;
    case 'unknown':
      return <FormErrors errors={[t('Could not resolve that name.')]} />;
    case 'disputed':
      return <FormErrors errors={[t(DISPUTED_NAME)]} />;
    case 'found': {
      const meaning = `${name} → ${shortAddr(answer.address, 10, 8)}`;
      return <FieldNote>{meaning}</FieldNote>;
    }
  }
}
