import { en } from '../../core/text.ts';
import { withLimit } from '../../core/with-limit.ts';
import { type Delivery, deliver } from './deliver.ts';
import { startWaiting } from './enqueue.ts';
import { type Intent, isCallDraft, isDraft, type OutboxDraft } from './entry.ts';
import { wordsOf } from './exec-result.ts';
import { familyOf } from './look.ts';
import {
  completeIntent,
  discardIntent,
  markParked,
  markUnanswered,
  settleQuietly,
  whenOutboxRead,
} from './outbox.ts';
import {
  type Delay,
  delayOf,
  type Fate,
  type PayNow,
  type PayOptions,
  type SendOutcome,
  type Signed,
} from './payment.ts';
import { appendPayment, changePayment, getPayment, getPayments } from './payment-list.ts';
import { PaymentRefusal } from './refusal.ts';
import { isPaySession, whenPaySession } from './session.ts';
import { intentOf, openSignatures, signaturesOf } from './signatures.ts';
import { NOT_READ } from './trouble-texts.ts';

const READ_LIMIT_MS = 10_000;

const GONE = en('This payment no longer waits here.');

/** Signs and broadcasts at once. Afterwards `followPayments` follows the payment until it is settled. */
export const payNow: PayNow = async (draft, options = {}) => {
  const { purpose, sign, onSigned, reviewed, turn, raisesFeeOf, cancels } = options;
  const payment = newPayment(draft, options);
  const { id, queuedAt, ...changes } = payment;
  const family = familyOf(payment);
  // The stored outbox says which nonces are taken.
  await withLimit(whenOutboxRead(), READ_LIMIT_MS, NOT_READ);
  const context = await whenPaySession();
  // If the app is closed before the signature, the user finds the payment in the outbox.
  const isPlain = !purpose && !sign && !raisesFeeOf;
  if (isPlain) appendPayment(payment);

  /** A payment with a purpose may have been started long ago, under another id. */
  const findStored = () => {
    if (purpose) return withPurpose(purpose);
    const kept = getPayment(raisesFeeOf ?? id);
    return kept && intentOf(kept);
  };
  const job = {
    find() {
      const kept = findStored();
      // If the payment that should be replaced is gone, this one would be a second payment.
      if (raisesFeeOf && (!kept || (kept.isCall && !sign)))
        throw new PaymentRefusal('invalid', GONE);
      return kept ?? payment;
    },
    // With a higher fee the payment keeps its `queuedAt`, because the price of a contract call isn't renewed.
    changes: raisesFeeOf ? changes : { ...changes, queuedAt },
    sign: sign ? markErrors(sign) : family.sign,
    reviewed,
    hasNewAmount: !!raisesFeeOf && findStored()?.amountBase !== draft.amountBase,
    cancels,
    onSigned: onSigned && markErrors(onSigned),
  };
  try {
    const delivery = await deliver(job, draft, context, turn);
    record(findStored()?.id ?? id, delivery);
    return outcome(payment, delivery);
  } catch (error) {
    // The transactions of a payment whose purpose is over must not block the next payments.
    if (error instanceof PaymentRefusal && error.kind === 'over') {
      discardIntent(findStored()?.id ?? '');
    }
    const kept = findStored();
    // The wallet was locked meanwhile and no form shows the answer, so the payment waits for the user.
    const isUnseen = isPlain && !isPaySession(context);
    if (kept?.status === 'paying') endAttempt(kept, error, isUnseen);
    if (error instanceof CallerError) throw error.cause;
    // A payment that couldn't be replaced keeps waiting unchanged, and the user reads why.
    const isUntouched = raisesFeeOf && kept?.status !== 'paying';
    const last = !isUntouched && kept && openSignatures(kept).at(-1);
    if (last) return outcomeOfEarlier(kept, last);
    if (isUnseen) throw error;
    return explain(error);
  }
};

