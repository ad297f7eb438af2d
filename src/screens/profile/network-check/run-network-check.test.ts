/*
 * Runs the check on two assets with a replaced HTTP client and fake timers, so the pauses between
 * assets take no real time. The rows passed to `tell` are the evidence for both order and
 * stopping.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { replaceHttpClient } from '../../../platform/http.ts';
import { getSendAssets } from '../../../wallet/assets.ts';
import { type CheckRow, runNetworkCheck } from './run-network-check.ts';

const ADDRESS = '0x9858effd232b4033e47d90003d41ec34ecaeda94';
const coins = getSendAssets().filter(({ key }) => ['native-1', 'native-10'].includes(key));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('the assets are checked one after the other, each with its result', async () => {
  replaceHttpClient(async (_, init) => {
    const isBalance = String(init?.body).includes('eth_');
    return new Response(JSON.stringify(isBalance ? { result: `0x${'1'.repeat(15)}` } : {}));
  });
  const told: (readonly CheckRow[])[] = [];
  runNetworkCheck({ ethereum: ADDRESS }, (rows) => told.push(rows), coins);
  await vi.runAllTimersAsync();
  // The first list is told before anything is read, then one follows each result.
  expect(told.map((rows) => rows.map(({ state }) => state).join())).toEqual([
    'pending,pending',
    'ok,pending',
    'ok,ok',
  ]);
  // Fifteen hex ones are 76861433640456465, which is cut to its first 12 digits, 768614336404, and
  // an ellipsis.
  expect(told.at(-1)?.[0]?.detail).toMatch(/^\d{12}… · \d+ms · 0x9858ef…aeda94$/);
});

test('a result that arrives after the end of the check is ignored', async () => {
  let answer = () => {};
  const wait = new Promise<void>((resolve) => {
    answer = resolve;
  });
  replaceHttpClient(async () => {
    await wait;
    return new Response('{}');
  });
  const tell = vi.fn();
  const stop = runNetworkCheck({ ethereum: ADDRESS }, tell, coins);
  await vi.advanceTimersByTimeAsync(100);
  stop();
  answer();
  await vi.runAllTimersAsync();
  // Only the list with pending rows, told at the start, was passed on.
  expect(tell).toHaveBeenCalledTimes(1);
});
