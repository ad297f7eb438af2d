import type { SendAsset } from '../send-asset.ts';

/** An asset together with the address that holds it. */
export type Holding = { readonly owner: string; readonly asset: SendAsset };

/** The spendable balance in base units; null if it couldn't be read. */
export type Amount = bigint | string | null;

/** How the balances of a coin family are read. */
export type BalanceReader = {
  /**
   * Reads the balances in one call and returns them in the order of the holdings, which may have different
   * owners. Null if the host answers only one holding at a time.
   */
  readonly read: (holdings: readonly Holding[]) => Promise<readonly Amount[] | null>;
  /** How many holdings one call can read. The default is one. */
  readonly atOnce?: number;
  /**
   * Names the host of an asset. Holdings with the same host share a queue, a rate limit and a count of
   * failures. By default a whole family shares one host.
   */
  readonly hostOf?: (asset: SendAsset) => string;
  /** The minimum time between the starts of two calls. */
  readonly paceMs?: number;
};

/** A reader for nodes that return one balance per request. A negative balance counts as a failed read. */
export const readEach = (
  readOne: (owner: string, asset: SendAsset) => Promise<Amount>,
  options: Omit<BalanceReader, 'read' | 'atOnce'> = {},
): BalanceReader => ({
  ...options,
  read: (holdings) =>
    Promise.all(
      holdings.map(async ({ owner, asset }) => {
        const amount = await readOne(owner, asset);
        return BigInt(amount ?? 0) < 0n ? null : amount;
      }),
    ),
});
