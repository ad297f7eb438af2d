import { type Address, encodeFunctionData, erc20Abi, type Hex, zeroAddress } from 'viem';
import type { Settings } from '../../src/settings.ts';
import type { Chain } from '../evm/chain.ts';
import { addressKey, type Outcome } from '../evm/contract.ts';
import type { Erc20 } from '../evm/erc20.ts';
import type { Evm } from '../evm/evm.ts';
import type { Asset } from './market.ts';

/** The address that 0x uses for a chain's native coin. Others use the zero address. */
export const COIN = '0xeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeee';

export type ChainAsset = Asset & {
  readonly address: Address;
  /** Null for the chain's native coin. */
  readonly token: Erc20 | null;
};

/** Null if the token doesn't exist on this chain. */
export function findAsset(chain: Chain, name: string): ChainAsset | null {
  const address = addressKey(name);
  if (address === COIN || address === zeroAddress) {
    return { symbol: chain.network.symbol, decimals: 18, address, token: null };
  }
  const token = chain.tokens.find((each) => each.address === address);
  return token ? { symbol: token.symbol, decimals: token.decimals, address, token } : null;
}

/** Pays from a contract, which always has enough coins or tokens. */
export const payOut = (
  chain: Chain,
  { token }: ChainAsset,
  from: string,
  to: string,
  amount: bigint,
): Outcome => (token ? token.pay(from, to, amount) : { commit: () => chain.credit(to, amount) });

/** Lets a contract take tokens for which it has an allowance. */
export const takeTokens = (
  chain: Chain,
  token: string,
  spender: Address,
  { owner, to, amount }: { readonly owner: Address; readonly to: Address; readonly amount: bigint },
): Outcome =>
  chain.run({
    from: spender,
    to: addressKey(token),
    value: 0n,
    data: encodeFunctionData({
      abi: erc20Abi,
      functionName: 'transferFrom',
      args: [owner, to, amount],
    }),
  });

/** Makes a payment in a later transaction of its own. Returns the transaction's hash. */
export const payLater = (
  chain: Chain,
  asset: ChainAsset,
  from: string,
  to: string,
  amount: bigint,
  afterMs: number,
): Hex =>
  chain.arrive(afterMs, {
    from,
    ...(asset.token ? { to: asset.address } : { to, value: amount }),
    run: () => payOut(chain, asset, from, to, amount),
  });

/** Returns REVIV, the app's own token, on a chain. Throws if the chain doesn't have it. */
export function findMakerToken({ makerToken }: Settings, evm: Evm): (chain: Chain) => Erc20 {
  const tokens = new Map(
    Object.entries(makerToken).map(([id, address]) => [id, evm.chain(Number(id)).token(address)]),
  );
  return ({ id }) => {
    const token = tokens.get(String(id));
    if (!token) throw new Error(`the maker's token isn't on chain ${id}`);
    return token;
  };
}
