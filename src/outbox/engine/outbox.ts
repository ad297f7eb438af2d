import { hasHistory } from '../../chains/has-history.ts';
import { createStore } from '../../core/store.ts';
import type { OutboxDraft, OutboxEntry, OutboxTombstone } from './entry.ts';
import type { Delay, Payment } from './payment.ts';
import {
  changePayment,
  getPayment,
  getPayments,
  replacePayments,
  subscribePayments,
} from './payment-list.ts';
import { parseSavedEntries, parseSavedTombstones } from './saved-entries.ts';
import { openSignatures, signaturesOf } from './signatures.ts';
import { tellBalances } from './tell-balances.ts';

/** Entries in the outbox, whatever their kind and status. */
export const MAX_QUEUE = 25;
const MAX_TOMBSTONES = 20;
/** An equal payment that is made soon after may get the same id. */
const KEEP_SETTLED_MS = 60 * 60_000;
const KEEP_PURPOSE_MS = 30 * 24 * 60 * 60_000;

subscribePayments(tellBalances);

const tombstones = createStore<readonly OutboxTombstone[]>([]);

/** The newest first. */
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

/** Whether this is one of the outbox's own entries, where the user finds what he can do about the payment. */
export const isInOutbox = (payment: OutboxDraft): boolean =>
  getOutbox().some((entry) => entry === payment);

const SHOWN: readonly Payment['status'][] = ['queued', 'sending', 'parked', 'stuck', 'behind'];

const isShown = (payment: Payment): payment is OutboxEntry => SHOWN.includes(payment.status);

/** Hears of changes of either list. */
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

/** False until both lists were loaded. What was queued before would be lost to them. */
export const isOutboxRead = (): boolean => unread.size === 0;
export const whenOutboxRead = (): Promise<void> => whenRead;

/** Takes what was stored; null when nothing was. Text that is no list changes nothing. */
export function hydrateOutbox(text: string | null): void {
  const saved = parseSavedEntries(text);
  // What was signed may be on its way: it must not be forgotten.
  const isSigned = (payment: Payment) => signaturesOf(payment).length > 0;
  const unsigned = saved?.filter((payment) => !isSigned(payment) && isShown(payment));
  const kept = new Set(unsigned?.slice(0, MAX_QUEUE));
  if (saved) replacePayments(saved.filter((payment) => isSigned(payment) || kept.has(payment)));
  noteRead('outbox');
}

export function hydrateTombstones(text: string | null): void {
  const saved = parseSavedTombstones(text)?.slice(0, MAX_TOMBSTONES);
  if (saved && saved.length + getTombstones().length > 0) tombstones.set(saved);
  noteRead('tombstones');
}

/** A send that is under way and isn't signed yet has not gone out: after a crash it just waits. */
export const outboxToJson = (): string =>
  JSON.stringify(
    getPayments().map((payment) =>
      payment.status === 'sending' && openSignatures(payment).length === 0
        ? { ...payment, status: 'queued' }
        : payment,
    ),
  );
export const tombstonesToJson = (): string => JSON.stringify(getTombstones());

/** The wallet was erased: both lists go. */
export function clearOutbox(): void {
  replacePayments([]);
  if (getTombstones().length > 0) tombstones.set([]);
}

/**
 * What goes out next: signed sends first, as their fees are fixed and get old. Then what was signed before,
 * as the sender's next payment may have to wait for it.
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

/** After a failure that may pass. */
export function markQueued(id: string, lastError: string): void {
  changePayment(id, (entry) => {
    if (entry.status !== 'sending') return entry;
    const attempts = entry.attempts + 1;
    return { ...entry, status: 'queued', attempts, lastAttemptAt: Date.now(), lastError };
  });
}

/** Its network couldn't be reached: that was no attempt. */
export function markUntried(id: string): void {
  changePayment(id, (entry) =>
    entry.status === 'sending' ? { ...entry, status: 'queued' } : entry,
  );
}

/** From now on the entry waits for the user, unless it was seen to land meanwhile. */
export const markParked = (id: string, lastError: string): void => park(id, lastError);

