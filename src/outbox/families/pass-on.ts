import type { Signed } from '../engine/payment.ts';
import { getPayments } from '../engine/payment-list.ts';
import { openSignatures } from '../engine/signatures.ts';

/** Most land before. */
const PATIENCE_MS = 10_000;

/** By transaction: since when it has waited, or when it was last passed on. */
const waitingSince = new Map<string, number>();

/**
 * For a transaction that waits: the host that has it may pass it on to nobody. What the user believes sent
 * is handed over once more after a while, which then goes to all hosts.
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
