import { type Address, zeroAddress } from 'viem';
import type { Chain } from '../evm/chain.ts';
import { addressKey, type Outcome } from '../evm/contract.ts';
import type { Erc20 } from '../evm/erc20.ts';
import type { Asset } from './market.ts';

/** What 0x calls a chain's own coin, which others call the zero address. */
export const COIN = '0xeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeee';

export type ChainAsset = Asset & {
  readonly address: Address;
  /** Null for the chain's own coin. */
  readonly token: Erc20 | null;
};

/** Null for a token that nobody on the chain has heard of. */
export function findAsset(chain: Chain, name: string): ChainAsset | null {
  const address = addressKey(name);
  if (address === COIN || address === zeroAddress) {
    return { symbol: chain.network.symbol, decimals: 18, address, token: null };
  }
  const token = chain.tokens.find((each) => each.address === address);
  return token ? { symbol: token.symbol, decimals: token.decimals, address, token } : null;
}

/** A contract pays somebody, and always has enough for it. */
export const payOut = (
  chain: Chain,
  { token }: ChainAsset,
  from: string,
  to: string,
  amount: bigint,
): Outcome => (token ? token.pay(from, to, amount) : { commit: () => chain.credit(to, amount) });
