import { pause } from '../../../core/pace.ts';
import { en } from '../../../core/text.ts';
import { type Intent, isLoss } from '../../../outbox/engine/entry.ts';
import { discardIntent, whenOutboxRead } from '../../../outbox/engine/outbox.ts';
import { findPayment } from '../../../outbox/engine/pay-now.ts';
import { UNANSWERED_TEXT } from '../../../outbox/engine/trouble-texts.ts';
import { endEtrHold, purposeOfTransfer } from '../../../wallet/holds.ts';
import { forgetRelease, saveRelease } from '../etransfer-store.ts';
import { isPaid, stageOf, transferPayments } from './payment-stage.ts';

/** Transfers that are being paid, cancelled or reissued now. */
const busy = new Map<string, 'payment' | 'request'>();
const LOOK_EVERY_MS = 200;
/** An attempt to pay takes less time, unless the network hangs. */
const PATIENCE_MS = 20_000;

export const isBusy = (ref: string): boolean => busy.has(ref);

/** Runs one action on a transfer at a time. Otherwise it could be paid while it is being cancelled. */
export async function inTurn<T>(
  ref: string,
  work: () => Promise<T>,
  what: 'payment' | 'request' = 'payment',
): Promise<T> {
  if (busy.has(ref)) throw new Error(en('This transfer is being paid. Try again in a moment.'));
  busy.set(ref, what);
  try {
    return await work();
  } finally {
    busy.delete(ref);
  }
}

/**
 * Waits until no payment is running. The open app retries payments by itself, and the user's action
 * shouldn't fail because of that.
 */
async function whenNotPaying(ref: string): Promise<void> {
  for (let waitedMs = 0; waitedMs < PATIENCE_MS; waitedMs += LOOK_EVERY_MS) {
    if (busy.get(ref) !== 'payment') return;
    await pause(LOOK_EVERY_MS);
  }
}

/** The hash of a transfer's payment if it was sent or mined; otherwise null. */
export async function findPaid(ref: string): Promise<string | null> {
  const payment = await findPayment(purposeOfTransfer(ref));
  return payment && isPaid(ref) ? payment.hash : null;
}

/** Updates a transfer from the state of its payment, which may have changed while the app was closed. */
export async function recallPayment(ref: string): Promise<void> {
  const payment = await findPayment(purposeOfTransfer(ref));
  if (!payment) return;
  if (!isPaid(ref)) return forgetRelease(ref);
  saveRelease(ref, payment.hash);
  endEtrHold(ref);
}

/**
 * Has the pay service cancel or reissue a transfer. It rejects if the transfer was paid, or may have been:
 * a discarded payment can still be mined.
 */
export async function takeBack<T>(ref: string, request: () => Promise<T>): Promise<T> {
  await whenNotPaying(ref);
  const work = async () => {
    await whenOutboxRead();
    if (isPaid(ref)) throw new Error(en('This transfer was paid already.'));
    if (['open', 'discarded'].includes(stageOf(ref))) throw new Error(UNANSWERED_TEXT);
    // A payment that still waits on this phone would pay the transfer later.
    for (const { id, purpose } of transferPayments()) {
      if (purpose === purposeOfTransfer(ref)) discardIntent(id);
    }
    return request();
  };
  return inTurn(ref, work, 'request');
}

/** The transfer payments that this phone has made today, including those that may still be mined. */
export function paidToday(): readonly Intent[] {
  const today = new Date().toDateString();
  return transferPayments().filter(
    ({ end, signedAt }) =>
      signedAt !== undefined && new Date(signedAt).toDateString() === today && !isLoss(end),
  );
}
