import { en } from '../core/text.ts';
import type { Payment } from './entry.ts';
import { PAYMENT_FAMILIES } from './families.ts';
import type { Fate, PaymentFamily } from './payment.ts';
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
export const MEMORY_MS = 4 * 60 * 60_000;
export const FORGOTTEN = en(
  'The network no longer knows this payment. Check the transaction on the explorer, then discard it.',
);

/** By payment: when it could still land for certain, and since when it has looked dead. */
const openAt = new Map<string, number>();
const deadSince = new Map<string, number>();

export function familyOf({ family }: Pick<Payment, 'family'>): PaymentFamily {
  const row = PAYMENT_FAMILIES[family];
  if (!row) throw new PaymentRefusal('invalid', en('This coin cannot send from the Dadu App.'));
  return row;
}

/** What became of a signed payment, of which only one transaction can land. Rejects when nobody can tell. */
export async function lookFor(payment: Payment): Promise<Sight> {
  const sight = await lookAtAll(payment);
  const { id, queuedAt } = payment;
  const now = Date.now();
  if (sight.fate !== 'dead') {
    openAt.set(id, now);
    deadSince.delete(id);
    return sight;
  }
  const signedAt = (payment.kind === 'intent' && payment.signedAt) || queuedAt;
  // A clock that was set back since then would let it seem doubtful for as long.
  const since = Math.min(deadSince.get(id) ?? now, now);
  deadSince.set(id, since);
  if (since - (openAt.get(id) ?? signedAt) > MEMORY_MS) return { ...sight, fate: 'forgotten' };
  return now - since < SECOND_LOOK_MS ? { ...sight, fate: 'doubtful' } : sight;
}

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
  const isDead = looks.every((seen) => seen.status === 'fulfilled' && seen.value === 'dead');
  return { fate: isDead ? 'dead' : 'missing', txid: txidOf(0) };
}
