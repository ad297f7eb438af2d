/*
 * Tests wallet balances from the request to the displayed state, against the sandbox and with a
 * clock that moves only in `hurry` and `passTime`. Wallets at the addresses in `accounts` take
 * over the asset balances, and the others are read by themselves; both kinds end in the one state
 * that `balances` condenses. That state belongs to the module and outlives a test, so stored
 * readings and chain behaviour are reset after each one.
 */
import { payments } from 'bitcoinjs-lib';
import { afterEach, expect, test } from 'vitest';
import { getSendAssets } from './assets.ts';
import { readAgain } from './balances.ts';
import { addCustomToken, getCustomTokens } from './custom-tokens.ts';
import {
  clearLastGood,
  clearWalletLastGood,
  hydrateLastGood,
  hydrateWalletLastGood,
  walletLastGoodToJson,
} from './last-good.ts';
import type { WalletEntry } from './registry.ts';
import { hurry, passTime } from './test-time.ts';
import { startTestWorld } from './test-world.ts';
import {
  ensureWalletBalances,
  getWalletBalanceState,
  refreshShownWallets,
  refreshWalletBalances,
  watchAllWallets,
  watchShownWallets,
} from './wallet-balances.ts';
import { assetForWallet } from './wallet-coins.ts';

const world = startTestWorld();
const OWN = `0x${'1a'.repeat(20)}`;
const SECOND = `0x${'2b'.repeat(20)}`;
/**
 * Keep this a single object. `ensureWalletBalances` compares accounts by identity, and only with
 * the same object does a new list lead to reading just the added wallets.
 */
const accounts = { ethereum: OWN, monero: 'm' };

const wallet = (id: string, coinId: string, address: string, chainId?: number): WalletEntry => ({
  id,
  coinId,
  label: null,
  address,
  chainId,
  createdAt: 0,
});
/**
 * The same address as in `accounts` but in upper case, so it counts as the default address only if
 * letter case is ignored.
 */
const own = wallet('own', 'ethereum', OWN.toUpperCase().replace('X', 'x'));
const second = wallet('second', 'ethereum', SECOND);
/**
 * A token entry needs no address of its own: its balance is read at the default address.
 */
const usdc = wallet('usdc', 'usdc-eth', '', 1);
const monero = wallet('xmr', 'monero', 'm');
const unknown = wallet('odd', 'oddcoin', 'odd address');

/**
 * A function, because `world.services` throws until the sandbox has started, which is after this
 * module has loaded.
 */
const chain = () => world.services.evm.chain(1);
/**
 * Adds up all nodes, so it doesn't matter which of them got the request.
 */
const countRequests = () => chain().nodes.reduce((sum, node) => sum + node.requestCount, 0);
/**
 * A stale balance gets the prefix 'last '. A wallet that hasn't been read is absent, which differs
 * from null for a balance that couldn't be found.
 */
const balances = () =>
  Object.fromEntries(
    Object.entries(getWalletBalanceState().byId).map(([id, { balance, stale }]) => [
      id,
      stale ? `last ${balance}` : balance,
    ]),
  );

afterEach(() => {
  for (const each of world.services.evm.chains) each.behave('normal');
  clearLastGood();
  clearWalletLastGood();
});

test('default addresses use the asset balances, and every other address is read once', async () => {
  chain().setBalance(OWN, 1n);
  chain().setBalance(SECOND, 2n);
  // The address of `second` in another letter case. Both share one read, and both must get its
  // result.
  const twin = wallet('twin', 'ethereum', SECOND.toUpperCase().replace('X', 'x'));
  const mistyped = wallet('typo', 'ethereum', '0x12');
  const wallets = [own, second, twin, mistyped, usdc, monero, unknown];
  await hurry(refreshWalletBalances(wallets, accounts));
  // The refresh doesn't wait for the asset balances, from which `own` and `usdc` are filled, so
  // they get extra time.
  await passTime(3000);
  expect(balances()).toEqual({
    own: '1',
    second: '2',
    twin: '2',
    typo: null,
    usdc: '500000000',
    xmr: '0',
    odd: null,
  });
});

