import { isSameAddress } from '../../chains/same-address.ts';
import type { Payment } from '../engine/payment.ts';
import { signaturesOf } from '../engine/signatures.ts';

/** Parked payments are left out, because they wait for the user, not for the network. */
const QUEUED: readonly Payment['status'][] = ['queued', 'sending'];

/**
 * The payments from an address that are queued but not signed yet. No chain knows them, and the balance
 * still includes their amounts. With `assetKey`, only the payments in that asset are listed.
 */
export const listQueued = (
  payments: readonly Payment[],
  address: string,
  assetKey?: string,
): readonly Payment[] =>
  payments
    .filter((payment) => QUEUED.includes(payment.status) && signaturesOf(payment).length === 0)
    .filter(({ family, fromAddress }) => isSameAddress(family, fromAddress, address))
    .filter(({ asset }) => assetKey === undefined || asset.key === assetKey);
