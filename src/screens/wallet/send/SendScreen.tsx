import { SignSheet } from '../../../approval/SignSheet.tsx';
import { t } from '../../../i18n/translate.ts';
import type { OutboxDraft } from '../../../outbox/engine/entry.ts';
import { evmForm } from '../../../outbox/form/evm.ts';
import { PaymentEnd } from '../../../outbox/form/PaymentEnd.tsx';
import { usePaymentForm } from '../../../outbox/form/use-payment-form.ts';
import { getSendAssets } from '../../../wallet/assets.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { PacketHandoff } from '../hand-off/PacketHandoff.tsx';
import { EvmSendForm } from './EvmSendForm.tsx';

type Props = {
  /** The sender's address, which is the same on all EVM chains. */
  readonly address: string;
  /** Absent for the default account. */
  readonly pathOverride?: string | undefined;
  /** Leaves the screen. */
  readonly onBack: () => void;
  /** Opens the entry of a payment; absent if there is no such screen. */
  readonly onShowPayment?: ((draft: OutboxDraft) => void) | undefined;
  /** Absent if the user hasn't chosen a coin yet. The form then starts with ether on Ethereum. */
  readonly initialAsset?: SendAsset | undefined;
  /** The initial texts of the address field and the amount field. */
  readonly recipient?: string | undefined;
  readonly amount?: string | undefined;
};

/** Sends coins and tokens of the EVM chains. */
export function SendScreen({
  address,
  pathOverride,
  onBack,
  onShowPayment,
  initialAsset,
  recipient,
  amount,
}: Props) {
  const form = usePaymentForm({
    family: evmForm,
    address,
    pathOverride,
    asset: initialAsset ?? firstEvmAsset(),
    recipient,
    amount,
    onClose: onBack,
  });
  const { step } = form;
  if (step.kind === 'ended') {
    const title = t('Transaction broadcast');
    return <PaymentEnd {...step} {...{ title, onShowPayment }} onDone={onBack} />;
  }
  if (step.kind === 'signed') return <PacketHandoff handOff={step.handOff} onDone={onBack} />;
  return (
    <>
      <EvmSendForm form={form} address={address} isForAnyCoin={!initialAsset} />
      {step.kind === 'approval' && <SignSheet req={step.request} />}
    </>
  );
}

const firstEvmAsset = (): SendAsset => {
  const assets = getSendAssets();
  return assets.find(({ family }) => family === 'evm') ?? (assets[0] as SendAsset);
};
