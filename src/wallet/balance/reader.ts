import type { SendAsset } from '../send-asset.ts';

/** How the balances of one family are read. */
export type BalanceReader = {
  /**
   * What the owner can spend of each asset, in base units and in their order; null where the chain
   * didn't tell. One call is one turn in the queue of its host.
   */
  readonly read: (
    owner: string,
    assets: readonly SendAsset[],
  ) => Promise<readonly (bigint | string | null)[]>;
  /** How many assets one call takes; one unless given. */
  readonly atOnce?: number;
  /** Reads with one name share a queue, a pace and the count of misses. */
  readonly hostOf: (asset: SendAsset) => string;
  /** From the start of one read to the start of the next. */
  readonly paceMs?: number;
};

/** For families whose nodes tell one balance at a time. */
export const readEach =
  (
    readOne: (owner: string, asset: SendAsset) => Promise<bigint | string | null>,
  ): BalanceReader['read'] =>
  (owner, assets) =>
    Promise.all(assets.map((asset) => readOne(owner, asset)));
