import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { LnRailError, PAYMENT_FAILED } from './ln-rail-error.ts';
import { type Payer, type PaymentFate, payOnce, settle } from './pay-once.ts';
import type { PaymentSession } from './payment-session.ts';
import {
  findSentInvoice,
  type SentInvoice,
  sentInvoices,
  type UnsentInvoice,
} from './sent-invoices.ts';

const HASH = 'ab'.repeat(32);
const session = { saved: async () => true, crypto: {} } as PaymentSession;
const lost = new LnRailError('timed out', 'TIMEOUT', true);

beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'] }));
afterEach(() => {
  sentInvoices.reset();
  vi.useRealTimers();
});

const passMinutes = (minutes: number) => vi.setSystemTime(Date.now() + minutes * 60_000);
const sent = () => findSentInvoice(HASH) as SentInvoice;

function newInvoice(): UnsentInvoice {
  const orderedAtSec = Math.floor(Date.now() / 1000);
  return {
    ...{ bolt11: 'lnbc1', paymentHash: HASH, amountMsat: 1000, orderedAtSec },
    expiresAtSec: orderedAtSec + 3600,
    ...{ recipientPub: null, noteId: null, nostrPubkey: null },
  };
}

/** Never pays, and says this of what it was asked. */
const createPayer = (id: string, error: LnRailError, fate: Promise<PaymentFate>): Payer => ({
  id,
  isGone: () => false,
  pay: () => Promise.reject(error),
  findPayment: () => fate,
});
const unknown = Promise.resolve<PaymentFate>({ kind: 'unknown' });
const unpaid = Promise.resolve<PaymentFate>({ kind: 'unpaid' });

test('of two wallets that were asked, neither says alone that an invoice is unpaid', async () => {
  const invoice = newInvoice();
  await payOnce(session, createPayer('first', lost, unknown), invoice);
  passMinutes(2);
  const poor = new LnRailError('poor', 'INSUFFICIENT_BALANCE');
  await payOnce(session, createPayer('poor', poor, unknown), invoice);
  // Whoever refused doesn't count.
  expect(sent().payer).toBe('first');
  await payOnce(session, createPayer('second', lost, unknown), invoice);
  passMinutes(2);
  for (const id of ['first', 'second']) {
    expect(await settle(session, createPayer(id, lost, unpaid), sent())).toEqual({
      kind: 'unknown',
    });
  }
  expect(sent()).toBeDefined();
});

test.each([PAYMENT_FAILED, 'OTHER'])(
  'a wallet that fails with %s says nothing of what another one was asked',
  async (code) => {
    const invoice = newInvoice();
    await payOnce(session, createPayer('first', lost, unknown), invoice);
    passMinutes(2);
    const noWay = new LnRailError('no route', code);
    await payOnce(session, createPayer('second', noWay, unpaid), invoice);
    expect(sent()).toBeDefined();
  },
);

test('an invoice that nobody was asked to pay, as the wallet was just disconnected, is not open', async () => {
  const isGone = vi.fn(() => true).mockReturnValueOnce(false);
  const payer = { ...createPayer('own', lost, unknown), isGone };
  expect(await payOnce(session, payer, newInvoice())).toMatchObject({ kind: 'refused' });
  expect(isGone).toHaveBeenCalledTimes(2);
  expect(sent()).toBeUndefined();
});

test('who was asked is noted, also where an older version of the app had not', async () => {
  sentInvoices.set([{ ...newInvoice(), payer: null, sentAtSec: 0 }]);
  await payOnce(session, createPayer('first', lost, unpaid), sent());
  passMinutes(2);
  const fate = await settle(session, createPayer('second', lost, unpaid), sent());
  expect(fate).toEqual({ kind: 'unknown' });
});

test('a wallet that calls an invoice unpaid may pay it yet while the request can be on its way', async () => {
  const payer = createPayer('own', lost, unpaid);
  await payOnce(session, payer, newInvoice());
  passMinutes(1);
  expect(await settle(session, payer, sent())).toEqual({ kind: 'unknown' });
  // The second request is refused, but the first one may still arrive.
  const noWay = new LnRailError('no route', PAYMENT_FAILED);
  await payOnce(session, createPayer('own', noWay, unpaid), sent());
  expect(sent()).toBeDefined();
  passMinutes(1);
  expect(await settle(session, payer, sent())).toEqual({ kind: 'unpaid' });
  expect(sent()).toBeUndefined();
});

test('a late "unpaid" says nothing of what was asked in the meantime', async () => {
  const invoice = newInvoice();
  await payOnce(session, createPayer('own', lost, unknown), invoice);
  passMinutes(2);
  let answer: (fate: PaymentFate) => void = () => {};
  const late = new Promise<PaymentFate>((resolve) => {
    answer = resolve;
  });
  const look = settle(session, createPayer('own', lost, late), sent());
  await payOnce(session, createPayer('own', lost, unknown), invoice);
  passMinutes(2);
  answer({ kind: 'unpaid' });
  expect(await look).toEqual({ kind: 'unknown' });
  expect(sent()).toBeDefined();
});

test.each([
  ['invoice expired. Valid until 2027-01-01', 'WALLET', 'expired'],
  ['This app has expired', 'EXPIRED', 'refused'],
  ['HTTP 500: verification failed: macaroon expired', 'AUTH', 'refused'],
])('"%s" ends a payment that was never tried', async (message, code, kind) => {
  const payer = createPayer('own', new LnRailError(message, code), unknown);
  expect(await payOnce(session, payer, newInvoice())).toMatchObject({ kind });
  expect(sent()).toBeUndefined();
});
