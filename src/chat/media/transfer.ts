import { b64decodeBytes, b64encode, concatBytes } from '../../core/bytes.ts';
import { msSince } from '../../core/ms-since.ts';
import { isRecord, parseJson } from '../../core/parse.ts';
import type { Store } from '../../core/store.ts';
import type { DaduFiles } from '../../platform/media/files.ts';
import { isPubkey } from '../chat-state.ts';
import { P2P_FILE_MAX_BYTES } from './limits.ts';
import type { P2pQueue, P2pQueueEntry } from './p2p-queue.ts';
import type { Rtc } from './rtc.ts';

type TransferContext = {
  readonly files: Pick<DaduFiles, 'get' | 'put'>;
  readonly queue: P2pQueue;
  readonly onTheWay: Store<ReadonlySet<string>>;
  readonly rtc: Pick<Rtc, 'rtcChannelOpen' | 'rtcConnect' | 'rtcSendOnChannel'>;
  /** False if the peer's phone wouldn't accept offers from this user yet. */
  readonly canReach: (peer: string) => boolean;
  /** Called when a file was received. */
  readonly onReceived: (f: string) => void;
  /** The names of the files in messages. */
  readonly listNamed: () => ReadonlySet<string>;
  readonly digest: (blob: Uint8Array) => Promise<string>;
  /**
   * Sends the message that names the file, if it wasn't sent before. Resolves once the message is safely
   * stored.
   */
  readonly announce: (entry: P2pQueueEntry) => Promise<unknown>;
  /** The files from this peer that this phone lacks, because they went to another phone of the user. */
  readonly listMissing: (peer: string) => Promise<readonly string[]>;
  /** Called when a peer requests a file that another of his phones has received. */
  readonly onWanted: (peer: string, f: string) => void;
};

/** The frames on the channel between two phones. They are sent as JSON with `rt` 1. */
type TransferFrame =
  | { readonly m: 'begin'; readonly f: string; readonly s: number; readonly c: number }
  | { readonly m: 'chunk'; readonly i: number; readonly b: string }
  | { readonly m: 'ack'; readonly i: number }
  | { readonly m: 'end' | 'ok' | 'err' | 'want'; readonly f: string };

type Sending = {
  readonly entry: P2pQueueEntry;
  readonly blob: Uint8Array;
  /** The index of the next chunk to send. */
  next: number;
  /** The number of chunks that the peer has confirmed. */
  acked: number;
  hasEnded: boolean;
  timer?: ReturnType<typeof setTimeout>;
};

type Assembly = {
  readonly f: string;
  readonly size: number;
  readonly chunks: Uint8Array[];
  length: number;
};

/** How often an absent peer was called, and when he is called next. */
type Absence = { readonly times: number; readonly askAt: number };

const CHUNK_BYTES = 16_384;
/** The smallest chunk, except for the last one. Millions of tiny chunks would use up the memory. */
const LEAST_CHUNK_BYTES = 1024;
/**
 * The most files per peer that no message has named yet. Each can have 10 MB, so further ones are refused.
 */
const MOST_UNNAMED = 20;
/** The most chunks without a confirmation. */
const CHUNK_WINDOW = 4;
const ACK_STALL_MS = 20_000;
const RETRY_COOLDOWN_MS = 30_000;
/** The longest pause between two calls. Each call costs the relays some events. */
const LONGEST_PAUSE_MS = 600_000;
const SHORTEST_PAUSE_MS = 1000;
/**
 * After this time the phone stops calling for a file. It is still sent if the peer connects, or if the user
 * opens the conversation.
 */
const LONGEST_CALLING_MS = 30 * 86_400_000;

