import { passNumbers } from '../../chains/state/pass-numbers.ts';
import { passUsed } from '../../chains/state/pass-used.ts';
import { carriedBy } from './carried.ts';
import { type End, type Intent, isOutdatedCall, outpointKey, signerKey } from './entry.ts';
import { type CarriedPayment, isDead, type Payment, type Signed } from './payment.ts';
import { appendPayment, changePayment, getPayment, getPayments } from './payment-list.ts';

/** Everything that was signed for the payment, the newest last. */
export function signaturesOf(payment: Payment): readonly Signed[] {
  if (payment.kind === 'intent') return payment.signed ?? [];
  const { txid, raw, feeBase, nonce, sequence, inputs = [], durableNonce } = payment;
  const slots = [nonce, sequence?.toString(), ...inputs.map(outpointKey), durableNonce];
  const signed = { txid, raw, slots: slots.filter((one) => one !== undefined) };
  return [feeBase === undefined ? signed : { ...signed, feeBase }];
}

/** A payment as one that this phone may sign once more. */
export function intentOf(payment: Payment): Intent {
  if (payment.kind === 'intent') return payment;
  return { ...payment, kind: 'intent', signed: signaturesOf(payment), signedAt: payment.queuedAt };
}

/** Those of which one may still land. */
export const openSignatures = (payment: Payment): readonly Signed[] =>
  payment.end ? [] : signaturesOf(payment);

/** Whether another payment that may still land uses the same nonce or outputs. */
export function hasRival(payment: Payment): boolean {
  const slots = signaturesOf(payment).flatMap((signed) => signed.slots);
  return getPayments().some(
    (other) =>
      other.id !== payment.id &&
      signerKey(other) === signerKey(payment) &&
      isHolding(other) &&
      openSignatures(other).some((signed) => signed.slots.some((one) => slots.includes(one))),
  );
}

/** For so long a node may not know yet that a payment has landed, and offer its nonce again. */
const NODES_LAG_MS = 2 * 60_000;

/**
 * What the payments of a signer use, but for one of them. What has ended, and what nobody sends any more,
 * uses nothing: whatever takes its place keeps it from landing.
 */
export const usedUpBy = (signer: string, exceptId?: string): ReadonlySet<string> =>
  new Set(
    getPayments()
      .filter((other) => other.id !== exceptId && isHolding(other) && signerKey(other) === signer)
      .flatMap(signaturesOf)
      .concat(carriedFrom(signer))
      .flatMap(({ slots }) => slots),
  );

/**
 * Of what nobody sends any more: calls whose prices are gone, and what the user gave up or was over. What he pays
 * next takes the place, also while some node still has these, or brings them back.
 */
export const leftBehind = (signer: string): readonly Signed[] =>
  getPayments()
    .filter((payment) => payment.kind === 'intent' && !isHolding(payment))
    .filter((payment) => signerKey(payment) === signer)
    .flatMap(openSignatures);

/** What another phone of the user has signed and this one carries. Known once `readCarried` has settled. */
export const carriedFrom = (signer: string): readonly CarriedPayment[] =>
  carriedBy(signer).filter(({ txid }) => !isKnownId(txid));

/** The lowest number from `next` on that no payment uses: those above a gap would wait for ever. */
export function firstFree(next: bigint, used: ReadonlySet<string>): bigint {
  let nonce = next;
  while (used.has(String(nonce))) nonce += 1n;
  return nonce;
}

/** Whether what it uses up is taken: it is on its way, or nodes may not know yet that it has landed. */
export function isHolding(payment: Payment): boolean {
  const { kind, status, end, endedAt = 0 } = payment;
  if (end) return !isDead(end) && Date.now() - endedAt < NODES_LAG_MS;
  if (status === 'dropped') return false;
  // Others may take the place of a hand-off that has failed, and of a call whose price is gone.
  const isLeft = status === 'parked' && (kind === 'hard' || isOutdatedCall(payment));
  return !isLeft;
}

/**
 * Stores a signature ahead of its first broadcast, together with a payment that is new. "gone": the
 * payment was taken back meanwhile. "clash": it has landed or was signed by somebody else meanwhile, or
 * another payment has the id or the purpose, or uses up the same.
 */
export function keepSignature(payment: Intent, signed: Signed): 'kept' | 'gone' | 'clash' {
  const stored = getPayment(payment.id);
  const isNew = payment.status === 'paying' && !payment.signed?.length;
  const isTakenBack = stored?.status === 'dropped' && payment.status === 'sending';
  if (isTakenBack || !(stored || isNew)) return 'gone';
  if (stored && isOutdated(payment, stored)) return 'clash';
  if (clashes(payment, signed)) return 'clash';
  const { end: _, endedAt: __, ...open } = payment;
  const next = { ...open, signed: [...openSignatures(payment), signed], signedAt: Date.now() };
  if (stored) changePayment(payment.id, () => next);
  else appendPayment(next);
  return 'kept';
}

const isOutdated = ({ signed = [] }: Intent, stored: Payment): boolean =>
  stored.end === 'landed' ||
  openSignatures(stored).some(({ txid }) => signed.every((known) => known.txid !== txid));

function clashes(payment: Intent, { txid, slots }: Signed): boolean {
  const used = usedUpBy(signerKey(payment), payment.id);
  const isRival = (other: Payment) =>
    other.id !== payment.id &&
    other.kind === 'intent' &&
    !!other.purpose &&
    other.purpose === payment.purpose;
  return isKnownId(txid) || slots.some((one) => used.has(one)) || getPayments().some(isRival);
}

/** Whether some payment has this very transaction, or had it a while ago. */
export const isKnownId = (txid: string): boolean =>
  getPayments().some((payment) => signaturesOf(payment).some((signed) => signed.txid === txid));

/**
 * Notes what became of everything that was signed; the transaction that decided it stays known. Of the dead
 * it is the newest that was looked for: what has landed or was signed since then isn't dead.
 */
export function endPayment(id: string, end: End, txid: string): void {
  const now = getPayment(id);
  if (!now || (isDead(end) && openSignatures(now).at(-1)?.txid !== txid)) return;
  const decisive = signaturesOf(now).find((signed) => signed.txid === txid);
  if (decisive) {
    // Hand-offs are signed with what was known of the account last.
    passUsed(now, decisive.slots);
    if (!isDead(end)) passNumbers(now, decisive.slots);
  }
  changePayment(id, (payment) => {
    const ended = { ...payment, end, endedAt: Date.now() };
    if (ended.kind === 'hard') return ended;
    const last = decisive ?? ended.signed?.at(-1);
    if (!last) return { ...ended, signed: [] };
    // Nobody needs its bytes and its note any more.
    const { own: _, ...known } = last;
    return { ...ended, signed: [{ ...known, raw: '' }] };
  });
}
