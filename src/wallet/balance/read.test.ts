/*
 * Checks single balance reads, from an asset and its account to a text in base units or the reason
 * of a failure. A read that passes the early checks goes through the queue of its host, with a
 * sandbox in place of the real chains. Stock token balances and request times are remembered in
 * maps that outlive a test, so the two tests about them use owners of their own.
 */
import { expect, test, vi } from 'vitest';
import { getSendAssets } from '../assets.ts';
import { hurry } from '../test-time.ts';
import { startTestWorld } from '../test-world.ts';
import { getAssetBalance, getAssetBalanceDetailed } from './read.ts';
import { startQuietRefresh, startRefresh, urgentPart } from './refresh.ts';

const USDC = '1-0xa0b86991c6218b36c1d19d4a2e9eb0ce3606eb48';
const accounts = {
  ethereum: `0x${'ab'.repeat(20)}`,
  bitcoin: 'bc1qw508d6qejxtdg4y5r3zarvary0c5xw7kv8f3t4',
  solana: 'an address',
};

const world = startTestWorld();
const assetOf = (key: string) => {
  const asset = getSendAssets().find((each) => each.key === key);
  if (!asset) throw new Error(`no asset ${key}`);
  return asset;
};

// A family without an account gives `'0'` and no host is asked, but text that isn't a Solana
// address gives null, because its balance is unknown.
test.each([
  ['native-1', accounts, '2000000000000000000'],
  [USDC, accounts, '500000000'],
  [USDC, {}, '0'],
  ['native-bitcoin', accounts, '2500000'],
  ['native-litecoin', accounts, '0'],
  ['native-monero', accounts, '0'],
  ['native-solana', accounts, null],
])('reads the balance of %s', async (key, owner, balance) => {
  expect(await hurry(getAssetBalance(assetOf(key), owner))).toBe(balance);
});

// The refused call ends as a null amount, which gets this fixed text.
test('a failed read returns the reason, and never rejects', async () => {
  world.services.evm.chain(1).refuse('eth_getBalance', 'no');
  const read = await hurry(getAssetBalanceDetailed(assetOf('native-1'), accounts));
  expect(read).toMatchObject({ ok: false, error: 'rpc returned no value' });
});

test('a negative balance counts as a failed read', async () => {
  const owner = 'tz1VSUr8wwNhLAzempoch5d6hLRiTh8Cjcjb';
  world.services.tezos.setBalance(owner, -5n);
  expect(await hurry(getAssetBalance(assetOf('native-tezos'), { tezos: owner }))).toBeNull();
});

test('a hidden stock token is read once an hour, and at once when the user refreshes', async () => {
  const { solana } = world.services;
  const owner = '9xQeWvG816bUx9EPjHmaT23yvVM2ZWbrrpZb9PusVFin';
  const asset = assetOf('solana-spyx');
  const read = (refresh = startRefresh(false, true)) =>
    hurry(getAssetBalance(asset, { solana: owner }, refresh));
  const hold = (amount: bigint) => solana.setTokens(owner, asset.contract as string, amount);
  hold(5n);
  expect(await read()).toBe('5');
  hold(7n);
  expect(await read()).toBe('5');
  expect(await read(startRefresh())).toBe('7');
  hold(8n);
  // `urgentPart` clears `isRoutine`, so the 7 that was saved a moment ago is passed over.
  expect(await read(urgentPart(startRefresh(false, true)))).toBe('8');
  hold(9n);
  vi.setSystemTime(Date.now() + 60 * 60_000);
  expect(await read()).toBe('9');
});

test('an open screen asks for Dogecoin at most once in two minutes', async () => {
  const dogecoin = 'DH5yaieqoZN36fDVciNyRueRGvGLR3mr7L';
  const read = (refresh = startQuietRefresh()) =>
    hurry(getAssetBalanceDetailed(assetOf('native-dogecoin'), { dogecoin }, refresh));
  expect(await read()).toMatchObject({ ok: true });
  expect(await read()).toMatchObject({ ok: false });
  // This read restarts the two minutes, unlike the quiet one before it, which was turned away
  // before its time was noted.
  expect(await read(startRefresh(true))).toMatchObject({ ok: true });
  vi.setSystemTime(Date.now() + 120_000);
  expect(await read()).toMatchObject({ ok: true });
});

test('no request is made for a chain that was shut down', async () => {
  expect(await hurry(getAssetBalanceDetailed(assetOf('native-81457'), accounts))).toMatchObject({
    ok: false,
    error: 'Blast was shut down',
  });
});
