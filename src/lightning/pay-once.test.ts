/*
 * Checks that `payOnce` and `settleInvoice` neither forget a payment that may still happen nor
 * call the wrong invoice paid. Fake payers fix the result of each request and look-up, while a
 * fake date decides whether a request may still be on its way. The tests share the real store of
 * sent invoices, which is emptied after each one.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { LnRailError, PAYMENT_FAILED } from './ln-rail-error.ts';
import { type Payer, type PaymentFate, payOnce, settleInvoice } from './pay-once.ts';
import type { PaymentSession } from './payment-session.ts';
import {
  findSentInvoice,
  type SentInvoice,
  sentInvoices,
  type UnsentInvoice,
} from './sent-invoices.ts';

const HASH = 'ab'.repeat(32);
const session = { saved: async () => true, crypto: {} } as PaymentSession;
/**
 * Leaves the result open, so `payOnce` keeps the invoice in the store instead of refusing it.
 */
const lost = new LnRailError('timed out', 'TIMEOUT', true);

// Only the date is faked. Promises and real timers go on, so the tests can simply await their
// results.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'] }));
afterEach(() => {
  sentInvoices.reset();
  vi.useRealTimers();
});

/**
 * Requests count as on their way for 90 seconds: one minute is within that time, two minutes (120
 * seconds) are past it.
 */
const passMinutes = (minutes: number) => vi.setSystemTime(Date.now() + minutes * 60_000);
const sent = () => findSentInvoice(HASH) as SentInvoice;

function newInvoice(): UnsentInvoice {
  const orderedAtSec = Math.floor(Date.now() / 1000);
  // The expiry is an hour away, far beyond the few minutes that pass in a test, so no invoice runs
  // out by its own date.
  return {
    ...{ bolt11: 'lnbc1', paymentHash: HASH, amountMsat: 1000, orderedAtSec },
    expiresAtSec: orderedAtSec + 3600,
    ...{ recipientPub: null, noteId: null, nostrPubkey: null },
  };
}

/** A payer whose payments always fail with this error, and who gives this answer to look-ups. */
const createPayer = (id: string, error: LnRailError, fate: Promise<PaymentFate>): Payer => ({
  id,
  isGone: () => false,
  pay: () => Promise.reject(error),
  findPayment: () => fate,
});
const unknown = Promise.resolve<PaymentFate>({ kind: 'unknown' });
const unpaid = Promise.resolve<PaymentFate>({ kind: 'unpaid' });

test('if two wallets were asked to pay, a single one can’t prove that the invoice is unpaid', async () => {
  const invoice = newInvoice();
  await payOnce(session, createPayer('first', lost, unknown), invoice);
  passMinutes(2);
  const poor = new LnRailError('poor', 'INSUFFICIENT_BALANCE');
  await payOnce(session, createPayer('poor', poor, unknown), invoice);
  // A payer that refused isn't remembered.
  expect(sent().payer).toBe('first');
  // After this request the stored payer must match neither wallet, or the "unpaid" of one of them
  // would drop the invoice.
  await payOnce(session, createPayer('second', lost, unknown), invoice);
  passMinutes(2);
  for (const id of ['first', 'second']) {
    expect(await settleInvoice(session, createPayer(id, lost, unpaid), sent())).toEqual({
      kind: 'unknown',
    });
  }
  expect(sent()).toBeDefined();
});

test.each([PAYMENT_FAILED, 'OTHER'])(
  'if one wallet fails with %s, a payment by the other one may still be open',
  async (code) => {
    const invoice = newInvoice();
    await payOnce(session, createPayer('first', lost, unknown), invoice);
    passMinutes(2);
    const noWay = new LnRailError('no route', code);
    // The second wallet even says "unpaid", but the stored request came from the first one, so it
    // has to be restored or kept.
    await payOnce(session, createPayer('second', noWay, unpaid), invoice);
    expect(sent()).toBeDefined();
  },
);

test('if the wallet is disconnected before the request to pay, the invoice is not kept as open', async () => {
  // The first check, before the invoice is stored, passes. The second one, after saving, finds the
  // wallet gone, so the new entry is dropped and `pay` isn't called.
  const isGone = vi.fn(() => true).mockReturnValueOnce(false);
  const payer = { ...createPayer('own', lost, unknown), isGone };
  expect(await payOnce(session, payer, newInvoice())).toMatchObject({ kind: 'refused' });
  expect(isGone).toHaveBeenCalledTimes(2);
  expect(sent()).toBeUndefined();
});

