import { useSyncExternalStore } from 'react';
import { getConnectivityState, subscribeConnectivity } from '../core/connectivity.ts';

/** Grows with each return of the network: what could not be read is then read again. */
export const useReconnects = (): number => useSyncExternalStore(subscribeConnectivity, count);

const count = () => getConnectivityState().reconnects;
