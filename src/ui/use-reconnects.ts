import { useSyncExternalStore } from 'react';
import { getConnectivityState, subscribeConnectivity } from '../core/connectivity.ts';

/** Counts how often the network has come back. Use it as a dependency to repeat failed requests. */
export const useReconnects = (): number => useSyncExternalStore(subscribeConnectivity, count);

const count = () => getConnectivityState().reconnects;
