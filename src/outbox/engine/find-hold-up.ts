import type { OutboxDraft, OutboxEntry } from './entry.ts';
import { signerKey } from './entry.ts';
import { getOutbox } from './outbox.ts';
import { isHolding, openSignatures } from './signatures.ts';
import { ABOVE_GAP, BEHIND_REFUSED, DELAY_TEXTS, OTHER_WAITS } from './trouble-texts.ts';

/** Texts that say that another payment has to go first, without naming it. */
const UNNAMED: readonly string[] = [ABOVE_GAP, BEHIND_REFUSED, OTHER_WAITS, DELAY_TEXTS.behind];

/** The payment from the same wallet that this one waits for; null if it waits for no other payment. */
export function findHoldUp(payment: OutboxDraft, reason: string | undefined): OutboxEntry | null {
  if (reason === undefined || !UNNAMED.includes(reason)) return null;
  const outbox = getOutbox();
  const own = outbox.find((entry) => isSame(entry, payment));
  const nonce = own && nonceOf(own);
  const holdsUp = (other: OutboxEntry): boolean => {
    if (isSame(other, payment) || signerKey(other) !== signerKey(payment)) return false;
    const otherNonce = nonceOf(other);
    if (openSignatures(other).length === 0) return false;
    if (reason === OTHER_WAITS && !isHolding(other)) return false;
    return nonce === undefined || otherNonce === undefined || otherNonce < nonce;
  };
  return outbox.find(holdsUp) ?? null;
}

const isSame = (entry: OutboxDraft, { asset, to, amountBase }: OutboxDraft): boolean =>
  entry.asset.key === asset.key && entry.to === to && entry.amountBase === amountBase;

/** Undefined if the payment isn't signed, or uses outputs instead of a nonce. */
function nonceOf(entry: OutboxEntry): bigint | undefined {
  const [slot = ''] = openSignatures(entry).at(-1)?.slots ?? [];
  return /^\d+$/.test(slot) ? BigInt(slot) : undefined;
}
