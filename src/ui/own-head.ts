import { useLayoutEffect, useSyncExternalStore } from 'react';
import { createStore } from '../core/store.ts';

const heads = createStore(0);

/** For a screen that names itself and has a way back: the shell's bar would be a second head. */
export function useOwnHead(): void {
  useLayoutEffect(() => {
    heads.set(heads.get() + 1);
    return () => heads.set(heads.get() - 1);
  }, []);
}

/** Whether the screen that shows has a head of its own. */
export const useHasOwnHead = (): boolean =>
  useSyncExternalStore(heads.subscribe, () => heads.get() > 0);
