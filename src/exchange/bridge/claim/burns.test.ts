/*
 * Tests the saved burns: how hashes gather under one purpose, what a reload keeps, and how a
 * change in the payment list adds a hash.
 */
import { expect, test } from 'vitest';
import type { Intent } from '../../../outbox/engine/entry.ts';
import { appendPayment, changePayment } from '../../../outbox/engine/payment-list.ts';
import { draftTo } from '../../../outbox/engine/test-app.ts';
import { forgetBurn, noteBurn, savedBurns } from './burns.ts';

const burn = { purpose: 'bridge:1', address: '0xab', amountBase: '100' };

test('a burn keeps the hashes of all its transactions until it is claimed, also after a restart', () => {
  noteBurn({ ...burn, hash: '0x01' });
  noteBurn({ ...burn, purpose: 'bridge:2', hash: '0x03' });
  noteBurn({ ...burn, hash: '0x02' });
  const saved = savedBurns.toText();
  // Empties the store, so that the burns expected below can only come from the saved text.
  savedBurns.load('[]');
  // A number in place of the hash makes 'bridge:2' invalid. Loading drops that entry alone and
  // keeps the other.
  savedBurns.load(saved.replace('"0x03"', '3'));
  expect(savedBurns.get()).toEqual([{ ...burn, at: expect.any(Number), hashes: ['0x01', '0x02'] }]);
  forgetBurn(burn.purpose);
  expect(savedBurns.get()).toEqual([]);
});

test('a burn that is sent again with a higher fee gets the new hash, too', () => {
  // Two signatures for the same slot. A txid has no "0x", unlike the hashes of a burn.
  const [old, dearer] = ['01', '02'].map((txid) => ({ txid, raw: '', slots: ['7'] }));
  const payment = {
    ...draftTo(burn.address),
    ...{ id: 'so1', kind: 'intent', family: 'evm', status: 'stuck', attempts: 0, queuedAt: 1 },
    purpose: burn.purpose,
    signed: [old],
  } as Intent;
  noteBurn({ ...burn, hash: '0x01' });
  appendPayment(payment);
  // No noteBurn call for 0x02 is needed: the burns subscribe to the payment list and pick it up
  // from there.
  changePayment(payment.id, () => ({ ...payment, signed: [old, dearer] }) as Intent);
  expect(savedBurns.get()).toMatchObject([{ hashes: ['0x01', '0x02'] }]);
});
