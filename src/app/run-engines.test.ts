/*
 * Checks when background engines start, that they end once, and that a failed load is retried
 * until the caller stops it. A run function returns its stop function at once, while an engine's
 * `start` delivers its end function through a promise, so a stop can come before there is anything
 * to end. Fake timers control that order.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Engine } from './engines.ts';
import { runAlways, runWhileOpen } from './run-engines.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const wallet = { sessionToken: 'a session', accounts: { ethereum: '0xabc' } };
const settle = () => vi.advanceTimersByTimeAsync(0);

test('an engine starts with its wallet and ends once', async () => {
  const end = vi.fn();
  const start = vi.fn(async () => end);
  const engines: Engine[] = [
    { name: 'pump', runs: 'while open', start },
    { name: 'site', runs: 'always', start: () => Promise.reject(new Error('not this one')) },
  ];
  const stop = runWhileOpen(wallet, engines);
  await settle();
  expect(start).toHaveBeenCalledExactlyOnceWith(wallet);
  stop();
  stop();
  expect(end).toHaveBeenCalledOnce();
});

test('a locked wallet and one without addresses start nothing', () => {
  const start = vi.fn(async () => () => {});
  const engines: Engine[] = [{ name: 'pump', runs: 'while open', start }];
  runWhileOpen({ ...wallet, sessionToken: '' }, engines);
  runWhileOpen({ ...wallet, accounts: {} }, engines);
  expect(start).not.toHaveBeenCalled();
});

test('an engine that was ended while it loaded does not go on', async () => {
  const end = vi.fn();
  const stop = runAlways([{ name: 'slow', runs: 'always', start: async () => end }]);
  // Comes before the promise of `start` has settled, so `end` can be called only after the engine
  // has loaded.
  stop();
  await settle();
  expect(end).toHaveBeenCalledOnce();
});

test('an engine whose code could not be loaded is started again, until it is ended', async () => {
  const start = vi.fn(() => Promise.reject(new Error('offline')));
  const stop = runAlways([{ name: 'far', runs: 'always', start }]);
  // Each start rejects. Three calls fall within these 12 seconds, the first included; after
  // `stop`, another minute adds none.
  await vi.advanceTimersByTimeAsync(12_000);
  expect(start).toHaveBeenCalledTimes(3);
  stop();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(start).toHaveBeenCalledTimes(3);
});
