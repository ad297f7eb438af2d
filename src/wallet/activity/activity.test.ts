import { expect, test } from 'vitest';
import { hurry } from '../test-time.ts';
import { startTestWorld } from '../test-world.ts';
import { fetchActivity, getActivity, readActivityOf } from './activity.ts';
import { decimalsOf, readNativeItem, readTokenItem } from './activity-item.ts';
import { mergeActivity } from './merge.ts';

const OWN = `0x${'1a'.repeat(20)}`;
const FRIEND = `0x${'2b'.repeat(20)}`;
const COIN = `0x${'c0'.repeat(20)}`;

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
  ['a payment to oneself goes out', readNativeItem, row('1', { to: OWN }), { direction: 'out' }],
  [
    'the owner in capitals',
    readNativeItem,
    row('1', { from: OWN.toUpperCase().replace('X', 'x') }),
    { direction: 'out' },
  ],
  ['a contract that was created', readNativeItem, row('1', { to: '' }), { to: '' }],
  [
    'a stranger who pays nothing',
    readNativeItem,
    row('1', { from: FRIEND, to: OWN, value: '0' }),
    null,
  ],
  ['a transfer of nothing', readTokenItem, token('1', { value: '0' }), null],
  ['an amount that is none', readTokenItem, token('1', { value: '-5' }), null],
  [
    'signs that look like others',
    readTokenItem,
    token('1', { tokenSymbol: ' U\u202eSD\u0421oin of the world' }),
    { tokenSymbol: 'USDoin of th' },
  ],
  [
    'a symbol that can be no text',
    readTokenItem,
    token('1', { tokenSymbol: { toString: 1, valueOf: 1 } }),
    { tokenSymbol: '' },
  ],
])('%s', (_, read, given, expected) => {
  const item = read(given, 1, OWN);
  if (expected) expect(item).toMatchObject(expected);
  else expect(item).toBeNull();
});

test.each([
  ['0', 0],
  ['6', 6],
  ['', 18],
  ['many', 18],
])('decimals %j are %i', (tokenDecimal, decimals) => {
  const item = readTokenItem(token('1', { tokenDecimal }), 1, OWN);
  expect(item && decimalsOf(item)).toBe(decimals);
});

test('a transaction is one entry: the first movement of a token, else the call', () => {
  const call = readNativeItem(row('1', { value: '0' }), 1, OWN);
  const sold = readTokenItem(token('1'), 1, OWN);
  const bought = readTokenItem(token('1', { value: '9' }), 1, OWN);
  const later = readNativeItem(row('2', { timeStamp: '1800000001' }), 10, OWN);
  const parts = [call, sold, bought, later].map((item) => (item ? [item] : []));
  expect(mergeActivity(parts)).toEqual([later, sold]);
});

const world = startTestWorld();

test('after a payment only its own chain is asked again', async () => {
  const { explorerApi } = world.services;
  await hurry(fetchActivity(OWN));
  const before = explorerApi.history.requestCount;
  explorerApi.sendBait();
  await hurry(readActivityOf(new Set(['native-1', 'native-solana'])));
  expect(getActivity().items.map((item) => item.kind)).toEqual(['token', 'token']);
  expect(explorerApi.history.requestCount - before).toBe(2);
});

test('what arrives shows at once; a chain that is left out is named, and a silent service ends the load', async () => {
  const { explorerApi } = world.services;
  explorerApi.leaveOut(10);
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
  expect(explorerApi.history.requestCount - before).toBeLessThan(10);
});

test('a history that nobody waits for takes no turns', async () => {
  const { history } = world.services.explorerApi;
  history.behave('normal');
  const before = history.requestCount;
  void fetchActivity('');
  void fetchActivity(FRIEND);
  await hurry(fetchActivity(OWN));
  expect(getActivity().items).not.toEqual([]);
  expect(history.requestCount - before).toBeLessThan(60);
});

test('who asks again while a load runs gets what is true by now', async () => {
  const { explorerApi } = world.services;
  const third = `0x${'3c'.repeat(20)}`;
  void fetchActivity(third);
  await hurry(new Promise<void>((done) => whenTrue(() => getActivity().items.length > 0, done)));
  explorerApi.leaveOut(1);
  await hurry(fetchActivity(third, true));
  expect(getActivity().failedChains).toContain(1);
});

function whenTrue(check: () => boolean, done: () => void): void {
  if (check()) done();
  else setTimeout(() => whenTrue(check, done), 20);
}
