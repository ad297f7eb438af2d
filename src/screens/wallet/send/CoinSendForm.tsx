import type { ReactNode } from 'react';
import { SignSheet } from '../../../approval/SignSheet.tsx';
import { shortAddr } from '../../../core/format/short-address.ts';
import { t } from '../../../i18n/translate.ts';
import type { OutboxDraft } from '../../../outbox/engine/entry.ts';
import { FromLine } from '../../../outbox/form/FromLine.tsx';
import type { FamilyForm } from '../../../outbox/form/family-form.ts';
import { PaymentAmount } from '../../../outbox/form/PaymentAmount.tsx';
import { PaymentEnd } from '../../../outbox/form/PaymentEnd.tsx';
import { PaymentFields } from '../../../outbox/form/PaymentFields.tsx';
import { usePaymentForm } from '../../../outbox/form/use-payment-form.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { SequencePanel } from '../hand-off/accounts/SequencePanel.tsx';
import { useSequenceEntry } from '../hand-off/accounts/use-sequence-entry.ts';
import { ChainStateNote } from '../hand-off/ChainStateNote.tsx';
import { PacketHandoff } from '../hand-off/PacketHandoff.tsx';
import { OutputsPanel } from '../hand-off/utxo/OutputsPanel.tsx';
import { useOutputsEntry } from '../hand-off/utxo/use-outputs-entry.ts';
import { CoinRecipientField } from './CoinRecipientField.tsx';

export type CoinSendProps = {
  readonly asset: SendAsset;
  /** The sender's address; empty if the wallet has none for this coin. */
  readonly address: string;
  /** Absent for the default account. */
  readonly path?: string | undefined;
  /** The initial texts of the address field and the amount field. */
  readonly recipient?: string | undefined;
  readonly amount?: string | undefined;
  /** Leaves the screen. */
  readonly onBack: () => void;
  /** Opens the entry of a payment; absent if there is no such screen. */
  readonly onShowPayment?: ((draft: OutboxDraft) => void) | undefined;
};

type Props = CoinSendProps & {
  readonly family: FamilyForm;
  /** The text before the sender's address. */
  readonly sender: string;
  /** Already translated, like `addressError`. */
  readonly placeholder: string;
  readonly addressError: string;
  /** The chain's name for a transaction id; translated. */
  readonly hashLabel?: string;
  /** Further fields of this coin, below the amount. */
  readonly children?: ReactNode;
};

/** The send form that all coins except those of the EVM chains share. */
export function CoinSendForm({
  asset,
  address,
  path,
  recipient,
  amount,
  onBack,
  onShowPayment,
  family,
  sender,
  placeholder,
  addressError,
  hashLabel = t('Transaction'),
  children,
}: Props) {
  const payment = usePaymentForm({
    family,
    asset,
    address,
    pathOverride: path,
    recipient,
    amount,
    onClose: onBack,
  });
  const sequence = useSequenceEntry(payment, address);
  const outputs = useOutputsEntry(sequence.form, address);
  const { form } = outputs;
  const { step } = form;
  if (step.kind === 'ended') {
    return <PaymentEnd {...step} {...{ hashLabel, onShowPayment }} onDone={onBack} />;
  }
  if (step.kind === 'signed') return <PacketHandoff handOff={step.handOff} onDone={onBack} />;
  return (
    <>
      <PaymentFields form={form} warning={<ChainStateNote asset={asset} address={address} />}>
        <FromLine address={`${sender} · ${shortAddr(address, 6, 6)}`} />
        <CoinRecipientField
          form={form}
          isAddress={family.isAddress}
          placeholder={placeholder}
          addressError={addressError}
        />
        <PaymentAmount form={form} placeholder={`0.${'0'.repeat(Math.min(asset.decimals, 8))}`} />
        {sequence.entry && <SequencePanel entry={sequence.entry} />}
        {outputs.entry && <OutputsPanel entry={outputs.entry} />}
        {children}
      </PaymentFields>
      {step.kind === 'approval' && <SignSheet req={step.request} />}
    </>
  );
}
