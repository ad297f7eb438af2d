/*
 * Checks how askExplorer orders, spaces and repeats its requests, and how readMany gives up. The
 * replaced HTTP client records each request in asked and replies with what answer returns, so a
 * test steers the service by assigning answer. Both are reset before each test, but the client
 * module keeps its refused chains for the whole run. Request times come from the stopped clock.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import { hurry, stopTime } from '../../wallet/test-time.ts';
import { askExplorer, type ExplorerQuery } from './client.ts';
import { readMany } from './read-many.ts';

const OWNER = `0x${'ab'.repeat(20)}`;
const ask = (chainId: number, urgency: ExplorerQuery['urgency'] = 'asked', isWanted = () => true) =>
  askExplorer({ chainId, action: 'txlist', address: OWNER, urgency, isWanted });

/** The requested chains, with the time of each request. */
let asked: { readonly chainId: number; readonly atMs: number }[] = [];
let answer: (chainId: number) => unknown;

beforeAll(() => {
  stopTime();
  replaceHttpClient(async (url) => {
    const chainId = Number(new URL(url).searchParams.get('chainid'));
    // Recorded before answer runs, so asked.length already counts the current request there.
    asked.push({ chainId, atMs: Date.now() });
    return Response.json(answer(chainId));
  });
});
beforeEach(() => {
  asked = [];
  answer = () => ({ status: '1', message: 'OK', result: [] });
});
afterAll(() => void vi.useRealTimers());

const refusal = (result: string) => ({ status: '0', message: 'NOTOK', result });
const askedChains = () => asked.map(({ chainId }) => chainId);

test('at most three requests are sent a second, and urgent ones go first', async () => {
  await hurry(
    Promise.all([
      ask(1, 'sweep'),
      ask(2, 'sweep'),
      ask(3, 'asked'),
      ask(4, 'asked'),
      ask(5, 'shown'),
    ]),
  );
  expect(askedChains()).toEqual([5, 3, 4, 1, 2]);
  const gaps = asked.slice(1).map(({ atMs }, at) => atMs - (asked[at]?.atMs ?? 0));
  expect(Math.min(...gaps)).toBeGreaterThan(1000 / 3);
});

test('an unsupported chain is requested only once, but a rate-limited request is repeated', async () => {
  answer = () => refusal('Free API access is not supported for this chain.');
  for (let round = 0; round < 2; round += 1) {
    await expect(hurry(ask(137))).rejects.toThrow('Free API access is not supported');
  }
  // The second round fails in throwIfRefused without a request. Chain 137 stays refused from here
  // on, so later tests use other chains.
  expect(askedChains()).toEqual([137]);

  // The request for chain 137 counts, too: requests two and three are refused and the fourth
  // succeeds. That makes three tries for chain 10, below the limit of five.
  answer = () =>
    asked.length < 4
      ? refusal('Max calls per sec rate limit reached (3/sec)')
      : { result: ['row'] };
  expect(await hurry(ask(10))).toEqual(['row']);
  answer = () => refusal('Invalid API Key');
  await expect(hurry(ask(10))).rejects.toThrow('Invalid API Key');
});

test('a rate-limited request is repeated before the waiting ones', async () => {
  answer = () =>
    asked.length === 1 ? refusal('Max calls per sec rate limit reached (3/sec)') : { result: [] };
  await hurry(Promise.all([ask(1), ask(10), ask(56), ask(8453, 'sweep')]));
  expect(askedChains()).toEqual([1, 1, 10, 56, 8453]);
});

test('if the service can’t be reached, the remaining requests are dropped', async () => {
  // beforeEach doesn't restore the client, so a test added after this one would stay offline.
  replaceHttpClient(async () => {
    asked.push({ chainId: 0, atMs: Date.now() });
    throw new TypeError('offline');
  });
  const chains = [1, 10, 25, 56, 100, 130];
  const failed = await hurry(
    readMany(chains, async (chainId, isWanted) => void (await ask(chainId, 'asked', isWanted))),
  );
  // Dropped chains count as failed, too, because their calls reject.
  expect(failed.toSorted((a, b) => a - b)).toEqual(chains);
  expect(asked.length).toBeLessThan(10);
});
