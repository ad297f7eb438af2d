import { passNumbers } from '../../chains/state/pass-numbers.ts';
import { passUsed } from '../../chains/state/pass-used.ts';
import { carriedBy } from './carried.ts';
import { type End, type Intent, isOutdatedCall, outpointKey, signerKey } from './entry.ts';
import { type CarriedPayment, isDead, type Payment, type Signed } from './payment.ts';
import { appendPayment, changePayment, getPayment, getPayments } from './payment-list.ts';

/** Every transaction that was signed for the payment, the newest last. */
export function signaturesOf(payment: Payment): readonly Signed[] {
  if (payment.kind === 'intent') return payment.signed ?? [];
  const { txid, raw, feeBase, nonce, sequence, inputs = [], durableNonce } = payment;
  const slots = [nonce, sequence?.toString(), ...inputs.map(outpointKey), durableNonce];
  const signed = { txid, raw, slots: slots.filter((one) => one !== undefined) };
  return [feeBase === undefined ? signed : { ...signed, feeBase }];
}

/** The payment in a form in which this phone may sign it again. */
export function intentOf(payment: Payment): Intent {
  if (payment.kind === 'intent') return payment;
  return { ...payment, kind: 'intent', signed: signaturesOf(payment), signedAt: payment.queuedAt };
}

/** The payment's transactions while one of them may still land; otherwise none. */
export const openSignatures = (payment: Payment): readonly Signed[] =>
  payment.end ? [] : signaturesOf(payment);

/** The payment as it was before its end, with all of its transactions. */
export function reopen(payment: Payment): Payment {
  const { end: _, endedAt: __, isEndSure: ___, ...open } = payment;
  if (open.kind === 'hard') return open;
  const { rivals = [], signed = [], ...rest } = open;
  return { ...rest, signed: [...rivals, ...signed] };
}

/**
 * Whether the payment's end has to be confirmed by a later lookup: its block may be given up, or a node may
 * find a transaction that seemed dead.
 */
export const isEndOpen = (payment: Payment): boolean =>
  (payment.end === 'landed' || isDead(payment.end)) &&
  !payment.isEndSure &&
  signaturesOf(payment).some(({ raw }) => raw !== '');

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

/** Whether another payment of this phone has landed with the transaction's nonce, so that this one can't. */
export const isReplaced = (signer: string, { txid, slots }: Signed): boolean =>
  getPayments()
    .filter(({ end }) => end === 'landed' || end === 'failed')
    .filter((payment) => signerKey(payment) === signer)
    .flatMap(signaturesOf)
    .some((landed) => landed.txid !== txid && landed.slots.some((one) => slots.includes(one)));

/** For this long a node may not know that a payment has landed, and return its nonce as free. */
const NODES_LAG_MS = 2 * 60_000;

/**
 * The nonces and outputs that the signer's payments use, except for one payment. Payments that have ended,
 * or that aren't sent any more, use none: the next payment takes their nonce, so that they can't land.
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
 * The transactions of payments that aren't sent any more: outdated calls, and payments that were discarded
 * or whose purpose is over. The next payment replaces them, even if a node still has them or brings them
 * back.
 */
export const leftBehind = (signer: string): readonly Signed[] =>
  getPayments()
    .filter((payment) => payment.kind === 'intent' && !isHolding(payment))
    .filter((payment) => signerKey(payment) === signer)
    .flatMap(openSignatures);

/** Payments that the user's other phones have signed and this phone carries. Complete after `readCarried`. */
export const carriedFrom = (signer: string): readonly CarriedPayment[] =>
  carriedBy(signer).filter(({ txid }) => !isKnownId(txid));

/** The lowest unused nonce from `next` on. A payment above a nonce gap would wait forever. */
export function firstFree(next: bigint, used: ReadonlySet<string>): bigint {
  let nonce = next;
  while (used.has(String(nonce))) nonce += 1n;
  return nonce;
}

/** Whether the payment's nonces are taken: it is on its way, or nodes may not know yet that it has landed. */
export function isHolding(payment: Payment): boolean {
  const { kind, status, end, endedAt = 0 } = payment;
  if (end) return !isDead(end) && Date.now() - endedAt < NODES_LAG_MS;
  if (status === 'dropped') return false;
  // Other payments may take the nonce of a failed hand-off or of an outdated call.
  const isLeft = status === 'parked' && (kind === 'hard' || isOutdatedCall(payment));
  return !isLeft;
}

/**
 * Stores a signature before its first broadcast, and adds the payment if it is new. "gone": the payment was
 * taken back meanwhile. "clash": it has landed or was signed elsewhere meanwhile, or another payment has
 * the same id, purpose, nonce or output.
 */
export function keepSignature(payment: Intent, signed: Signed): 'kept' | 'gone' | 'clash' {
  const stored = getPayment(payment.id);
  const isNew = payment.status === 'paying' && !payment.signed?.length;
  const isTakenBack = stored?.status === 'dropped' && payment.status === 'sending';
  if (isTakenBack || !(stored || isNew)) return 'gone';
  if (stored && isOutdated(payment, stored)) return 'clash';
  if (clashes(payment, signed)) return 'clash';
  const { end: _, endedAt: __, isEndSure: ___, rivals: ____, ...open } = payment;
  const ended = stored?.end ? signaturesOf(reopen(stored)).map(({ txid }) => txid) : [];
  const deadIds = [...(payment.deadIds ?? []), ...ended];
  const next = {
    ...open,
    signed: [...openSignatures(payment), signed],
    signedAt: Date.now(),
    ...(deadIds.length > 0 && { deadIds }),
  };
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

/** Whether a payment has this transaction, or had it recently. */
export const isKnownId = (txid: string): boolean =>
  getPayments().some((payment) => signaturesOf(payment).some((signed) => signed.txid === txid));

/**
 * Stores how a payment has ended. The transaction that decided it is kept. A "dead" end counts only if it
 * belongs to the newest transaction: the payment may have landed or been signed again since the lookup.
 */
export function endPayment(id: string, end: End, txid: string): void {
  const now = getPayment(id);
  if (!now || (isDead(end) && openSignatures(now).at(-1)?.txid !== txid)) return;
  const decisive = signaturesOf(now).find((signed) => signed.txid === txid);
  if (decisive) {
    // Updates the stored state of the account, from which hand-offs are signed.
    passUsed(now, decisive.slots);
    if (!isDead(end)) passNumbers(now, decisive.slots);
  }
  changePayment(id, (payment) => {
    const ended = { ...payment, end, endedAt: Date.now(), isEndSure: undefined };
    if (ended.kind === 'hard') return ended;
    const all = signaturesOf(reopen(payment));
    const last = all.find((signed) => signed.txid === txid) ?? all.at(-1);
    const rivals = all.filter((signed) => signed !== last);
    return { ...ended, signed: last ? [last] : [], rivals: rivals.length > 0 ? rivals : undefined };
  });
}

/**
 * Called when a later lookup has confirmed the payment's end. A dead payment keeps its bytes: if the user
 * sends it again, it is looked up once more.
 */
export function confirmEnd(id: string): void {
  changePayment(id, (payment) => {
    const sure = { ...payment, isEndSure: true } as const;
    if (sure.kind === 'hard' || sure.end !== 'landed') return sure;
    const signed = sure.signed?.map(({ own: _, ...known }) => ({ ...known, raw: '' }));
    return { ...sure, ...(signed && { signed }), rivals: undefined };
  });
}
