import { createStore } from '../core/store.ts';
import type { WalletRegistry } from '../wallet/registry.ts';
import type { HardEntry, OutboxEntry, OutboxTombstone } from './entry.ts';
import { parseSavedEntries, parseSavedTombstones } from './saved-entries.ts';
import { hasSigningWallet } from './signing-wallet.ts';

/** Entries in the outbox, whatever their kind and status. */
export const MAX_QUEUE = 25;
const MAX_TOMBSTONES = 20;

const outbox = createStore<readonly OutboxEntry[]>([]);
const tombstones = createStore<readonly OutboxTombstone[]>([]);

/** The sends that this phone still has to deliver, the oldest first. */
export const getOutbox = outbox.get;
/** The newest first. */
export const getTombstones = tombstones.get;

/** Hears of changes of either list. */
export function subscribeOutbox(listener: () => void): () => void {
  const subscriptions = [outbox.subscribe(listener), tombstones.subscribe(listener)];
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
  const saved = parseSavedEntries(text)?.slice(0, MAX_QUEUE);
  if (saved && saved.length + getOutbox().length > 0) outbox.set(saved);
  noteRead('outbox');
}

export function hydrateTombstones(text: string | null): void {
  const saved = parseSavedTombstones(text)?.slice(0, MAX_TOMBSTONES);
  if (saved && saved.length + getTombstones().length > 0) tombstones.set(saved);
  noteRead('tombstones');
}

export const outboxToJson = (): string => JSON.stringify(getOutbox());
export const tombstonesToJson = (): string => JSON.stringify(getTombstones());

/** The wallet was erased: both lists go. */
export function clearOutbox(): void {
  if (getOutbox().length > 0) outbox.set([]);
  if (getTombstones().length > 0) tombstones.set([]);
}

/** Puts a new entry at the end. */
export function appendEntry(entry: OutboxEntry): void {
  outbox.set([...getOutbox(), entry]);
}

/** What goes out next: signed sends first, as their fees are fixed and get old. */
export function peekSend(): OutboxEntry | null {
  const queued = getOutbox().filter(({ status }) => status === 'queued');
  return queued.find(({ kind }) => kind === 'hard') ?? queued[0] ?? null;
}

export function markSending(id: string): void {
  change(id, (entry) => (entry.status === 'queued' ? { ...entry, status: 'sending' } : entry));
}

/** After a failure that may pass. */
export function markQueued(id: string, lastError: string): void {
  change(id, (entry) => {
    if (entry.status !== 'sending') return entry;
    const attempts = entry.attempts + 1;
    return { ...entry, status: 'queued', attempts, lastAttemptAt: Date.now(), lastError };
  });
}

/** From now on the entry waits for the user. */
export function markParked(id: string, lastError: string): void {
  change(id, (entry) => ({ ...entry, status: 'parked', parkedAt: Date.now(), lastError }));
}

/**
 * Notes the transaction that an intent was signed as. False when the intent has left the outbox: then
 * it may not be broadcast.
 */
export function noteSigned(id: string, sentTxid: string, sentNonce: string): boolean {
  const entry = getOutbox().find((other) => other.id === id);
  if (entry?.kind !== 'intent' || entry.status !== 'sending') return false;
  const { earlierTxids = [] } = entry;
  const rivals =
    entry.sentNonce === sentNonce && entry.sentTxid ? [...earlierTxids, entry.sentTxid] : [];
  change(id, () => ({
    ...entry,
    sentTxid,
    sentNonce,
    earlierTxids: rivals.filter((txid) => txid !== sentTxid),
  }));
  return true;
}

/** The send was delivered. */
export const completeIntent = (id: string): void => remove(id);
/** The user gave the send up. */
export const discardIntent = (id: string): void => remove(id);

/** The user wants a parked send to go out after all. */
export function retryIntent(id: string): void {
  change(id, (entry) =>
    entry.status === 'parked'
      ? { ...entry, status: 'queued', parkedAt: undefined, lastError: undefined }
      : entry,
  );
}

/** The user gives a signed send up, which another phone may still deliver. */
export function stopHardSend(id: string): void {
  const entry = getOutbox().find((other) => other.id === id);
  if (entry?.kind !== 'hard') return;
  remove(id);
  bury([entry]);
}

/** Removes the sends of wallets that the user no longer has, and gives their number. */
export function pruneOutboxForRegistry(registry: WalletRegistry): number {
  const entries = getOutbox();
  const kept = entries.filter((entry) => hasSigningWallet(entry, registry));
  if (kept.length === entries.length) return 0;
  outbox.set(kept);
  bury(entries.filter((entry) => entry.kind === 'hard' && !kept.includes(entry)) as HardEntry[]);
  return entries.length - kept.length;
}

function noteRead(list: string): void {
  unread.delete(list);
  if (unread.size === 0) finishReading();
}

function change(id: string, alter: (entry: OutboxEntry) => OutboxEntry): void {
  const entries = getOutbox();
  const next = entries.map((entry) => (entry.id === id ? alter(entry) : entry));
  if (next.some((entry, at) => entry !== entries[at])) outbox.set(next);
}

function remove(id: string): void {
  const kept = getOutbox().filter((entry) => entry.id !== id);
  if (kept.length < getOutbox().length) outbox.set(kept);
}

/** Leaves a tombstone for each signed send, the last one on top. */
function bury(entries: readonly HardEntry[]): void {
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