/** The state of the payment with this purpose, until 30 days after its end; null if there is none. */
export async function findPayment(purpose: string): Promise<{ hash: string; fate: Fate } | null> {
  await whenOutboxRead();
  const payment = withPurpose(purpose);
  const txid = payment && signaturesOf(payment).at(-1)?.txid;
  if (!payment || !txid) return null;
  const { status } = payment;
  const fate = payment.end ?? delayOf(status) ?? (status === 'sent' ? 'waiting' : 'missing');
  return { hash: familyOf(payment).spell(txid), fate };
}

const withPurpose = (purpose: string): Intent | undefined =>
  getPayments()
    .filter((payment) => payment.kind === 'intent')
    .find((payment) => payment.purpose === purpose);

function newPayment(draft: OutboxDraft, options: PayOptions): Intent {
  const { purpose, title, reads, takes, sign, pricedAt } = options;
  if (!(sign ? isCallDraft(draft) : isDraft(draft))) {
    throw new PaymentRefusal('invalid', en('This payment is incomplete.'));
  }
  return {
    ...startWaiting(draft, 'so'),
    kind: 'intent',
    status: 'paying',
    ...(pricedAt !== undefined && { queuedAt: pricedAt }),
    ...(purpose && { purpose }),
    ...(title && { title }),
    ...(reads && { reads }),
    ...(takes && { takes }),
    ...(sign && { isCall: true }),
  };
}

function record(id: string, delivery: Delivery): void {
  if (delivery.kind === 'unanswered') {
    const mark = delivery.goesOut ? markUnanswered : markParked;
    mark(id, delivery.reason);
  } else if (delivery.kind === 'failed') settleQuietly(id);
  else completeIntent(id, delivery.delay);
}

/** Decides how to go on with a payment if nothing new was sent. */
function endAttempt(payment: Intent, error: unknown, isUnseen: boolean): void {
  const isDoubtful = error instanceof PaymentRefusal && error.kind === 'doubtful';
  if (isDoubtful) markUnanswered(payment.id, error.message);
  else if (openSignatures(payment).length > 0 || isUnseen) markParked(payment.id, wordsOf(error));
  // The user reads that nothing was sent, so an automatic retry would be an unexpected payment.
  else if (payment.signed) settleQuietly(payment.id);
  else changePayment(payment.id, () => null);
}

/** The outcome if an earlier transaction of the payment may still land. */
function outcomeOfEarlier(payment: Intent, { txid }: Signed): SendOutcome {
  const delay = delayOf(payment.status);
  const kind = delay || payment.status === 'sent' ? 'sent' : 'unanswered';
  return outcome(payment, { kind, txid, delay });
}

/** Turns an error into an outcome; errors without an outcome of their own are thrown. */
function explain(error: unknown): SendOutcome {
  if (!(error instanceof PaymentRefusal)) throw error;
  if (error.kind === 'changed') return { kind: 'changed', reason: error.message };
  if (error.kind === 'unreached' || error.kind === 'busy') return { kind: 'unreached' };
  throw error;
}

type Sent = Pick<Delivery, 'kind' | 'txid'> & {
  readonly delay?: Delay | undefined;
  readonly reason?: string;
};

function outcome(payment: Intent, { kind, txid, delay, reason }: Sent): SendOutcome {
  const { spell, link } = familyOf(payment);
  return { kind, hash: spell(txid), link: link(txid, payment.asset.chainId), delay, reason };
}

/** Wraps an error of the caller's own function, so that the caller gets it back unchanged. */
class CallerError extends Error {
  override readonly name = 'CallerError';

  constructor(cause: unknown) {
    super(wordsOf(cause), { cause });
  }
}

const markErrors =
  <Arguments extends readonly unknown[], Result>(call: (...args: Arguments) => Promise<Result>) =>
  async (...args: Arguments): Promise<Result> => {
    try {
      return await call(...args);
    } catch (error) {
      throw new CallerError(error);
    }
  };
