/*
 * Tests the order and grouping in which a queue sends reads to one host, and what callers get when
 * that host refuses, fails or answers late. Calls stay open until the test answers them by their
 * position, which makes overlapping calls repeatable. Owners are single letters, so "ab cd" stands
 * for two batches of two reads.
 */
import { expect, test } from 'vitest';
import type { SendAsset } from '../send-asset.ts';
import { createReadQueue } from './queue.ts';
import type { Amount, Holding } from './reader.ts';
import { startRefresh } from './refresh.ts';

/** A host whose answers the test controls. */
function openQueue(atOnce: number) {
  const calls: { asked: string; answer: (amounts: Amount[] | null) => void; fail: () => void }[] =
    [];
  const readHolding = createReadQueue('a host', {
    atOnce,
    read: (holdings: readonly Holding[]) =>
      new Promise((answer, reject) => {
        const asked = holdings.map(({ owner }) => owner).join('');
        calls.push({ asked, answer, fail: () => reject(new Error('silent')) });
      }),
  });
  return {
    asked: () => calls.map(({ asked }) => asked).join(' '),
    call: (at: number) => calls[at] as (typeof calls)[number],
    // The default refresh is created once per call of read, so all owners of that call share it.
    // That matters for giving up, which applies to one refresh. Rejections become 'failed' so that
    // they can be compared like amounts.
    read: (owners: string, refresh = startRefresh()) =>
      [...owners].map((owner) =>
        readHolding({ owner, asset: { key: 'coin' } as SendAsset }, refresh).catch(() => 'failed'),
      ),
  };
}

/**
 * A timer fires only after the pending promise callbacks have run, so by then the queue has
 * reacted to the last answer.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));

test('reads are sent in batches, two at a time, and urgent ones first', async () => {
  const queue = openQueue(2);
  const reads = queue.read('abcdefg');
  await settle();
  expect(queue.asked()).toBe('ab cd');
  queue.read('xyz', startRefresh(true));
  queue.call(0).answer(['1', null]);
  expect(await Promise.all(reads.slice(0, 2))).toEqual(['1', null]);
  await settle();
  queue.call(1).answer([]);
  await settle();
  // The first answer frees a place, and the urgent x and y overtake e, f and g. The next batch
  // takes the remaining z and fills up with e.
  expect(queue.asked()).toBe('ab cd xy ze');
});

test('if a host refuses batches, the same reads are sent one by one in the same order', async () => {
  const queue = openQueue(2);
  const reads = queue.read('abcd');
  await settle();
  // Null means that the host refuses the batch, unlike a rejection, which counts as a failure.
  queue.call(0).answer(null);
  queue.call(1).answer(null);
  for (const at of [2, 3, 4, 5]) {
    await settle();
    // Each call answers with its own position, so the results below show which call served which
    // owner.
    queue.call(at).answer([String(at)]);
  }
  expect(await Promise.all(reads)).toEqual(['2', '3', '4', '5']);
  expect(queue.asked()).toBe('ab cd a b c d');
});

test('after two failures in a row a refresh gives up on the host, and the next refresh tries again', async () => {
  const queue = openQueue(1);
  const reads = queue.read('abcd');
  await settle();
  queue.call(0).fail();
  await settle();
  // After a failure the queue waits for the call that is still running before it sends another one.
  expect(queue.asked()).toBe('a b');
  queue.call(1).fail();
  // Reads a and b were sent and failed. Reads c and d get null without being sent.
  expect(await Promise.all(reads)).toEqual(['failed', 'failed', null, null]);
  // This call makes a new refresh, so the earlier failures no longer hold it back.
  queue.read('e');
  await settle();
  expect(queue.asked()).toBe('a b e');
});

test('a late answer to an earlier call doesn’t bring back an old balance', async () => {
  const queue = openQueue(1);
  const [before] = queue.read('a');
  await settle();
  // The second read of the same holding is sent although the first is still open, so the answers
  // can arrive in reverse order.
  const [after] = queue.read('a', startRefresh(true));
  await settle();
  queue.call(1).answer(['2']);
  expect(await after).toBe('2');
  queue.call(0).answer(['1']);
  // The earlier caller also gets the newer amount, 2, and the late 1 is dropped.
  expect(await before).toBe('2');
});
