import { paymentsOf } from '../families/families.ts';
import { type OutboxDraft, type OutboxEntry, signerKey } from './entry.ts';
import { getOutbox, getTombstones } from './outbox.ts';
import type { Payment } from './payment.ts';
import { getPayments } from './payment-list.ts';
import { hasRival, isHolding, leftBehind, openSignatures, usedUpBy } from './signatures.ts';
import { ABOVE_GAP, BEHIND_REFUSED, DELAY_TEXTS, OTHER_WAITS } from './trouble-texts.ts';

/** Texts that say that another payment has to go first, without naming it. */
const UNNAMED: readonly string[] = [ABOVE_GAP, BEHIND_REFUSED, OTHER_WAITS, DELAY_TEXTS.behind];

/**
 * The payment from the same wallet that this one waits for; null if it waits for no other payment. `own` is
 * this payment's entry in the outbox; absent if the payment was never signed.
 */
export function findHoldUp(
  payment: OutboxDraft,
  reason: string | undefined,
  own: OutboxEntry | undefined,
): OutboxEntry | null {
  if (reason === undefined || !UNNAMED.includes(reason)) return null;
  const nonce = own && nonceOf(own);
  const holdsUp = (other: OutboxEntry): boolean => {
    if (other.id === own?.id || signerKey(other) !== signerKey(payment)) return false;
    const otherNonce = nonceOf(other);
    if (openSignatures(other).length === 0) return false;
    if (reason === OTHER_WAITS && !isHolding(other)) return false;
    return nonce === undefined || otherNonce === undefined || otherNonce < nonce;
  };
  return getOutbox().find(holdsUp) ?? null;
}

/** The entry of the payment with this transaction. `hash` has the chain's own spelling. */
export const findByHash = (hash: string): OutboxEntry | undefined =>
  getOutbox().find((entry) =>
    openSignatures(entry).some(({ txid }) => paymentsOf(entry.family)?.spell(txid) === hash),
  );

/** The payments that can't land before this one, because they have higher nonces. */
export function findLater(payment: OutboxEntry): readonly Payment[] {
  const nonce = nonceOf(payment);
  if (nonce === undefined || hasRival(payment)) return [];
  return getPayments().filter(
    (other) =>
      signerKey(other) === signerKey(payment) &&
      isHolding(other) &&
      (nonceOf(other) ?? nonce) > nonce,
  );
}

/** Whether the payment waits for one that the user has given up, and whose nonce no other payment has. */
export function isAfterStopped(payment: OutboxEntry): boolean {
  const nonce = nonceOf(payment);
  if (nonce === undefined) return false;
  const signer = signerKey(payment);
  const used = usedUpBy(signer);
  // A payment that was signed later has the lowest nonce that was free, so it waits for no stopped one.
  const handedOff = getTombstones().filter(
    (stopped) => stopped.signer === signer && payment.queuedAt < (stopped.stoppedAt ?? 0),
  );
  return [...leftBehind(signer), ...handedOff]
    .flatMap(({ slots = [] }) => slots)
    .some((slot) => isNonce(slot) && BigInt(slot) < nonce && !used.has(slot));
}

const isNonce = (slot: string): boolean => /^\d+$/.test(slot);

/** Undefined if the payment isn't signed, or uses outputs instead of a nonce. */
function nonceOf(payment: Payment): bigint | undefined {
  const [slot = ''] = openSignatures(payment).at(-1)?.slots ?? [];
  return isNonce(slot) ? BigInt(slot) : undefined;
}
