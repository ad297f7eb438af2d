/*
 * Adds tokens to the simulated chains and lists a chain's tokens as an outside service would.
 * Deployment uses a token's true decimals, while the list may claim others and adds the service's
 * own labels. Both sides read the same table, so an entry there changes the chain and the list
 * together.
 */
import { getAddress } from 'viem';
import type { TokenInfo } from '../evm/erc20.ts';
import type { Evm, EvmChain } from '../evm/evm.ts';

type Listed = TokenInfo & {
  /** The wrong decimals that the service's list claims for this token. */
  readonly listedDecimals?: number;
  readonly isFeatured?: boolean;
  readonly category?: string;
};

/** Tokens that are only in the service's lists, not in the app's. By chain ID. */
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

/** USDC on chains for which the app's own list has only the native coin. */
const DOLLARS: Readonly<Record<number, string>> = {
  25: '0xc21223249ca28397b4b6541dffaecc539bff0c59',
  100: '0x2a22f9c3b484c3629090feed35f17ff8f88f76f0',
  130: '0x078d782b760474a361dda0af3839290b0ef57ad6',
  324: '0x1d17cbcf0d6d143135ae902365d2e5e2a16538d4',
  480: '0x79a02482a880bce3f13e09da970dc34db4cd24d1',
  999: '0xb88339cb7199b77e23db6e890353e22632ba630f',
  1088: '0xea32a96608495e54156ae48931a7c20f0dcc1a21',
  2741: '0x84a71ccd554cc1b02749b35d22f684cc8ec987e1',
  534352: '0x06efdbff2a14a7c8e15944d1f4a48f9f95f663a4',
};

export function deployListed(evm: Evm): void {
  for (const [id, address] of Object.entries(DOLLARS)) {
    evm.chain(Number(id)).deployToken({ address, symbol: 'USDC', name: 'USD Coin', decimals: 6 });
  }
  // The whole entry is passed on, but the token works with its true decimals. For ODD, 25 tokens
  // are 25,000,000 units, which a reader who believes the listed 18 decimals would take for
  // 0.000000000025.
  for (const [id, tokens] of Object.entries(TOKENS)) {
    for (const token of tokens) evm.chain(Number(id)).deployToken(token);
  }
}

export function listTokens({ id, network, tokens }: EvmChain) {
  const native = { address: '', symbol: network.symbol, name: network.name, decimals: 18 };
  const others = tokens.map(({ address, symbol, name, decimals }) => {
    // The comparison is exact, so addresses in the table must be spelled as the chain spells them.
    // The checksummed form is made only for the result. Tokens without an entry keep their own
    // decimals and get no labels.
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
  // The native coin comes first, before the chain's tokens in their own order.
  return [native, ...others];
}
