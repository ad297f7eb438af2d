/*
 * Checks the wallet total: which balances count, what they are worth, and which flags tell the
 * user that the figure is incomplete. The tests share one wallet list, and each passes only the
 * balances that matter to it. Wallets without an entry add no money and count as still due only
 * while reading.
 */
import { expect, test } from 'vitest';
import { getSendAssets } from './assets.ts';
import type { PriceTable } from './prices.ts';
import type { WalletEntry } from './registry.ts';
import type { SendAsset } from './send-asset.ts';
import type { BalancesById } from './wallet-rows.ts';
import { sumWallets, worthOf } from './wallet-totals.ts';

/**
 * With a chain id the entry is a token with an empty address; without one it has its id as address
 * and a path, so it isn't watch-only.
 */
const entry = (id: string, coinId: string, chainId?: number): WalletEntry => ({
  id,
  coinId,
  label: null,
  address: chainId === undefined ? id : '',
  ...(chainId === undefined && { derivationPath: `m/${id}` }),
  chainId,
  createdAt: 0,
});
const watch = (id: string, address: string): WalletEntry => ({
  id,
  coinId: 'ethereum',
  label: null,
  address,
  createdAt: 0,
});
const wallets = [
  entry('b1', 'bitcoin'),
  entry('b2', 'bitcoin'),
  entry('e', 'ethereum'),
  watch('watched', 'E'),
  watch('stranger', 's'),
  entry('u1', 'usdc-eth', 1),
  entry('u2', 'usdc-eth', 1),
  entry('u3', 'custom-usdc', 1),
];
const usdc = getSendAssets().find(({ symbol, chainId }) => symbol === 'USDC' && chainId === 1);
const assets = usdc ? [...getSendAssets(), { ...usdc, key: 'custom-usdc' }] : [];
const known = (balance: string | null, stale = false) => ({ balance, stale });
const PRICES: PriceTable = { BTC: 100, ETH: 10, USDC: 1 };
/**
 * Null prices mean that no answer has come yet, and null doesn't trigger the default; only
 * undefined does.
 */
const sum = (byId: BalancesById, isReading = false, prices: PriceTable | null = PRICES) =>
  sumWallets({ wallets, byId, beside: [], assets, prices, isReading });

test('the total counts each address once, and each token balance once', () => {
  const totals = sum({
    b1: known('100000000'),
    b2: known('50000000', true),
    e: known('2500000000000000000'),
    watched: known('2500000000000000000'),
    u1: known('7000000'),
    u2: known('7000000'),
    u3: known('7000000'),
  });
  // 1.5 BTC at 100, 2.5 ETH at 10 and 7 USDC at 1 give 150 + 25 + 7 = 182. The addresses e and E
  // are one, and the user's own entry comes first in the list, so hasWatched stays false.
  expect(totals).toEqual({
    totalUsd: 182,
    totalEthStr: '2.5',
    unavailableCount: 0,
    staleCount: 1,
    allUnavailable: false,
    isWorthUnknown: false,
    unpriced: [],
    hasWatched: false,
    loading: false,
  });
});

test('the total says that it includes money at a watched address', () => {
  expect(sum({ stranger: known('1') }).hasWatched).toBe(true);
  // Zero balances are dropped before the flag is set, so an empty watched address doesn't count.
  expect(sum({ stranger: known('0'), e: known('1') }).hasWatched).toBe(false);
});

test('tokens without a wallet of their own count as well', () => {
  const token = assets.find(({ key }) => key === 'solana-usdc') as SendAsset;
  const beside = [{ ...token, ...known('3500000', true) }];
  const totals = sumWallets({
    wallets,
    byId: {},
    beside,
    assets,
    prices: PRICES,
    isReading: false,
  });
  expect(totals).toMatchObject({ totalUsd: 3.5, staleCount: 1 });
});

// allUnavailable needs at least one entry, all of them null, and no loading. An empty byId
// therefore isn't a failure.
test.each([
  ['no balance was requested', {}, false, { allUnavailable: false, loading: false }],
  [
    'balances are still being read',
    { b1: known(null) },
    true,
    { allUnavailable: false, loading: true },
  ],
  [
    'no balance could be read',
    { b1: known(null) },
    false,
    { allUnavailable: true, unavailableCount: 1 },
  ],
  [
    'one balance couldn’t be read',
    { b1: known(null), e: known('0') },
    false,
    { allUnavailable: false },
  ],
])('%s', (_, byId, isReading, expected) => {
  expect(sum(byId, isReading)).toMatchObject(expected);
});

// The table separates null prices, which mean loading, from an empty table, which means that the
// worth is unknown if there is money.
test.each([
  ['prices are still being loaded', '5', null, { isWorthUnknown: false, loading: true }],
  ['no price could be loaded', '5', {}, { isWorthUnknown: true, loading: false }],
  ['only one coin has a price', '5', { BTC: 100 }, { isWorthUnknown: false, unpriced: ['ETH'] }],
  ['without money, no price is needed', '0', {}, { isWorthUnknown: false, totalUsd: 0 }],
])('%s', (_, balance, prices, expected) => {
  expect(sum({ e: known(balance) }, false, prices)).toMatchObject(expected);
});

test('only tokens with a known contract have a price, whatever their symbol', () => {
  const weth = assets.find(({ symbol }) => symbol === 'WETH') as SendAsset;
  const names: [SendAsset, PriceTable][] = [
    [{ ...(usdc as SendAsset), symbol: 'BTC' }, PRICES],
    [{ ...(usdc as SendAsset), symbol: 'BTC', contract: `0x${'ba'.repeat(20)}` }, PRICES],
    [weth, { WETH: 5 }],
  ];
  // The contract decides the price, not the symbol: the first asset is still priced as USDC, and
  // with 6 decimals 10^18 units are 10^12 coins. The second has an unknown contract and is worth
  // 0.
  expect(names.map(([asset, prices]) => worthOf(10n ** 18n, asset, prices))).toEqual([1e12, 0, 5]);
});
