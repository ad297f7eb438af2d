import { useEffect, useReducer, useSyncExternalStore } from 'react';
import { subscribeChainState } from '../../../../chains/state/chain-state.ts';
import {
  getConnectivityState,
  isOnline,
  subscribeConnectivity,
} from '../../../../core/connectivity.ts';
import { warmForEntry } from '../../../../outbox/hand-off/hand-offs.ts';
import type { SendAsset } from '../../../../wallet/send-asset.ts';

/** Asks the network for what a payment needs that is signed offline, and draws anew with what it tells. */
export function useAccountState(asset: SendAsset, fromAddress: string): void {
  const reconnects = useSyncExternalStore(subscribeConnectivity, countReconnects);
  const [, redraw] = useReducer((times: number) => times + 1, 0);
  useEffect(() => subscribeChainState(redraw), []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: after each return of the network it is asked again
  useEffect(() => {
    if (isOnline() && fromAddress) void warmForEntry({ asset, fromAddress });
  }, [asset, fromAddress, reconnects]);
}

const countReconnects = () => getConnectivityState().reconnects;
