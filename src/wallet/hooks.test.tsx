// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { setCurrency } from '../i18n/currency.ts';
import { replaceHttpClient } from '../platform/http.ts';
import { addCustomToken } from './custom-tokens.ts';
import {
  useAssetBalances,
  useCountdown,
  usePullRefresh,
  useSendAssets,
  useWalletTotals,
} from './hooks.ts';
import { clearLastGood, clearWalletLastGood } from './last-good.ts';
import { clearWalletRegistry, seedFreshRegistry } from './registry.ts';
import { passTime, stopTime } from './test-time.ts';

/** The balance that Ethereum reports for every address. */
let coins = '0x1bc16d674ec80000';
let arePricesGone = false;

/** Stands in for all services, as far as these hooks use them. */
function answer(url: string, body: unknown): unknown {
  // Bitcoin has a price only in USD. The totals expected in other currencies convert it at
  // Ethereum's ratio: 90,000 × 2,700 / 3,000 gives 81,000 EUR.
  if (url.includes('/simple/price')) {
    return arePricesGone
      ? {}
      : { ethereum: { usd: 3000, eur: 2700, gbp: 2400 }, bitcoin: { usd: 90_000 } };
  }
  // A request without a body is answered as a Bitcoin address lookup: 2,500,000 satoshis received
  // and none spent, so 0.025 BTC.
  if (!body) {
    const chain_stats = { funded_txo_sum: 2_500_000, spent_txo_sum: 0 };
    return { chain_stats, mempool_stats: { funded_txo_sum: 0, spent_txo_sum: 0 } };
  }
  if (!String(body).includes('eth_getBalance')) return { result: '0x' };
  // Other EVM chains report zero, so only chain 1 adds ether to the totals.
  return { result: url.includes('evm-1-') ? coins : '0x0' };
}

beforeAll(() => {
  stopTime();
  replaceHttpClient(async (url, init) => Response.json(answer(url, init?.body)));
});
afterAll(() => void vi.useRealTimers());

const accounts = {
  ethereum: `0x${'3c'.repeat(20)}`,
  bitcoin: 'bc1qw508d6qejxtdg4y5r3zarvary0c5xw7kv8f3t4',
};
/**
 * `act` applies the state updates that happen during the wait, so that the next check sees the new
 * render.
 */
const wait = (ms: number) => act(() => passTime(ms));

// These stores belong to modules and outlive a test. `coins` and `arePricesGone` aren't reset
// here, so a changed value also reaches the tests that follow.
afterEach(() => {
  setCurrency('USD');
  clearWalletRegistry();
  clearLastGood();
  clearWalletLastGood();
});

test('the total is shown once the user’s own wallets were read, and follows the currency', async () => {
  seedFreshRegistry(accounts);
  const { result } = renderHook(() => useWalletTotals(accounts));
  expect(result.current).toMatchObject({ loading: true, allUnavailable: false });
  await wait(2000);
  // 2 ETH at 3,000 and 0.025 BTC at 90,000.
  expect(result.current).toMatchObject({ loading: false, totalUsd: 8250, totalEthStr: '2' });
  act(() => setCurrency('EUR'));
  // The balances are known by now, but prices are null until the first answer in the new currency.
  expect(result.current.loading).toBe(true);
  await wait(1000);
  // 2 ETH at 2,700 and 0.025 BTC at 81,000: 5,400 + 2,025.
  expect(result.current).toMatchObject({ loading: false, totalUsd: 7425 });
});

test('missing prices are requested again after a while', async () => {
  seedFreshRegistry(accounts);
  // No earlier test uses GBP, so prices that one has fetched can't hide the empty answer.
  setCurrency('GBP');
  arePricesGone = true;
  const { result } = renderHook(() => useWalletTotals(accounts));
  await wait(5000);
  expect(result.current).toMatchObject({ isWorthUnknown: true, allUnavailable: false });
  arePricesGone = false;
  // `usePrices` starts its timer of 15 s at the failure, which falls within the first 5 s, so the
  // second request is due before this wait ends.
  await wait(15_000);
  expect(result.current).toMatchObject({ isWorthUnknown: false, totalUsd: 6600 });
});

test('the list has the assets of the wallet list, and unchanged ones keep their objects', async () => {
  seedFreshRegistry(accounts);
  const { result } = renderHook(() => useAssetBalances(accounts));
  await wait(2000);
  const before = result.current.list;
  expect(before.map(({ symbol }) => symbol)).toEqual(['BTC', 'ETH']);
  await wait(40_000);
  coins = '0x4';
  act(() => result.current.refresh());
  await wait(2000);
  const { list } = result.current;
  // `toBe` compares identity: the Bitcoin balance didn't change, so its row must be the same
  // object even after a refresh.
  expect(list[0]).toBe(before[0]);
  expect(list[1]?.balance).toBe('4');
});

test('a component gets the new catalogue when the user adds a token', () => {
  const { result } = renderHook(useSendAssets);
  const before = result.current.length;
  act(() => void addCustomToken({ chainId: 1, contract: '0xab', symbol: 'AB', decimals: 6 }));
  expect(result.current).toHaveLength(before + 1);
});

test('the refresh spinner is shown until the refresh has ended, even if it fails', async () => {
  const action = vi.fn(async () => {
    await passTime(500);
    throw new Error('offline');
  });
  const { result } = renderHook(() => usePullRefresh(action));
  act(() => result.current.refresh());
  // `refresh` sets the spinner and then awaits once before it calls the action, so at this point
  // only the spinner has changed.
  expect(action).not.toHaveBeenCalled();
  expect(result.current.refreshing).toBe(true);
  await wait(1000);
  expect(action).toHaveBeenCalledOnce();
  expect(result.current.refreshing).toBe(false);
});

// Seconds are rounded up: 500 ms left still shows 1. The window expires at exactly 0 ms left, not
// after it.
test.each([
  [29_500, { left: 1, expired: false }],
  [30_000, { left: 0, expired: true }],
  [0, { left: 30, expired: false }],
])('the countdown of a 30 s window after %i ms', (agoMs, expected) => {
  const startedAt = Date.now() - agoMs;
  expect(renderHook(() => useCountdown(startedAt, 30_000)).result.current).toEqual(expected);
});
