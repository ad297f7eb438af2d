import { parseJson } from './parse.ts';
import { createStore } from './store.ts';

/** A store that is saved on the phone as JSON. It also needs a row in `app/stores.ts`. */
export function createSavedStore<T>(empty: T, read: (saved: unknown) => T | null) {
  const store = createStore(empty);
  return {
    ...store,
    /** Keeps the current value if `read` returns null. */
    load(text: string | null): void {
      const saved = text === null ? null : read(parseJson(text));
      if (saved !== null) store.set(saved);
    },
    toText: (): string => JSON.stringify(store.get()),
    reset: (): void => store.set(empty),
  };
}

/** A reader for `createSavedStore` that skips damaged list entries and keeps the others. */
export const listOf =
  <T>(isSound: (entry: unknown) => entry is T) =>
  (saved: unknown): readonly T[] | null =>
    Array.isArray(saved) ? saved.filter(isSound) : null;
