import { pause } from '../../core/pace.ts';
import { withLimit } from '../../core/with-limit.ts';
import { chainKey, type Intent, isOutdatedCall, type OutboxDraft, signerKey } from './entry.ts';
import { isStillWelcome, nodeRefusal, type OpenContext } from './exec-result.ts';
import {
  familyOf,
  isLongAgo,
  lookAgain,
  lookFor,
  SECOND_LOOK_MS,
  type Sight,
  seemsDead,
} from './look.ts';
import { type Delay, delayOf, isDead, type PaymentFamily, type Signed } from './payment.ts';
import { appendPayment, changePayment, getPayment } from './payment-list.ts';
import { PaymentRefusal } from './refusal.ts';
import { sendOthersFirst } from './send-first.ts';
import { isPaySession } from './session.ts';
import {
  endPayment,
  keepSignature,
  openSignatures,
  reopen,
  signaturesOf,
  usedUpBy,
} from './signatures.ts';
import { runInTurn, type SigningTurn, withSigningLock } from './signing-lock.ts';
import { checkStillWanted } from './still-wanted.ts';
import {
  BEHIND_REFUSED,
  DAMAGED_MESSAGE,
  FORGOTTEN,
  GOES_OUT_TEXT,
  MAY_STILL_LAND,
  NOT_SAVED,
  OTHER_WAITS,
  outdatedText,
  quoteNode,
  UNANSWERED_TEXT,
  WALLET_REMOVED,
} from './trouble-texts.ts';
import { markVaultErrors } from './vault-errors.ts';

/** One payment on its way to the chain, from the queue or from an online form. */
export type Job = {
  /**
   * Returns the payment as stored now. It is called for each try, and throws if the payment was taken back.
   */
  readonly find: () => Intent;
  /** The fields that the next signature changes. */
  readonly changes?: Partial<Intent>;
  readonly sign: PaymentFamily['sign'];
  readonly reviewed?: unknown;
  /** Whether a payment that waits for an earlier one is signed again all the same. */
  readonly hasNewAmount?: boolean;
  /** As in `PayOptions`. */
  readonly cancels?: string | undefined;
  readonly onSigned?: ((txid: string) => Promise<void>) | undefined;
};

export type Delivery =
  /** "sent": the network has the payment, or it has landed. "failed": it has landed, but was reverted. */
  | { readonly kind: 'sent'; readonly txid: string; readonly delay?: Delay | undefined }
  | { readonly kind: 'failed'; readonly txid: string }
  /** The payment was broadcast, but no node could tell its state. */
  | {
      readonly kind: 'unanswered';
      readonly txid: string;
      readonly reason: string;
      /** No node has refused the payment, so `followPayments` broadcasts it again. */
      readonly goesOut: boolean;
    };

/** The payment has to be looked up again before a new signature is safe. */
type Again = {
  readonly kind: 'again';
  readonly afterMs: number;
  /** The error for the user if this was the last try. */
  readonly refusal?: PaymentRefusal;
};

const MOST_TRIES = 8;
/** The pauses between lookups after a broadcast without a clear answer. */
const LOOKS_AFTER_MS = [300, 700, 1500, 2500];
const LOOK_LIMIT_MS = 15_000;
/** The pause until the sender's earlier payment may be in a block. */
const TURN_LOOK_MS = 4000;
const STORE_LIMIT_MS = 10_000;

/**
 * Looks up earlier transactions of the payment, signs, stores, broadcasts, and looks the payment up.
 * Rejects if nothing was sent. Between two tries the signing lock is free.
 */
export async function deliver(
  job: Job,
  draft: OutboxDraft,
  context: OpenContext,
  turn?: SigningTurn,
): Promise<Delivery> {
  const work = (held: SigningTurn) => tryOnce(job, context, held).catch(waitForTurn);
  const chain = chainKey(draft.asset);
  let refusal: PaymentRefusal | undefined;
  for (let tries = 0; tries < MOST_TRIES; tries += 1) {
    const result = await (turn ? runInTurn(turn, chain, work) : withSigningLock(work, chain));
    if (result.kind !== 'again') return result;
    refusal = result.refusal;
    await pause(result.afterMs);
  }
  const isOpen = openSignatures(job.find()).length > 0;
  throw refusal ?? new PaymentRefusal('later', isOpen ? MAY_STILL_LAND : OTHER_WAITS);
}

/** Ends the try, so that other payments on the chain can go out until the earlier payment has landed. */
function waitForTurn(refusal: unknown): Again {
  if (!(refusal instanceof PaymentRefusal) || refusal.kind !== 'soon') throw refusal;
  return { kind: 'again', afterMs: TURN_LOOK_MS, refusal };
}

