import { parseJson } from './parse.ts';
import { createStore } from './store.ts';

/** A store that stands on the phone as JSON; its entry is a row in `app/stores.ts`. */
export function createSavedStore<T>(empty: T, read: (saved: unknown) => T | null) {
  const store = createStore(empty);
  return {
    ...store,
    /** What `read` makes nothing of changes nothing. */
    load(text: string | null): void {
      const saved = text === null ? null : read(parseJson(text));
      if (saved !== null) store.set(saved);
    },
    toText: (): string => JSON.stringify(store.get()),
    reset: (): void => store.set(empty),
  };
}

/** For `createSavedStore`: damaged entries go, the others stay. */
export const listOf =
  <T>(isSound: (entry: unknown) => entry is T) =>
  (saved: unknown): readonly T[] | null =>
    Array.isArray(saved) ? saved.filter(isSound) : null;
