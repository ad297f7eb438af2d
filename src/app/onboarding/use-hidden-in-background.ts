import { useEffect, useState, useSyncExternalStore } from 'react';
import { createStore } from '../../core/store.ts';
import { getAppState, subscribeAppState } from '../../platform/app-state.ts';

const isInBackground = (): boolean => getAppState() !== 'active';

/**
 * True from the moment the app leaves the foreground until it is back, so that the system's overview
 * of open apps shows no secret; `show` ends it earlier.
 */
export function useHiddenInBackground(): { readonly isHidden: boolean; readonly show: () => void } {
  // A store redraws at once; a state's change may wait until the picture of the app has been taken.
  const [hidden] = useState(() => createStore(isInBackground()));
  useEffect(() => subscribeAppState(() => hidden.set(isInBackground())), [hidden]);
  const isHidden = useSyncExternalStore(hidden.subscribe, hidden.get);
  return { isHidden, show: () => hidden.set(false) };
}
