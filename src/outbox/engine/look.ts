import { en } from '../../core/text.ts';
import { PAYMENT_FAMILIES } from '../families/families.ts';
import { type Fate, isDead, type Payment, type PaymentFamily } from './payment.ts';
import { PaymentRefusal } from './refusal.ts';
import { openSignatures } from './signatures.ts';

/**
 * "doubtful": it seems dead. Only a second look, some time later, may say so. "forgotten": nobody knows
 * it, and it may have landed so long ago that nobody would.
 */
export type Sight = { readonly fate: Fate | 'doubtful' | 'forgotten'; readonly txid: string };

/** Nodes that are behind, and transactions that are mined at this moment, look like dead ones. */
export const SECOND_LOOK_MS = 20_000;

/** Some chains' nodes know a transaction for hardly longer than this. */
const MEMORY_MS = 4 * 60 * 60_000;

/** By payment: when it could still land for certain, and since when it has looked dead. */
const openAt = new Map<string, number>();
const deadSince = new Map<string, number>();
/** By payment: how often in a row nodes have answered, and could tell nothing. */
const unclearLooks = new Map<string, number>();
const MOST_UNCLEAR_LOOKS = 10;

export function familyOf({ family }: Pick<Payment, 'family'>): PaymentFamily {
  const row = PAYMENT_FAMILIES[family];
  if (!row) throw new PaymentRefusal('invalid', en('This coin cannot send from the Dadu App.'));
  return row;
}

/** What became of a signed payment, of which only one transaction can land. Rejects when nobody can tell. */
export async function lookFor(payment: Payment): Promise<Sight> {
  const { id, queuedAt } = payment;
  const signedAt = (payment.kind === 'intent' && payment.signedAt) || queuedAt;
  const isOld = () => isLongAgo(openAt.get(id) ?? signedAt);
  let sight: Sight;
  try {
    sight = await lookAtAll(payment);
  } catch (error) {
    const isAnswered = error instanceof PaymentRefusal && error.kind === 'busy';
    const looks = (unclearLooks.get(id) ?? 0) + (isAnswered ? 1 : 0);
    unclearLooks.set(id, looks);
    // Nodes that have thrown the past away will never tell.
    if (looks < MOST_UNCLEAR_LOOKS || !isOld()) throw error;
    return { fate: 'forgotten', txid: openSignatures(payment).at(-1)?.txid ?? '' };
  }
  unclearLooks.delete(id);
  const now = Date.now();
  if (!isDead(sight.fate)) {
    openAt.set(id, now);
    deadSince.delete(id);
    return sight;
  }
  // Between the first look that says so and the second one, the phone may have slept for a day.
  if (isOld()) return { ...sight, fate: 'forgotten' };
  // A clock that was set back since then would let it seem doubtful for as long.
  const since = Math.min(deadSince.get(id) ?? now, now);
  deadSince.set(id, since);
  return now - since < SECOND_LOOK_MS ? { ...sight, fate: 'doubtful' } : sight;
}

/** Whether nodes may have forgotten what happened since then. Of a clock that was set back nobody knows. */
export const isLongAgo = (at: number, now = Date.now()): boolean => Math.abs(now - at) > MEMORY_MS;

async function lookAtAll(payment: Payment): Promise<Sight> {
  const { asset, fromAddress } = payment;
  const { look } = familyOf(payment);
  const newestFirst = openSignatures(payment).toReversed();
  const looks = await Promise.allSettled(
    newestFirst.map((signed) => look(signed, asset.chainId, fromAddress)),
  );
  const txidOf = (at: number) => newestFirst[at]?.txid ?? '';
  for (const fate of ['landed', 'failed', 'waiting', 'behind', 'stuck'] as const) {
    const at = looks.findIndex((seen) => seen.status === 'fulfilled' && seen.value === fate);
    if (at >= 0) return { fate, txid: txidOf(at) };
  }
  for (const seen of looks) if (seen.status === 'rejected') throw seen.reason;
  const fates = looks.map((seen) => (seen.status === 'fulfilled' ? seen.value : 'missing'));
  const dead = fates.includes('dead') ? 'dead' : 'expired';
  return { fate: fates.every(isDead) ? dead : 'missing', txid: txidOf(0) };
}
