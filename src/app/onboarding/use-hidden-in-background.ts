import { useEffect, useState, useSyncExternalStore } from 'react';
import { createStore } from '../../core/store.ts';
import { getAppState, subscribeAppState } from '../../platform/app-state.ts';

const isInBackground = (): boolean => getAppState() !== 'active';

/**
 * True from the moment the app leaves the foreground until it is back, so that the system's app switcher
 * shows no secret. `show` ends it earlier.
 */
export function useHiddenInBackground(): { readonly isHidden: boolean; readonly show: () => void } {
  // A store renders at once. React may delay a state change until the app switcher has taken its picture.
  const [hidden] = useState(() => createStore(isInBackground()));
  useEffect(() => subscribeAppState(() => hidden.set(isInBackground())), [hidden]);
  const isHidden = useSyncExternalStore(hidden.subscribe, hidden.get);
  return { isHidden, show: () => hidden.set(false) };
}
