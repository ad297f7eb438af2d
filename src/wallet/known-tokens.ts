import { settings } from '../settings.ts';
import { B20_TOKENS, ROBINHOOD_TOKENS } from './token-lists.ts';

export type TokenInfo = {
  readonly symbol: string;
  readonly decimals: number;
  readonly name?: string;
};

/** Tokens that need no look at the chain: by chain id, then by contract in lower case. */
export const KNOWN_TOKENS: Readonly<Record<number, Readonly<Record<string, TokenInfo>>>> = {
  1: {
    '0xa0b86991c6218b36c1d19d4a2e9eb0ce3606eb48': { symbol: 'USDC', decimals: 6 },
    '0xdac17f958d2ee523a2206206994597c13d831ec7': { symbol: 'USDT', decimals: 6 },
    '0x6b175474e89094c44da98b954eedeac495271d0f': { symbol: 'DAI', decimals: 18 },
    '0xc02aaa39b223fe8d0a0e5c4f27ead9083c756cc2': { symbol: 'WETH', decimals: 18 },
    '0x2260fac5e5542a773aa44fbcfedf7c193bc2c599': { symbol: 'WBTC', decimals: 8 },
    '0x514910771af9ca656af840dff83e8264ecf986ca': { symbol: 'LINK', decimals: 18 },
    '0x1f9840a85d5af5bf1d1762f925bdaddc4201f984': { symbol: 'UNI', decimals: 18 },
    '0xae7ab96520de3a18e5e111b5eaab095312d7fe84': { symbol: 'stETH', decimals: 18 },
    ...makerTokenOn(1),
    '0x0d8775f648430679a709e98d2b0cb6250d2887ef': { symbol: 'BAT', decimals: 18 },
  },
  10: makerTokenOn(10),
  56: {
    ...makerTokenOn(56),
    '0x55d398326f99059ff775485246999027b3197955': { symbol: 'USDT', decimals: 18 },
  },
  137: {
    '0x3c499c542cef5e3811e1192ce70d8cc03d5c3359': { symbol: 'USDC', decimals: 6 },
    ...makerTokenOn(137),
    '0x2791bca1f2de4661ed88a30c99a7a9449aa84174': { symbol: 'USDC.e', decimals: 6 },
    '0xc2132d05d31c914a87c6611c10748aeb04b58e8f': { symbol: 'USDT', decimals: 6 },
  },
  143: makerTokenOn(143),
  146: makerTokenOn(146),
  4663: {
    ...ROBINHOOD_TOKENS,
    '0x0bd7d308f8e1639fab988df18a8011f41eacad73': { symbol: 'WETH', decimals: 18 },
  },
  5000: makerTokenOn(5000),
  5042: {
    '0xbef5f6d51cb62b58e6a8f77868681825c6fe21c1': { symbol: 'EURC', decimals: 6 },
    '0x8a5d989bbb96929f689b0200f435f53da42bf490': { symbol: 'USYC', decimals: 6 },
  },
  8453: {
    ...B20_TOKENS,
    '0x833589fcd6edb6e08f4c7c32d4f71b54bda02913': { symbol: 'USDC', decimals: 6 },
    ...makerTokenOn(8453),
  },
  9745: makerTokenOn(9745),
  42161: {
    ...makerTokenOn(42161),
    '0xaf88d065e77c8cc2239327c5edb3a432268e5831': { symbol: 'USDC', decimals: 6 },
    '0xfd086bc7cd5c481dcc9c85ebe478a1c0b69fcbb9': { symbol: 'USDT', decimals: 6 },
  },
  43114: makerTokenOn(43114),
  59144: makerTokenOn(59144),
  80094: makerTokenOn(80094),
};

/** What the exchange allows tokens to: the contracts of Permit2, 0x and LI.FI. */
const EXCHANGE = [
  '0x000000000022d473030f116ddee9f6b43ac78ba3',
  '0x0000000000001ff3684f28c67538d4d072c22734',
  '0x1231deb6f5749ef6ce6943a275a1d3e7486f4eae',
];

/** Contracts that users of exchanges and bridges meet every day, by chain id. */
const KNOWN_SPENDERS: Readonly<Record<number, ReadonlySet<string>>> = {
  1: new Set([
    ...EXCHANGE,
    settings.makerTokenAdapter,
    // Uniswap's routers
    '0x7a250d5630b4cf539739df2c5dacb4c659f2488d',
    '0xe592427a0aece92de3edee1f18e0157c05861564',
    '0x68b3465833fb72a70ecdf485e0e4c7bd8665fc45',
    // The bridge to Base, and both contracts of the bridge to Polygon
    '0x3154cf16ccdb4c6d922629664174b904d80f2c35',
    '0x40ec5b33f54e0e8a33a975908c5ba1c14e5bbbdf',
    '0xa0c68c638235ee32657e8f720a23cec1bfc77c77',
    // 0x, Aave and 1inch
    '0xdef1c0ded9bec7f1a1670819833240f027b25eff',
    '0x87870bca3f3fd6335c3f4ce8392d69350b4fa4e2',
    '0x1111111254eeb25477b68fb85ed929f73a960582',
  ]),
  137: new Set(EXCHANGE),
  8453: new Set([
    ...EXCHANGE,
    // Uniswap's routers
    '0x6ff5693b99212da76ad2958838a924b4069f40a6',
    '0x6ff5693b99212da76ad316178a184ab56d299b43',
    '0x3fc91a3afd70395cd496c647d5a6cc9d4b2b7fad',
    // The bridge to Ethereum
    '0x4200000000000000000000000000000000000010',
  ]),
};

/** Whether a contract that asks to take tokens is one of the well-known ones of its chain. */
export const isKnownSpender = (spender: string, chainId: number): boolean =>
  KNOWN_SPENDERS[chainId]?.has(spender.toLowerCase()) ?? false;

/** The maker's own token, where the deployment has one. */
function makerTokenOn(chainId: number): Record<string, TokenInfo> {
  const contract = settings.makerToken[chainId];
  return contract ? { [contract]: { symbol: 'REVIV', decimals: 8 } } : {};
}
