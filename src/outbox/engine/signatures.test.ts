/*
 * Checks what the stored payment accepts when a form or a lookup comes back with old knowledge.
 * The tests take a copy from `begin`, change the stored payment with `keepSignature` and
 * `endPayment`, and then act on outdated data. The payments share one list, so it is cleared after
 * each test.
 */
import { afterEach, expect, test } from 'vitest';
import { startWaiting } from './enqueue.ts';
import type { Intent } from './entry.ts';
import {
  clearOutbox,
  completeIntent,
  hydrateOutbox,
  outboxToJson,
  settleQuietly,
} from './outbox.ts';
import { getPayment } from './payment-list.ts';
import { endPayment, keepSignature } from './signatures.ts';
import { draftTo } from './test-app.ts';

afterEach(clearOutbox);

const newPayment = (): Intent => ({
  ...startWaiting(draftTo('0x1'), 'so'),
  kind: 'intent',
  status: 'paying',
});

const sign = (nonce: number) => ({
  txid: String(nonce).padStart(64, '0'),
  raw: 'ab',
  slots: [String(nonce)],
});

/** Returns the payment as a form reads it before a slow signature. */
function begin() {
  // "paying" without signatures counts as new, so `keepSignature` adds it to the list; otherwise
  // an unknown payment is "gone".
  const payment = newPayment();
  keepSignature(payment, sign(1));
  return getPayment(payment.id) as Intent;
}

test('a payment that lands during another signature is not paid again', () => {
  const seen = begin();
  endPayment(seen.id, 'landed', sign(1).txid);
  settleQuietly(seen.id);
  expect(keepSignature(seen, sign(2))).toBe('clash');
  // A copy without signatures looks new, but the stored "landed" decides first.
  expect(keepSignature({ ...seen, signed: [] }, sign(2))).toBe('clash');
  expect(getPayment(seen.id)).toMatchObject({ status: 'settled', end: 'landed' });
});

test('a signature that may still land is never dropped for another one', () => {
  const seen = begin();
  keepSignature(seen, sign(2));
  // `seen` knows only transaction 1, while 1 and 2 are stored.
  expect(keepSignature(seen, sign(3))).toBe('clash');
  expect(getPayment(seen.id)).toMatchObject({ signed: [sign(1), sign(2)] });
});

test('a payment that seemed dead goes on: all its transactions may land again, and dead ones stay known', () => {
  const seen = begin();
  keepSignature(seen, sign(2));
  endPayment(seen.id, 'dead', sign(2).txid);
  completeIntent(seen.id);
  // The end had split them into `signed` [2] and `rivals` [1]; reopening joins them in their old
  // order.
  expect(getPayment(seen.id)).toMatchObject({ status: 'sent', signed: [sign(1), sign(2)] });

  endPayment(seen.id, 'dead', sign(2).txid);
  // A dead payment has no open signatures, so the list starts again with 3.
  keepSignature({ ...(getPayment(seen.id) as Intent), signed: [] }, sign(3));
  hydrateOutbox(outboxToJson());
  const deadIds = [sign(1).txid, sign(2).txid];
  expect(getPayment(seen.id)).toMatchObject({ signed: [sign(3)], deadIds });
});

test("an old lookup can't mark a payment as dead that has landed or was signed again since", () => {
  const seen = begin();
  keepSignature(seen, sign(2));
  // The newest transaction is 2, so a "dead" for 1 is ignored.
  endPayment(seen.id, 'dead', sign(1).txid);
  expect(getPayment(seen.id)).toMatchObject({ signed: [sign(1), sign(2)] });
  expect(getPayment(seen.id)).not.toHaveProperty('end');
  endPayment(seen.id, 'landed', sign(1).txid);
  endPayment(seen.id, 'dead', sign(1).txid);
  expect(getPayment(seen.id)).toMatchObject({ end: 'landed' });
});
