// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import { expect, test } from 'vitest';
import type { Intent } from '../../../outbox/engine/entry.ts';
import { replacePayments } from '../../../outbox/engine/payment-list.ts';
import { draftTo } from '../../../outbox/engine/test-app.ts';
import { noteBurn, savedBurns } from './burns.ts';
import { useOpenBurns } from './claim-burn.ts';

const BURN = { purpose: 'bridge:1', address: '0xab', amountBase: '100' };

/**
 * The payment that burnt the tokens. It matches the burn by its purpose, and its txid 01 is the
 * hash 0x01. Without an argument it has no `end` key at all, like a payment whose outcome is open.
 */
const payment = (end?: Intent['end']): Intent => ({
  ...draftTo(BURN.address),
  ...{ id: 'so1', kind: 'intent', family: 'evm', status: 'settled', attempts: 0, queuedAt: 1 },
  ...{ purpose: BURN.purpose, signed: [{ txid: '01', raw: '', slots: ['7'] }] },
  ...(end && { end }),
});

// The flags tell whether the burn is offered after the payment got this end, whether it is still
// saved then, and whether it is still saved once the payment's record is gone.
test.each<[Intent['end'], isShown: boolean, isKept: boolean, isKeptWithoutPayment: boolean]>([
  [undefined, true, true, true],
  ['landed', true, true, true],
  // The payment may have landed after all.
  ['dead', false, true, false],
  ['failed', false, false, false],
])('a burn whose payment has the end "%s"', (end, isShown, isKept, isKeptWithoutPayment) => {
  // Starts without an end, so that the burn is visible first and only the change below can hide
  // it.
  replacePayments([payment()]);
  noteBurn({ ...BURN, hash: '0x01' });
  const { result, unmount } = renderHook(() => useOpenBurns(BURN.address));
  expect(result.current).toHaveLength(1);
  act(() => replacePayments([payment(end)]));
  expect(result.current).toHaveLength(Number(isShown));
  expect(savedBurns.get()).toHaveLength(Number(isKept));
  // forgetUnpaid remembers which payments counted as dead at the previous change, so a dead one
  // must be seen before its record disappears.
  act(() => replacePayments([]));
  expect(savedBurns.get()).toHaveLength(Number(isKeptWithoutPayment));
  unmount();
  // The rows share one store, and the first two leave their burn in it.
  savedBurns.reset();
});

test('a burn whose payment was taken for dead can be claimed once the payment has landed', () => {
  replacePayments([payment('dead')]);
  noteBurn({ ...BURN, hash: '0x01' });
  const { result } = renderHook(() => useOpenBurns(BURN.address));
  expect(result.current).toEqual([]);
  // The record goes from dead to landed without ever being absent, so the burn was kept and can
  // show up again.
  act(() => replacePayments([payment('landed')]));
  expect(result.current).toHaveLength(1);
});
