import { settings } from '../settings.ts';
import type { EvmChainId } from './evm-chains.ts';
import { B20_TOKENS, ROBINHOOD_TOKENS } from './token-lists.ts';

export type TokenInfo = {
  readonly symbol: string;
  readonly decimals: number;
  readonly name?: string;
};

/** Tokens that the app knows without asking their contract, by chain id and lower-case contract address. */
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
  10: {
    ...makerTokenOn(10),
    '0x0b2c639c533813f4aa9d7837caf62653d097ff85': { symbol: 'USDC', decimals: 6 },
    '0x01bff41798a0bcf287b996046ca68b395dbc1071': { symbol: 'USDT', decimals: 6 },
  },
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
    '0xcbb7c0000ab88b473b1f5afd9ef808440eed33bf': { symbol: 'cbBTC', decimals: 8 },
  },
  9745: makerTokenOn(9745),
  42161: {
    ...makerTokenOn(42161),
    '0xaf88d065e77c8cc2239327c5edb3a432268e5831': { symbol: 'USDC', decimals: 6 },
    '0xfd086bc7cd5c481dcc9c85ebe478a1c0b69fcbb9': { symbol: 'USDT', decimals: 6 },
  },
  43114: {
    ...makerTokenOn(43114),
    '0xb97ef9ef8734c71904d8002f8b6bc66dd9c48a6e': { symbol: 'USDC', decimals: 6 },
    '0x9702230a8ea53601f5cd2dc00fdbc13d4df4a8c7': { symbol: 'USDT', decimals: 6 },
  },
  57073: {
    '0x2d270e6886d130d724215a266106e6832161eaed': { symbol: 'USDC', decimals: 6 },
  },
  59144: makerTokenOn(59144),
  80094: makerTokenOn(80094),
};

/** The contracts of the exchange services on one chain. */
type Exchange = {
  /** LI.FI's contract, which executes trades and takes token allowances for them. */
  readonly lifi: string;
  /** 0x's contract for trades and token allowances; null on chains without 0x. */
  readonly zerox: string | null;
  /** The ERC-20 token that wraps the chain's native coin one to one; null if the app knows none. */
  readonly wrapped: string | null;
};

const LIFI = '0x1231deb6f5749ef6ce6943a275a1d3e7486f4eae';
const ZEROX = '0x0000000000001ff3684f28c67538d4d072c22734';
/** The address of wrapped ether on all OP Stack chains. */
const WETH = '0x4200000000000000000000000000000000000006';

const exchange = (zerox: string | null, wrapped: string | null, lifi = LIFI): Exchange => ({
  lifi,
  zerox,
  wrapped,
});

