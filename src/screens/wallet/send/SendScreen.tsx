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
  /** The sender's; the same on every EVM chain. */
  readonly address: string;
  /** For a wallet other than the default one. */
  readonly pathOverride?: string | undefined;
  /** Leaves the screen. */
  readonly onBack: () => void;
  /** Leads to a payment's row; absent where nothing does. */
  readonly onShowPayment?: ((draft: OutboxDraft) => void) | undefined;
  /** The coin of Ethereum unless given. */
  readonly initialAsset?: SendAsset | undefined;
  /** What the address field starts with. */
  readonly recipient?: string | undefined;
};

/** Pays with any coin or token of an EVM chain. */
export function SendScreen({
  address,
  pathOverride,
  onBack,
  onShowPayment,
  initialAsset = firstEvmAsset(),
  recipient,
}: Props) {
  const form = usePaymentForm({
    family: evmForm,
    address,
    pathOverride,
    asset: initialAsset,
    recipient,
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
      <EvmSendForm form={form} address={address} />
      {step.kind === 'approval' && <SignSheet req={step.request} />}
    </>
  );
}

const firstEvmAsset = (): SendAsset => {
  const assets = getSendAssets();
  return assets.find(({ family }) => family === 'evm') ?? (assets[0] as SendAsset);
};
