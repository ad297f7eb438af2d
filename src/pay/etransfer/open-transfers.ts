import { type EtransferHold, useEtrHolds } from '../../wallet/holds.ts';
import {
  type EtransferIntent,
  type EtransferStore,
  findRelease,
  useEtransferStore,
} from './etransfer-store.ts';

const DAY_MS = 24 * 60 * 60_000;
const LONGEST_MS = 30 * DAY_MS;
const OVER: readonly string[] = ['delivered', 'failed', 'expired', 'cancelled', 'declined'];

/**
 * Whether somebody may still claim a transfer of this phone, or waits for its payment. `rows` are the transfers as
 * the pay service listed them last.
 */
export function hasOpenTransfers(
  store: EtransferStore,
  rows: readonly EtransferHold[],
  now: number,
): boolean {
  const isOpen = ({ ref, createdAt, expiresAt = createdAt + LONGEST_MS }: EtransferIntent) => {
    if (findRelease(store, ref)) return false;
    const row = rows.find(({ app_ref }) => app_ref === ref);
    // Who claims at the last moment waits for his money afterwards.
    return row ? !OVER.includes(row.status) : now < expiresAt + DAY_MS;
  };
  return store.intents.some(isOpen);
}

export const useHasOpenTransfers = (): boolean =>
  hasOpenTransfers(useEtransferStore(), useEtrHolds(), Date.now());
