import { isFilled, parseJson } from '../../core/parse.ts';
import { createStore } from '../../core/store.ts';

/** A list of keys that the user has hidden, in the order of hiding. */
function createHiddenList() {
  const keys = createStore<readonly string[]>([]);
  return {
    get: keys.get,
    subscribe: keys.subscribe,
    hide(key: string): void {
      if (!keys.get().includes(key)) keys.set([...keys.get(), key]);
    },
    show(key: string): void {
      if (keys.get().includes(key)) keys.set(keys.get().filter((other) => other !== key));
    },
    /** Skips damaged entries. A text that isn't a list changes nothing. */
    hydrate(text: string | null): void {
      const saved = parseJson(text);
      if (Array.isArray(saved)) keys.set([...new Set(saved.filter(isFilled))]);
    },
    toText: (): string => JSON.stringify(keys.get()),
  };
}

export const hiddenTokens = createHiddenList();
export const hiddenNfts = createHiddenList();
