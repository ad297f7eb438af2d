import { hasHistory } from '../../chains/has-history.ts';
import { msSince } from '../../core/ms-since.ts';
import { createStore } from '../../core/store.ts';
import {
  isDigits,
  isLoss,
  type OutboxDraft,
  type OutboxEntry,
  type OutboxTombstone,
  signerKey,
} from './entry.ts';
import type { Delay, Payment } from './payment.ts';
import {
  changePayment,
  getPayment,
  getPayments,
  replacePayments,
  subscribePayments,
} from './payment-list.ts';
import { parseSavedEntries, parseSavedTombstones } from './saved-entries.ts';
import { isEndOpen, openSignatures, reopen, signaturesOf } from './signatures.ts';
import { tellBalances } from './tell-balances.ts';
import { ABOVE_GAP, OTHER_WAITS } from './trouble-texts.ts';

/** The most entries in the outbox, of any kind and status. */
export const MAX_QUEUE = 25;
const MAX_TOMBSTONES = 20;
/** Settled payments are kept because an equal payment soon afterwards may get the same id. */
const KEEP_SETTLED_MS = 60 * 60_000;
/** By then the last lookup of a payment is long due. */
const KEEP_UNSURE_MS = 24 * 60 * 60_000;
const KEEP_PURPOSE_MS = 30 * 24 * 60 * 60_000;

subscribePayments(tellBalances);
subscribePayments(forgetUsedUp);

const tombstones = createStore<readonly OutboxTombstone[]>([]);

/** The signed hand-offs that the user has discarded, the newest first. */
export const getTombstones = tombstones.get;

let shownOf: readonly Payment[] = [];
let shown: readonly OutboxEntry[] = [];

/** The payments that wait for the network or for the user, the oldest first. */
export function getOutbox(): readonly OutboxEntry[] {
  if (shownOf === getPayments()) return shown;
  shownOf = getPayments();
  const next = shownOf.filter(isShown);
  const isSame = next.length === shown.length && next.every((entry, at) => entry === shown[at]);
  if (!isSame) shown = next;
  return shown;
}

/** Whether the payment is an entry of the outbox, where the user finds what he can do about it. */
export const isInOutbox = (payment: OutboxDraft): boolean =>
  getOutbox().some((entry) => entry === payment);

const SHOWN: readonly Payment['status'][] = ['queued', 'sending', 'parked', 'stuck', 'behind'];

const isShown = (payment: Payment): payment is OutboxEntry => SHOWN.includes(payment.status);

/** Calls the listener when the payments or the tombstones change. */
export function subscribeOutbox(listener: () => void): () => void {
  const subscriptions = [subscribePayments(listener), tombstones.subscribe(listener)];
  return () => {
    for (const unsubscribe of subscriptions) unsubscribe();
  };
}

const unread = new Set(['outbox', 'tombstones']);
let finishReading = () => {};
const whenRead = new Promise<void>((resolve) => {
  finishReading = resolve;
});

/** False until both lists are loaded. Loading would overwrite payments that were queued earlier. */
export const isOutboxRead = (): boolean => unread.size === 0;
export const whenOutboxRead = (): Promise<void> => whenRead;

/** Loads the stored payments; `text` is null if there are none. A damaged text changes nothing. */
export function hydrateOutbox(text: string | null): void {
  const saved = parseSavedEntries(text);
  // Signed payments may be on their way, so all of them are kept.
  const isSigned = (payment: Payment) => signaturesOf(payment).length > 0;
  const unsigned = saved?.filter((payment) => !isSigned(payment) && isShown(payment));
  const kept = new Set(unsigned?.slice(0, MAX_QUEUE));
  if (saved) replacePayments(saved.filter((payment) => isSigned(payment) || kept.has(payment)));
  noteRead('outbox');
}

export function hydrateTombstones(text: string | null): void {
  const saved = parseSavedTombstones(text)?.slice(0, MAX_TOMBSTONES);
  if (saved && saved.length + getTombstones().length > 0) tombstones.set(saved);
  forgetUsedUp();
  noteRead('tombstones');
}

