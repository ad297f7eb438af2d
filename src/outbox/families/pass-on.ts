import type { Signed } from '../engine/payment.ts';
import { getPayments } from '../engine/payment-list.ts';
import { openSignatures } from '../engine/signatures.ts';

/** Most transactions are mined within this time. */
const PATIENCE_MS = 10_000;

/** Since when each transaction has waited, or when it was last sent again. */
const waitingSince = new Map<string, number>();

/**
 * Sends a waiting transaction again after a while, this time to all hosts, because the host that has it may
 * not pass it on. Only for payments that the user sees as sent.
 */
export function passOn({ txid }: Signed, handOver: () => Promise<unknown>): void {
  const now = Date.now();
  const since = waitingSince.get(txid);
  if (since !== undefined && since <= now && now - since < PATIENCE_MS) return;
  waitingSince.set(txid, now);
  if (since !== undefined && isBelievedSent(txid)) void handOver().catch(() => {});
}

const isBelievedSent = (txid: string): boolean =>
  getPayments().some(
    (payment) =>
      payment.status === 'sent' && openSignatures(payment).some((signed) => signed.txid === txid),
  );