async function tryOnce(
  job: Job,
  context: OpenContext,
  turn: SigningTurn,
): Promise<Delivery | Again> {
  const payment = job.find();
  const known = await lookBack(payment, job.hasNewAmount);
  if (known) return known;

  // The lookup may have ended the payment's earlier transactions.
  const now: Intent = { ...job.find(), ...job.changes };
  if (isOutdatedCall(now)) throw new PaymentRefusal('invalid', outdatedText(now));
  const earlier = earlierOf(now, job.changes ? payment : null);
  const refusedNonces = await sendOthersFirst(now);
  const signed = await job.sign(now, {
    turn,
    walletCore: markVaultErrors(context.walletCore),
    sessionToken: context.sessionToken,
    used: usedUpBy(signerKey(now), now.id),
    earlier,
    reviewed: job.reviewed,
  });
  if (earlier.some(({ txid }) => txid === signed.txid)) {
    if (!signed.raw) throw new PaymentRefusal('later', MAY_STILL_LAND);
    await checkStillWanted(now.purpose);
    // Throws if the user has removed the wallet meanwhile.
    job.find();
    return handOver(now, signed);
  }
  if (!earlier.every((old) => areRivals(signed, old))) {
    throw new PaymentRefusal('later', MAY_STILL_LAND);
  }
  if (earlier.length === 0 && now.family === 'evm' && isAboveAny(signed, refusedNonces)) {
    throw new PaymentRefusal('later', BEHIND_REFUSED);
  }
  return sendNew({ ...now, signed: earlier }, signed, job, context);
}

/** The state of everything that was signed for the payment; null if it has to be broadcast again. */
async function lookBack(payment: Intent, hasNewAmount = false): Promise<Delivery | Again | null> {
  if (payment.isDamaged) throw new PaymentRefusal('invalid', DAMAGED_MESSAGE);
  const last = signaturesOf(payment).at(-1);
  if (last && payment.end === 'landed') return { kind: 'sent', txid: last.txid };
  if (last?.raw && isDead(payment.end)) return checkDeath(payment.id);
  if (openSignatures(payment).length === 0) return null;
  const stored = getPayment(payment.id);
  const sight = await lookFor(payment);
  // `followPayments` may have seen the payment land meanwhile.
  if (getPayment(payment.id) !== stored) return { kind: 'again', afterMs: 0 };
  if (isDead(sight.fate)) {
    endPayment(payment.id, sight.fate, sight.txid);
    return null;
  }
  // A stuck payment is signed again at today's fee. Only one of the two transactions can land.
  if (sight.fate === 'behind' && hasNewAmount) return null;
  return ['missing', 'stuck'].includes(sight.fate) ? null : conclude(payment, sight);
}

/**
 * Looks up a payment that was called dead, because a new transaction would be a second payment if the old
 * one has landed after all. Null if it is dead.
 */
async function checkDeath(id: string): Promise<Again | null> {
  const stored = getPayment(id);
  if (!stored) return null;
  const sight = await lookAgain(stored).catch((error: unknown) => {
    // Nodes without old data answer, but will never tell.
    const isAnswered = error instanceof PaymentRefusal && error.kind === 'busy';
    if (isAnswered && isLongAgo(stored.endedAt ?? 0)) return null;
    throw error;
  });
  const isUntouched = getPayment(id) === stored;
  if (isUntouched && (!sight || (seemsDead(sight.fate) && !sight.leftMs))) return null;
  if (isUntouched) {
    const status = stored.status === 'settled' ? 'parked' : stored.status;
    changePayment(id, (payment) => ({ ...reopen(payment), status }) as typeof payment);
  }
  return { kind: 'again', afterMs: 0 };
}

/** Stores a new transaction beside the earlier ones, and broadcasts it only after that. */
async function sendNew(
  payment: Intent,
  signed: Signed,
  job: Job,
  context: OpenContext,
): Promise<Delivery | Again> {
  const { id } = payment;
  const before = getPayment(id) ?? null;
  const bringBack = setAside(job.cancels);
  /** Restores the payment as it was before, because no node has the new transaction. */
  const takeBack = () => {
    changePayment(id, (kept) => (kept.status === 'dropped' ? kept : before));
    bringBack();
  };
  const state = keepSignature(payment, signed);
  if (state !== 'kept') bringBack();
  if (state === 'clash') return { kind: 'again', afterMs: 1000 };
  if (state === 'gone') throw new PaymentRefusal('invalid', WALLET_REMOVED);
  try {
    await store(payment, signed, job, context);
  } catch (error) {
    takeBack();
    throw error;
  }
  /**
   * Removes the refused transaction. False if the phone can't store that: after a restart the transaction
   * would be sent.
   */
  const withdraw = async (): Promise<boolean> => {
    const sent = getPayment(id);
    takeBack();
    if (!sent || (await isStored(context))) return true;
    // The wallet may have been erased meanwhile.
    if (!isPaySession(context)) return true;
    setAside(job.cancels);
    if (getPayment(id)) changePayment(id, () => sent);
    else appendPayment(sent);
    return false;
  };
  const isFirst = !payment.signed?.length;
  return handOver(payment, signed, isFirst ? withdraw : undefined);
}

/**
 * The earlier transactions that the next signature must conflict with. If the payment has changed, their
 * bytes are removed: they pay something else, and must not be sent again.
 */
