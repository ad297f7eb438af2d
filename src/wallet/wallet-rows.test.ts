/*
 * Checks how wallets become grouped rows and address lines, and the labels, sums and chain offers
 * behind them. Wallets come from small factories but are matched against the app's own asset list,
 * so the expected symbols and names depend on it. Balances are passed separately by wallet id, so
 * a wallet can have an amount, a null balance or no entry.
 */
import { expect, test } from 'vitest';
import { getSendAssets } from './assets.ts';
import type { WalletEntry } from './registry.ts';
import { MULTI_CHAIN_TOKENS, walletRowDisplay } from './wallet-coins.ts';
import {
  type BalancesById,
  buildWalletRows,
  groupMembersOf,
  sumBaseUnits,
  toAddressRows,
  walletNeighbors,
} from './wallet-rows.ts';

const assets = getSendAssets();
/**
 * The id and address come from createdAt, so the wallet made with 5 is w5, and the values must
 * differ within a test. Passing undefined as derivationPath overrides the default and makes the
 * wallet watch-only.
 */
const wallet = (
  coinId: string,
  createdAt: number,
  more: Partial<WalletEntry> = {},
): WalletEntry => ({
  id: `w${createdAt}`,
  coinId,
  label: null,
  address: `address ${createdAt}`,
  derivationPath: 'm/1',
  createdAt,
  ...more,
});
/**
 * An empty address together with a chain id is what marks an entry as a token.
 */
const token = (coinId: string, createdAt: number, chainId: number) =>
  wallet(coinId, createdAt, { address: '', chainId, derivationPath: undefined });
const known = (balance: string | null, stale = false) => ({ balance, stale });

test('wallets of one coin share a row, and each token or unknown coin has its own', () => {
  const wallets = [
    token('usdc-eth', 1, 8453),
    token('link-eth', 2, 8453),
    wallet('ethereum', 3),
    wallet('dogecoin', 4, { derivationPath: undefined }),
    wallet('bitcoin', 6),
    wallet('bitcoin', 5),
    token('usdc-eth', 7, 8453),
    wallet('my-coin', 8, { derivationPath: undefined }),
  ];
  const byId: BalancesById = { w5: known('5', true), w6: known(null) };
  const rows = buildWalletRows({ wallets, assets, byId });
  // Rank comes before age, so w7 precedes the older w2. No asset matches LINK on chain 8453, so w2
  // has none.
  expect(rows.map(({ key, asset }) => [key, asset?.symbol])).toEqual([
    ['native-bitcoin', 'BTC'],
    ['native-1', 'ETH'],
    ['native-dogecoin', 'DOGE'],
    ['single:w1', 'USDC'],
    ['single:w7', 'USDC'],
    ['single:w2', undefined],
    ['single:w8', undefined],
  ]);
  // w5 is older than w6 and so leads the group, although it comes later in the input. The null
  // balance raises unknownCount and leaves the total at 5.
  expect(rows[0]).toMatchObject({
    kind: 'group',
    primary: { id: 'w5' },
    name: 'Bitcoin',
    totalRaw: '5',
    unknownCount: 1,
    stale: true,
    allWatchOnly: false,
  });
  expect(rows[3]?.asset?.chainLabel).toBe('Base');

  const bitcoins = groupMembersOf(wallets[4], wallets, assets);
  expect(bitcoins.map(({ id }) => id)).toEqual(['w5', 'w6']);
  expect(groupMembersOf(wallets[0], wallets, assets)).toEqual([wallets[0]]);
  expect(groupMembersOf(null, wallets, assets)).toEqual([]);
});

test('an address that is both the user’s own and watched counts once', () => {
  const wallets = [
    wallet('ethereum', 1, { address: '0xAB' }),
    wallet(' ETH', 2, { address: '0xab', derivationPath: undefined }),
    wallet('ethereum', 3, { address: '0xcd' }),
  ];
  // w1 and w2 differ only in the case of the address and the spelling of the coin, so they share
  // one name: 7 + 5 = 12, not 19.
  const byId = { w1: known('7'), w2: known('7'), w3: known('5') };
  expect(buildWalletRows({ wallets, assets, byId })).toMatchObject([{ totalRaw: '12' }]);
});

test('an address list has exact, grouped amounts', () => {
  const asset = assets.find(({ key }) => key === 'native-bitcoin');
  const own = wallet('bitcoin', 1, { address: 'bc1qAAAAAAAAAAAAAAAAAA' });
  const watched = wallet('bitcoin', 2, { derivationPath: undefined });
  const byId = { w1: known('123456700000001', true) };
  const rows = asset && toAddressRows([own, watched], asset, byId, own.address.toUpperCase());
  expect(rows).toMatchObject([
    {
      shortAddress: 'bc1qAA…AAAAAA',
      balanceText: '1,234,567.00000001',
      stale: true,
      watchOnly: false,
      isCurrent: true,
    },
    { balanceText: null, isUnread: true, stale: false, watchOnly: true, isCurrent: false },
  ]);
});

// my-coin matches no metadata, asset or contract, so its symbol is the part before the first
// hyphen, in capitals.
test.each([
  ['bitcoin-cash', 'BCH', 'Bitcoin Cash'],
  ['ton', 'TON', 'Toncoin'],
  ['monero', 'XMR', 'Monero'],
  ['usdt-eth', 'USDT', 'Tether'],
  ['my-coin', 'MY', 'my-coin'],
  ['custom-1-0x1234567890123456789012345678901234345678', 'TOKEN', '0x1234…345678'],
])('a %s wallet without a label has the symbol %s and the name %s', (coinId, symbol, name) => {
  expect(walletRowDisplay(wallet(coinId, 1))).toEqual({ symbol, name });
});

test('after the last wallet comes the first one again', () => {
  const wallets = [1, 2, 3].map((at) => wallet('bitcoin', at));
  expect(walletNeighbors(wallets, 'w1')).toMatchObject({ prev: { id: 'w3' }, next: { id: 'w2' } });
  expect(walletNeighbors(wallets, 'w3')).toMatchObject({ prev: { id: 'w2' }, next: { id: 'w1' } });
  expect(walletNeighbors(wallets, 'other')).toBeNull();
  expect(walletNeighbors(wallets.slice(0, 1), 'w1')).toBeNull();
});

test('the sum leaves out amounts that aren’t whole base units', () => {
  // The last value is 2^53 + 1, which a number can't hold exactly, so the sum is right only with
  // bigint.
  const sum = sumBaseUnits(['12', '12.5', '', null, undefined, '9007199254740993']);
  expect(sum).toEqual({ total: '9007199254741005', unknownCount: 4 });
  expect(sumBaseUnits([])).toEqual({ total: null, unknownCount: 0 });
});

test('a token can be added only on chains for which the catalogue has it', () => {
  for (const offers of Object.values(MULTI_CHAIN_TOKENS)) expect(offers.length).toBeGreaterThan(0);
  expect(MULTI_CHAIN_TOKENS['usdt-eth'].map(({ label }) => label)).toEqual([
    'Ethereum',
    'BSC',
    'Polygon',
  ]);
});
