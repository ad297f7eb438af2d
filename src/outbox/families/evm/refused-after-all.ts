import type { Signed } from '../../engine/payment.ts';
import { getPayments } from '../../engine/payment-list.ts';
import { openSignatures } from '../../engine/signatures.ts';
import { isSentence } from '../../engine/trouble-texts.ts';

/** If a node has kept a transaction, the others have it within this time. */
const PATIENCE_MS = 120_000;

/** Since when each transaction has been missing, although nobody sends it any more. */
const missingSince = new Map<string, number>();

/**
 * Whether a missing transaction counts as refused. The node answered its broadcast with words that the app
 * doesn't know, and since then no node has it. Its nonce is free again, so the next payment takes it, and only
 * one of the two can land.
 */
export function isRefusedAfterAll({ txid }: Signed): boolean {
  const payment = getPayments().find((one) =>
    openSignatures(one).some((signed) => signed.txid === txid),
  );
  const reason = payment?.status === 'parked' && payment.lastError;
  // The app's own sentences have other causes, such as a restart.
  if (!reason || isSentence(reason)) {
    missingSince.delete(txid);
    return false;
  }
  const now = Date.now();
  const since = Math.min(missingSince.get(txid) ?? now, now);
  missingSince.set(txid, since);
  return now - since >= PATIENCE_MS;
}
