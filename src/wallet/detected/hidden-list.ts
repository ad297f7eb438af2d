import { isFilled, parseJson } from '../../core/parse.ts';
import { createStore } from '../../core/store.ts';

/** Keys of what the user doesn't want to see, in the order in which he hid them. */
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
    /** Text that is no list changes nothing; damaged entries are left out. */
    hydrate(text: string | null): void {
      const saved = parseJson(text);
      if (Array.isArray(saved)) keys.set([...new Set(saved.filter(isFilled))]);
    },
    toText: (): string => JSON.stringify(keys.get()),
  };
}

export const hiddenTokens = createHiddenList();
export const hiddenNfts = createHiddenList();
