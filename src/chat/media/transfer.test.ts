/*
 * Lets two transfers talk to each other in memory: a frame that one phone sends reaches the
 * other's handler in a microtask, and fake timers drive the pauses. Each phone has its own files
 * and queue, while both share the state of the connection and the logs of sent frames and received
 * files. Most tests queue a file, cut or restore the connection, move the clock and then look at
 * the logs and the stores. One test feeds a single phone with handmade frames instead, to check
 * its answers.
 */
import { createHash } from 'node:crypto';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createStore } from '../../core/store.ts';
import { createFiles } from '../../platform/media/files.ts';
import { memoryTable } from '../../platform/storage/table.ts';
import { testKey } from '../test-messages.ts';
import type { P2pQueueEntry } from './p2p-queue.ts';
import { createTransfer } from './transfer.ts';

const [ANN, BOB] = [testKey(1), testKey(2)];
const nameOf = (blob: Uint8Array) => createHash('sha256').update(blob).digest('hex');
/**
 * A file's name is its digest, so files of different lengths also get different names.
 */
const fileOf = (length: number) => Uint8Array.from({ length }, (_, at) => (at * 7) % 256);

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** Connects two phones. The connection can be cut, and `onLine` can drop or change frames. */
function connectPhones(
  onLine: (text: string) => string | null = (text) => text,
  named = new Set<string>(),
) {
  let isOpen = true;
  let hasAnswered = true;
  const said: string[] = [];
  const received: string[] = [];
  // Each callback refers to the other phone before both exist. That works because frames are
  // delivered only after the setup.
  const ann = createPhone(BOB, (text) => bob.transfer.handleFrame(ANN, text));
  const bob = createPhone(ANN, (text) => ann.transfer.handleFrame(BOB, text));

  function createPhone(peer: string, deliver: (text: string) => void) {
    const files = createFiles(memoryTable());
    const queue = createStore<readonly P2pQueueEntry[]>([]);
    const announced: string[] = [];
    const calls: number[] = [];
    const missing: string[] = [];
    const wanted: string[] = [];
    const transfer = createTransfer({
      files,
      queue,
      onTheWay: createStore<ReadonlySet<string>>(new Set()),
      rtc: {
        rtcChannelOpen: () => isOpen,
        rtcConnect: async () => void calls.push(Date.now()),
        rtcSendOnChannel(_, text) {
          if (!isOpen) return false;
          // Logged before `onLine` can change or drop it, so this list shows what was sent and not
          // what arrived.
          said.push(text);
          const heard = onLine(text);
          // Delivery waits until the sender's call has returned, as on a real channel. The
          // connection is checked again, so that frames on their way are lost when it is cut.
          if (heard !== null) queueMicrotask(() => isOpen && deliver(heard));
          return true;
        },
      },
      canReach: () => hasAnswered,
      onReceived: (f) => void received.push(f),
      listNamed: () => named,
      digest: async (blob) => nameOf(blob),
      async announce(entry) {
        // Until the message is on the disk, the file is known only from the queue.
        await new Promise((resolve) => setTimeout(resolve, 1));
        // An entry that leaves the queue before its announcement has finished isn't recorded, so
        // the tests notice a removal that comes too early.
        if (queue.get().some(({ f }) => f === entry.f)) announced.push(entry.wrap ?? '');
      },
      listMissing: async () => missing,
      onWanted: (_, f) => void wanted.push(f),
    });
    return {
      files,
      queue,
      announced,
      calls,
      missing,
      wanted,
      transfer,
      async send(blob: Uint8Array, wrap: string): Promise<string> {
        const f = nameOf(blob);
        await files.put(f, blob);
        // The file is stored before it is queued, because flushing may read it at once.
        queue.set([...queue.get(), { peer, f, wrap, from: 'me', at: Date.now() }]);
        transfer.flushQueueFor(peer);
        return f;
      },
    };
  }

  return {
    ann,
    bob,
    said,
    received,
    setAnswered(next: boolean): void {
      hasAnswered = next;
    },
    setOpen(next: boolean): void {
      // Changed before the phones are told, so that frames which they send in response to an
      // opening get through.
      isOpen = next;
      const tell = next ? 'takeOpen' : 'takeClose';
      ann.transfer[tell](BOB);
      bob.transfer[tell](ANN);
    },
  };
}

const frames = (said: readonly string[], m: string) =>
  said.map((text) => JSON.parse(text)).filter((frame) => frame.m === m);

