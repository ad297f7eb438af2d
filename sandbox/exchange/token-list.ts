import { getAddress } from 'viem';
import type { TokenInfo } from '../evm/erc20.ts';
import type { Evm, EvmChain } from '../evm/evm.ts';

type Listed = TokenInfo & {
  /** What the service says where its list is wrong. */
  readonly listedDecimals?: number;
  readonly isFeatured?: boolean;
  readonly category?: string;
};

/** Tokens that users know only through the service's lists, by chain id. */
const TOKENS: Readonly<Record<number, readonly Listed[]>> = {
  1: [
    {
      address: '0x7fc66500c84a76ad7e9c93437bfc5ac33e2ddae9',
      symbol: 'AAVE',
      name: 'Aave Token',
      decimals: 18,
      isFeatured: true,
    },
    {
      address: '0x6c3ea9036406852006290770bedfcaba0e23a0e8',
      symbol: 'PYUSD',
      name: 'PayPal USD',
      decimals: 6,
      playAmount: 40,
      category: 'stablecoin',
    },
  ],
  8453: [
    {
      address: '0x940181a94a35a4569e4529a3cdfb74e38fd98631',
      symbol: 'AERO',
      name: 'Aerodrome',
      decimals: 18,
      isFeatured: true,
    },
    {
      address: '0x00000000000000000000000000000000000d1515',
      symbol: 'ODD',
      name: 'Odd Decimals',
      decimals: 6,
      listedDecimals: 18,
      playAmount: 25,
    },
  ],
};

export function deployListed(evm: Evm): void {
  for (const [id, tokens] of Object.entries(TOKENS)) {
    for (const token of tokens) evm.chain(Number(id)).deployToken(token);
  }
}

export function listTokens({ id, network, tokens }: EvmChain) {
  const native = { address: '', symbol: network.symbol, name: network.name, decimals: 18 };
  const others = tokens.map(({ address, symbol, name, decimals }) => {
    const extra = TOKENS[id]?.find((each) => each.address === address);
    return {
      address: getAddress(address),
      symbol,
      name,
      decimals: extra?.listedDecimals ?? decimals,
      featured: extra?.isFeatured,
      category: extra?.category,
    };
  });
  return [native, ...others];
}
