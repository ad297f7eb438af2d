import { b64encode } from '../../core/bytes.ts';
import { msSince } from '../../core/ms-since.ts';
import type { Store } from '../../core/store.ts';
import type { DaduFiles } from '../../platform/media/files.ts';
import type { P2pQueue, P2pQueueEntry } from './p2p-queue.ts';
import { sendFrame, type TransferRtc } from './transfer-frames.ts';

export type SenderContext = {
  readonly files: Pick<DaduFiles, 'get'>;
  readonly queue: P2pQueue;
  readonly onTheWay: Store<ReadonlySet<string>>;
  readonly rtc: TransferRtc;
  /** False if the peer's phone wouldn't accept offers from this user yet. */
  readonly canReach: (peer: string) => boolean;
  /**
   * Sends the message that names the file, if it wasn't sent before. Resolves once the message is safely
   * stored.
   */
  readonly announce: (entry: P2pQueueEntry) => Promise<unknown>;
};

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

/** How often an absent peer was called, and when he is called next. */
type Absence = { readonly times: number; readonly askAt: number };

const CHUNK_BYTES = 16_384;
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

/** Sends the queued files to their peers, and calls peers who are absent. */
export function createFileSender(context: SenderContext) {
  const { files, queue, onTheWay, rtc, canReach, announce } = context;
  /** The peers for whom a file is being read, sent or announced. */
  const busy = new Set<string>();
  const sending = new Map<string, Sending>();
  const absent = new Map<string, Absence>();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isOver = false;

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
      if (sendFrame(rtc, peer, { m: 'begin', f: entry.f, s: blob.length, c: CHUNK_BYTES }))
        fill(started);
      else finish(started, false);
    } catch {
      release(entry, { retryAt: Date.now() + RETRY_COOLDOWN_MS });
    }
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
      if (!sendFrame(rtc, entry.peer, { m: 'chunk', i, b: b64encode(bytes) })) return false;
      current.next += 1;
    }
    if (current.acked < chunkCount || current.hasEnded) return true;
    current.hasEnded = true;
    return sendFrame(rtc, entry.peer, { m: 'end', f: entry.f });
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

  function takeAck(peer: string, i: number): void {
    const current = sending.get(peer);
    if (!current || !Number.isInteger(i) || i >= current.next) return;
    current.acked = Math.max(current.acked, i + 1);
    fill(current);
  }

  /** Called when the peer has stored the file or refused it. */
  function takeResult(peer: string, f: string, hasArrived: boolean): void {
    const current = sending.get(peer);
    if (current?.entry.f === f) finish(current, hasArrived);
  }

  return {
    flushQueueFor,
    flushAll,
    takeAck,
    takeResult,
    takeOpen(peer: string): void {
      absent.delete(peer);
      void startNext(peer);
    },
    takeClose(peer: string): void {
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