test('files are sent one after the other, and each is announced after its arrival', async () => {
  const { ann, bob, said, received } = connectPhones();
  const blobs = [fileOf(16_384), fileOf(16_385), fileOf(200_000)];
  const names = [];
  for (const [at, blob] of blobs.entries()) names.push(await ann.send(blob, `wrap ${at}`));
  await vi.advanceTimersByTimeAsync(100);
  expect(ann.announced).toEqual(['wrap 0', 'wrap 1', 'wrap 2']);
  expect(ann.queue.get()).toEqual([]);
  expect(received).toEqual(names);
  for (const [at, f] of names.entries()) expect(await bob.files.get(f)).toEqual(blobs[at]);
  // `c` is the size of a chunk, not their number: it stays 16,384 although the second chunk holds
  // a single byte.
  expect(frames(said, 'begin')[1]).toEqual({
    rt: 1,
    m: 'begin',
    f: names[1],
    s: 16_385,
    c: 16_384,
  });
  // 16,384 bytes fill exactly one chunk, one more byte needs a second, and 200,000 / 16,384 = 12.2
  // needs 13.
  expect(frames(said, 'chunk')).toHaveLength(1 + 2 + 13);
});

test('an interrupted transfer starts again after a pause, and the file is announced once', async () => {
  let chunksLeft = 5;
  const phones = connectPhones((text) => {
    // The cut is queued before the delivery of the fifth chunk, so that chunk is lost too. The
    // counter then goes below zero, and the second attempt isn't cut.
    if (text.includes('"chunk"') && --chunksLeft === 0) queueMicrotask(() => phones.setOpen(false));
    return text;
  });
  const { ann, bob, setOpen } = phones;
  const f = await ann.send(fileOf(150_000), 'wrap');
  await vi.advanceTimersByTimeAsync(29_000);
  setOpen(true);
  expect(ann.announced).toEqual([]);
  await vi.advanceTimersByTimeAsync(2000);
  expect(ann.announced).toEqual(['wrap']);
  expect(await bob.files.has(f)).toBe(true);
});

// The number is the extra time before the first check; the next attempt has to fall into the 30
// seconds after it. The changed chunk starts at byte 16,384, whose value is 16,384 * 7 % 256 = 0,
// so its base64 starts with AA. AB turns the byte after it from 7 into 23 and keeps the length, so
// only the digest can reveal the change.
test.each<[string, (text: string) => string | null, number]>([
  ['lost confirmations', (text) => (text.includes('"ack"') ? null : text), 20_000],
  ['a changed chunk', (text) => text.replace('"i":1,"b":"AA', '"i":1,"b":"AB'), 0],
  ['more bytes than announced', (text) => text.replace('"s":40000', '"s":30000'), 0],
  ['fewer bytes than announced', (text) => text.replace('"s":40000', '"s":50000'), 0],
])('%s: the file is not stored or announced, but sent again', async (_, onLine, afterMs) => {
  const { ann, bob, said } = connectPhones(onLine);
  const f = await ann.send(fileOf(40_000), 'wrap');
  await vi.advanceTimersByTimeAsync(afterMs + 100);
  expect(frames(said, 'begin')).toHaveLength(1);
  await vi.advanceTimersByTimeAsync(30_000);
  expect(frames(said, 'begin')).toHaveLength(2);
  // `onLine` spoils the second attempt in the same way, so it can't succeed either.
  expect(ann.announced).toEqual([]);
  expect(await bob.files.has(f)).toBe(false);
  ann.transfer.stop();
});

test('a sender’s files are refused after twenty that no message names', async () => {
  const named = new Set<string>();
  const { ann, bob, said } = connectPhones(undefined, named);
  const names: string[] = [];
  for (let size = 1; size <= 30; size += 1) names.push(await ann.send(fileOf(size), `${size}`));
  await vi.advanceTimersByTimeAsync(100);
  expect((await bob.files.list()).size).toBe(20);
  expect(frames(said, 'err')).toHaveLength(10);
  // Of the 20 stored files, 5 remain unnamed. The 10 refused ones then fit, because 5 + 10 is
  // below the limit.
  for (const name of names.slice(0, 15)) named.add(name);
  await vi.advanceTimersByTimeAsync(31_000);
  expect((await bob.files.list()).size).toBe(30);
});

const blob = fileOf(2048);
/**
 * Chunks of 1024 bytes, unlike the 16,384 that the sender uses: the receiver has to follow the
 * announced size.
 */
const begin = { m: 'begin', f: nameOf(blob), s: 2048, c: 1024 };
const chunk = (i: number) => ({
  m: 'chunk',
  i,
  b: Buffer.from(blob.subarray(i * 1024, (i + 1) * 1024)).toString('base64'),
});

