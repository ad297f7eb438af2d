import type { SendAsset } from '../send-asset.ts';

/** An asset at the address that owns it. */
export type Holding = { readonly owner: string; readonly asset: SendAsset };

/** What the owner can spend, in base units; null where the chain didn't tell. */
export type Amount = bigint | string | null;

/** How the balances of one family are read. */
export type BalanceReader = {
  /**
   * The amounts in the order of the holdings, which may be several owners'. One call is one turn in the
   * queue of its host. Null in place of the list: this host wants to be asked for one at a time.
   */
  readonly read: (holdings: readonly Holding[]) => Promise<readonly Amount[] | null>;
  /** How many holdings one call takes; one unless given. */
  readonly atOnce?: number;
  /**
   * Holdings with one name share a queue, a pace and the count of misses; the whole family does unless
   * this is given.
   */
  readonly hostOf?: (asset: SendAsset) => string;
  /** From the start of one call to the start of the next. */
  readonly paceMs?: number;
};

/** For families whose nodes tell one balance at a time. Nobody has less than nothing. */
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
