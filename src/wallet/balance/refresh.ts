/** What reads that were started together have in common. */
export type Refresh = {
  /** The user waits for just these: they go before the others that wait for their chain. */
  readonly isUrgent: boolean;
  /** Nobody waits for its answers any more: reads that haven't begun give no balance. */
  isAbandoned: boolean;
  /** By EVM chain. */
  readonly chains: Map<number, ChainReads>;
};

export type ChainReads = {
  /** How many reads in a row gave no balance. */
  misses: number;
  /** The read that began last. */
  last: Promise<unknown> | null;
};

export const startRefresh = (isUrgent = false): Refresh => ({
  isUrgent,
  isAbandoned: false,
  chains: new Map(),
});
