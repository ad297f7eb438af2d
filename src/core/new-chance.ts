import { getAppState, subscribeAppState } from '../platform/app-state.ts';
import { isOnline, subscribeConnectivity } from './connectivity.ts';

/** Calls back when it is worth while to try again what has failed: the network or the user is back. */
export function onNewChance(listener: () => void): () => void {
  const ends = [
    subscribeAppState(() => getAppState() === 'active' && listener()),
    subscribeConnectivity(() => isOnline() && listener()),
  ];
  return () => {
    for (const end of ends) end();
  };
}
