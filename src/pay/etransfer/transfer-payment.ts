import { pause } from '../../core/pace.ts';
import { en } from '../../core/text.ts';
import { type Intent, isLoss } from '../../outbox/engine/entry.ts';
import { discardIntent } from '../../outbox/engine/outbox.ts';
import { findPayment } from '../../outbox/engine/pay-now.ts';
import { getPayments } from '../../outbox/engine/payment-list.ts';
import { openSignatures } from '../../outbox/engine/signatures.ts';
import { UNANSWERED_TEXT } from '../../outbox/engine/trouble-texts.ts';
import { endEtrHold, isTransferPurpose, purposeOfTransfer } from '../../wallet/holds.ts';
import { forgetRelease, saveRelease } from './etransfer-store.ts';

/** Whether nothing of it is on its way, as far as anybody can tell. */
const isLost = (fate: string): boolean => isLoss(fate) || fate === 'missing';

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
  return payment && !isLost(payment.fate) ? payment.hash : null;
}

/** Notes what became of a payment since the last look, or of one that the app didn't see the end of. */
export async function recallPayment(ref: string): Promise<void> {
  const payment = await findPayment(purposeOfTransfer(ref));
  if (!payment) return;
  if (isLost(payment.fate)) return forgetRelease(ref);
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
    if (await findPaid(ref)) throw new Error(en('This transfer was paid already.'));
    if (paymentsOf(ref).some(mayArrive)) throw new Error(UNANSWERED_TEXT);
    // What waits on this phone would pay it after all.
    for (const { id } of paymentsOf(ref)) discardIntent(id);
    return request();
  };
  return inTurn(ref, work, 'request');
}

/** Whether a transfer's payment was signed and hasn't landed: it may still be lost. */
export const isOnItsWay = (ref: string): boolean =>
  transferPayments().some(
    ({ purpose, end }) => purpose === purposeOfTransfer(ref) && end !== 'landed',
  );

/** What this phone has paid today, all that may still arrive included. */
export function paidToday(): readonly Intent[] {
  const today = new Date().toDateString();
  return transferPayments().filter(
    ({ end, signedAt }) =>
      signedAt !== undefined && new Date(signedAt).toDateString() === today && !isLoss(end),
  );
}

/** Whether a transfer's payment may still land, or stands among those that the user can send again. */
export const isUndecided = (ref: string): boolean =>
  paymentsOf(ref).some(
    (payment) => mayArrive(payment) || ['parked', 'queued'].includes(payment.status),
  );

/** Whether the user has given up a transfer's payment: whatever he sends next takes its place. */
export const isDiscarded = (ref: string): boolean =>
  paymentsOf(ref).some(({ status }) => status === 'dropped');

const paymentsOf = (ref: string): readonly Intent[] =>
  transferPayments().filter(({ purpose }) => purpose === purposeOfTransfer(ref));

const transferPayments = (): readonly Intent[] =>
  getPayments()
    .filter((payment) => payment.kind === 'intent')
    .filter(({ purpose }) => isTransferPurpose(purpose));

const mayArrive = (payment: Intent): boolean =>
  payment.isDamaged === true ||
  openSignatures(payment).length > 0 ||
  ['sending', 'paying'].includes(payment.status);
