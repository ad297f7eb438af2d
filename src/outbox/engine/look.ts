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
  let sight: Sight;
  try {
    sight = await lookAtAll(payment);
  } catch (error) {
    if (!willNeverTell(payment, error)) throw error;
    return { fate: 'forgotten', txid: openSignatures(payment).at(-1)?.txid ?? '' };
  }
  const { id } = payment;
  unclearLooks.delete(id);
  if (isDead(sight.fate)) return { ...sight, fate: doubtDeath(payment, sight.fate) };
  openAt.set(id, Date.now());
  deadSince.delete(id);
  return sight;
}

/** Nodes that have thrown the past away answer, and never say what became of an old payment. */
function willNeverTell(payment: Payment, error: unknown): boolean {
  const isAnswered = error instanceof PaymentRefusal && error.kind === 'busy';
  const looks = (unclearLooks.get(payment.id) ?? 0) + (isAnswered ? 1 : 0);
  unclearLooks.set(payment.id, looks);
  return looks >= MOST_UNCLEAR_LOOKS && isOld(payment);
}

/** What may be said of a payment that looks dead now. */
function doubtDeath(payment: Payment, fate: 'dead' | 'expired'): Sight['fate'] {
  // Between the first look that says so and the second one, the phone may have slept for a day.
  if (isOld(payment)) return 'forgotten';
  const now = Date.now();
  // A clock that was set back since then would let it seem doubtful for as long.
  const since = Math.min(deadSince.get(payment.id) ?? now, now);
  deadSince.set(payment.id, since);
  return now - since < SECOND_LOOK_MS ? 'doubtful' : fate;
}

function isOld(payment: Payment): boolean {
  const signedAt = (payment.kind === 'intent' && payment.signedAt) || payment.queuedAt;
  return isLongAgo(openAt.get(payment.id) ?? signedAt);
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