/** A payment that is being sent but isn't signed yet is stored as queued: after a crash it simply waits. */
export const outboxToJson = (): string =>
  JSON.stringify(
    getPayments().map((payment) =>
      payment.status === 'sending' && openSignatures(payment).length === 0
        ? { ...payment, status: 'queued' }
        : payment,
    ),
  );
export const tombstonesToJson = (): string => JSON.stringify(getTombstones());

/** Clears both lists after the wallet was erased. */
export function clearOutbox(): void {
  replacePayments([]);
  if (getTombstones().length > 0) tombstones.set([]);
}

/**
 * The next payment to send. Hand-offs come first, because their fees are fixed and get outdated. Then come
 * other signed payments, because the sender's next payment may have to wait for them.
 */
export function peekSend(canGo: (entry: OutboxEntry) => boolean = () => true): OutboxEntry | null {
  const queued = getOutbox().filter((entry) => entry.status === 'queued' && canGo(entry));
  const isSigned = (entry: OutboxEntry) => openSignatures(entry).length > 0;
  return queued.find(({ kind }) => kind === 'hard') ?? queued.find(isSigned) ?? queued[0] ?? null;
}

export function markSending(id: string): void {
  changePayment(id, (entry) =>
    entry.status === 'queued' ? { ...entry, status: 'sending' } : entry,
  );
}

/**
 * The number of failed attempts, including one with this error. Waiting for another payment doesn't count,
 * because a full chain may take hours for that one, and the user may still have to make it.
 */
export const countAttempts = ({ attempts }: Payment, error: string): number =>
  error === OTHER_WAITS || error === ABOVE_GAP ? attempts : attempts + 1;

/** Queues the payment again after a temporary failure. */
export function markQueued(id: string, lastError: string): void {
  changePayment(id, (entry) => {
    if (entry.status !== 'sending') return entry;
    const attempts = countAttempts(entry, lastError);
    return { ...entry, status: 'queued', attempts, lastAttemptAt: Date.now(), lastError };
  });
}

/** Queues the payment again after a failed connection, which doesn't count as an attempt. */
export function markUntried(id: string): void {
  changePayment(id, (entry) =>
    entry.status === 'sending' ? { ...entry, status: 'queued' } : entry,
  );
}

/** From now on the payment waits for the user, unless it has landed meanwhile. */
export const markParked = (id: string, lastError: string): void => park(id, lastError);

/** No node has refused the payment: it is sent again automatically, and the user may discard it. */
export const markUnanswered = (id: string, lastError: string): void => park(id, lastError, true);

function park(id: string, lastError: string, isUnanswered?: true): void {
  changePayment(id, (entry) => {
    const isSaid = entry.lastError === lastError && entry.isUnanswered === isUnanswered;
    if (entry.end === 'landed' || (entry.status === 'parked' && isSaid)) return entry;
    return { ...entry, status: 'parked', parkedAt: Date.now(), lastError, isUnanswered };
  });
}

/**
 * Called when the network has the payment. A signed payment is followed until it has landed, and the user
 * sees delays. A payment that looked lost is followed again: it may still be lost, if the node that took it
 * is behind.
 */
export function completeIntent(id: string, delay?: Delay): void {
  changePayment(id, (entry) => {
    if (signaturesOf(entry).length === 0) return null;
    if (isLoss(entry.end)) return { ...reopen(entry), status: delay ?? 'sent' } as Payment;
    const status = entry.end ? 'settled' : (delay ?? 'sent');
    return status === entry.status ? entry : { ...entry, status };
  });
}

/** The payment has ended, and the user needn't be told. */
export function settleQuietly(id: string): void {
  changePayment(id, (entry) => ({ ...entry, status: 'settled' }));
}

