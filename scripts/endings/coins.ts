import type { Coin } from '../../sandbox/bitcoin/coin.ts';
import { EvmChain } from '../../sandbox/evm/evm.ts';
import { Ledger } from '../../sandbox/ledgers/ledger.ts';
import type { Services } from '../../sandbox/services.ts';
import type { Family } from '../../src/wallet/send-asset.ts';

export type Chain = EvmChain | Ledger | Coin;

/** A coin that the test pays with, and the simulated chain on which the payments are counted. */
type CoinOnTrial = {
  readonly chainOf: (services: Services) => Chain;
  /**
   * The base amount of a payment, in base units. Each payment adds a different small number, by which it is
   * recognised.
   */
  readonly least: bigint;
  /** The minimum balance that the chain keeps in each account. The app doesn't offer it for spending. */
  readonly reserve?: bigint;
  /** True if a payment can be signed offline and delivered by another phone. */
  readonly canHandOff?: boolean;
};

const COINS_ON_TRIAL: Readonly<Partial<Record<Family, CoinOnTrial>>> = {
  evm: { chainOf: ({ evm }) => evm.chain(1), least: 10n ** 14n, canHandOff: true },
  solana: { chainOf: ({ solana }) => solana, least: 15_000_000n },
  bitcoin: {
    chainOf: ({ bitcoinFamily }) => bitcoinFamily.bitcoin,
    ...{ least: 20_000n, canHandOff: true },
  },
  litecoin: { chainOf: ({ bitcoinFamily }) => bitcoinFamily.litecoin, least: 2_000_000n },
  dogecoin: { chainOf: ({ bitcoinFamily }) => bitcoinFamily.dogecoin, least: 200_000_000n },
  bitcoincash: { chainOf: ({ bitcoinFamily }) => bitcoinFamily.bitcoinCash, least: 20_000n },
  ripple: { chainOf: ({ xrp }) => xrp, least: 1_500_000n, reserve: 1_000_000n, canHandOff: true },
  tron: { chainOf: ({ tron }) => tron, least: 2_500_000n },
  stellar: {
    chainOf: ({ stellar }) => stellar,
    least: 25_000_000n,
    reserve: 10_000_000n,
    canHandOff: true,
  },
  algorand: { chainOf: ({ algorand }) => algorand, least: 1_000_000n, reserve: 100_000n },
  tezos: { chainOf: ({ tezos }) => tezos, least: 500_000n, canHandOff: true },
  polkadot: {
    chainOf: ({ polkadot }) => polkadot,
    least: 1_000_000_000n,
    reserve: 100_000_000n,
    canHandOff: true,
  },
  ton: { chainOf: ({ ton }) => ton, least: 150_000_000n },
};

export const FAMILIES_ON_TRIAL = Object.keys(COINS_ON_TRIAL) as readonly Family[];

export function coinOf(family: Family): CoinOnTrial {
  const coin = COINS_ON_TRIAL[family];
  if (!coin) throw new Error(`${family} isn't tried`);
  return coin;
}

/** Faults of one EVM node, while the other nodes work. */
export const NODE_FAULTS = {
  none: () => {},
  leaves: (chain: EvmChain) => chain.onNextSend('leave'),
  'is throttled': (chain: EvmChain) => chain.nodes[0]?.behave({ status: 429 }),
  'counts too much': (chain: EvmChain) => chain.nodes[0]?.miscount(5),
  'counts nothing': (chain: EvmChain) => chain.nodes[1]?.miscount(null),
};

/** While false, no block includes the transactions that the nodes accepted. */
export function setMoving(chain: Chain, isMoving: boolean): void {
  if (chain instanceof Ledger) chain.isMoving = isMoving;
  else chain.isMining = isMoving;
}

/** The number of payments with this amount that are mined or waiting for a block. */
export const countPaid = (chain: Chain, amount: bigint): number =>
  amountsIn(chain, /^(pending|waiting|mined|landed)$/).filter((each) => each === amount).length;

/** True if any transaction waits for a block. */
export const isBusy = (chain: Chain): boolean => amountsIn(chain, /^(pending|waiting)$/).length > 0;

function amountsIn(chain: Chain, states: RegExp): readonly bigint[] {
  if (chain instanceof Ledger) {
    return chain.payments.filter(({ state }) => states.test(state)).map(({ amount }) => amount);
  }
  if (chain instanceof EvmChain) {
    return chain.transactions.filter(({ state }) => states.test(state)).map(({ value }) => value);
  }
  return chain.transactions
    .filter(({ state }) => states.test(state))
    .flatMap(({ outputs }) => outputs.map(({ value }) => BigInt(value)));
}

export const balanceOn = (chain: Chain, address: string): bigint =>
  chain instanceof Ledger
    ? chain.account(address).balance
    : BigInt(chain instanceof EvmChain ? chain.balanceOf(address) : chain.balance(address));
