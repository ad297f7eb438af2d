import type { Payment } from './entry.ts';
import { PAYMENT_FAMILIES } from './families.ts';
import type { Fate, PaymentFamily } from './payment.ts';
import { PaymentRefusal } from './refusal.ts';
import { openSignatures } from './signatures.ts';

/** "doubtful": it seems dead. Only a second look, some time later, may say so. */
export type Sight = { readonly fate: Fate | 'doubtful'; readonly txid: string };

/** Nodes that are behind, and transactions that are mined at this moment, look like dead ones. */
export const SECOND_LOOK_MS = 20_000;

/** By payment: since when it has looked dead. */
const deadSince = new Map<string, number>();

export function familyOf({ family }: Pick<Payment, 'family'>): PaymentFamily {
  const row = PAYMENT_FAMILIES[family];
  if (!row) throw new PaymentRefusal('invalid', 'This coin cannot send from the Dadu App.');
  return row;
}

/** What became of a signed payment, of which only one transaction can land. Rejects when nobody can tell. */
export async function lookFor(payment: Payment): Promise<Sight> {
  const sight = await lookAtAll(payment);
  const now = Date.now();
  if (sight.fate !== 'dead') {
    deadSince.delete(payment.id);
    return sight;
  }
  const since = deadSince.get(payment.id) ?? now;
  deadSince.set(payment.id, since);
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
  for (const fate of ['landed', 'failed', 'waiting'] as const) {
    const at = looks.findIndex((seen) => seen.status === 'fulfilled' && seen.value === fate);
    if (at >= 0) return { fate, txid: txidOf(at) };
  }
  for (const seen of looks) if (seen.status === 'rejected') throw seen.reason;
  const isDead = looks.every((seen) => seen.status === 'fulfilled' && seen.value === 'dead');
  return { fate: isDead ? 'dead' : 'missing', txid: txidOf(0) };
}
