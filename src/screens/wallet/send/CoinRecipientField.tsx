import { useState } from 'react';
import { t } from '../../../i18n/translate.ts';
import { RecipientField } from '../../../outbox/form/RecipientField.tsx';
import type { PaymentForm } from '../../../outbox/form/use-payment-form.ts';
import { ScanQR } from '../../../ui/qr/ScanQR.tsx';
import { readCoinCode } from './read-coin-code.ts';

type Props = {
  readonly form: PaymentForm;
  readonly isAddress: (text: string) => boolean;
  /** Already translated, like `addressError`. */
  readonly placeholder: string;
  readonly addressError: string;
};

/** The recipient's field for coins outside the EVM chains. It takes scanned and pasted payment links. */
export function CoinRecipientField({ form, isAddress, placeholder, addressError }: Props) {
  const [isScanning, setIsScanning] = useState(false);
  const read = (text: string) => readCoinCode(text, form.asset, isAddress);
  const entered = read(form.to);

  function takeText(text: string): void {
    const code = read(text);
    // A refused link stays in the field, with the reason below it.
    form.change(code && 'to' in code ? code : { to: text });
  }

  return (
    <>
      <RecipientField
        form={form}
        label={t('Recipient address')}
        placeholder={placeholder}
        addressError={entered && 'refusal' in entered ? t(entered.refusal) : addressError}
        onChange={takeText}
        onScan={() => setIsScanning(true)}
        scanLabel={t('Scan recipient QR code')}
      />
      {isScanning && (
        <ScanQR
          match={(text) => read(text) && text}
          onScan={(text: string) => {
            takeText(text);
            setIsScanning(false);
          }}
          onClose={() => setIsScanning(false)}
        />
      )}
    </>
  );
}
