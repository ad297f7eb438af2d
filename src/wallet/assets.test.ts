/*
 * Checks how the asset catalogue is put together and how a fee is worded. The first tests look at
 * the built-in list, then add tokens to see where they land, what they are called and when the
 * array is replaced. A later test goes through the swap service, whose answers it controls, to see
 * when lists are kept and when they are requested again. The last one sets the fees of a chain and
 * follows a gas limit through to the displayed text.
 */
import { afterEach, expect, test } from 'vitest';
import { EVM_CHAIN_IDS, feeNoteFor, getSendAssets, nativeAssetForFamily } from './assets.ts';
import { addCustomToken, hydrateCustomTokens } from './custom-tokens.ts';
import { CHAIN_KEY, chainTag, nativeSymbol } from './evm-chains.ts';
import { getExtendedAssets, verifiedDecimals } from './extended-assets.ts';
import { hurry } from './test-time.ts';
import { startTestWorld } from './test-world.ts';

const ODD = '0x00000000000000000000000000000000000d1515';

const world = startTestWorld();
// Custom tokens are shared module state. Without this reset, a token added in one test would still
// be at the end of the list in the next.
afterEach(() => hydrateCustomTokens('[]'));

test('the catalogue has the coin and the tokens of every chain, each asset once', () => {
  const assets = getSendAssets();
  expect(new Set(assets.map(({ key }) => key)).size).toBe(assets.length);
  // Integer-like object keys come out in ascending order, so this also holds the numeric sort of
  // the ids to account, besides requiring the same chains on both sides.
  expect(Object.keys(CHAIN_KEY).map(Number)).toEqual(EVM_CHAIN_IDS);
  // Each of the 14 families other than EVM has one coin, and each EVM chain adds its own.
  expect(assets.filter(({ native }) => native)).toHaveLength(14 + EVM_CHAIN_IDS.length);
  const byKey = (key: string) => assets.find((asset) => asset.key === key);
  expect(byKey('native-100')).toMatchObject({ symbol: 'XDAI', category: 'stablecoin' });
  expect(byKey('solana-spyx')).toMatchObject({ decimals: 8, category: 'tokenized' });
  // USDT has 18 decimals here but 6 on Tron, so decimals belong to a contract and can't be looked
  // up by symbol.
  expect(byKey('56-0x55d398326f99059ff775485246999027b3197955')).toMatchObject({
    symbol: 'USDT',
    decimals: 18,
    chainLabel: 'BSC',
  });
  // The lookup returns the first native match. The ids are sorted, so for EVM that is chain 1.
  expect(nativeAssetForFamily('evm')?.key).toBe('native-1');
  expect(nativeAssetForFamily('solana')?.key).toBe('native-solana');
  // Chain 7 shows the fallbacks: ETH as the symbol and, below, a tag made from the number.
  expect([137, 5042, 7].map(nativeSymbol)).toEqual(['POL', 'USDC', 'ETH']);
  expect([4663, 7].map(chainTag)).toEqual(['RH', 'CHAIN 7']);
});

test('the user’s own tokens come last, and the list is the same object until they change', () => {
  const builtIn = getSendAssets();
  addCustomToken({ chainId: 8453, contract: '0xAB', symbol: 'USDC', decimals: 6 });
  const assets = getSendAssets();
  // Compares identity, not content: the list is rebuilt only when the array of custom tokens is a
  // different one.
  expect(getSendAssets()).toBe(assets);
  expect(assets).toHaveLength(builtIn.length + 1);
  expect(assets.at(-1)).toMatchObject({
    key: 'custom-8453-0xab',
    name: 'USDC',
    chainLabel: 'Base',
  });
  // A symbol that the user's token merely claims, here USDC, must not earn it a category, so
  // customAsset clears the derived one.
  expect(assets.at(-1)?.category).toBeUndefined();
  hydrateCustomTokens('[]');
  expect(getSendAssets()).toBe(builtIn);
});

test('a token that the user added before the app knew it is listed once', () => {
  const contract = '0x0b2c639c533813f4aa9d7837caf62653d097ff85';
  addCustomToken({ chainId: 10, contract, symbol: 'USDC', decimals: 6 });
  const found = getSendAssets().filter((asset) => asset.contract === contract);
  // The catalogue's key survives, not one that starts with "custom-", because the user's copy is
  // filtered out.
  expect(found.map(({ key }) => key)).toEqual([`10-${contract}`]);
});

test.each([
  ['000 X', '“000 X”'],
  ['1INCH', '“1INCH”'],
  ['TEA', 'TEA'],
])('the symbol "%s" can’t be read as a part of the amount before it', (symbol, shown) => {
  addCustomToken({ chainId: 8453, contract: '0xAB', symbol, decimals: 6 });
  expect(getSendAssets().at(-1)?.symbol).toBe(shown);
});

test('the swap service’s lists add missing tokens; failed and empty lists are requested again', async () => {
  const { swap } = world.services;
  swap.behave('gone');
  expect(await hurry(getExtendedAssets())).toEqual(getSendAssets());
  swap.behave('normal');
  swap.onNext('tokens', () => ({ tokens: [] }));
  await hurry(getExtendedAssets());
  // Counted after the failed and the empty answer. The next call must ask once more, and the one
  // after it must return the same array without a request.
  const asked = swap.requestCount;
  const assets = await hurry(getExtendedAssets());
  expect(await hurry(getExtendedAssets())).toBe(assets);
  expect(swap.requestCount).toBe(asked + 1);

  // The extended list begins with the whole catalogue, so cutting off that length leaves just the
  // additions.
  const added = assets.slice(getSendAssets().length);
  const symbols = added.map(({ symbol }) => symbol);
  expect(symbols).toEqual(expect.arrayContaining(['AAVE', 'AERO', 'ODD', 'PYUSD']));
  const odd = added.find(({ symbol }) => symbol === 'ODD');
  expect(odd).toMatchObject({ key: `ext-8453:${ODD}`, decimals: 18, unvalidatedDecimals: true });
  // The list wrongly says 18, which would turn 1 token into a millionth of a millionth.
  expect(odd && (await hurry(verifiedDecimals(odd)))).toBe(6);
});

test('shows the highest possible fee in the chain’s own coin', async () => {
  world.services.evm.chain(56).refuse('eth_maxPriorityFeePerGas', 'no');
  world.services.evm.chain(56).fees = { baseFee: 20_000_000_000n, tip: 0n, dataFeePerByte: 0n };
  // 0x5208 is 21,000 gas. At 20,000,000,000 wei each that makes 420,000,000,000,000 wei, or
  // 0.00042 with 18 decimals.
  expect(await hurry(feeNoteFor(56, '0x5208'))).toBe('0.00042 BNB');
  // Zero gas returns before any fee is requested.
  expect(await feeNoteFor(56, 0)).toBeNull();
  // An error while pricing the chain is caught and becomes null, so callers needn't handle a
  // rejection.
  expect(await feeNoteFor(7, 21_000)).toBeNull();
});
