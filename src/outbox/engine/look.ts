import { en } from '../../core/text.ts';
import { paymentsOf } from '../families/families.ts';
import { type Fate, isDead, type Payment, type PaymentFamily } from './payment.ts';
import { PaymentRefusal } from './refusal.ts';
import { openSignatures } from './signatures.ts';

/**
 * "doubtful": the payment seems dead, but only later lookups can confirm that.
 * "forgotten": no node knows the payment, and it may have landed so long ago that nodes have forgotten it.
 */
export type Sight = { readonly fate: Fate | 'forgotten'; readonly txid: string };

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
/** By the id of a payment's newest transaction: since when the payment has looked dead. */
const deadSince = new Map<string, number>();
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
  let sight: Sight;
  try {
    sight = await lookAtAll(payment);
  } catch (error) {
    if (!willNeverTell(payment, error)) throw error;
    return { fate: 'forgotten', txid: openSignatures(payment).at(-1)?.txid ?? '' };
  }
  const { id } = payment;
  unclearLooks.delete(id);
  const { fate, txid } = sight;
  if (fate === 'doubtful' || isDead(fate)) return { txid, fate: doubtDeath(payment, fate, txid) };
  openAt.set(id, Date.now());
  deadSince.delete(txid);
  return sight;
}

/** Nodes without old data still answer, but never tell the state of an old payment. */
function willNeverTell(payment: Payment, error: unknown): boolean {
  const isAnswered = error instanceof PaymentRefusal && error.kind === 'busy';
  const looks = (unclearLooks.get(payment.id) ?? 0) + (isAnswered ? 1 : 0);
  unclearLooks.set(payment.id, looks);
  return looks >= MOST_UNCLEAR_LOOKS && isOld(payment);
}

/** The state of a payment that looks dead now. */
function doubtDeath(
  payment: Payment,
  fate: 'doubtful' | 'dead' | 'expired',
  txid: string,
): Sight['fate'] {
  // An expired payment whose nonce is unused can't have landed, however long ago that was.
  const isSure =
    fate === 'expired' && openSignatures(payment).every(({ slots }) => slots.length > 0);
  // The phone may have slept for a day between the first lookup and the second one.
  if (!isSure && isOld(payment)) return 'forgotten';
  const now = Date.now();
  // If the clock was set back, the payment would stay doubtful until the clock reaches the stored time.
  const since = Math.min(deadSince.get(txid) ?? now, now);
  deadSince.set(txid, since);
  if (fate === 'doubtful') return now - since < DOUBT_MS ? fate : 'dead';
  return now - since < SECOND_LOOK_MS ? 'doubtful' : fate;
}

function isOld(payment: Payment): boolean {
  const signedAt = (payment.kind === 'intent' && payment.signedAt) || payment.queuedAt;
  return isLongAgo(openAt.get(payment.id) ?? signedAt);
}

/**
 * Whether nodes may have forgotten a transaction of that time. True for a future time, too: the clock was
 * set back.
 */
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
  const isOpen = fates.some((fate) => fate !== 'doubtful' && !isDead(fate));
  const dead = (['doubtful', 'dead', 'expired'] as const).find((fate) => fates.includes(fate));
  return { fate: (!isOpen && dead) || 'missing', txid: txidOf(0) };
}