// The answers stop at the first frame that breaks the rules. With 1500 bytes announced, chunk 0
// fits, but chunk 1 would make 2048 and causes an error. A repeated or skipped chunk, or an end
// that names another file, gets no answer at all.
test.each<[string, readonly object[], readonly string[]]>([
  ['too large', [{ ...begin, s: 10_000_001 }, chunk(0)], []],
  ['in tiny chunks', [begin, { m: 'chunk', i: 0, b: 'AA==' }, chunk(1)], ['err']],
  ['longer than announced', [{ ...begin, s: 1500 }, chunk(0), chunk(1)], ['ack', 'err']],
  ['with repeated and missing chunks', [begin, chunk(0), chunk(0), chunk(2)], ['ack']],
  [
    'ended as another file',
    [begin, chunk(0), chunk(1), { m: 'end', f: testKey(9) }],
    ['ack', 'ack'],
  ],
  ['complete', [begin, chunk(0), chunk(1), { m: 'end', f: begin.f }], ['ack', 'ack', 'ok']],
])('a file that arrives %s gets the right answers', async (_, sent, answers) => {
  const { bob, said } = connectPhones();
  for (const frame of sent) bob.transfer.handleFrame(ANN, JSON.stringify({ rt: 1, ...frame }));
  await vi.advanceTimersByTimeAsync(10);
  expect(said.map((text) => JSON.parse(text).m)).toEqual(answers);
  expect(await bob.files.has(begin.f)).toBe(answers.includes('ok'));
});

test('an absent peer is called less and less often, and at once when he says hello', async () => {
  const { ann, setOpen, setAnswered } = connectPhones();
  setOpen(false);
  await ann.send(fileOf(10), 'wrap');
  await vi.advanceTimersByTimeAsync(3_600_000);
  const gaps = ann.calls.map((at, index) => (at - (ann.calls[index - 1] ?? at)) / 1000);
  // The first call has no predecessor, hence 0. The pause then doubles from 30 seconds, and stays
  // at 600 because 960 would exceed the maximum.
  expect(gaps.slice(0, 8)).toEqual([0, 30, 60, 120, 240, 480, 600, 600]);
  const { length } = ann.calls;
  ann.transfer.flushQueueFor(BOB);
  // A flush for one peer doesn't wait for the current pause to end.
  expect(ann.calls).toHaveLength(length + 1);
  // A person who has never written doesn't accept offers.
  setAnswered(false);
  ann.transfer.flushQueueFor(BOB);
  expect(ann.calls).toHaveLength(length + 1);
  ann.transfer.stop();
});

test('a peer who is absent for thirty days isn’t called any more, but gets the file if he connects', async () => {
  const { ann, bob, setOpen } = connectPhones();
  setOpen(false);
  const f = await ann.send(fileOf(10), 'wrap');
  await vi.advanceTimersByTimeAsync(31 * 86_400_000);
  const { length } = ann.calls;
  // The clock is at day 31, so a last call almost a day ago means that the calls ended around day
  // 30.
  expect(Date.now() - (ann.calls.at(-1) ?? 0)).toBeGreaterThan(86_000_000);
  ann.transfer.flushAll();
  expect(ann.calls).toHaveLength(length);
  setOpen(true);
  await vi.advanceTimersByTimeAsync(100);
  expect(await bob.files.has(f)).toBe(true);
});

test('a file that went to the user’s other phone is requested when its sender connects', async () => {
  const { ann, bob, setOpen } = connectPhones();
  setOpen(false);
  await bob.transfer.fetchMissing(ANN);
  expect(bob.calls).toEqual([]);
  // `listMissing` returns this same array, so the next request finds the new name.
  bob.missing.push(testKey(9));
  await bob.transfer.fetchMissing(ANN);
  expect(bob.calls).toHaveLength(1);
  // The request couldn't be sent while the channel was closed, so Bob has to send it on opening.
  setOpen(true);
  await vi.advanceTimersByTimeAsync(10);
  expect(ann.wanted).toEqual([testKey(9)]);
});

test('a file that is missing on the device doesn’t block the others', async () => {
  const { ann } = connectPhones();
  const lost = { peer: BOB, f: testKey(9), wrap: 'lost', from: 'me', at: 0 };
  ann.queue.set([lost]);
  await ann.send(fileOf(10), 'wrap');
  await vi.advanceTimersByTimeAsync(100);
  expect(ann.announced).toEqual(['wrap']);
  // The lost file stays in the queue with a mark, whereas the entry of the sent file is removed.
  expect(ann.queue.get()).toEqual([{ ...lost, isGone: true }]);
});
