import { useSyncExternalStore } from 'react';
import { getPayments, subscribePayments } from '../../outbox/engine/payment-list.ts';
import { getEtrHolds, useEtrHolds } from '../../wallet/holds.ts';
import { isForUser } from '../account/pay-user.ts';
import { knownBackup } from '../account/registry-backup-known.ts';
import {
  type EtransferIntent,
  findRelease,
  getEtransferStore,
  useEtransferStore,
} from './etransfer-store.ts';
import { OVER_STATUSES } from './over-statuses.ts';
import { getHeardClaims, subscribeHeardClaims } from './release/heard-claims.ts';
import { stageOf } from './release/payment-stage.ts';

const DAY_MS = 24 * 60 * 60_000;
const LONGEST_MS = 30 * DAY_MS;

/** Whether a claim of one of the user's transfers may come, or waits for its payment. */
export const hasOpenTransfers = (): boolean => listOpen().some(({ account }) => isForUser(account));

/**
 * The account of open transfers that were made before another user signed in. The pay service tells their
 * claims only to that account. Null if there are none.
 */
const findOtherAccount = (): string | null =>
  listOpen().find(({ account }) => !isForUser(account))?.account ?? null;

/** This phone's transfers that can still be claimed, or were claimed and wait for their payment. */
function listOpen(): readonly EtransferIntent[] {
  const store = getEtransferStore();
  const isOpen = (intent: EtransferIntent) => {
    const { ref, token, createdAt, expiresAt = createdAt + LONGEST_MS } = intent;
    // The pay service has refused the transfer, or its code hasn't been shown to the user yet.
    if (ref === token) return false;
    if (findRelease(store, ref))
      return !['none', 'landed'].includes(stageOf(ref)) || isUnheard(ref);
    const row = getEtrHolds().find(({ app_ref }) => app_ref === ref);
    // A transfer that was claimed in time can be paid long after its expiry.
    return row ? !OVER_STATUSES.includes(row.status) : Date.now() < expiresAt + LONGEST_MS;
  };
  return store.intents.filter(isOpen);
}

/** Whether the pay service still waits for a payment that was sent, because the report was lost. */
const isUnheard = (ref: string): boolean => getHeardClaims().some((claim) => claim.ref === ref);

export const useHasOpenTransfers = (): boolean => useOpenTransfers(hasOpenTransfers);
export const useOtherAccount = (): string | null => useOpenTransfers(findOtherAccount);

function useOpenTransfers<Value>(read: () => Value): Value {
  useEtransferStore();
  useEtrHolds();
  useSyncExternalStore(subscribePayments, getPayments);
  useSyncExternalStore(subscribeHeardClaims, getHeardClaims);
  useSyncExternalStore(knownBackup.subscribe, knownBackup.get);
  return read();
}
