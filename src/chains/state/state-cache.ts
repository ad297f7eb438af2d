import { msSince } from '../../core/ms-since.ts';
import { isRecord } from '../../core/parse.ts';
import { createStore } from '../../core/store.ts';

/** The time when the state was stored, in ms. */
type Dated = { readonly at: number };

export type ChainStateRead<State> = {
  readonly state: State;
  /** True if the state is probably outdated. Payments can still be signed with it. */
  readonly stale: boolean;
  readonly ageMs: number;
};

type Options<State> = {
  readonly staleAfterMs: number;
  /** Reads a saved record; null if it is damaged. */
  readonly parse: (saved: Readonly<Record<string, unknown>>, at: number) => State | null;
};

/**
 * Records with a date up to this far in the future are accepted, because the clock may have been set back.
 */
const CLOCK_LEEWAY_MS = 60 * 60_000;

/** Stores the states of the user's accounts for one family, so that payments can be signed offline. */
export function createStateCache<State extends Dated>({ staleAfterMs, parse }: Options<State>) {
  const states = createStore<ReadonlyMap<string, State>>(new Map());
  const get = (key: string): State | null => states.get().get(key) ?? null;
  return {
    subscribe: states.subscribe,
    get,
    read(key: string): ChainStateRead<State> | null {
      const state = get(key);
      if (!state) return null;
      const ageMs = msSince(state.at);
      return { state, stale: ageMs > staleAfterMs, ageMs };
    },
    put: (key: string, state: State): void => states.set(new Map([...states.get(), [key, state]])),
    drop(key: string): void {
      const left = [...states.get()].filter(([other]) => other !== key);
      if (left.length < states.get().size) states.set(new Map(left));
    },
    clear(): void {
      if (states.get().size > 0) states.set(new Map());
    },
    toList: () => [...states.get()],
    /** Damaged records are dropped, and all others kept. */
    hydrate(saved: unknown): void {
      if (!Array.isArray(saved)) return;
      const sound = saved.flatMap((entry): [string, State][] => {
        const [key, record] = Array.isArray(entry) ? entry : [];
        if (typeof key !== 'string' || !isRecord(record)) return [];
        const { at } = record;
        if (typeof at !== 'number' || !(at <= Date.now() + CLOCK_LEEWAY_MS)) return [];
        const state = parse(record, at);
        return state ? [[key, state]] : [];
      });
      if (sound.length > 0) states.set(new Map([...states.get(), ...sound]));
    },
  };
}