/** Deletes payments that ended long enough ago, if explorers list them or if they never landed. */
export function forgetSettled(): void {
  const isOver = (payment: Payment) => {
    if (isEndOpen(payment) && msSince(payment.endedAt ?? 0) < KEEP_UNSURE_MS) return false;
    if (payment.end === 'landed' && !hasHistory(payment.asset)) return false;
    const keepMs = payment.kind === 'intent' && payment.purpose ? KEEP_PURPOSE_MS : KEEP_SETTLED_MS;
    return payment.status === 'settled' && Date.now() - (payment.endedAt ?? 0) > keepMs;
  };
  if (getPayments().some(isOver)) {
    replacePayments(getPayments().filter((payment) => !isOver(payment)));
  }
}

/** The user discards the payment. */
export const discardIntent = (id: string): void => changePayment(id, giveUp);

/** The user wants a parked payment to be sent after all. */
export function retryIntent(id: string): void {
  changePayment(id, (entry) =>
    entry.status === 'parked'
      ? {
          ...entry,
          ...{ status: 'queued', parkedAt: undefined, lastError: undefined },
          isUnanswered: undefined,
        }
      : entry,
  );
}

/** The user discards a signed hand-off, which another phone may still deliver. */
export function stopHardSend(id: string): void {
  const entry = getPayment(id);
  if (entry?.kind !== 'hard') return;
  changePayment(id, () => null);
  bury([entry]);
}

/** Discards several payments. Another phone may still deliver the signed ones. */
export function discardQueued(gone: readonly OutboxEntry[]): void {
  const isGone = (payment: Payment) => gone.some(({ id }) => id === payment.id);
  replacePayments(
    getPayments().flatMap((payment) => (isGone(payment) ? (giveUp(payment) ?? []) : payment)),
  );
  bury(gone.filter((entry) => entry.kind === 'hard'));
}

/**
 * A signed payment may still land. Its record is kept if it has a purpose, which must not be paid again, and
 * if it is a contract call or on an EVM chain: the next transaction takes its nonce, so that only one of the
 * two can land. Otherwise null.
 */
function giveUp(payment: Payment): Payment | null {
  if (payment.kind === 'hard' || !payment.signed) return null;
  const isReplaced = payment.isCall || payment.family === 'evm';
  if (!payment.purpose && !isReplaced) return null;
  const status = payment.end ? 'settled' : 'dropped';
  return payment.status === status ? payment : { ...payment, status };
}

function noteRead(list: string): void {
  unread.delete(list);
  if (unread.size === 0) finishReading();
}

/** Adds a tombstone for each signed hand-off, the last one on top. */
function bury(entries: readonly Extract<Payment, { kind: 'hard' }>[]): void {
  if (entries.length === 0) return;
  const fresh = entries.toReversed().map((entry): OutboxTombstone => {
    const { txid, family, asset, queuedAt, expiresAt } = entry;
    return {
      txid,
      fam: family,
      sym: asset.symbol,
      signedAt: queuedAt,
      ...(expiresAt !== undefined && { expiresAt }),
      signer: signerKey(entry),
      slots: signaturesOf(entry).flatMap(({ slots }) => slots),
      stoppedAt: Date.now(),
    };
  });
  const older = getTombstones().filter((old) => fresh.every(({ txid }) => txid !== old.txid));
  tombstones.set([...fresh, ...older].slice(0, MAX_TOMBSTONES));
  forgetUsedUp();
}

/** Removes the hand-offs that nobody can deliver any more, because a landed payment has used their nonce. */
function forgetUsedUp(): void {
  const landed = getPayments().filter(({ end }) => end === 'landed' || end === 'failed');
  const isUsedUp = ({ signer, slots = [] }: OutboxTombstone) =>
    landed.some(
      (payment) =>
        signerKey(payment) === signer &&
        signaturesOf(payment).some((signed) => signed.slots.some((one) => usesUp(one, slots))),
    );
  const left = getTombstones().filter((tombstone) => !isUsedUp(tombstone));
  if (left.length < getTombstones().length) tombstones.set(left);
}

/** Nonces are used in order, so a landed transaction has also used up all lower ones. */
const usesUp = (landed: string, slots: readonly string[]): boolean =>
  slots.some(
    (one) => one === landed || (isDigits(one) && isDigits(landed) && BigInt(one) < BigInt(landed)),
  );
