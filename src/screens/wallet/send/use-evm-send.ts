import { useRef, useState } from 'react';
import { amountIsValid, parseAmountInput } from '../../../core/amount-input.ts';
import { formatAmount } from '../../../core/format/amount.ts';
import { t } from '../../../i18n/translate.ts';
import { type SessionToken, walletCore } from '../../../platform/wallet-core.ts';
import { toast } from '../../../ui/toast.tsx';
import { getSendAssets } from '../../../wallet/assets.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { type EvmSendOrder, mostOfCoin, reviewEvmSend } from './evm-send.ts';
import { useRecipient } from './use-recipient.ts';
import { useSendFlow } from './use-send-flow.ts';
import { useSenderBalance } from './use-sender-balance.ts';

export type SendProps = {
  /** The sender's; the same on every EVM chain. */
  readonly address: string;
  readonly sessionToken: SessionToken;
  /** For a wallet other than the default one. */
  readonly pathOverride?: string | undefined;
  /** Leaves the screen. */
  readonly onBack: () => void;
  /** The coin of Ethereum unless given. */
  readonly initialAsset?: SendAsset | undefined;
};

type Form = { readonly to: string; readonly amount: string; readonly asset: SendAsset };

/** A payment on any EVM chain, from an empty form to its end. */
export function useEvmSend({
  address,
  sessionToken,
  pathOverride,
  onBack,
  initialAsset,
}: SendProps) {
  const flow = useSendFlow(onBack);
  const [form, setForm] = useState<Form>(() => ({
    to: '',
    amount: '',
    asset: initialAsset ?? firstEvmAsset(),
  }));
  const latestForm = useRef(form);
  latestForm.current = form;
  /** The form for which MAX is being worked out. */
  const [maxFor, setMaxFor] = useState<Form | null>(null);
  const isFillingMax = maxFor === form;
  const { to, amount, asset } = form;
  const recipient = useRecipient(to);
  const sender = useSenderBalance(asset, address, pathOverride);

  const cap = sender.isLastKnown ? null : sender.balance;
  const amountBase = parseAmountInput(amount, sender.decimals ?? asset.decimals);
  const isAmount = amountIsValid(amountBase, null);
  const isWithin = (limit: string | null) => !isAmount || amountIsValid(amountBase, limit);
  const recipientAddress = 'address' in recipient ? (recipient.address ?? null) : null;

  const order: EvmSendOrder = {
    asset,
    fromAddress: address,
    derivationPath: pathOverride,
    to: recipientAddress,
    amount,
    balance: cap,
  };

  function change(next: Partial<Form>): void {
    setForm((now) => ({ ...now, ...next }));
    flow.edit();
  }

  async function fillMax(): Promise<void> {
    const { balance, decimals } = sender;
    if (balance === null || decimals === null) return;
    setMaxFor(form);
    const most = asset.native ? await mostOfCoin(order, balance) : balance;
    setMaxFor(null);
    if (latestForm.current === form) change({ amount: formatAmount(most, decimals) });
  }

  /** A code may ask for an amount, and for a chain whose coin is then chosen. */
  function takeScan(scanned: string, amountWei?: string, chainId = asset.chainId): void {
    const coin = getSendAssets().find(
      (other) => other.family === 'evm' && other.native && other.chainId === chainId,
    );
    const isElsewhere = chainId !== asset.chainId;
    if (isElsewhere && !coin) {
      // The same address on another chain may belong to nobody.
      toast(t('This code asks for a payment on a network that the app does not know.'), 'error');
      return;
    }
    change({
      to: scanned,
      ...(isElsewhere && coin && { asset: coin }),
      // An amount of tokens must not become one of coins.
      ...(isElsewhere && !asset.native && { amount: '' }),
      ...(asset.native && amountWei && { amount: formatAmount(amountWei, asset.decimals) }),
    });
  }

  return {
    ...form,
    step: flow.step,
    recipient,
    sender,
    isAmount,
    /** False only when the sender certainly hasn't that much. */
    isCovered: isWithin(cap),
    isAboveLastKnown: sender.isLastKnown && !isWithin(sender.balance),
    canReview:
      flow.step.kind !== 'building' &&
      flow.step.kind !== 'sending' &&
      !isFillingMax &&
      address !== '' &&
      recipientAddress !== null &&
      sender.decimals !== null &&
      isAmount &&
      isWithin(cap),
    canFillMax: sender.balance !== null && sender.decimals !== null && !isFillingMax,
    change,
    fillMax,
    takeScan,
    review: () => flow.review(() => reviewEvmSend(order, { walletCore, sessionToken })),
  };
}

const firstEvmAsset = (): SendAsset => {
  const assets = getSendAssets();
  return assets.find(({ family }) => family === 'evm') ?? (assets[0] as SendAsset);
};
