import { useEffect, useSyncExternalStore } from 'react';
import { subscribeChainState } from '../../../chains/state/chain-state.ts';
import { isOnline } from '../../../core/connectivity.ts';
import { HAND_OFFS, warmForEntry } from '../../../outbox/hand-off/hand-offs.ts';
import { useReconnects } from '../../../ui/use-reconnects.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';

/** Draws anew when more is known of a sender; the network is asked while somebody is about to pay. */
export function useChainState(asset: SendAsset, fromAddress: string): void {
  const reconnects = useReconnects();
  // biome-ignore lint/correctness/useExhaustiveDependencies: after each return of the network it is asked again
  useEffect(() => {
    if (isOnline() && fromAddress) void warmForEntry({ asset, fromAddress });
  }, [asset, fromAddress, reconnects]);
  useSyncExternalStore(
    subscribeChainState,
    () => HAND_OFFS[asset.family]?.readState(asset, fromAddress)?.state,
  );
}
