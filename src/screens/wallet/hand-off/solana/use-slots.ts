import { useEffect, useState, useSyncExternalStore } from 'react';
import { solStates } from '../../../../chains/solana/slot-state.ts';
import { isOnline, subscribeConnectivity } from '../../../../core/connectivity.ts';
import { errorText } from '../../../../outbox/engine/exec-result.ts';
import { getPayments, subscribePayments } from '../../../../outbox/engine/payment-list.ts';
import {
  getSlotJob,
  hasEnoughSlots,
  prepareSolSlots,
  reclaimSolNonces,
  subscribeSlotJob,
  topUpSolSlots,
} from '../../../../outbox/hand-off/solana/slot-jobs.ts';
import {
  isAnySlotReserved,
  isOpen,
  solReadySlots,
} from '../../../../outbox/hand-off/solana/slots.ts';
import { useReconnects } from '../../../../ui/use-reconnects.ts';

/**
 * The wallet's prepared slots (nonce accounts), for a user who is about to pay; null until they have been
 * read.
 */
export function useSlots(address: string, path: string | undefined) {
  const state = useSyncExternalStore(solStates.subscribe, () => solStates.get(address));
  const online = useSyncExternalStore(subscribeConnectivity, isOnline);
  const reconnects = useReconnects();
  const job = useSyncExternalStore(subscribeSlotJob, getSlotJob);
  // A waiting payment occupies its slot.
  useSyncExternalStore(subscribePayments, getPayments);
  const [error, setError] = useState<string | null>(null);

  const isShort = state?.optIn === true && !hasEnoughSlots(state.slots);
  // biome-ignore lint/correctness/useExhaustiveDependencies: tries again when the network is back
  useEffect(() => {
    if (isShort && isOnline()) void topUpSolSlots({ address, path });
  }, [isShort, address, path, reconnects]);

  if (!state) return null;
  const { slots, rentLamports } = state;
  async function run(change: typeof prepareSolSlots): Promise<void> {
    setError(null);
    await change({ address, path }).catch((reason) => setError(errorText(reason)));
  }

  return {
    /** Without the slots that waiting payments occupy. */
    ready: solReadySlots(address).length,
    rentLamports,
    online,
    job,
    error,
    canPrepare: online && !hasEnoughSlots(slots),
    canReclaim: online && slots.some(isOpen) && !isAnySlotReserved(address),
    prepare: () => run(prepareSolSlots),
    reclaim: () => run(reclaimSolNonces),
  };
}
