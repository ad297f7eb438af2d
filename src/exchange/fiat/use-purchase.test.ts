// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import { FIAT_CRYPTOS } from './coins.ts';
import type { FiatOrder } from './use-fiat-form.ts';
import { usePurchase } from './use-purchase.ts';

/** The balances on the simulated chain. Null is a failing node. */
let ether: number | null;
let reviv: number;

// Answers both balance reads of the hook without a network, telling them apart by RPC method only,
// so the queried address doesn't matter. Null ether fails the REVIV read too, because the 503
// comes before the method is looked at.
beforeEach(() => {
  vi.useFakeTimers();
  replaceHttpClient(async (_, init) => {
    const { id, method } = JSON.parse(String(init?.body));
    if (ether === null) return new Response('busy', { status: 503 });
    const isEther = method === 'eth_getBalance';
    // A token balance is a full word of 64 hex digits, an ether balance a bare number: 1 ether
    // unit becomes 0x1.
    const word = (isEther ? ether : reviv).toString(16);
    return Response.json({
      jsonrpc: '2.0',
      id,
      result: `0x${word.padStart(isEther ? 1 : 64, '0')}`,
    });
  });
});
afterEach(() => void vi.useRealTimers());

const order: FiatOrder = {
  ...{ url: '', amount: '100', coin: FIAT_CRYPTOS[0] as FiatOrder['coin'] },
  ...{ address: `0x${'ab'.repeat(20)}`, paidTo: `0x${'cd'.repeat(20)}` },
  offer: {
    ...{ providerCode: '', method: 'card', methodName: 'Card', fee: 1, amountExpectedTo: 1 },
    optimal: false,
  },
};

/**
 * The promise is made once, outside the render callback: it is a dependency of the hook's effect,
 * so a new one in each render would restart the polling. Each wait lasts one polling interval.
 */
function start(held: string | null) {
  const before = Promise.resolve(held);
  const { result } = renderHook(() => usePurchase(order, before));
  const wait = () => act(() => vi.advanceTimersByTimeAsync(30_000));
  return { wait, now: () => result.current };
}

test('a purchase stays marked as paid while the deposited ether is exchanged for REVIV', async () => {
  [ether, reviv] = [1, 5];
  const { wait, now } = start('5');
  await wait();
  expect(now()).toMatchObject({ ether: '1', isPaid: true, isDelivered: false });
  // First the deposit address is empty, then the node fails. Neither may clear isPaid, and REVIV
  // stays at 5, which isn't more than the 5 held before.
  for (const left of [0, null]) {
    ether = left;
    await wait();
    await wait();
    expect(now()).toMatchObject({ isPaid: true, isDelivered: false });
  }
});

test.each([
  ['5', true],
  ['8', false],
  // If the balance before the order is unknown, the first balance afterwards is compared instead.
  [null, false],
])(
  'a first balance of 8 REVIV, after %s before the order, counts as delivered: %s',
  async (held, isIt) => {
    [ether, reviv] = [0, 8];
    const { wait, now } = start(held);
    await wait();
    expect(now()).toMatchObject({ reviv: '8', isDelivered: isIt });
  },
);