const EXCHANGES: Readonly<Record<number, Exchange>> = {
  1: exchange(ZEROX, '0xc02aaa39b223fe8d0a0e5c4f27ead9083c756cc2'),
  10: exchange(ZEROX, WETH),
  25: exchange(null, '0x5c7f8a570d578ed84e63fdfa7b1ee72deae1ae23'),
  56: exchange(ZEROX, '0xbb4cdb9cbd36b01bd1cbaebf2de08d9173bc095c'),
  100: exchange(null, '0xe91d153e0b41518a2ce8dd3d7944fa863463a97d'),
  130: exchange(ZEROX, WETH, '0x864b314d4c5a0399368609581d3e8933a63b9232'),
  137: exchange(ZEROX, '0x0d500b1d8e8ef31e21c99d1db9a6444d3adf1270'),
  143: exchange(
    ZEROX,
    '0x3bd359c1119da7da1d913d1c4d2b7c461115433a',
    '0x026f252016a7c47cdef1f05a3fc9e20c92a49c37',
  ),
  146: exchange(ZEROX, '0x039e2fb66102314ce7b64ce5ce3e5183bc94ad38'),
  324: exchange(
    null,
    '0x5aea5775959fbc2557cc8789bc1bf90a239d9a91',
    '0x341e94069f53234fe6dabef707ad424830525715',
  ),
  480: exchange(ZEROX, WETH),
  999: exchange(
    ZEROX,
    '0x5555555555555555555555555555555555555555',
    '0x0a0758d937d1059c356d4714e57f5df0239bce1a',
  ),
  1088: exchange(
    null,
    '0x75cb093e4d61d2a2e65d8e0bbb01de8d89b53481',
    '0x24ca98fb6972f5ee05f0db00595c7f68d9fafd68',
  ),
  2741: exchange(
    ZEROX,
    '0x3439153eb7af838ad19d56e1571fbd09333c2809',
    '0x4f8c9056bb8a3616693a76922fa35d53c056e5b3',
  ),
  4663: exchange(
    ZEROX,
    '0x0bd7d308f8e1639fab988df18a8011f41eacad73',
    '0xb477751b76cf82d00a686a1232f5fcd772414af3',
  ),
  5000: exchange(
    '0x0000000000005e88410ccdfade4a5efae4b49562',
    '0x78c1b0c915c4faa5fffa6cabf0219da63d7f4cb8',
  ),
  5042: exchange(null, null, '0xa4072583658fae592a3506a42431cb6316a8d40b'),
  8453: exchange(ZEROX, WETH),
  9745: exchange(
    ZEROX,
    '0x6100e367285b01f48d07953803a2d8dca5d19873',
    '0x026f252016a7c47cdef1f05a3fc9e20c92a49c37',
  ),
  42161: exchange(ZEROX, '0x82af49447d8a07e3bd95bd0d56f35241523fbab1'),
  43114: exchange(ZEROX, '0xb31f66aa3c1e785363f0875a1b74e27b85fd66c7'),
  57073: exchange(ZEROX, WETH, '0x864b314d4c5a0399368609581d3e8933a63b9232'),
  59144: exchange(
    ZEROX,
    '0xe5d7c2a44ffddf6b295a15c148167daaaf5cf34f',
    '0xde1e598b81620773454588b85d6b5d4eec32573e',
  ),
  80094: exchange(
    ZEROX,
    '0x6969696969696969696969696969696969696969',
    '0xf909c4ae16622898b885b89d7f839e0244851c66',
  ),
  81457: exchange(null, '0x4300000000000000000000000000000000000004'),
  534352: exchange(ZEROX, '0x5300000000000000000000000000000000000004'),
} satisfies Record<EvmChainId, Exchange>;

export const exchangeOn = (chainId: number): Exchange | null => EXCHANGES[chainId] ?? null;

/**
 * The Permit2 contract, on every chain with 0x. Once it has a token allowance, it moves tokens when the
 * user signs a permission.
 */
const PERMIT2 = '0x000000000022d473030f116ddee9f6b43ac78ba3';

/** Contracts of well-known exchanges and bridges, by chain id. */
const KNOWN_SPENDERS: Readonly<Record<number, ReadonlySet<string>>> = {
  1: new Set([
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
  8453: new Set([
    // Uniswap's routers
    '0x6ff5693b99212da76ad2958838a924b4069f40a6',
    '0x6ff5693b99212da76ad316178a184ab56d299b43',
    '0x3fc91a3afd70395cd496c647d5a6cc9d4b2b7fad',
    // The bridge to Ethereum
    '0x4200000000000000000000000000000000000010',
  ]),
};

/** Whether a contract that asks for a token allowance is a well-known one on its chain. */
export function isKnownSpender(spender: string, chainId: number): boolean {
  const address = spender.toLowerCase();
  const { lifi, zerox = null } = exchangeOn(chainId) ?? {};
  const isExchange = address === lifi || (zerox !== null && [zerox, PERMIT2].includes(address));
  // In some deployments the app's maker has no token, so that the address is empty.
  return isExchange || (address !== '' && KNOWN_SPENDERS[chainId]?.has(address) === true);
}

/** The token of the app's maker on this chain, if the deployment has one. */
function makerTokenOn(chainId: number): Record<string, TokenInfo> {
  const contract = settings.makerToken[chainId];
  return contract ? { [contract]: { symbol: 'REVIV', decimals: 8 } } : {};
}
