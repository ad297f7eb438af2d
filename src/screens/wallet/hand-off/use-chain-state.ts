import { useEffect, useSyncExternalStore } from 'react';
import { subscribeChainState } from '../../../chains/state/chain-state.ts';
import { isOnline } from '../../../core/connectivity.ts';
import { HAND_OFFS, warmForEntry } from '../../../outbox/hand-off/hand-offs.ts';
import { useReconnects } from '../../../ui/use-reconnects.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';

/**
 * Keeps the sender's account state up to date while the user is about to pay, and redraws when it changes.
 */
export function useChainState(asset: SendAsset, fromAddress: string): void {
  const reconnects = useReconnects();
  // biome-ignore lint/correctness/useExhaustiveDependencies: asks again when the network is back
  useEffect(() => {
    if (isOnline() && fromAddress) void warmForEntry({ asset, fromAddress });
  }, [asset, fromAddress, reconnects]);
  useSyncExternalStore(
    subscribeChainState,
    () => HAND_OFFS[asset.family]?.readState(asset, fromAddress)?.state,
  );
}
