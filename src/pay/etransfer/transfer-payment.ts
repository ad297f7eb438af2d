import { en } from '../../core/text.ts';
import { UNANSWERED_TEXT } from '../../outbox/exec-result.ts';
import { discardIntent, getOutbox } from '../../outbox/outbox.ts';
import { findPayment } from '../../outbox/pay-now.ts';
import { forgetRelease, saveRelease } from './etransfer-store.ts';

/** Nothing of it is on its way, as far as anybody can tell. */
const LOST: readonly string[] = ['dead', 'failed', 'missing'];

/** Names the payment of a transfer: with it the payment engine never pays one twice. */
export const purposeOf = (ref: string): string => `etransfer:${ref}`;

/** The hash of a transfer's payment, unless none is on its way or has arrived. */
export async function findPaid(ref: string): Promise<string | null> {
  const payment = await findPayment(purposeOf(ref));
  return payment && !LOST.includes(payment.fate) ? payment.hash : null;
}

/** Notes what became of a payment since the last look, or of one that the app didn't see the end of. */
export async function recallPayment(ref: string): Promise<void> {
  const payment = await findPayment(purposeOf(ref));
  if (!payment) return;
  if (LOST.includes(payment.fate)) forgetRelease(ref);
  else saveRelease(ref, payment.hash);
}

/** Rejects while a payment may still arrive: a transfer that is taken back then could be paid all the same. */
export async function checkUnpaid(ref: string): Promise<void> {
  if (await findPaid(ref)) throw new Error(en('This transfer was paid already.'));
  if (findWaiting(ref).some(({ end }) => !end)) throw new Error(UNANSWERED_TEXT);
}

/** The transfer was taken back: what waits on this phone must not pay it after all. */
export function dropPayment(ref: string): void {
  for (const { id } of findWaiting(ref)) discardIntent(id);
}

const findWaiting = (ref: string) =>
  getOutbox().filter((entry) => entry.kind === 'intent' && entry.purpose === purposeOf(ref));
