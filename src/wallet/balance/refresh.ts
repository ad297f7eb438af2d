/** What reads that were started together have in common. */
export type Refresh = {
  /** The user waits for just these: they go before the others that wait for their host. */
  readonly isUrgent: boolean;
  /** Nobody asked for it: stock tokens that no wallet shows, hundreds of them, may be an hour old. */
  readonly isRoutine: boolean;
  /** Nobody waits for its answers any more: reads that haven't begun give no balance. */
  isAbandoned: boolean;
  /** By host: how many calls in a row gave no balance. */
  readonly misses: Map<string, number>;
};

export const startRefresh = (isUrgent = false, isRoutine = false): Refresh => ({
  isUrgent,
  isRoutine,
  isAbandoned: false,
  misses: new Map(),
});

/** For those reads of a refresh that the user waits for. */
export const urgentPart = (refresh: Refresh): Refresh => ({
  isUrgent: true,
  isRoutine: false,
  get isAbandoned() {
    return refresh.isAbandoned;
  },
  misses: refresh.misses,
});
