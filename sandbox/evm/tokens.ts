import { KNOWN_TOKENS } from '../../src/wallet/known-tokens.ts';
import type { TokenInfo } from './erc20.ts';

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

/** Tokens, by chain and symbol, of which a new owner gets no play money. */
const WITHOUT_PLAY_MONEY = ['10:USDC', '10:USDT', '43114:USDC', '43114:USDT', '57073:USDC'];

/** Tokens whose allowance has to be reset first, by chain and contract. */
const RESET_FIRST = ['1:0xdac17f958d2ee523a2206206994597c13d831ec7'];

/** The tokens that a chain starts with: those that the app knows, each with its contract. */
export const tokensOf = (chainId: number): readonly TokenInfo[] =>
  Object.entries(KNOWN_TOKENS[chainId] ?? {}).map(([address, token]) => ({
    ...token,
    address,
    playAmount: WITHOUT_PLAY_MONEY.includes(`${chainId}:${token.symbol}`)
      ? 0
      : PLAY_AMOUNTS[token.symbol],
    resetsFirst: RESET_FIRST.includes(`${chainId}:${address}`),
  }));
