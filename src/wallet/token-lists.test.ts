/*
 * Checks the token tables and the functions that sort coins into categories. Many expectations are
 * exact counts, positions and entries, so adding or moving a token in a table usually means
 * changing a number here too. The tests only read the tables and share no state, so their order
 * doesn't matter.
 */
import { getAddress } from 'viem';
import { expect, test } from 'vitest';
import { SOLANA_FEATURED, SOLANA_TOKEN_LIST, SOLANA_TOKENS } from '../chains/solana/token-list.ts';
import { base58Decode } from '../core/format/base58.ts';
import { settings } from '../settings.ts';
import { ETRANSFER_ASSETS } from './etransfer-assets.ts';
import { isKnownSpender, KNOWN_TOKENS } from './known-tokens.ts';
import {
  B20_TOKENS,
  classifyCoin,
  isStableSymbol,
  normalizeCategory,
  partitionByCategory,
  ROBINHOOD_TOKENS,
} from './token-lists.ts';

test('known tokens have lower-case contract addresses and the order in which they are shown', () => {
  // Contracts are looked up by exact text, so a key with an upper-case letter would never be
  // found. `getAddress` also throws if a key isn't a valid address.
  for (const tokens of Object.values(KNOWN_TOKENS)) {
    for (const contract of Object.keys(tokens)) {
      expect(contract).toBe(getAddress(contract).toLowerCase());
    }
  }
  // Object keys that start with `0x` keep the order in which they were inserted, so this is the
  // order of the table.
  const symbolsOn = (id: number) =>
    Object.values(KNOWN_TOKENS[id] ?? {}).map((each) => each.symbol);
  expect(Object.keys(KNOWN_TOKENS)).toHaveLength(16);
  expect(symbolsOn(1).join(' ')).toBe('USDC USDT DAI WETH WBTC LINK UNI stETH REVIV BAT');
  expect(symbolsOn(137)).toEqual(['USDC', 'REVIV', 'USDC.e', 'USDT']);
  expect(symbolsOn(8453).slice(-4)).toEqual(['TSLAc', 'USDC', 'REVIV', 'cbBTC']);
  expect([symbolsOn(4663).length, symbolsOn(4663).at(-1)]).toEqual([196, 'WETH']);
  for (const [id, contract] of Object.entries(settings.makerToken)) {
    expect(KNOWN_TOKENS[Number(id)]?.[contract]).toEqual({ symbol: 'REVIV', decimals: 8 });
  }
  expect(ROBINHOOD_TOKENS['0x117cc2133c37b721f49de2a7a74833232b3b4c0c']).toEqual({
    symbol: 'SPY',
    decimals: 18,
    name: 'SPDR S&P 500 ETF Trust',
  });
});

test('every token that can arrive by e-transfer is known, so that its balance is read', () => {
  for (const { chainId, contract, symbol, decimals, native } of Object.values(ETRANSFER_ASSETS)) {
    // Native coins are left out, because only the others are looked up by a contract.
    if (!native) expect(KNOWN_TOKENS[chainId]?.[contract]).toEqual({ symbol, decimals });
  }
});

test('Solana tokens have valid mint addresses, and featured ones have different keys', () => {
  expect(SOLANA_TOKEN_LIST).toHaveLength(118);
  expect(new Set(SOLANA_TOKEN_LIST.map(({ symbol }) => symbol)).size).toBe(118);
  // A Solana address is the base58 text of 32 bytes, so a lost or mistyped character usually shows
  // up as another length.
  for (const mint of Object.keys(SOLANA_TOKENS)) expect(base58Decode(mint)).toHaveLength(32);

  const featured = SOLANA_FEATURED.map((mint) => SOLANA_TOKENS[mint]);
  // Lower case makes two featured symbols that differ only in case count as one, which would lower
  // the size.
  const keys = new Set(featured.map((token) => token?.symbol.toLowerCase()));
  // Two of the 39 tokens have no known mint address.
  expect(keys.size).toBe(37);
  expect(featured.slice(0, 2).map((token) => token?.symbol)).toEqual(['SPYx', 'NVDAx']);
  expect(SOLANA_TOKENS.MUxEsUKSMACyw5fZf68wxf5FLnZVhtU9CwH8uNNGay1).toEqual({
    symbol: 'MU',
    decimals: 6,
    name: 'Micron Technology - Backpack Securities',
  });
  expect(SOLANA_TOKENS['6zYgzrT7X2wi9a9NeMtUvUWLLmf2a8vBsbYkocYdB9wa']?.decimals).toBe(9);
});

/**
 * Gives undefined for a symbol that isn't in the table. A row below that expects 'tokenized' then
 * fails.
 */
const mintOf = (symbol: string) =>
  Object.keys(SOLANA_TOKENS).find((mint) => SOLANA_TOKENS[mint]?.symbol === symbol);

// The lower-cased SPYx mint has no category because base58 text is case-sensitive. The AAPLc
// contract is matched in upper case because hex addresses aren't; `replace` only restores the `x`
// of its prefix.
test.each([
  [' usdc.e ', undefined, 'stablecoin'],
  ['XDAI', undefined, 'stablecoin'],
  ['MXNe', mintOf('MXNe'), 'stablecoin'],
  ['SPYx', mintOf('SPYx'), 'tokenized'],
  ['SPYx', mintOf('SPYx')?.toLowerCase(), undefined],
  ['MCDx', mintOf('MCDx'), undefined],
  ['AAPLc', Object.keys(B20_TOKENS)[0]?.toUpperCase().replace('X', 'x'), 'tokenized'],
  ['ETH', '', undefined],
])('the category of the token %j with the contract %s is %s', (symbol, contract, category) => {
  expect(classifyCoin({ symbol, contract })).toBe(category);
});

test('lists are split by category, and unknown categories are ignored', () => {
  const a = { category: 'stablecoin' };
  // The capital letter makes this category unknown, so the asset belongs in `main`, like one
  // without a category.
  const b = { category: 'Stablecoin' };
  const c = { category: 'tokenized' };
  const d = {};
  expect(partitionByCategory([a, b, c, d])).toEqual({
    main: [b, d],
    stablecoins: [a],
    tokenized: [c],
  });
  expect(['stablecoin', 'Stablecoin', null].map(normalizeCategory)).toEqual([
    'stablecoin',
    undefined,
    undefined,
  ]);
  expect(isStableSymbol('ETH')).toBe(false);
});

test('a known spender counts only on its own chains, in any letter case', () => {
  const permit2 = '0x000000000022D473030F116dDEE9F6b43AC78BA3';
  expect([1, 137, 8453, 100].map((id) => isKnownSpender(permit2, id))).toEqual([
    true,
    true,
    true,
    false,
  ]);
});