test('after a start, stored balances are shown while a chain is slow', async () => {
  chain().setBalance(OWN, 1n);
  chain().setBalance(SECOND, 2n);
  // Asset balances are stored by asset key and wallet balances by wallet id, so each of the two
  // wallets depends on a different store.
  hydrateLastGood('[["native-1","12"]]');
  hydrateWalletLastGood('[["second","13"]]');
  chain().behave('silent');
  ensureWalletBalances([own, second], accounts);
  await passTime(3000);
  expect(balances()).toEqual({});
  // Stored balances don't appear at once: after 3 seconds the list is still empty, and after 5
  // seconds they stand in, marked as stale.
  await passTime(2000);
  expect(balances()).toEqual({ own: 'last 12', second: 'last 13' });
  chain().behave('normal');
  await passTime(8000);
  expect(balances()).toEqual({ own: '1', second: '2' });
});

test('when a wallet is added, only its balance is read', async () => {
  const third = wallet('third', 'ethereum', `0x${'3c'.repeat(20)}`);
  chain().setBalance(SECOND, 2n);
  chain().setBalance(third.address, 3n);
  await hurry(refreshWalletBalances([monero, second], accounts));
  // Gives the work started by the first refresh time to end, so that the count below covers only
  // the new wallet.
  await passTime(40_000);
  const before = countRequests();
  ensureWalletBalances([second, third], accounts);
  // Checked before the clock moves: the removed Monero wallet is gone at once, and `second` keeps
  // its balance without a new read.
  expect(balances()).toEqual({ second: '2' });
  await passTime(1000);
  expect(balances()).toEqual({ second: '2', third: '3' });
  expect(countRequests() - before).toBe(1);

  for (const each of world.services.evm.chains) each.behave('gone');
  await hurry(refreshWalletBalances([second], accounts));
  expect(balances()).toEqual({ second: 'last 2' });
  // `third` is missing here too, because a new list also drops the stored readings of wallets that
  // aren't in it.
  expect(walletLastGoodToJson()).toBe('[["second","2",[]]]');
});

test('answers for removed wallets are neither shown nor stored', async () => {
  const release = world.holdAnswers();
  ensureWalletBalances([second], accounts);
  await passTime(1000);
  // The list changes while the answer for `second` is held back. When it arrives, `readOthers`
  // finds the wallet no longer listed and drops the answer before it can be stored.
  ensureWalletBalances([monero], accounts);
  release();
  await passTime(5000);
  expect(balances()).toEqual({ xmr: '0' });
  expect(walletLastGoodToJson()).toBe('[]');
});

test('missing balances are requested once more after 12 seconds', async () => {
  chain().setBalance(OWN, 1n);
  chain().setBalance(SECOND, 2n);
  const refuse = (reason: string | null) => {
    // Either method can return a balance, so both are refused. A null reason lifts the refusal.
    for (const method of ['eth_call', 'eth_getBalance']) chain().refuse(method, reason);
  };
  refuse('busy');
  ensureWalletBalances([own, second], accounts);
  await passTime(4000);
  expect(balances()).toEqual({ own: null, second: null });
  refuse(null);
  // The clock now reaches 10 seconds, before the retry is due. The next 8 seconds take it past
  // that moment, and the single retry finds both balances.
  await passTime(6000);
  expect(balances()).toEqual({ own: null, second: null });
  await passTime(8000);
  expect(balances()).toEqual({ own: '1', second: '2' });
});

test('pull-to-refresh reads the wallets at once, even while all assets are being read', async () => {
  ensureWalletBalances([own, second], accounts);
  await passTime(5000);
  chain().setBalance(OWN, 8n);
  chain().setBalance(SECOND, 9n);
  const before = countRequests();
  const start = Date.now();
  await hurry(refreshShownWallets([own, second], accounts));
  expect(balances()).toEqual({ own: '8', second: '9' });
  // One request means that the default address and the watched address were read in the same
  // batch.
  expect(countRequests() - before).toBe(1);
  // `Date` is faked too, so this measures time on the test clock, not the duration of the test.
  expect(Date.now() - start).toBeLessThan(2000);
});

test('a newly added token gets its balance without a refresh', async () => {
  ensureWalletBalances([own], accounts);
  await passTime(5000);
  const contract = '0xdac17f958d2ee523a2206206994597c13d831ec7';
  const { chainId, symbol } = addCustomToken({ chainId: 1, contract, symbol: 'T', decimals: 6 });
  const entry = wallet('mine', `custom-${chainId}-${contract}`, '', chainId);
  // Same accounts with a new list, so no full read starts, and the amount has to come from
  // handling the added entry alone.
  ensureWalletBalances([own, entry], accounts);
  await passTime(1000);
  expect([symbol, balances().mine]).toEqual(['T', '250000000']);
});

