import { useLayoutEffect, useSyncExternalStore } from 'react';
import { createStore } from '../core/store.ts';

const heads = createStore(0);

/** For a screen with a title and a back button of its own. It hides the header of the shell. */
export function useOwnHead(): void {
  useLayoutEffect(() => {
    heads.set(heads.get() + 1);
    return () => heads.set(heads.get() - 1);
  }, []);
}

/** True if the current screen has a header of its own. */
export const useHasOwnHead = (): boolean =>
  useSyncExternalStore(heads.subscribe, () => heads.get() > 0);
