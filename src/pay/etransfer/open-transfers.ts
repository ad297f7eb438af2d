import { useSyncExternalStore } from 'react';
import { getPayments, subscribePayments } from '../../outbox/engine/payment-list.ts';
import { getEtrHolds, useEtrHolds } from '../../wallet/holds.ts';
import {
  type EtransferIntent,
  findRelease,
  getEtransferStore,
  useEtransferStore,
} from './etransfer-store.ts';
import { getHeardClaims, subscribeHeardClaims } from './release/heard-claims.ts';
import { stageOf } from './release/payment-stage.ts';

const DAY_MS = 24 * 60 * 60_000;
const LONGEST_MS = 30 * DAY_MS;
const OVER: readonly string[] = ['delivered', 'failed', 'expired', 'cancelled', 'declined'];

/** Whether a transfer of this phone can still be claimed, or was claimed and waits for its payment. */
export function hasOpenTransfers(): boolean {
  const store = getEtransferStore();
  const isOpen = (intent: EtransferIntent) => {
    const { ref, token, createdAt, expiresAt = createdAt + LONGEST_MS } = intent;
    // The pay service has refused the transfer, or its code hasn't been shown to the user yet.
    if (ref === token) return false;
    if (findRelease(store, ref))
      return !['none', 'landed'].includes(stageOf(ref)) || isUnheard(ref);
    const row = getEtrHolds().find(({ app_ref }) => app_ref === ref);
    // A transfer that is claimed at the last moment is paid after its expiry.
    return row ? !OVER.includes(row.status) : Date.now() < expiresAt + DAY_MS;
  };
  return store.intents.some(isOpen);
}

/** Whether the pay service still waits for a payment that was sent, because the report was lost. */
const isUnheard = (ref: string): boolean => getHeardClaims().some((claim) => claim.ref === ref);

export function useHasOpenTransfers(): boolean {
  useEtransferStore();
  useEtrHolds();
  useSyncExternalStore(subscribePayments, getPayments);
  useSyncExternalStore(subscribeHeardClaims, getHeardClaims);
  return hasOpenTransfers();
}