test('a token restored by its contract has no amount until the chain has returned its decimals', async () => {
  const { address } = world.services.evm.chain(8453).deployToken({
    address: `0x${'7e'.repeat(20)}`,
    symbol: 'TEA',
    name: 'Tea Leaves',
    decimals: 2,
    playAmount: 42,
  });
  const restored = wallet('tea', `custom-8453-${address}`, '', 8453);
  // A contract text that is also the name of a property every plain object inherits. It must be
  // treated as an unknown token and not be found in a lookup.
  const odd = wallet('proto', 'custom-8453-__proto__', '', 8453);
  // The chain must be gone before the first read, or the decimals would be learned right away.
  world.services.evm.chain(8453).behave('gone');
  ensureWalletBalances([own, restored, odd], accounts);
  await passTime(10_000);
  expect(balances()).toMatchObject({ tea: null, proto: null });
  expect(assetForWallet(restored, getSendAssets())).toBeNull();
  world.services.evm.chain(8453).behave('normal');
  await passTime(20_000);
  // 42 tokens with 2 decimals are 4200 of the smallest unit.
  expect(balances()).toMatchObject({ tea: '4200', proto: null });
  expect(assetForWallet(restored, getSendAssets())).toMatchObject({ symbol: 'TEA', decimals: 2 });
  const tokens = getCustomTokens();
  await hurry(refreshWalletBalances([own, restored, odd], accounts));
  // Compares identity: reading a token that is already known must not replace the stored tokens.
  expect(getCustomTokens()).toBe(tokens);
});

test('five hundred watched addresses all get their balance, within the explorers’ rate limits', async () => {
  const { bitcoin } = world.services.bitcoinFamily;
  const watched = Array.from({ length: 500 }, (_, at) => {
    const hash = Buffer.alloc(20, 7);
    // Overwrites the first four of the 20 bytes with the index, which gives 500 different
    // addresses.
    hash.writeUInt32BE(at);
    const { address = '' } = payments.p2wpkh({ hash });
    // Each address gets another amount, and none gets zero, so a swapped or missing answer shows
    // up.
    bitcoin.setFunds(address, at + 1);
    return wallet(`b${at}`, 'bitcoin', address);
  });
  const mistyped = wallet('odd', 'bitcoin', 'my wallet');
  // Two wallets with the same unusable address share a read, and its failure must reach both
  // without holding up the others.
  await hurry(refreshWalletBalances([mistyped, { ...mistyped, id: 'too' }, ...watched], accounts));
  const expected = watched.map(({ id }, at) => [id, String(at + 1)]);
  expect(balances()).toEqual({ odd: null, too: null, ...Object.fromEntries(expected) });
});

test('after a payment, its asset is read again at all own and watched addresses', async () => {
  const read = [own, second, usdc, { ...second, id: 'btc', coinId: 'BTC', address: 'x' }];
  await hurry(refreshWalletBalances(read, accounts));
  chain().setBalance(OWN, 3n);
  chain().setBalance(SECOND, 4n);
  const before = countRequests();
  // `own` is read with the assets, and `second` through the function registered with
  // `alsoReadAgain`. The other two wallets hold other assets and cause no request.
  await hurry(readAgain(new Set(['native-1'])));
  expect(balances()).toMatchObject({ own: '3', second: '4' });
  expect(countRequests() - before).toBe(1);
});

test.each([
  ['its rows', watchShownWallets],
  ['every coin', watchAllWallets],
])('an open screen reads %s again, and a failed read changes nothing', async (_, watch) => {
  chain().setBalance(OWN, 1n);
  chain().setBalance(SECOND, 2n);
  await hurry(refreshWalletBalances([own, second], accounts));
  await passTime(3000);
  chain().setBalance(OWN, 11n);
  chain().setBalance(SECOND, 12n);
  watch();
  await passTime(3000);
  expect(balances()).toEqual({ own: '11', second: '12' });

  // A quiet read that fails is dropped before it reaches the state. Otherwise 11 would turn into
  // 'last 11' although the user asked for nothing.
  chain().behave('gone');
  watch();
  await passTime(30_000);
  expect(balances()).toEqual({ own: '11', second: '12' });
  // The user's own refresh takes the place of a quiet one, and tells of its failure.
  watch();
  await hurry(refreshShownWallets([own, second], accounts));
  expect(balances()).toEqual({ own: 'last 11', second: 'last 12' });
});
