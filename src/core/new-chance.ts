import { getAppState, subscribeAppState } from '../platform/app-state.ts';
import { isOnline, subscribeConnectivity } from './connectivity.ts';

/**
 * Calls back when a failed request is worth another try: the network is back, or the user has returned to
 * the app.
 */
export function onNewChance(listener: () => void): () => void {
  const ends = [
    subscribeAppState(() => getAppState() === 'active' && listener()),
    subscribeConnectivity(() => isOnline() && listener()),
  ];
  return () => {
    for (const end of ends) end();
  };
}