/** Nobody has refused the entry's transaction: it goes out again by itself, and the user may discard it. */
export const markUnanswered = (id: string, lastError: string): void => park(id, lastError, true);

function park(id: string, lastError: string, isUnanswered?: true): void {
  changePayment(id, (entry) => {
    const isSaid = entry.lastError === lastError && entry.isUnanswered === isUnanswered;
    if (entry.end === 'landed' || (entry.status === 'parked' && isSaid)) return entry;
    return { ...entry, status: 'parked', parkedAt: Date.now(), lastError, isUnanswered };
  });
}

/**
 * The network has the send. What was signed is followed until it has landed; the user sees a delay. Nodes that are
 * behind also take what has looked lost: then its end is open again.
 */
export function completeIntent(id: string, delay?: Delay): void {
  changePayment(id, (entry) => {
    if (signaturesOf(entry).length === 0) return null;
    if (entry.end === 'landed') return { ...entry, status: 'settled' };
    const status = delay ?? 'sent';
    if (status === entry.status && !entry.end) return entry;
    const { end: _, endedAt: __, ...open } = entry;
    return { ...open, status };
  });
}

/** The payment has ended, and the user knows or needn't know. */
export function settleQuietly(id: string): void {
  changePayment(id, (entry) => ({ ...entry, status: 'settled' }));
}

/** Lets go of what has ended long enough ago, and is listed elsewhere or was never paid. */
export function forgetSettled(): void {
  const isOver = (payment: Payment) => {
    if (payment.end === 'landed' && !hasHistory(payment.asset)) return false;
    const keepMs = payment.kind === 'intent' && payment.purpose ? KEEP_PURPOSE_MS : KEEP_SETTLED_MS;
    return payment.status === 'settled' && Date.now() - (payment.endedAt ?? 0) > keepMs;
  };
  if (getPayments().some(isOver)) {
    replacePayments(getPayments().filter((payment) => !isOver(payment)));
  }
}

/** The user gave the send up. */
export const discardIntent = (id: string): void => changePayment(id, giveUp);

/** The user wants a parked send to go out after all. */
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

/** The user gives a signed send up, which another phone may still deliver. */
export function stopHardSend(id: string): void {
  const entry = getPayment(id);
  if (entry?.kind !== 'hard') return;
  changePayment(id, () => null);
  bury([entry]);
}

/** Drops sends that the user has given up. A signed one may still be delivered by another phone. */
export function discardQueued(gone: readonly OutboxEntry[]): void {
  const isGone = (payment: Payment) => gone.some(({ id }) => id === payment.id);
  replacePayments(
    getPayments().flatMap((payment) => (isGone(payment) ? (giveUp(payment) ?? []) : payment)),
  );
  bury(gone.filter((entry) => entry.kind === 'hard'));
}

/**
 * What was signed may still go through: then its purpose must not be paid again, and of a call whatever is made
 * next has to take the place.
 */
function giveUp(payment: Payment): Payment | null {
  if (payment.kind === 'hard' || !payment.signed) return null;
  if (!payment.purpose && !payment.isCall) return null;
  return { ...payment, status: payment.end ? 'settled' : 'dropped' };
}

function noteRead(list: string): void {
  unread.delete(list);
  if (unread.size === 0) finishReading();
}

/** Leaves a tombstone for each signed send, the last one on top. */
function bury(entries: readonly Extract<Payment, { kind: 'hard' }>[]): void {
  if (entries.length === 0) return;
  const fresh = entries.toReversed().map(
    ({ txid, family, asset, queuedAt, expiresAt }): OutboxTombstone => ({
      txid,
      fam: family,
      sym: asset.symbol,
      signedAt: queuedAt,
      ...(expiresAt !== undefined && { expiresAt }),
    }),
  );
  const older = getTombstones().filter((old) => fresh.every(({ txid }) => txid !== old.txid));
  tombstones.set([...fresh, ...older].slice(0, MAX_TOMBSTONES));
}
