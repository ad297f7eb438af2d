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

/** The slots of a wallet for the one who is about to pay from it; null while nobody has told of them. */
export function useSlots(address: string, path: string | undefined) {
  const state = useSyncExternalStore(solStates.subscribe, () => solStates.get(address));
  const online = useSyncExternalStore(subscribeConnectivity, isOnline);
  const reconnects = useReconnects();
  const job = useSyncExternalStore(subscribeSlotJob, getSlotJob);
  // A payment that waits holds its slot.
  useSyncExternalStore(subscribePayments, getPayments);
  const [error, setError] = useState<string | null>(null);

  const isShort = state?.optIn === true && !hasEnoughSlots(state.slots);
  // biome-ignore lint/correctness/useExhaustiveDependencies: after each return of the network it is tried again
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
    /** Without those that waiting payments hold. */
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
