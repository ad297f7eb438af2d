import { pause } from '../../../core/pace.ts';
import { en } from '../../../core/text.ts';
import { type Intent, isLoss } from '../../../outbox/engine/entry.ts';
import { discardIntent, whenOutboxRead } from '../../../outbox/engine/outbox.ts';
import { findPayment } from '../../../outbox/engine/pay-now.ts';
import { UNANSWERED_TEXT } from '../../../outbox/engine/trouble-texts.ts';
import { endEtrHold, purposeOfTransfer } from '../../../wallet/holds.ts';
import { forgetRelease, saveRelease } from '../etransfer-store.ts';
import { isPaid, stageOf, transferPayments } from './payment-stage.ts';

/** Transfers that are being paid, or taken back or sent on, at this moment. */
const busy = new Map<string, 'payment' | 'request'>();
const LOOK_EVERY_MS = 200;
/** A try to pay takes less, unless the network hangs. */
const PATIENCE_MS = 20_000;

export const isBusy = (ref: string): boolean => busy.has(ref);

/** One thing at a time: what is taken back while it is being paid would be paid all the same. */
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

/** An open app pays by itself whenever it can: the user needn't find the moment in which it doesn't try. */
async function whenNotPaying(ref: string): Promise<void> {
  for (let waitedMs = 0; waitedMs < PATIENCE_MS; waitedMs += LOOK_EVERY_MS) {
    if (busy.get(ref) !== 'payment') return;
    await pause(LOOK_EVERY_MS);
  }
}

/** The hash of a transfer's payment, unless none is on its way or has arrived. */
export async function findPaid(ref: string): Promise<string | null> {
  const payment = await findPayment(purposeOfTransfer(ref));
  return payment && isPaid(ref) ? payment.hash : null;
}

/** Notes what became of a payment since the last look, or of one that the app didn't see the end of. */
export async function recallPayment(ref: string): Promise<void> {
  const payment = await findPayment(purposeOfTransfer(ref));
  if (!payment) return;
  if (!isPaid(ref)) return forgetRelease(ref);
  saveRelease(ref, payment.hash);
  endEtrHold(ref);
}

/**
 * Has the pay service take a transfer back, or give it to somebody else. Rejects when it was paid, or may be: what
 * the user has discarded may still arrive, too.
 */
export async function takeBack<T>(ref: string, request: () => Promise<T>): Promise<T> {
  await whenNotPaying(ref);
  const work = async () => {
    await whenOutboxRead();
    if (isPaid(ref)) throw new Error(en('This transfer was paid already.'));
    if (['open', 'discarded'].includes(stageOf(ref))) throw new Error(UNANSWERED_TEXT);
    // What waits on this phone would pay it after all.
    for (const { id, purpose } of transferPayments()) {
      if (purpose === purposeOfTransfer(ref)) discardIntent(id);
    }
    return request();
  };
  return inTurn(ref, work, 'request');
}

/** What this phone has paid today, all that may still arrive included. */
export function paidToday(): readonly Intent[] {
  const today = new Date().toDateString();
  return transferPayments().filter(
    ({ end, signedAt }) =>
      signedAt !== undefined && new Date(signedAt).toDateString() === today && !isLoss(end),
  );
}
