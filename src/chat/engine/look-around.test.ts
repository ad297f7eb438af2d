/*
 * Measures how a phone catches up with messages that relays hold but never announced: whether they
 * arrive, and how many bytes that loads. `startPhone` brings a phone to rest on its relays, and
 * `leave` puts wraps straight into their stores. The tests then cut the connection, or replace a
 * relay's `take` or a line's `hear`, to imitate relays that are slow, stuck or dead.
 */
import type { NostrEvent } from 'nostr-tools/pure';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createRelay, keyOf, TestPhone } from '../../app/test-phones.ts';
import { mulberry32 } from '../../core/mulberry32.ts';
import { buildGiftWrappedDm } from '../../core/nostr/gift-wrap.ts';
import { settings } from '../../settings.ts';

// A busy machine only takes longer.
vi.setConfig({ testTimeout: 60_000 });

const MINUTE_MS = 60_000;

beforeEach(() => void vi.useFakeTimers({ now: 1_800_000_000_000 }));
afterEach(() => void vi.useRealTimers());

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

/** A phone that has read all its relays; `canList` tells which of them can list what they hold. */
async function startPhone(canList = (_at: number) => true) {
  const random = mulberry32(1);
  const relays = settings.relays.map((_, at) => createRelay(random, canList(at)));
  const byHost = new Map(
    relays.map((relay, at) => [new URL(settings.relays[at] ?? '').hostname, relay]),
  );
  const bob = new TestPhone(keyOf('bob'), byHost, random);
  const ann = new TestPhone(keyOf('ann'), byHost, random);
  ann.isOpen = true;
  await bob.start();
  await pass(MINUTE_MS);

  /** Leaves messages on relays that tell nobody; gives how much they weigh. */
  async function leave(count: number, on = relays): Promise<number> {
    // Each wrap is weighed once, however many relays get it, so a ratio of 1 means that the phone
    // loaded as much as all wraps weigh. The running sum also serves as the text, which differs
    // for each message of a call.
    let weight = 0;
    for (let at = 0; at < count; at += 1) {
      const wrap = await buildGiftWrappedDm(ann.signer(), bob.key, `${weight}`);
      weight += JSON.stringify(wrap).length;
      for (const { store } of on) store.add(wrap as NostrEvent);
    }
    return weight;
  }
  const countMessages = () => bob.app?.getChatState().convs[ann.key]?.length;
  return { relays, bob, leave, countMessages };
}

test('what waits for the unlock is loaded once, however long that takes', async () => {
  const { bob, leave, countMessages } = await startPhone();
  bob.lock();
  bob.setOnline(false);
  const weight = await leave(900);
  bob.loadedBytes = 0;
  bob.setOnline(true);
  await pass(10 * MINUTE_MS);
  await bob.unlock();
  await pass(5 * MINUTE_MS);
  expect(countMessages()).toBe(200);
  expect(bob.loadedBytes / weight).toBeLessThan(1.5);
});

test('a relay that can only give all that it has is read every few hours, as long as others list it', async () => {
  const { relays, bob, leave, countMessages } = await startPhone((at) => at > 0);
  const weight = await leave(100);
  // Six hours let the phone find the messages by itself, so that the count covers only the
  // reconnects.
  await pass(360 * MINUTE_MS);
  bob.loadedBytes = 0;
  for (let at = 0; at < 10; at += 1) {
    bob.setOnline(false);
    await pass(MINUTE_MS);
    bob.setOnline(true);
    await pass(2 * MINUTE_MS);
  }
  // Reading the first relay in full at each of the ten reconnects would give about 10.
  expect(bob.loadedBytes / weight).toBeLessThan(1.5);
  await leave(1, relays.slice(0, 1));
  await pass(360 * MINUTE_MS);
  expect(countMessages()).toBe(101);
});

test('where no list came through for a while, relays are asked for one again later', async () => {
  const { relays, bob, leave } = await startPhone();
  const weight = await leave(100);
  let isSlow = true;
  for (const relay of relays) {
    const { take } = relay;
    // While `isSlow` holds, requests for a list are swallowed without an answer; everything else
    // passes.
    relay.take = (line, frame) => {
      if (!isSlow || !frame[0].startsWith('NEG-')) take(line, frame);
    };
  }
  const reconnect = async (times: number) => {
    for (let at = 0; at < times; at += 1) {
      bob.setOnline(false);
      await pass(MINUTE_MS);
      bob.setOnline(true);
      await pass(2 * MINUTE_MS);
    }
  };
  await reconnect(5);
  isSlow = false;
  await pass(60 * MINUTE_MS);
  // This reconnect isn't counted: it gives the phone the chance to ask for lists again.
  await reconnect(1);
  bob.loadedBytes = 0;
  await reconnect(10);
  expect(bob.loadedBytes / weight).toBeLessThan(2);
});

test('relays that talk on and never give what they list hold up the others only for a while', async () => {
  const { relays, bob, leave, countMessages } = await startPhone();
  bob.setOnline(false);
  await leave(1);
  for (const relay of relays.slice(1)) {
    const { take } = relay;
    // Requests for older wraps get a notice every five seconds and neither events nor an end,
    // while other frames are handled as usual.
    relay.take = (line, frame) => {
      if (frame[0] !== 'REQ' || !String(frame[1]).endsWith('-older')) return take(line, frame);
      setInterval(() => line.hear('NOTICE', 'busy'), 5000);
    };
  }
  bob.setOnline(true);
  await pass(MINUTE_MS);
  expect(countMessages()).toBe(1);
});

test('after a push a message comes although all lines had died without a word', async () => {
  const { relays, bob, leave, countMessages } = await startPhone();
  // Only the lines open now go deaf, and none of them reports a close; a new connection hears
  // again.
  for (const line of relays.flatMap(({ lines }) => [...lines])) line.hear = () => {};
  await leave(1);
  bob.app?.engine.poll();
  // Fifteen seconds are far less than the engine's polling interval of half an hour, so that timer
  // can't have brought the message.
  await pass(MINUTE_MS / 4);
  expect(countMessages()).toBe(1);
});