function earlierOf(now: Intent, before: Intent | null): readonly Signed[] {
  const earlier = openSignatures(now);
  if (!before || earlier.length === 0) return earlier;
  if (signerKey(now) !== signerKey(before)) throw new PaymentRefusal('later', MAY_STILL_LAND);
  const isSame =
    !now.isCall &&
    now.asset.key === before.asset.key &&
    now.to === before.to &&
    now.amountBase === before.amountBase;
  return isSame ? earlier : earlier.map((one) => ({ ...one, raw: '' }));
}

/** Gives a payment up because another one replaces it. The returned function restores it. */
function setAside(id = ''): () => void {
  const other = getPayment(id);
  if (other?.kind !== 'intent') return () => {};
  changePayment(id, () => ({ ...other, status: 'dropped' }));
  return () =>
    changePayment(id, (kept) =>
      kept.status === 'dropped' ? { ...kept, status: other.status } : kept,
    );
}

/**
 * Waits until the transaction is stored and `onSigned` has finished. Throws if the payment isn't wanted any
 * more.
 */
async function store(
  { id, purpose }: Intent,
  { txid }: Signed,
  { onSigned }: Job,
  context: OpenContext,
): Promise<void> {
  if (!(await isStored(context))) throw new PaymentRefusal('later', NOT_SAVED);
  await onSigned?.(txid);
  await checkStillWanted(purpose);
  const kept = getPayment(id);
  if (!kept || kept.status === 'dropped') throw new PaymentRefusal('invalid', WALLET_REMOVED);
}

/** Whether the keychain has the payments as they are now. */
const isStored = ({ saved }: OpenContext): Promise<boolean> =>
  withLimit(saved(), STORE_LIMIT_MS, 'not in time').catch(() => false);

/** `withdraw` is set for a first broadcast: if nodes refuse it, the payment is removed again. */
async function handOver(
  payment: Intent,
  signed: Signed,
  withdraw?: () => Promise<boolean>,
): Promise<Delivery | Again> {
  const { txid } = signed;
  const { broadcast } = familyOf(payment);
  const answer = await broadcast(signed, payment.asset.chainId);
  if (answer.kind === 'taken') return { kind: 'sent', txid, delay: answer.delay };
  const sight = await lookForAWhile(payment.id);
  if (sight && sight.fate !== 'missing') return conclude(payment, sight);
  const isOutdated = answer.kind === 'outdated';
  const isRefused = answer.kind === 'refused' || isOutdated;
  if (isRefused && withdraw && sight && (await withdraw())) {
    throw nodeRefusal(answer.reason, isOutdated ? 'busy' : 'refused');
  }
  // A node's own words about a used nonce wouldn't help the user.
  const reason = answer.kind === 'used' ? OTHER_WAITS : answer.reason && quoteNode(answer.reason);
  const goesOut = isStillWelcome(answer);
  return { kind: 'unanswered', txid, reason: reason ?? GOES_OUT_TEXT, goesOut };
}

async function lookForAWhile(id: string): Promise<Sight | null> {
  const deadline = Date.now() + LOOK_LIMIT_MS;
  let sight: Sight | null = null;
  for (const afterMs of LOOKS_AFTER_MS) {
    await pause(afterMs);
    const payment = getPayment(id);
    const leftMs = deadline - Date.now();
    if (!payment || leftMs <= 0) return sight;
    // `followPayments` has already seen how the payment ended.
    if (payment.end) return { fate: payment.end, txid: signaturesOf(payment).at(-1)?.txid ?? '' };
    sight = await withLimit(lookFor(payment), leftMs, 'no answer in time').catch(() => null);
    // A node may find the transaction some seconds after it has counted it.
    if (sight && !['missing', 'doubtful'].includes(sight.fate)) return sight;
  }
  return sight;
}

function conclude({ id }: Intent, { fate, txid, leftMs = 0 }: Sight): Delivery | Again {
  if (fate === 'forgotten') throw new PaymentRefusal('invalid', FORGOTTEN);
  // No form waits longer: `followPayments` or the next attempt finds out the rest.
  if (leftMs > SECOND_LOOK_MS) throw new PaymentRefusal('doubtful', UNANSWERED_TEXT);
  if (fate === 'doubtful') return { kind: 'again', afterMs: leftMs };
  if (isDead(fate)) {
    endPayment(id, fate, txid);
    return { kind: 'again', afterMs: 0 };
  }
  if (fate !== 'failed') return { kind: 'sent', txid, delay: delayOf(fate) };
  endPayment(id, 'failed', txid);
  return { kind: 'failed', txid };
}

/** Whether two transactions use the same nonce or output, so that only one can land. */
const areRivals = ({ slots }: Signed, other: Signed): boolean =>
  slots.some((one) => other.slots.includes(one));

/** Whether the transaction is above one of these nonces, which no block will contain (nonce gap). */
const isAboveAny = ({ slots: [own = '0'] }: Signed, nonces: readonly string[]): boolean =>
  nonces.some((nonce) => BigInt(nonce) < BigInt(own));
