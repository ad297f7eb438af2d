/*
 * Checks which entries in the payment list count as paying an order, by changing one valid payment
 * a little in each case.
 */
import { expect, test } from 'vitest';
import type { Intent } from '../../outbox/engine/entry.ts';
import { appendPayment, changePayment } from '../../outbox/engine/payment-list.ts';
import { draftTo } from '../../outbox/engine/test-app.ts';
import { isPaidSince } from './is-paid.ts';

/**
 * Cut to 18 decimals, the amount is 0.0015, or 1500000000000000 base units, exactly what the
 * payment below sends.
 */
const manifest = {
  // One decimal more than the coin has.
  ...{ transactionId: 1, amount: '0.0015000000000000004', assetCode: 'eth', payTo: '0xshop' },
  ...{ network: '', currency: '', sourceUrl: '' },
};

// The link was read at 100, so a payment queued at 99 is too early.
test.each<[string, Partial<Intent>, boolean]>([
  ['on its way', {}, true],
  ['landed', { status: 'settled', end: 'landed' }, true],
  ['undone by the chain', { status: 'settled', end: 'failed' }, false],
  ['still waiting on the phone', { status: 'queued' }, false],
  ['for less than the order', { amountBase: '1499999999999999' }, false],
  ['for an earlier order', { queuedAt: 99 }, false],
])('only a sent payment of the whole amount pays the order: a payment %s', (_, changes, isPaid) => {
  const payment = {
    ...draftTo(manifest.payTo, { amountBase: '1500000000000000' }),
    ...{ id: 'so1', kind: 'intent', family: 'evm', status: 'sent', attempts: 0, queuedAt: 100 },
    ...changes,
  } as Intent;
  appendPayment(payment);
  expect(isPaidSince(100, manifest)).toBe(isPaid);
  // The cases share one payment list, and a payment left behind could pay the next case's order.
  changePayment(payment.id, () => null);
});
