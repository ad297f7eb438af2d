import { msSince } from '../../core/ms-since.ts';
import type { Store } from '../../core/store.ts';
import { type Refresh, startQuietRefresh, startRefresh } from './refresh.ts';

/** The progress of a store's reads. */
export type Progress = {
  /** True during the first round of reads for this input. */
  readonly loading: boolean;
  /** True while a round that the user has asked for is running. */
  readonly refreshing: boolean;
  /** When the last round ended, in ms; null before the first one has ended. */
  readonly fetchedAt: number | null;
};

type Options<Input, State extends Progress> = {
  readonly store: Store<State>;
  /** Identifies an input; null if there is nothing to read. */
  readonly keyOf: (input: Input) => string | null;
  /** Resets the store for a new input and returns its initial fields. */
  readonly begin: (input: Input) => Omit<State, keyof Progress>;
  readonly isEmpty: (state: State) => boolean;
  /** Fills the gaps with the last known values when the first round takes long. */
  readonly standIn: () => void;
  /** One round: reads everything once. */
  readonly read: (input: Input, refresh: Refresh) => Promise<void>;
  readonly ended?: () => void;
  /** True if this store's reads go before those of other stores. */
  readonly isUrgent?: boolean;
};

const FRESH_MS = 30_000;
/**
 * After this time without any answer the last known balances are shown. A silent host could otherwise hide
 * them for a minute. While answers come in, the wait is longer, because there may simply be many balances.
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
 * Keeps a store fresh while screens use it. Only one round of reads runs at a time. `ensure` starts a new
 * one only if the last one ended at least 30 s ago. A different input cancels the running round.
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

  /** Switches to this input. False if there is nothing to read. */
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

  /** A quiet round doesn't count, because every other one may take its place. */
  const isRunning = () => round !== null && !round.refresh.isQuiet;

  function start(refresh: Refresh): Promise<void> {
    if (round && (refresh.isQuiet || !round.refresh.isQuiet)) return round.done;
    if (!current) return Promise.resolve();
    if (round) round.refresh.isAbandoned = true;
    const { input } = current;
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
    if (isRunning() || !current) return;
    isDueAgain = false;
    if (isEmpty(store.get()) && !store.get().loading) report({ loading: true });
    void start(startRefresh(isUrgent, true));
  }

  const hasJustBegun = () =>
    isRunning() && round !== null && msSince(round.startedAt) <= JUST_BEGUN_MS;

  return {
    startAgain,
    hasJustBegun,
    isRunning,
    /** A round for a screen that stays open. Any other round that begins meanwhile takes its place. */
    startQuietly: (): void => void start(startQuietRefresh()),

    /** Schedules another round for changes that the running round may have missed. */
    readAnew(): void {
      isDueAgain = isRunning() && !hasJustBegun();
      startAgain();
    },

    ensure(input: Input): void {
      if (!take(input)) return;
      const { fetchedAt } = store.get();
      if (fetchedAt === null || msSince(fetchedAt) >= FRESH_MS) startAgain();
    },

    /** Starts a round unless one is running, and resolves when it has ended. It never rejects. */
    refresh(input: Input): Promise<void> {
      if (!take(input)) return Promise.resolve();
      if (!isRunning()) report({ refreshing: true });
      return start(startRefresh(isUrgent));
    },

    /** Drops the state, and all answers that are still on their way. */
    forget(): void {
      abandon();
      current = null;
    },
  };
}
