/*
 * Tests the history of an EVM address in two stages. The first tests pass single explorer rows to
 * the readers and merge the results, without any service. The later ones load whole histories from
 * a simulated explorer and watch the shared state that `getActivity` returns. They use one world
 * and change how its explorer behaves, so their order matters, and requests are counted as a
 * difference from an earlier reading.
 */
import { expect, test } from 'vitest';
import { hurry } from '../test-time.ts';
import { startTestWorld } from '../test-world.ts';
import { fetchActivity, getActivity, readActivityOf } from './activity.ts';
import { decimalsOf, readNativeItem, readTokenItem } from './activity-item.ts';
import { mergeActivity } from './merge.ts';

/**
 * Twenty repeats of two digits give the 40 hex digits that the readers demand of an address.
 */
const OWN = `0x${'1a'.repeat(20)}`;
const FRIEND = `0x${'2b'.repeat(20)}`;
const COIN = `0x${'c0'.repeat(20)}`;

/**
 * `hash` is a single hex digit, repeated to the 64 that a valid hash needs. Rows with the same
 * digit belong to the same transaction. Without other fields, the row is an outgoing payment.
 */
const row = (hash: string, fields: object = {}) => ({
  hash: `0x${hash.repeat(64)}`,
  timeStamp: '1800000000',
  from: OWN,
  to: FRIEND,
  value: '5',
  ...fields,
});
const token = (hash: string, fields: object = {}) =>
  row(hash, { contractAddress: COIN, tokenSymbol: 'TEA', tokenDecimal: '6', ...fields });

test.each([
  [
    'a payment to the same address counts as outgoing',
    readNativeItem,
    row('1', { to: OWN }),
    { direction: 'out' },
  ],
  [
    'an address in capitals is recognised',
    readNativeItem,
    row('1', { from: OWN.toUpperCase().replace('X', 'x') }),
    { direction: 'out' },
  ],
  [
    'a transaction that created a contract has no recipient',
    readNativeItem,
    row('1', { to: '' }),
    { to: '' },
  ],
  [
    'a zero payment from a stranger is ignored',
    readNativeItem,
    row('1', { from: FRIEND, to: OWN, value: '0' }),
    null,
  ],
  ['a zero token transfer is ignored', readTokenItem, token('1', { value: '0' }), null],
  [
    'a transfer with an invalid amount is ignored',
    readTokenItem,
    token('1', { value: '-5' }),
    null,
  ],
  [
    'misleading characters are removed from a symbol',
    readTokenItem,
    token('1', { tokenSymbol: ' U\u202eSD\u0421oin of the world' }),
    { tokenSymbol: 'USDoin of th' },
  ],
  [
    'a symbol that isn’t text is left empty',
    readTokenItem,
    token('1', { tokenSymbol: { toString: 1, valueOf: 1 } }),
    { tokenSymbol: '' },
  ],
])('%s', (_, read, given, expected) => {
  const item = read(given, 1, OWN);
  // Only the fields named in the table are compared, so a case needs to list just what it is
  // about.
  if (expected) expect(item).toMatchObject(expected);
  else expect(item).toBeNull();
});

// An empty text and one that isn't a number both fall back to 18, but "0" must stay 0.
test.each([
  ['0', 0],
  ['6', 6],
  ['', 18],
  ['many', 18],
])('a token whose decimals are %j has %i', (tokenDecimal, decimals) => {
  const item = readTokenItem(token('1', { tokenDecimal }), 1, OWN);
  expect(item && decimalsOf(item)).toBe(decimals);
});

// The first three items share a hash. The call survives reading despite its zero value because it
// is outgoing, but it gives way to `sold`, the first token transfer. `later` is one second newer,
// so it comes first.
test('each transaction has one entry: its first token transfer, or else the call itself', () => {
  const call = readNativeItem(row('1', { value: '0' }), 1, OWN);
  const sold = readTokenItem(token('1'), 1, OWN);
  const bought = readTokenItem(token('1', { value: '9' }), 1, OWN);
  const later = readNativeItem(row('2', { timeStamp: '1800000001' }), 10, OWN);
  const parts = [call, sold, bought, later].map((item) => (item ? [item] : []));
  expect(mergeActivity(parts)).toEqual([later, sold]);
});

const world = startTestWorld();

test('after a payment, only the history of its own chain is loaded again', async () => {
  const { explorerApi } = world.services;
  await hurry(fetchActivity(OWN));
  const before = explorerApi.history.requestCount;
  explorerApi.sendBait();
  await hurry(readActivityOf(new Set(['native-1', 'native-solana'])));
  expect(getActivity().items.map((item) => item.kind)).toEqual(['token', 'token']);
  // The count covers both coin ids together, so a reload of every chain would exceed it.
  expect(explorerApi.history.requestCount - before).toBe(2);
});

test('loaded entries are shown at once; unsupported chains are named, and loading ends if the service is down', async () => {
  const { explorerApi } = world.services;
  explorerApi.leaveOut(10);
  // The load isn't awaited yet, because the test must see the state while entries are present and
  // loading still goes on.
  const load = hurry(fetchActivity(FRIEND));
  const isStarted = () => getActivity().items.length > 0;
  await hurry(new Promise<void>((resolve) => void whenTrue(isStarted, resolve)));
  expect(getActivity().isLoading).toBe(true);
  await load;
  expect(getActivity()).toMatchObject({ failedChains: [10], isLoading: false });
  expect(getActivity().items.map((item) => item.kind)).toEqual(['token', 'token']);

  explorerApi.history.behave('gone');
  const before = explorerApi.history.requestCount;
  await hurry(fetchActivity(OWN, true));
  expect(getActivity().failedChains).toHaveLength(26);
  // 26 chains are reported as failed after fewer than 10 requests, so the loader has to give up
  // early instead of asking for each chain.
  expect(explorerApi.history.requestCount - before).toBeLessThan(10);
});

test('requests for a history that is no longer needed are dropped', async () => {
  const { history } = world.services.explorerApi;
  // The previous test left the service in the state "gone", which would make this load fail.
  history.behave('normal');
  const before = history.requestCount;
  void fetchActivity('');
  void fetchActivity(FRIEND);
  await hurry(fetchActivity(OWN));
  expect(getActivity().items).not.toEqual([]);
  // If each of the 26 chains takes two requests, a full load needs 52. A second full load would go
  // far beyond the limit.
  expect(history.requestCount - before).toBeLessThan(60);
});

test('a refresh during a running load returns new data', async () => {
  const { explorerApi } = world.services;
  const third = `0x${'3c'.repeat(20)}`;
  void fetchActivity(third);
  await hurry(new Promise<void>((done) => whenTrue(() => getActivity().items.length > 0, done)));
  // The explorer changes only after the first load has shown entries. Chain 1 can then be reported
  // as failed only if the refresh asks again instead of joining the running load.
  explorerApi.leaveOut(1);
  await hurry(fetchActivity(third, true));
  expect(getActivity().failedChains).toContain(1);
});

/**
 * Checks at once and then every 20 ms. It has no limit of its own, so a condition that stays false
 * ends with the test's timeout.
 */
function whenTrue(check: () => boolean, done: () => void): void {
  if (check()) done();
  else setTimeout(() => whenTrue(check, done), 20);
}
