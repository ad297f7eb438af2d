import { en } from '../../../core/text.ts';
import type { Intent } from '../../../outbox/engine/entry.ts';
import { delayOf } from '../../../outbox/engine/payment.ts';
import { getPayments } from '../../../outbox/engine/payment-list.ts';
import { openSignatures } from '../../../outbox/engine/signatures.ts';
import { isTransferPurpose, purposeOfTransfer } from '../../../wallet/holds.ts';

/**
 * What has become of a transfer's payment, as far as this phone knows. "none": it has paid nobody, and nothing is left
 * of it. "queued": it stands among the payments that the user can send again, and can't land by itself. "open": it may
 * land, and the network hasn't confirmed it. "sent": the network has it. "discarded": the user has given it up, and it
 * may still land. "written-off": the same, and by now it counts as lost.
 */
export type PaymentStage =
  'none' | 'queued' | 'open' | 'sent' | 'landed' | 'discarded' | 'written-off';

/** What the user has to know before he does anything about a transfer whose payment is written off. */
export const DISCARDED_TEXT = en(
  'The payment that you discarded may have gone through after all. Look at your account on the explorer first.',
);

/** The one answer for everything that is done about a transfer. Known once the stored payments have been read. */
export function stageOf(ref: string): PaymentStage {
  // With a purpose there is one payment at most.
  const payment = transferPayments().find(({ purpose }) => purpose === purposeOfTransfer(ref));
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

export const isPaid = (ref: string): boolean => ['sent', 'landed'].includes(stageOf(ref));

export const transferPayments = (): readonly Intent[] =>
  getPayments()
    .filter((payment) => payment.kind === 'intent')
    .filter(({ purpose }) => isTransferPurpose(purpose));
