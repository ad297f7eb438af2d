import { msSince } from '../../core/ms-since.ts';
import type { Store } from '../../core/store.ts';
import { type Refresh, startRefresh } from './refresh.ts';

/** How far the reads of a store are. */
export type Progress = {
  /** The first reads for this input are under way. */
  readonly loading: boolean;
  /** The user asked for these reads. */
  readonly refreshing: boolean;
  /** When the last reads ended, in ms; null before that. */
  readonly fetchedAt: number | null;
};

type Options<Input, State extends Progress> = {
  readonly store: Store<State>;
  /** Tells inputs apart; null when there is nothing to read. */
  readonly keyOf: (input: Input) => string | null;
  /** The store's fields at the start of an input, and whatever else has to begin anew. */
  readonly begin: (input: Input) => Omit<State, keyof Progress>;
  readonly isEmpty: (state: State) => boolean;
  /** The first reads take long: what was known before has to do for what is still missing. */
  readonly standIn: () => void;
  /** All reads, once. */
  readonly read: (input: Input, refresh: Refresh) => Promise<void>;
  readonly ended?: () => void;
  /** Its reads go before those of other stores. */
  readonly isUrgent?: boolean;
};

const FRESH_MS = 30_000;
/**
 * A host that takes connections and never answers would hide the last known balance for a minute. While
 * others come in, it may only be that there are many to read.
 */
const PATIENCE_MS = 4000;

const JUST_BEGUN_MS = 1000;

type Round = {
  readonly refresh: Refresh;
  readonly done: Promise<void>;
  readonly startedAt: number;
};

export const IDLE: Progress = { loading: false, refreshing: false, fetchedAt: null };

/**
 * Keeps a store fresh while screens ask for it: one round of reads at a time, and none within 30 s of
 * the last. Another input abandons the round that runs.
 */
export function createReadCycle<Input, State extends Progress>(options: Options<Input, State>) {
  const { store, keyOf, begin, isEmpty, standIn, read, ended, isUrgent } = options;
  let current: { readonly key: string; readonly input: Input } | null = null;
  let round: Round | null = null;
  let patience: ReturnType<typeof setTimeout> | undefined;
  let isDueAgain = false;

  function waitForAnswers(): void {
    clearTimeout(patience);
    patience = setTimeout(() => {
      patience = undefined;
      standIn();
    }, PATIENCE_MS);
  }
  store.subscribe(() => patience !== undefined && waitForAnswers());

  const report = (progress: Partial<Progress>) => store.set({ ...store.get(), ...progress });

  function abandon(): void {
    if (round) round.refresh.isAbandoned = true;
    round = null;
    isDueAgain = false;
    stopWaiting();
  }

  function stopWaiting(): void {
    clearTimeout(patience);
    patience = undefined;
  }

  /** False when there is nothing to read. */
  function take(input: Input): boolean {
    const key = keyOf(input);
    if (key === null) return false;
    if (key === current?.key) return true;
    abandon();
    current = { key, input };
    store.set({ ...store.get(), ...begin(input), ...IDLE, loading: true });
    waitForAnswers();
    return true;
  }

  function start(isRoutine: boolean): Promise<void> {
    if (round) return round.done;
    if (!current) return Promise.resolve();
    const { input } = current;
    const refresh = startRefresh(isUrgent, isRoutine);
    const done = Promise.resolve()
      .then(() => read(input, refresh))
      .catch(() => {})
      .then(() => {
        if (refresh.isAbandoned) return;
        round = null;
        stopWaiting();
        report({ ...IDLE, fetchedAt: Date.now() });
        ended?.();
        if (isDueAgain) startAgain();
      });
    round = { refresh, done, startedAt: Date.now() };
    return done;
  }

  function startAgain(): void {
    if (round || !current) return;
    isDueAgain = false;
    if (isEmpty(store.get()) && !store.get().loading) report({ loading: true });
    void start(true);
  }

  return {
    startAgain,
    isRunning: () => round !== null,

    /** For what has changed by now: a round that runs for a while may have missed it, so another one follows. */
    readAnew(): void {
      isDueAgain = round !== null && msSince(round.startedAt) > JUST_BEGUN_MS;
      startAgain();
    },

    ensure(input: Input): void {
      if (!take(input)) return;
      const { fetchedAt } = store.get();
      if (fetchedAt === null || msSince(fetchedAt) >= FRESH_MS) startAgain();
    },

    /** Settles with the round that runs; never rejects. */
    refresh(input: Input): Promise<void> {
      if (!take(input)) return Promise.resolve();
      if (!round) report({ refreshing: true });
      return start(false);
    },

    /** Nothing that still comes in counts. */
    forget(): void {
      abandon();
      current = null;
    },
  };
}
