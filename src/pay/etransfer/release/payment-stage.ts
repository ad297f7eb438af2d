import { en } from '../../../core/text.ts';
import type { Intent } from '../../../outbox/engine/entry.ts';
import { delayOf } from '../../../outbox/engine/payment.ts';
import { getPayments } from '../../../outbox/engine/payment-list.ts';
import { openSignatures } from '../../../outbox/engine/signatures.ts';
import { isTransferPurpose, purposeOfTransfer } from '../../../wallet/holds.ts';

/**
 * The state of a transfer's payment, as far as this phone knows. "none": there is no payment, or it has
 * failed for good. "queued": it is among the payments that the user can send again, and can't be mined by
 * itself. "open": it may be mined, but no node has confirmed that it has it. "sent": the network has it.
 * "landed": it was mined. "discarded": the user has discarded it, but it may still be mined. "written-off":
 * it was discarded and now counts as lost.
 */
type PaymentStage = 'none' | 'queued' | 'open' | 'sent' | 'landed' | 'discarded' | 'written-off';

/** A warning before any action on a transfer whose payment is written off. */
export const DISCARDED_TEXT = en(
  'The payment that you discarded may have gone through after all. Look at your account on the explorer first.',
);

/** All actions on transfers rely on this state. It is right only after the stored payments have been read. */
export function stageOf(ref: string): PaymentStage {
  const payment = findTransferPayment(ref);
  if (!payment) return 'none';
  const { end, status } = payment;
  if (end === 'landed') return end;
  if (end) {
    if (status !== 'settled') return 'queued';
    return end === 'failed' ? 'none' : 'written-off';
  }
  if (status === 'dropped') return 'discarded';
  if (status === 'sent' || delayOf(status)) return 'sent';
  const isSigned = payment.isDamaged === true || openSignatures(payment).length > 0;
  return isSigned || status === 'sending' || status === 'paying' ? 'open' : 'queued';
}

/** Whether the chain has undone the transfer's last payment. The recipient's contract may refuse it again. */
export const isUndone = (ref: string): boolean => findTransferPayment(ref)?.end === 'failed';

export const isPaid = (ref: string): boolean => ['sent', 'landed'].includes(stageOf(ref));

/** There is at most one payment with the same purpose. */
const findTransferPayment = (ref: string): Intent | undefined =>
  transferPayments().find(({ purpose }) => purpose === purposeOfTransfer(ref));

export const transferPayments = (): readonly Intent[] =>
  getPayments()
    .filter((payment) => payment.kind === 'intent')
    .filter(({ purpose }) => isTransferPurpose(purpose));
