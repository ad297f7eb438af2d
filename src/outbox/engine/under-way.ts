import { hasHistory } from '../../chains/has-history.ts';
import { isSameAddress } from '../../chains/same-address.ts';
import { PAYMENT_FAMILIES } from '../families/families.ts';
import { leavingOf } from './leaving-of.ts';
import type { Payment } from './payment.ts';
import { signaturesOf } from './signatures.ts';

/** A payment that the explorers may not list yet. */
export type UnderWay = {
  /** The payment's. */
  readonly id: string;
  /** The chain's own spelling of its newest transaction. */
  readonly txid: string;
  /** Of all its transactions, any of which may be the one that lands. */
  readonly txids: readonly string[];
  /** Absent while it may still land. */
  readonly end: Payment['end'];
  readonly payment: Payment;
};

/** For so long after its landing an explorer may still have to find a payment. */
const LISTING_LAG_MS = 60 * 60_000;

/** What is on its way out of an address, the newest first; of one asset where its key is given. */
export function listUnderWay(
  payments: readonly Payment[],
  address: string,
  assetKey?: string,
): readonly UnderWay[] {
  const isWanted = (payment: Payment): boolean => {
    const { family, fromAddress, asset, endedAt = Date.now() } = payment;
    if (!isSameAddress(family, fromAddress, address)) return false;
    if (Date.now() - endedAt > LISTING_LAG_MS && hasHistory(asset)) return false;
    const leaving = leavingOf(payment);
    if (!leaving || leaving.isLeft) return false;
    if (assetKey === undefined) return true;
    return leaving.takes.some(({ key, amountBase }) => key === assetKey && amountBase !== '0');
  };
  return payments
    .filter(isWanted)
    .map((payment): UnderWay => {
      // A later version of the app may have paid in a coin that this one only receives.
      const spell = PAYMENT_FAMILIES[payment.family]?.spell ?? ((txid: string) => txid);
      const txids = signaturesOf(payment).map(({ txid }) => spell(txid));
      const { id, end } = payment;
      return { id, txid: txids.at(-1) ?? '', txids, end, payment };
    })
    .toReversed();
}
