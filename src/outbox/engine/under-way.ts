import { hasHistory } from '../../chains/has-history.ts';
import { isSameAddress } from '../../chains/same-address.ts';
import { paymentsOf } from '../families/families.ts';
import { leavingOf, paidBy } from './leaving-of.ts';
import type { Payment } from './payment.ts';
import { signaturesOf } from './signatures.ts';

/** A payment that the explorers may not list yet. */
export type UnderWay = {
  /** The payment's id. */
  readonly id: string;
  /** The id of its newest transaction, in the chain's own spelling. */
  readonly txid: string;
  /** The ids of all its transactions, any of which may land. */
  readonly txids: readonly string[];
  /** Absent while the payment may still land. */
  readonly end: Payment['end'];
  readonly payment: Payment;
};

/** For this long after a payment has landed, explorers may not list it yet. */
const LISTING_LAG_MS = 60 * 60_000;

/** The payments on their way from an address, the newest first. With a key, only those of that asset. */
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
    return paidBy(payment).some(({ key, amountBase }) => key === assetKey && amountBase !== '0');
  };
  return payments
    .filter(isWanted)
    .map((payment): UnderWay => {
      // A later version of the app may have paid in a coin that this version can only receive.
      const spell = paymentsOf(payment.family)?.spell ?? ((txid: string) => txid);
      const txids = signaturesOf(payment).map(({ txid }) => spell(txid));
      const { id, end } = payment;
      return { id, txid: txids.at(-1) ?? '', txids, end, payment };
    })
    .toReversed();
}
