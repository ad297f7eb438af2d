import type { Settings } from '../../src/settings.ts';
import type { TokenInfo } from './erc20.ts';
import stockTokens from './stock-tokens.json' with { type: 'json' };

type Row = readonly [symbol: string, decimals: number, address: string, name?: string];

/** Contracts as they stand on the public networks: the sandbox answers what they would answer. */
const TOKENS: Readonly<Record<number, readonly Row[]>> = {
  1: [
    ['USDC', 6, '0xa0b86991c6218b36c1d19d4a2e9eb0ce3606eb48', 'USD Coin'],
    ['USDT', 6, '0xdac17f958d2ee523a2206206994597c13d831ec7', 'Tether USD'],
    ['DAI', 18, '0x6b175474e89094c44da98b954eedeac495271d0f', 'Dai Stablecoin'],
    ['WETH', 18, '0xc02aaa39b223fe8d0a0e5c4f27ead9083c756cc2', 'Wrapped Ether'],
    ['WBTC', 8, '0x2260fac5e5542a773aa44fbcfedf7c193bc2c599', 'Wrapped BTC'],
    ['LINK', 18, '0x514910771af9ca656af840dff83e8264ecf986ca', 'ChainLink Token'],
    ['UNI', 18, '0x1f9840a85d5af5bf1d1762f925bdaddc4201f984', 'Uniswap'],
    ['stETH', 18, '0xae7ab96520de3a18e5e111b5eaab095312d7fe84', 'Liquid staked Ether 2.0'],
    ['BAT', 18, '0x0d8775f648430679a709e98d2b0cb6250d2887ef', 'Basic Attention Token'],
  ],
  56: [['USDT', 18, '0x55d398326f99059ff775485246999027b3197955', 'Tether USD']],
  137: [
    ['USDC', 6, '0x3c499c542cef5e3811e1192ce70d8cc03d5c3359', 'USD Coin'],
    ['USDC.e', 6, '0x2791bca1f2de4661ed88a30c99a7a9449aa84174', 'USD Coin (PoS)'],
    ['USDT', 6, '0xc2132d05d31c914a87c6611c10748aeb04b58e8f', '(PoS) Tether USD'],
  ],
  4663: [['WETH', 18, '0x0bd7d308f8e1639fab988df18a8011f41eacad73', 'Wrapped Ether']],
  5042: [
    ['EURC', 6, '0xbef5f6d51cb62b58e6a8f77868681825c6fe21c1', 'EURC'],
    ['USYC', 6, '0x8a5d989bbb96929f689b0200f435f53da42bf490', 'US Yield Coin'],
  ],
  8453: [
    ['USDC', 6, '0x833589fcd6edb6e08f4c7c32d4f71b54bda02913', 'USD Coin'],
    ['AAPLc', 8, '0xb200000000000000000000c2e324d24d7eecd1fb', 'Apple'],
    ['AMZNc', 8, '0xb200000000000000000000d9192b6b456483c2e8', 'Amazon'],
    ['COINc', 8, '0xb200000000000000000000c85a31389d71f3ecfb', 'Coinbase'],
    ['CRCLc', 8, '0xb20000000000000000000019f6e7c675b73c2e4d', 'Circle'],
    ['GOOGLc', 8, '0xb2000000000000000000002d0ba3164cc74f58b7', 'Alphabet'],
    ['INTCc', 8, '0xb2000000000000000000004aff16039ba04bdfbc', 'Intel'],
    ['METAc', 8, '0xb2000000000000000000008bc8786b856e61707c', 'Meta'],
    ['MSFTc', 8, '0xb200000000000000000000ab99cfa739e253872b', 'Microsoft'],
    ['MSTRc', 8, '0xb2000000000000000000004884b426556b92883d', 'Strategy'],
    ['NVDAc', 8, '0xb20000000000000000000078ee7ce2fe4908108c', 'NVIDIA'],
    ['SNDKc', 8, '0xb200000000000000000000397293cb8cda9a10c5', 'Sandisk'],
    ['SPCXc', 8, '0xb2000000000000000000007b9fcbd005511acbd5', 'SpaceX'],
    ['TSLAc', 8, '0xb2000000000000000000001e800a7f5189430cd0', 'Tesla'],
  ],
  42161: [
    ['USDC', 6, '0xaf88d065e77c8cc2239327c5edb3a432268e5831', 'USD Coin'],
    ['USDT', 6, '0xfd086bc7cd5c481dcc9c85ebe478a1c0b69fcbb9', 'Tether USD'],
  ],
};

/** Whole tokens that a new owner holds, on every chain that has the token. */
const PLAY_AMOUNTS: Readonly<Record<string, number>> = {
  USDC: 500,
  USDT: 250,
  DAI: 120,
  LINK: 25,
  REVIV: 1000,
  AAPL: 3,
  TSLA: 2,
};

/** The tokens that a chain starts with. */
export function tokensOf(chainId: number, { makerToken }: Settings): readonly TokenInfo[] {
  const rows = (TOKENS[chainId] ?? []).map(([symbol, decimals, address, name]) => ({
    symbol,
    decimals,
    address,
    name,
  }));
  const maker = makerToken[chainId];
  const own = maker ? [{ symbol: 'REVIV', decimals: 8, address: maker, name: 'Reviv' }] : [];
  return [...rows, ...own, ...(chainId === 4663 ? stockTokens : [])].map((token) => ({
    ...token,
    playAmount: PLAY_AMOUNTS[token.symbol],
  }));
}
