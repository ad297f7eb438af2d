/*
 * Keeps the fields of a payment form in state and derives the recipient's address, the balance and
 * the amount checks from them on each render. `fillMax` writes the highest possible amount into
 * the fields; `review` turns them into a draft and hands it to the send flow, which leads through
 * approval and sending. Field changes go through `change`, which also invalidates a prepared
 * payment. It always creates a new `Fields` object, so a comparison by identity shows whether
 * anything was edited during an asynchronous step.
 */
import { useRef, useState, useSyncExternalStore } from 'react';
import { formatAmount } from '../../core/format/amount.ts';
import { t } from '../../i18n/translate.ts';
import { useEtrHolds } from '../../wallet/holds.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { errorText } from '../engine/exec-result.ts';
import { getPayments, subscribePayments } from '../engine/payment-list.ts';
import { compareWithBalance } from './compare-with-balance.ts';
import { draftPayment } from './draft-payment.ts';
import type { FamilyForm } from './family-form.ts';
import { listQueued, mostBeside } from './queued-payments.ts';
import { type Recipient, useRecipient } from './use-recipient.ts';
import { useSendFlow } from './use-send-flow.ts';
import { useSenderBalance } from './use-sender-balance.ts';

type Options = {
  readonly family: FamilyForm;
  /** The sender's address. */
  readonly address: string;
  /** The derivation path of a wallet other than the default one. */
  readonly pathOverride?: string | undefined;
  /** The asset, recipient and amount that the form starts with. */
  readonly asset: SendAsset;
  readonly recipient?: string | undefined;
  readonly amount?: string | undefined;
  /** Leaves the form's screen. */
  readonly onClose: () => void;
};

type Fields = { readonly to: string; readonly amount: string; readonly asset: SendAsset };

export type PaymentForm = ReturnType<typeof usePaymentForm>;

/** A warning about a name whose address was confirmed by only one server. */
function describeDoubt(recipient: Recipient): readonly string[] {
  if (recipient.kind !== 'name' || recipient.answer?.kind !== 'found') return [];
  const { name, answer } = recipient;
  if (answer.isConfirmed) return [];
  return [
    t(
      'Only one server confirmed that {name} belongs to this address. Compare it with the recipient before you approve.',
      { name },
    ),
  ];
}

/** The state of a payment form for any coin, from the empty fields to the outcome. */
export function usePaymentForm(options: Options) {
  const { family, address, pathOverride } = options;
  const flow = useSendFlow(options.onClose);
  const [fields, setFields] = useState<Fields>({
    to: options.recipient ?? '',
    amount: options.amount ?? '',
    asset: options.asset,
  });
  // Asynchronous code sees only the fields of the render that started it. This ref gives it the
  // current ones.
  const latestFields = useRef(fields);
  latestFields.current = fields;
  /** The field values for which the "MAX" amount is being calculated. */
  const [maxFor, setMaxFor] = useState<Fields | null>(null);
  // Any edit replaces the `fields` object, so this turns false at once, even while the old
  // calculation is still running.
  const isFillingMax = maxFor === fields;

  const { to, amount, asset } = fields;
  const recipient = useRecipient(to, family);
  // Null also while a name is being looked up, which keeps `canReview` false until there is an
  // address to pay.
  const recipientAddress = 'address' in recipient ? (recipient.address ?? null) : null;
  const balanceNow = useSenderBalance(asset, address, pathOverride);
  const reviewed = useRef(balanceNow);
  // The balance drops as soon as the payment is signed. While sending, the form keeps the balance that the
  // user saw at the approval.
  if (flow.step.kind !== 'sending') reviewed.current = balanceNow;
  const sender = reviewed.current;
  const { decimals } = sender;
  const holds = useEtrHolds();
  const payments = useSyncExternalStore(subscribePayments, getPayments);
  const funds = { asset, address, pathOverride, sender, holds, payments };
  const { available, cap, ...compared } = compareWithBalance(amount, funds);

  const payment = {
    asset,
    fromAddress: address,
    ...(pathOverride !== undefined && { derivationPath: pathOverride }),
  };

  function change(next: Partial<Fields>): void {
    setFields((now) => ({ ...now, ...next }));
    // Without this, an approval sheet could still show the old values. A review that is still
    // being built is dropped too.
    flow.edit();
  }

  async function fillMax(): Promise<void> {
    if (available === null || decimals === null) return;
    setMaxFor(fields);
    const isWanted = () => latestFields.current === fields;
    try {
      // The maximum can be calculated before a recipient is entered: the sender's own address then
      // takes the place of the missing one.
      const to = recipientAddress ?? address;
      const most = await family.most({ ...payment, to, amountBase: available });
      // The payments are read again here, as one may have been queued while `family.most` was
      // awaited. The `payments` of this render could be out of date.
      const left = mostBeside(listQueued(getPayments(), address), payment, available, most);
      // A result for fields that were edited meanwhile is discarded, so it can't overwrite what
      // the user typed. The same holds for an error.
      if (isWanted()) change({ amount: formatAmount(left, decimals) });
    } catch (error) {
      if (isWanted()) flow.refuse(errorText(error));
    }
    setMaxFor(null);
  }

  async function review(): Promise<void> {
    if (recipientAddress === null) return;
    // The draft is made inside the callback so that an error from `draftPayment` or
    // `family.review` becomes the flow's refusal, with its reason shown in the form.
    await flow.review(async () => {
      const order = { ...payment, to: recipientAddress, amount, balance: cap };
      const draft = await draftPayment(order);
      const { cautions = [], ...review } = await family.review(draft, cap);
      const all = [...describeDoubt(recipient), ...cautions];
      // `cautions` must follow the spread, as `all` joins the doubt about the name with the
      // family's own warnings.
      return { draft, ...review, cautions: all, lastKnown: available };
    });
  }

  return {
    ...fields,
    step: flow.step,
    recipient,
    sender,
    ...compared,
    canReview:
      flow.step.kind !== 'building' &&
      flow.step.kind !== 'sending' &&
      !isFillingMax &&
      address !== '' &&
      recipientAddress !== null &&
      decimals !== null &&
      compared.isAmount &&
      compared.isCovered,
    canFillMax: available !== null && decimals !== null && !isFillingMax,
    change,
    fillMax,
    review,
  };
}
