import type { TokenInfo } from '../../wallet/known-tokens.ts';
import { BACKPACK_STOCKS, PRE_STOCKS, STABLECOINS, type TokenRow, X_STOCKS } from './token-rows.ts';

/** All Solana tokens that the app knows, except SOL and USDC. The mint of some is unknown. */
export const SOLANA_TOKEN_LIST = [
  ...describeRows(X_STOCKS, 8, ' xStock'),
  ...describeRows(BACKPACK_STOCKS, 6, ' - Backpack Securities'),
  ...describeRows(PRE_STOCKS, 9, ' PreStocks'),
  ...describeRows(STABLECOINS, 6),
];

/** By mint, which is case-sensitive. */
export const SOLANA_TOKENS: Readonly<Record<string, Required<TokenInfo>>> = Object.fromEntries(
  SOLANA_TOKEN_LIST.flatMap(({ mint, ...token }) => (mint === null ? [] : [[mint, token]])),
);

const FEATURED_STOCKS = [
  ...['SPYx', 'NVDAx', 'SPCXx', 'METAx', 'CRCLx', 'GLDx', 'QQQx', 'TSLAx', 'MSFTx', 'GOOGLx'],
  ...['AAPLx', 'AMZNx', 'MU', 'HIMS', 'SPCX', 'SKHY', 'TTWO', 'SNDK', 'DJT', 'CYPH', 'DKNG'],
  ...['MSTR', 'DRAM', 'MRNA'],
];
const FEATURED_SYMBOLS = new Set([
  ...FEATURED_STOCKS,
  ...[...PRE_STOCKS, ...STABLECOINS].map(([, symbol]) => symbol),
]);

/** The mints that are offered to every user, in the order of the list. */
export const SOLANA_FEATURED: readonly string[] = Object.entries(SOLANA_TOKENS)
  .filter(([, { symbol }]) => FEATURED_SYMBOLS.has(symbol))
  .map(([mint]) => mint);

function describeRows(rows: readonly TokenRow[], usualDecimals: number, nameEnd = '') {
  return rows.map(([mint, symbol, name, decimals = usualDecimals]) => ({
    mint,
    symbol,
    decimals,
    name: name + nameEnd,
  }));
}