test('the payer is stored, also for an invoice from an older version without one', async () => {
  // With no payer stored, the "unpaid" of any payer counts, and a request from time 0 can't be on
  // its way. So the first look-up drops this entry, and the new request stores its payer.
  sentInvoices.set([{ ...newInvoice(), payer: null, sentAtSec: 0 }]);
  await payOnce(session, createPayer('first', lost, unpaid), sent());
  passMinutes(2);
  const fate = await settleInvoice(session, createPayer('second', lost, unpaid), sent());
  expect(fate).toEqual({ kind: 'unknown' });
});

test('“unpaid” doesn’t count while the request to pay may still be on its way', async () => {
  const payer = createPayer('own', lost, unpaid);
  await payOnce(session, payer, newInvoice());
  passMinutes(1);
  expect(await settleInvoice(session, payer, sent())).toEqual({ kind: 'unknown' });
  // The second request is refused, but the wallet may still receive the first one.
  const noWay = new LnRailError('no route', PAYMENT_FAILED);
  // The failed second request must bring back the first entry with its old time. After the next
  // minute that one is 120 seconds old and "unpaid" counts; with the time of the second request it
  // would be only 60.
  await payOnce(session, createPayer('own', noWay, unpaid), sent());
  expect(sent()).toBeDefined();
  passMinutes(1);
  expect(await settleInvoice(session, payer, sent())).toEqual({ kind: 'unpaid' });
  expect(sent()).toBeUndefined();
});

test('a late "unpaid" doesn’t count if the payment was requested again meanwhile', async () => {
  const invoice = newInvoice();
  await payOnce(session, createPayer('own', lost, unknown), invoice);
  passMinutes(2);
  let answer: (fate: PaymentFate) => void = () => {};
  const late = new Promise<PaymentFate>((resolve) => {
    answer = resolve;
  });
  // The look-up has to start before `payOnce`, because during a running payment `settleInvoice`
  // answers "pending" without asking the payer.
  const look = settleInvoice(session, createPayer('own', lost, late), sent());
  await payOnce(session, createPayer('own', lost, unknown), invoice);
  passMinutes(2);
  // The entry being looked up is four minutes old by now, so the 90 seconds don't matter. The
  // answer is rejected because the store holds a newer entry than the one passed in.
  answer({ kind: 'unpaid' });
  expect(await look).toEqual({ kind: 'unknown' });
  expect(sent()).toBeDefined();
});

// All three messages contain "expired", but only the first one is about the invoice.
test.each([
  ['invoice expired. Valid until 2027-01-01', 'WALLET', 'expired'],
  ['This app has expired', 'EXPIRED', 'refused'],
  ['HTTP 500: verification failed: macaroon expired', 'AUTH', 'refused'],
])('after the refusal "%s" the payment is not kept as open', async (message, code, kind) => {
  const payer = createPayer('own', new LnRailError(message, code), unknown);
  expect(await payOnce(session, payer, newInvoice())).toMatchObject({ kind });
  expect(sent()).toBeUndefined();
});

test('if an invoice is paid, another one with the same payment hash isn’t called paid', async () => {
  const former = newInvoice();
  await payOnce(session, createPayer('own', lost, unknown), former);
  passMinutes(2);
  // The second invoice is tried while the payer can't tell how the first one ended.
  await payOnce(session, createPayer('own', lost, unknown), { ...former, bolt11: 'lnbc2' });
  passMinutes(2);
  const paid = Promise.resolve<PaymentFate>({ kind: 'paid', preimage: 'ab' });
  const payer = createPayer('own', lost, paid);
  // Both calls start before either ends. "lnbc2" comes first and occupies the payment hash, so
  // "lnbc1" is refused at once, without a look-up. In the opposite order, "lnbc1" would be
  // reported as paid.
  const ends = [{ ...former, bolt11: 'lnbc2' }, former].map((one) => payOnce(session, payer, one));
  expect(await Promise.all(ends)).toMatchObject([
    { kind: 'refused', error: { code: 'OTHER_INVOICE' } },
    { kind: 'refused' },
  ]);
});

test('“already paid” doesn’t count if the payer has paid another invoice with this hash', async () => {
  const [invoice, bolt11] = [newInvoice(), 'lnbc2'];
  const payer: Payer = {
    ...createPayer('own', lost, Promise.resolve({ kind: 'paid', preimage: 'ab', bolt11 })),
    // The missing preimage makes `payOnce` ask which invoice was paid. The payer names "lnbc2", so
    // "lnbc1" is refused and "lnbc2" itself counts as paid.
    pay: async () => ({ preimage: null, feesPaidMsat: null }),
  };
  expect(await payOnce(session, payer, invoice)).toMatchObject({ kind: 'refused' });
  expect(await payOnce(session, payer, { ...invoice, bolt11 })).toMatchObject({ kind: 'paid' });
});
