import { type NostrEvent, readEvent } from '../../core/nostr/events.ts';
import { isRecord, parseJson } from '../../core/parse.ts';
import { createStore, type Store } from '../../core/store.ts';
import { isPubkey } from '../chat-state.ts';

/** A sealed file that waits for one peer. */
export type P2pQueueEntry = {
  readonly peer: string;
  /** The file's name: the digest of its sealed bytes. */
  readonly f: string;
  /** Only from earlier versions: the gift wrap, as JSON, that announces the file once it has arrived. */
  readonly wrap?: string;
  /** What the wrap holds, so that it can be wrapped anew after some days. */
  readonly seal?: NostrEvent;
  /** Whose file it is. */
  readonly from: string;
  /** When it was queued, in ms. */
  readonly at: number;
  /** Not before this time, in ms. */
  readonly retryAt?: number;
  /** The device has lost the file: it will never arrive. */
  readonly isGone?: true;
};

export type P2pQueue = Store<readonly P2pQueueEntry[]>;
export type TransferState = 'queued' | 'sending' | 'done' | 'gone';

/** In the order in which the files were queued. */
export const p2pQueue: P2pQueue = createStore<readonly P2pQueueEntry[]>([]);
/** Names of the files that are on their way right now. */
export const filesOnTheWay = createStore<ReadonlySet<string>>(new Set());

/** The name of the file that came last. */
export const newestFile = createStore<string | null>(null);

export const p2pQueueToText = (): string | null =>
  p2pQueue.get().length > 0 ? JSON.stringify(p2pQueue.get()) : null;

/** The message that was to name the file couldn't be signed. */
export const dropP2pFile = (f: string): void =>
  p2pQueue.set(p2pQueue.get().filter((entry) => entry.f !== f));

/** Damaged entries go, the others stay. */
export function hydrateRtcQueue(text: string | null): void {
  const saved = parseJson(text);
  if (Array.isArray(saved)) p2pQueue.set(saved.flatMap((entry) => readEntry(entry) ?? []));
}

/** A file that waits for nobody any more has arrived everywhere. */
export function transferStateOf(f: string): TransferState {
  const entries = p2pQueue.get().filter((entry) => entry.f === f);
  if (entries.length === 0) return 'done';
  if (filesOnTheWay.get().has(f)) return 'sending';
  return entries.every(({ isGone }) => isGone) ? 'gone' : 'queued';
}

/** Whom the file still has to reach. */
export const peersWaitingFor = (f: string): readonly string[] =>
  p2pQueue.get().flatMap((entry) => (entry.f === f && !entry.isGone ? [entry.peer] : []));

/** Each once, in the order of their files. */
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
