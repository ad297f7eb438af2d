/** The options and state that all reads of one refresh share. */
export type Refresh = {
  /** The user is waiting for these reads, so they overtake others in the queue of their host. */
  readonly isUrgent: boolean;
  /**
   * A background refresh. For stock tokens that no wallet shows, of which there are hundreds, it reuses
   * balances up to an hour old.
   */
  readonly isRoutine: boolean;
  /**
   * A screen that stays open asks for news. All other reads go first, and a failed one changes nothing on the
   * screen.
   */
  readonly isQuiet: boolean;
  /** The results aren't needed any more: reads that haven't started return no balance. */
  isAbandoned: boolean;
  /** By host: the number of failed calls in a row. */
  readonly misses: Map<string, number>;
};

export const startRefresh = (isUrgent = false, isRoutine = false, isQuiet = false): Refresh => ({
  isUrgent,
  isRoutine,
  isQuiet,
  isAbandoned: false,
  misses: new Map(),
});

export const startQuietRefresh = (): Refresh => startRefresh(false, true, true);

/** The same refresh, marked as urgent for the reads that the user is waiting for. */
export const urgentPart = (refresh: Refresh): Refresh => ({
  isUrgent: true,
  isRoutine: false,
  isQuiet: false,
  get isAbandoned() {
    return refresh.isAbandoned;
  },
  misses: refresh.misses,
});