/** Sends sealed files directly to other phones, and stores those that it receives. */
export function createTransfer(context: TransferContext) {
  const { files, queue, onTheWay, rtc, canReach, onReceived, listNamed, digest, announce } =
    context;
  const { listMissing, onWanted } = context;
  /** The peers for whom a file is being read, sent or announced. */
  const busy = new Set<string>();
  const sending = new Map<string, Sending>();
  const assemblies = new Map<string, Assembly>();
  /** By peer: files that were received since the app's start and that no message has named yet. */
  const received = new Map<string, ReadonlySet<string>>();
  const absent = new Map<string, Absence>();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isOver = false;

  const send = (peer: string, frame: TransferFrame): boolean =>
    rtc.rtcSendOnChannel(peer, JSON.stringify({ rt: 1, ...frame }));

  /** Sends waiting files now, without regard to any pause, because the user or the peer wants them. */
  function flushQueueFor(peer: string): void {
    absent.delete(peer);
    if (queue.get().some((entry) => entry.peer === peer && entry.retryAt)) {
      queue.set(
        queue.get().map((entry) => {
          const { retryAt, ...rest } = entry;
          return entry.peer === peer ? rest : entry;
        }),
      );
    }
    void startNext(peer);
  }

  function flushAll(): void {
    for (const peer of listExpected()) flushQueueFor(peer);
  }

  /** The peers who are still called for a file. */
  const listExpected = () => new Set(listCalledFor().map(({ peer }) => peer));

  const listCalledFor = () =>
    queue.get().filter(({ isGone, at }) => !isGone && msSince(at) < LONGEST_CALLING_MS);

  /** Sends the next file to a peer. Each peer gets one file at a time. */
  async function startNext(peer: string): Promise<void> {
    const entry = findNext(peer);
    if (isOver || busy.has(peer) || !entry) return planNext();
    if (!rtc.rtcChannelOpen(peer)) return ask(peer);
    busy.add(peer);
    onTheWay.set(new Set(onTheWay.get()).add(entry.f));
    try {
      const blob = await files.get(entry.f);
      if (!blob) return release(entry, { isGone: true });
      const started: Sending = { entry, blob, next: 0, acked: 0, hasEnded: false };
      sending.set(peer, started);
      if (send(peer, { m: 'begin', f: entry.f, s: blob.length, c: CHUNK_BYTES })) fill(started);
      else finish(started, false);
    } catch {
      release(entry, { retryAt: Date.now() + RETRY_COOLDOWN_MS });
    }
  }

  /** Requests missing files from the peer, or connects to him first. */
  async function fetchMissing(peer: string): Promise<void> {
    const missing = await listMissing(peer);
    if (isOver || missing.length === 0) return;
    if (rtc.rtcChannelOpen(peer)) for (const f of missing) send(peer, { m: 'want', f });
    else await rtc.rtcConnect(peer).catch(() => {});
  }

  const findNext = (peer: string): P2pQueueEntry | undefined =>
    queue
      .get()
      .find((entry) => entry.peer === peer && !entry.isGone && (entry.retryAt ?? 0) <= Date.now());

  /** Calls an absent peer, with exponential backoff. */
  function ask(peer: string): void {
    const { times, askAt } = absent.get(peer) ?? { times: 0, askAt: 0 };
    if (askAt <= Date.now()) {
      const pauseMs = Math.min(LONGEST_PAUSE_MS, RETRY_COOLDOWN_MS * 2 ** times);
      absent.set(peer, { times: times + 1, askAt: Date.now() + pauseMs });
      if (canReach(peer)) rtc.rtcConnect(peer).catch(() => {});
    }
    planNext();
  }

  function planNext(): void {
    clearTimeout(timer);
    if (isOver) return;
    const times = listCalledFor().flatMap(({ peer, retryAt = 0 }) =>
      busy.has(peer) ? [] : [Math.max(retryAt, absent.get(peer)?.askAt ?? 0)],
    );
    if (times.length === 0) return;
    const pauseMs = Math.max(SHORTEST_PAUSE_MS, Math.min(...times) - Date.now());
    timer = setTimeout(() => {
      for (const peer of listExpected()) void startNext(peer);
    }, pauseMs);
  }

  /** Sends as many chunks as may be unconfirmed, and the end frame after the last chunk. */
  function fill(current: Sending): void {
    clearTimeout(current.timer);
    if (sendMore(current)) current.timer = setTimeout(() => finish(current, false), ACK_STALL_MS);
    else finish(current, false);
  }

  function sendMore(current: Sending): boolean {
    const { entry, blob } = current;
    const chunkCount = Math.ceil(blob.length / CHUNK_BYTES);
    while (current.next < Math.min(chunkCount, current.acked + CHUNK_WINDOW)) {
      const i = current.next;
      const bytes = blob.subarray(i * CHUNK_BYTES, (i + 1) * CHUNK_BYTES);
      if (!send(entry.peer, { m: 'chunk', i, b: b64encode(bytes) })) return false;
      current.next += 1;
    }
    if (current.acked < chunkCount || current.hasEnded) return true;
    current.hasEnded = true;
    return send(entry.peer, { m: 'end', f: entry.f });
  }

  function finish(current: Sending, hasArrived: boolean): void {
    const { entry, timer } = current;
    if (sending.get(entry.peer) !== current) return;
    clearTimeout(timer);
    sending.delete(entry.peer);
    const later = () => release(entry, { retryAt: Date.now() + RETRY_COOLDOWN_MS });
    if (hasArrived) announce(entry).then(() => release(entry, null), later);
    else later();
  }

  /**
   * Removes the file from the queue, or changes its entry if `change` is given. Then the next file is sent.
   */
  function release(entry: P2pQueueEntry, change: Partial<P2pQueueEntry> | null): void {
    busy.delete(entry.peer);
    const others = new Set(onTheWay.get());
    others.delete(entry.f);
    onTheWay.set(others);
    queue.set(
      queue.get().flatMap((held) => {
        if (held.peer !== entry.peer || held.f !== entry.f) return [held];
        return change ? [{ ...held, ...change }] : [];
      }),
    );
    void startNext(entry.peer);
  }

  /** Handles a frame from the channel. True if the text was one. */
  function handleFrame(peer: string, text: string): boolean {
    const frame = parseJson(text);
    if (!isRecord(frame) || frame.rt !== 1) return false;
    const { m, f, s, c, i, b } = frame;
    const hasName = typeof f === 'string';
    if (m === 'begin' && hasName && typeof s === 'number' && typeof c === 'number')
      begin(peer, f, s);
    else if (m === 'chunk' && typeof i === 'number' && typeof b === 'string') take(peer, i, b);
    else if (m === 'end' && hasName) void complete(peer, f);
    else if (m === 'want' && hasName) onWanted(peer, f);
    else if (m === 'ack' && typeof i === 'number') takeAck(peer, i);
    else if ((m === 'ok' || m === 'err') && hasName) {
      const current = sending.get(peer);
      if (current?.entry.f === f) finish(current, m === 'ok');
    }
    return true;
  }

  function takeAck(peer: string, i: number): void {
    const current = sending.get(peer);
    if (!current || !Number.isInteger(i) || i >= current.next) return;
    current.acked = Math.max(current.acked, i + 1);
    fill(current);
  }

  function begin(peer: string, f: string, size: number): void {
    if (!isPubkey(f) || !(size >= 1 && size <= P2P_FILE_MAX_BYTES)) return;
    const assembly = { f, size, chunks: [], length: 0 };
    assemblies.set(peer, assembly);
    if (!hasRoomFor(peer, f)) refuse(peer, assembly);
  }

  function hasRoomFor(peer: string, f: string): boolean {
    const names = new Set(received.get(peer)).add(f);
    if (names.size > MOST_UNNAMED) {
      for (const name of listNamed()) names.delete(name);
      if (names.size > MOST_UNNAMED) return false;
    }
    received.set(peer, names);
    return true;
  }

  function refuse(peer: string, assembly: Assembly): void {
    if (assemblies.get(peer) !== assembly) return;
    assemblies.delete(peer);
    send(peer, { m: 'err', f: assembly.f });
  }

  function take(peer: string, i: number, base64: string): void {
    const assembly = assemblies.get(peer);
    if (assembly?.chunks.length !== i) return;
    const chunk = decode(base64);
    assembly.length += chunk?.length ?? 0;
    const isLast = assembly.length === assembly.size;
    const isTooSmall = !chunk || chunk.length < (isLast ? 1 : LEAST_CHUNK_BYTES);
    if (isTooSmall || assembly.length > assembly.size) refuse(peer, assembly);
    else {
      assembly.chunks.push(chunk);
      send(peer, { m: 'ack', i });
    }
  }

  async function complete(peer: string, f: string): Promise<void> {
    const assembly = assemblies.get(peer);
    assemblies.delete(peer);
    if (assembly?.f !== f) return;
    try {
      const blob = concatBytes(...assembly.chunks);
      const isWhole = blob.length === assembly.size && (await digest(blob)) === f;
      if (isWhole) await files.put(f, blob);
      send(peer, { m: isWhole ? 'ok' : 'err', f });
      if (isWhole) onReceived(f);
    } catch {
      send(peer, { m: 'err', f });
    }
  }

  return {
    flushQueueFor,
    flushAll,
    fetchMissing,
    handleFrame,
    /** Called when the connection to the peer is open. */
    takeOpen(peer: string): void {
      absent.delete(peer);
      void startNext(peer);
      void fetchMissing(peer);
    },
    /** Called when the connection was lost. Unfinished transfers start again later. */
    takeClose(peer: string): void {
      assemblies.delete(peer);
      const current = sending.get(peer);
      if (current) finish(current, false);
    },
    stop(): void {
      isOver = true;
      clearTimeout(timer);
      for (const { timer } of sending.values()) clearTimeout(timer);
      onTheWay.set(new Set());
    },
  };
}

export type Transfer = ReturnType<typeof createTransfer>;

function decode(base64: string): Uint8Array | null {
  try {
    return b64decodeBytes(base64);
  } catch {
    return null;
  }
}
