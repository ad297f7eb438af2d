import { useEffect, useSyncExternalStore } from 'react';
import { type EvmChainState, evmStates, getEvmState } from '../../../chains/state/evm-state.ts';
import {
  getConnectivityState,
  isOnline,
  subscribeConnectivity,
} from '../../../core/connectivity.ts';
import { warmForEntry } from '../../../outbox/hand-off/hand-offs.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';

/** What is known of an EVM sender; the network is asked anew while somebody is about to pay. */
export function useChainState(asset: SendAsset, fromAddress: string): EvmChainState | null {
  const reconnects = useSyncExternalStore(subscribeConnectivity, countReconnects);
  // biome-ignore lint/correctness/useExhaustiveDependencies: after each return of the network it is asked again
  useEffect(() => {
    if (isOnline() && fromAddress) void warmForEntry({ asset, fromAddress });
  }, [asset, fromAddress, reconnects]);
  return useSyncExternalStore(evmStates.subscribe, () => getEvmState(asset.chainId, fromAddress));
}

const countReconnects = () => getConnectivityState().reconnects;
