/*
 * Sorts assets into stablecoins, tokenized assets and the rest. When the module loads, the
 * contracts of two token tables and the featured Solana mints are joined in one set. A coin is
 * classified by its symbol first and by that set second. Splitting a list is a separate step: it
 * relies on the category that each asset already carries and classifies nothing itself.
 */
import { SOLANA_FEATURED } from '../chains/solana/token-list.ts';
import type { TokenInfo } from './known-tokens.ts';
import { ROBINHOOD_ROWS } from './robinhood-tokens.ts';
import type { AssetCategory } from './send-asset.ts';

/**
 * `Required` makes the optional fields of `TokenInfo` mandatory, so each row must supply a name.
 */
type TokenTable = Readonly<Record<string, Required<TokenInfo>>>;

/** Tokenized stocks and funds on chain 4663, by lower-case contract address. */
export const ROBINHOOD_TOKENS: TokenTable = Object.fromEntries(
  ROBINHOOD_ROWS.map(([contract, symbol, name]) => [contract, { symbol, decimals: 18, name }]),
);

/** Tokenized stocks on chain 8453, by lower-case contract address. */
export const B20_TOKENS: TokenTable = Object.fromEntries(
  [
    ['0xb200000000000000000000c2e324d24d7eecd1fb', 'AAPLc', 'Apple'],
    ['0xb200000000000000000000d9192b6b456483c2e8', 'AMZNc', 'Amazon'],
    ['0xb200000000000000000000c85a31389d71f3ecfb', 'COINc', 'Coinbase'],
    ['0xb20000000000000000000019f6e7c675b73c2e4d', 'CRCLc', 'Circle'],
    ['0xb2000000000000000000002d0ba3164cc74f58b7', 'GOOGLc', 'Alphabet'],
    ['0xb2000000000000000000004aff16039ba04bdfbc', 'INTCc', 'Intel'],
    ['0xb2000000000000000000008bc8786b856e61707c', 'METAc', 'Meta'],
    ['0xb200000000000000000000ab99cfa739e253872b', 'MSFTc', 'Microsoft'],
    ['0xb2000000000000000000004884b426556b92883d', 'MSTRc', 'Strategy'],
    ['0xb20000000000000000000078ee7ce2fe4908108c', 'NVDAc', 'NVIDIA'],
    ['0xb200000000000000000000397293cb8cda9a10c5', 'SNDKc', 'Sandisk'],
    ['0xb2000000000000000000007b9fcbd005511acbd5', 'SPCXc', 'SpaceX'],
    ['0xb2000000000000000000001e800a7f5189430cd0', 'TSLAc', 'Tesla'],
  ].map(([contract, symbol, name]) => [contract, { symbol, decimals: 8, name }]),
);

/**
 * Entries must be in upper case, because symbols are upper-cased before the lookup: 'MXNe' is
 * found as 'MXNE'.
 */
const STABLE_SYMBOLS: ReadonlySet<string> = new Set([
  'USDC',
  'USDT',
  'DAI',
  'USDC.E',
  'USDT.E',
  'USDT0',
  'EURC',
  'EURI',
  'EURQ',
  'EUROP',
  'USYC',
  'JPYC',
  'XSGD',
  'AUDD',
  'TGBP',
  'CNGN',
  'MXNB',
  'XDAI',
  'CADD',
  'MXNE',
  'TRYB',
  'ZARSC',
]);
/**
 * Contracts from the two tables are in lower case, while Solana mints keep their letter case.
 */
const TOKENIZED = new Set([
  ...Object.keys(ROBINHOOD_TOKENS),
  ...Object.keys(B20_TOKENS),
  ...SOLANA_FEATURED,
]);

/** The category of an asset, found by its symbol or else its contract. Most assets have none. */
export function classifyCoin(coin: {
  readonly symbol: string;
  readonly contract?: string | undefined;
}): AssetCategory | undefined {
  // The symbol decides first, so the contract of a coin with a stable symbol isn't looked at.
  if (isStableSymbol(coin.symbol)) return 'stablecoin';
  const contract = coin.contract?.trim() ?? '';
  // The exact text finds Solana mints, and the lower-case text finds `0x` contracts in any letter
  // case. A mint in the wrong case matches neither way.
  return TOKENIZED.has(contract) || TOKENIZED.has(contract.toLowerCase()) ? 'tokenized' : undefined;
}

/**
 * Spaces and letter case don't count: ' usdc.e ' becomes 'USDC.E', which is in the set.
 */
export const isStableSymbol = (symbol: string): boolean =>
  STABLE_SYMBOLS.has(symbol.trim().toUpperCase());

/**
 * Accepts only the exact text: 'Stablecoin' and null both give undefined.
 */
export const normalizeCategory = (value: unknown): AssetCategory | undefined =>
  value === 'stablecoin' || value === 'tokenized' ? value : undefined;

/** Splits a list into categories, each in the order of the list. */
export function partitionByCategory<T extends { readonly category?: unknown }>(
  assets: readonly T[],
) {
  const main: T[] = [];
  const stablecoins: T[] = [];
  const tokenized: T[] = [];
  for (const asset of assets) {
    // Each asset lands in exactly one list. Missing and unknown categories end up in `main`, so
    // nothing is lost.
    if (asset.category === 'stablecoin') stablecoins.push(asset);
    else if (asset.category === 'tokenized') tokenized.push(asset);
    else main.push(asset);
  }
  return { main, stablecoins, tokenized };
}
