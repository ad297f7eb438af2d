import { en } from '../../core/text.ts';
import { paymentsOf } from '../families/families.ts';
import { type Fate, isDead, type Payment, type PaymentFamily } from './payment.ts';
import { PaymentRefusal } from './refusal.ts';
import { openSignatures, reopen } from './signatures.ts';

/**
 * "doubtful": the payment seems dead, but only later lookups can confirm that.
 * "forgotten": no node knows the payment, and it may have landed so long ago that nodes have forgotten it.
 */
export type Sight = {
  readonly fate: Fate | 'forgotten';
  readonly txid: string;
  /** Set for a doubtful payment: after this time a lookup can confirm that it is dead. */
  readonly leftMs?: number;
};

/** The result of a single lookup. */
type Seen = { readonly fate: Fate; readonly txid: string };

/** The time until a second lookup. A payment can look dead while nodes are behind or are mining it. */
export const SECOND_LOOK_MS = 20_000;
/**
 * A payment whose nonce is used counts as dead if no node has found it for this time, although nothing
 * proves its death.
 */
const DOUBT_MS = 120_000;

/** Nodes of some chains remember a transaction hardly longer than this. */
const MEMORY_MS = 4 * 60 * 60_000;

/** By payment id: when the payment was last seen alive. */
const openAt = new Map<string, number>();
/**
 * By transaction id: since when a transaction, or the payment whose newest one it is, has looked dead. Separate
 * for expired ones: their nonce is unused, so once it is used, the time begins anew.
 */
const deadSince = new Map<string, { readonly at: number; readonly isExpired: boolean }>();
/** For each payment: how many answers in a row didn't tell its state. */
const unclearLooks = new Map<string, number>();
const MOST_UNCLEAR_LOOKS = 10;

export function familyOf({ family }: Pick<Payment, 'family'>): PaymentFamily {
  const row = paymentsOf(family);
  if (!row) throw new PaymentRefusal('invalid', en('This coin cannot send from the Dadu App.'));
  return row;
}

/** The state of a signed payment, of which only one transaction can land. Rejects if no node can tell. */
export async function lookFor(payment: Payment): Promise<Sight> {
  let sight: Seen;
  try {
    sight = await lookAtAll(payment);
  } catch (error) {
    if (!willNeverTell(payment, error)) throw error;
    return { fate: 'forgotten', txid: openSignatures(payment).at(-1)?.txid ?? '' };
  }
  const { id } = payment;
  unclearLooks.delete(id);
  const { fate, txid } = sight;
  if (!seemsDead(fate)) openAt.set(id, Date.now());
  // The phone may have slept for a day between the first lookup and the second one.
  else if (!isSurelyUnused(payment, fate) && isOld(payment)) return { fate: 'forgotten', txid };
  const newest = openSignatures(payment).at(-1)?.txid ?? txid;
  return { txid, ...weighFate(newest, fate) };
}

/**
 * Looks an ended payment up again. If it was called dead, a single lookup is enough, as it had looked dead for
 * long enough. But the nonce of an expired payment was unused: if it is used now, this very payment may have
 * used it, and the answer has a `leftMs`.
 */
export async function lookAgain(payment: Payment): Promise<Seen & Pick<Sight, 'leftMs'>> {
  const { fate, txid } = await lookAtAll(reopen(payment));
  const isNew = payment.end === 'expired' && fate === 'doubtful';
  return { txid, ...(isNew ? weighFate(txid, fate) : { fate }) };
}

/** Whether a lookup found nothing that could still land. Only `weighFate` tells whether that is certain. */
export const seemsDead = (fate: string): fate is 'doubtful' | 'dead' | 'expired' =>
  fate === 'doubtful' || isDead(fate);

/** The state of a transaction after this lookup and the earlier ones. */
export function weighFate(txid: string, fate: Fate): { fate: Fate; leftMs?: number } {
  if (!seemsDead(fate)) {
    deadSince.delete(txid);
    return { fate };
  }
  const now = Date.now();
  const isExpired = fate === 'expired';
  const known = deadSince.get(txid);
  // If the clock was set back, the payment would stay doubtful until the clock reaches the stored time.
  const at = known?.isExpired === isExpired ? Math.min(known.at, now) : now;
  deadSince.set(txid, { at, isExpired });
  const leftMs = at + (fate === 'doubtful' ? DOUBT_MS : SECOND_LOOK_MS) - now;
  if (leftMs > 0) return { fate: 'doubtful', leftMs };
  return { fate: fate === 'doubtful' ? 'dead' : fate };
}

/** Nodes without old data still answer, but never tell the state of an old payment. */
function willNeverTell(payment: Payment, error: unknown): boolean {
  const isAnswered = error instanceof PaymentRefusal && error.kind === 'busy';
  const looks = (unclearLooks.get(payment.id) ?? 0) + (isAnswered ? 1 : 0);
  unclearLooks.set(payment.id, looks);
  return looks >= MOST_UNCLEAR_LOOKS && isOld(payment);
}

/** An expired payment whose nonce is unused can't have landed, however long ago that was. */
const isSurelyUnused = (payment: Payment, fate: Fate): boolean =>
  fate === 'expired' && openSignatures(payment).every(({ slots }) => slots.length > 0);

function isOld(payment: Payment): boolean {
  const signedAt = (payment.kind === 'intent' && payment.signedAt) || payment.queuedAt;
  return isLongAgo(openAt.get(payment.id) ?? signedAt);
}

/**
 * Whether nodes may have forgotten a transaction of that time. True for a future time, too: the clock was
 * set back.
 */
export const isLongAgo = (at: number, now = Date.now()): boolean => Math.abs(now - at) > MEMORY_MS;

async function lookAtAll(payment: Payment): Promise<Seen> {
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
  const isOpen = fates.some((fate) => fate !== 'doubtful' && !isDead(fate));
  const dead = (['doubtful', 'dead', 'expired'] as const).find((fate) => fates.includes(fate));
  return { fate: (!isOpen && dead) || 'missing', txid: txidOf(0) };
}
