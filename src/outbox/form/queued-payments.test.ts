import { expect, test } from 'vitest';
import type { Payment } from '../engine/payment.ts';
import { listQueued } from './queued-payments.ts';

test('only payments that go out by themselves are queued', () => {
  const queued = {
    id: 'so1',
    kind: 'intent',
    status: 'queued',
    family: 'ripple',
    fromAddress: 'r1',
    asset: { key: 'xrp' },
  } as Payment;
  const others = [
    { ...queued, status: 'dropped' },
    { ...queued, status: 'parked' },
    { ...queued, signed: [{ txid: 'A' }] },
    { ...queued, fromAddress: 'r2' },
    { ...queued, asset: { key: 'other' } },
  ] as Payment[];
  expect(listQueued([...others, queued], 'r1', 'xrp')).toEqual([queued]);
});
