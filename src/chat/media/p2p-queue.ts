import { type NostrEvent, readEvent } from '../../core/nostr/events.ts';
import { isRecord, parseJson } from '../../core/parse.ts';
import { createStore, type Store } from '../../core/store.ts';
import { isPubkey } from '../chat-state.ts';

/** A sealed file that has to be sent to one peer. */
export type P2pQueueEntry = {
  readonly peer: string;
  /** The file's name: the digest of its sealed bytes. */
  readonly f: string;
  /**
   * The gift wrap, as JSON, that announces the file after the transfer. Only entries from earlier versions
   * have it.
   */
  readonly wrap?: string;
  /** The seal inside that wrap. After some days a new wrap is made from it. */
  readonly seal?: NostrEvent;
  /** The public key of the file's sender. */
  readonly from: string;
  /** When the file was queued, in ms. */
  readonly at: number;
  /** The earliest time for the next attempt, in ms. */
  readonly retryAt?: number;
  /** The file no longer exists on this phone, so it can't be sent. */
  readonly isGone?: true;
};

export type P2pQueue = Store<readonly P2pQueueEntry[]>;
export type TransferState = 'queued' | 'sending' | 'done' | 'gone';

/** The queue of files, oldest first. */
export const p2pQueue: P2pQueue = createStore<readonly P2pQueueEntry[]>([]);
/** The names of the files that are being sent now. */
export const filesOnTheWay = createStore<ReadonlySet<string>>(new Set());

/** The name of the file that was received last. */
export const newestFile = createStore<string | null>(null);

export const p2pQueueToText = (): string | null =>
  p2pQueue.get().length > 0 ? JSON.stringify(p2pQueue.get()) : null;

/** Removes a file from the queue, because the message that names it couldn't be signed. */
export const dropP2pFile = (f: string): void =>
  p2pQueue.set(p2pQueue.get().filter((entry) => entry.f !== f));

/** Restores the stored queue. Damaged entries are dropped, the others stay. */
export function hydrateRtcQueue(text: string | null): void {
  const saved = parseJson(text);
  if (Array.isArray(saved)) p2pQueue.set(saved.flatMap((entry) => readEntry(entry) ?? []));
}

/** The state of a file's transfer. If no entry is left in the queue, all peers have received it. */
export function transferStateOf(f: string): TransferState {
  const entries = p2pQueue.get().filter((entry) => entry.f === f);
  if (entries.length === 0) return 'done';
  if (filesOnTheWay.get().has(f)) return 'sending';
  return entries.every(({ isGone }) => isGone) ? 'gone' : 'queued';
}

/** The peers who haven't received the file yet. */
export const peersWaitingFor = (f: string): readonly string[] =>
  p2pQueue.get().flatMap((entry) => (entry.f === f && !entry.isGone ? [entry.peer] : []));

/** The peers with files in the queue, without duplicates. */
export const peersWithQueuedFiles = (): readonly string[] => [
  ...new Set(p2pQueue.get().flatMap(({ peer, isGone }) => (isGone ? [] : [peer]))),
];

function readEntry(input: unknown): P2pQueueEntry | null {
  if (!isRecord(input)) return null;
  const { peer, f, wrap, from, at, retryAt, isGone } = input;
  const seal = readEvent(input.seal);
  if (typeof peer !== 'string' || !isPubkey(peer) || typeof f !== 'string') return null;
  if (typeof from !== 'string' || typeof at !== 'number') return null;
  return {
    peer,
    f,
    from,
    at,
    ...(typeof wrap === 'string' && { wrap }),
    ...(seal && { seal }),
    ...(typeof retryAt === 'number' && { retryAt }),
    ...(isGone === true && { isGone }),
  };
}
