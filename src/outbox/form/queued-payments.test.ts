/*
 * Checks which payments count as queued and how much "MAX" can still take beside them. The
 * payments are partial objects with a cast, so no wallet, chain or outbox is needed.
 */
import { expect, test } from 'vitest';
import type { SendAsset } from '../../wallet/send-asset.ts';
import type { Payment } from '../engine/payment.ts';
import { listQueued, mostBeside } from './queued-payments.ts';

test('only payments that go out by themselves are queued', () => {
  const queued = {
    id: 'so1',
    kind: 'intent',
    status: 'queued',
    family: 'ripple',
    fromAddress: 'r1',
    asset: { key: 'xrp' },
  } as Payment;
  // Each of these differs from `queued` in one field, so a filter that stops working lets at least
  // one of them through.
  const others = [
    { ...queued, status: 'dropped' },
    { ...queued, status: 'parked' },
    { ...queued, signed: [{ txid: 'A' }] },
    { ...queued, fromAddress: 'r2' },
    { ...queued, asset: { key: 'other' } },
  ] as Payment[];
  expect(listQueued([...others, queued], 'r1', 'xrp')).toEqual([queued]);
});

// The balance is 100 and the most is 90, so one fee counts as 10. Coins and a token give 90 - 2 *
// 10 - 20 = 50; for the token itself it is 90 - 70 = 20, without fees.
test.each([
  ['nothing', [], 'coin', '90'],
  ['coins', [['coin', '20']], 'coin', '60'],
  [
    'coins and a token, each with a fee of its own',
    [
      ['coin', '20'],
      ['token', '70'],
    ],
    'coin',
    '50',
  ],
  ['a payment on another chain', [['coin', '20', 5]], 'coin', '90'],
  ['more than there is', [['coin', '95']], 'coin', '0'],
  [
    'a token, whose fee is paid in coins',
    [
      ['coin', '20'],
      ['token', '70'],
    ],
    'token',
    '20',
  ],
] as const)('"MAX" takes what is left beside the queue: %s', (_, queue, key, expected) => {
  const assetOf = (of: string, chainId = 1) =>
    ({ key: of, native: of === 'coin', family: 'evm', chainId }) as SendAsset;
  // A row without a chain id passes `undefined`, which selects the default chain 1.
  const queued = queue.map(
    ([of, amountBase, chainId]) => ({ asset: assetOf(of, chainId), amountBase }) as Payment,
  );
  expect(mostBeside(queued, { asset: assetOf(key) }, '100', '90')).toBe(expected);
});
