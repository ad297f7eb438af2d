/*
 * Runs two simulated phones against simulated relays under a fake clock and checks that a phone
 * gets its messages after it was offline, locked or closed, and how many bytes that takes.
 * startPhones sets up the phones and returns helpers that share them. leave and leaveJunk write
 * straight into the relays' stores, so a connected phone isn't told, while write sends through
 * Ann's app. Time moves when a test calls pass, which runs the timers on the way, or
 * vi.setSystemTime, which changes the date without running any.
 */
import type { NostrEvent } from 'nostr-tools/pure';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createRelay, keyOf, type Relay, TestPhone } from '../../app/test-phones.ts';
import { mulberry32 } from '../../core/mulberry32.ts';
import { eventId } from '../../core/nostr/events.ts';
import { buildGiftWrappedDm } from '../../core/nostr/gift-wrap.ts';
import { settings } from '../../settings.ts';

// The tests take longer on a busy machine.
vi.setConfig({ testTimeout: 60_000 });

const MINUTE_MS = 60_000;

beforeEach(() => void vi.useFakeTimers({ now: 1_800_000_000_000 }));
afterEach(() => void vi.useRealTimers());

/**
 * The async variant lets promise callbacks run between the timers. The phones' awaited work would
 * otherwise lag behind the clock.
 */
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

/** Creates two phones and four relays. Bob's phone has read all relays. */
async function startPhones() {
  // The seed is fixed, so each run draws the same numbers.
  const random = mulberry32(1);
  const relays = settings.relays.map(() => createRelay(random));
  const byHost = new Map(
    relays.map((relay, at) => [new URL(settings.relays[at] ?? '').hostname, relay]),
  );
  const [ann, bob] = ['ann', 'bob'].map((name) => new TestPhone(keyOf(name), byHost, random)) as [
    TestPhone,
    TestPhone,
  ];
  for (const phone of [ann, bob]) await phone.start();
  await pass(MINUTE_MS);

  /** Stores messages on relays without notifying anybody. Returns their total size. */
  async function leave(count: number, on = relays): Promise<number> {
    let weight = 0;
    for (let at = 0; at < count; at += 1) {
      // The weight so far is the text, which makes every message different: the first one is “0”,
      // the second the size of the first wrap.
      const wrap = await buildGiftWrappedDm(ann.signer(), bob.key, `${weight}`);
      weight += JSON.stringify(wrap).length;
      for (const { store } of on) store.add(wrap as NostrEvent);
    }
    return weight;
  }
  /** Stores empty wraps for Bob. Anybody who knows his key can do that, with any date. */
  async function leaveJunk(created_at: number, on: readonly Relay[]): Promise<void> {
    const { priv, pub } = await ann.signer().ephemeral();
    const event = { pubkey: pub, created_at, kind: 1059, tags: [['p', bob.key]], content: 'junk' };
    const id = eventId(event);
    const junk = { id, ...event, sig: await ann.signer().signRaw(priv, id) };
    for (const { store } of on) store.add(junk);
  }
  async function write(text: string): Promise<void> {
    const wrap = await ann.app?.sendDm(ann.signer(), bob.key, text);
    if (wrap) ann.app?.engine.publish(wrap);
  }
  const countMessages = () => bob.app?.getChatState().convs[ann.key]?.length;
  return { relays, ann, bob, random, leave, leaveJunk, write, countMessages };
}

test('while the wallet is locked, waiting messages are downloaded only once from each relay', async () => {
  const { relays, bob, leave, countMessages } = await startPhones();
  bob.lock();
  bob.setOnline(false);
  const weight = await leave(900);
  bob.loadedBytes = 0;
  bob.setOnline(true);
  await pass(10 * MINUTE_MS);
  await bob.unlock();
  await pass(5 * MINUTE_MS);
  expect(countMessages()).toBe(200);
  // The weight counts each wrap once although all relays hold it, hence the division. One download
  // per relay gives about 1, a second one after the unlock would give about 2.
  expect(bob.loadedBytes / weight / relays.length).toBeLessThan(1.2);
});

test.each(['refuse everything', 'take little in a minute'])(
  'all messages arrive soon, although two of four relays %s and hold thousands of strangers’ wraps',
  async (habit) => {
    const { relays, bob, random, leaveJunk, write, countMessages } = await startPhones();
    const nowSec = Math.floor(Date.now() / 1000);
    const known = new Set<number>();
    // A set, so there are 5000 different seconds from the last two days (172,800 seconds). A
    // message with a random date in that span hits one of them in about 3 of 100 cases.
    while (known.size < 5000) known.add(nowSec - Math.floor(random() * 172_800));
    for (const second of known) await leaveJunk(second, relays);
    // The junk was announced to nobody, so Bob reconnects to fetch it. From then on these seconds
    // count as fetched.
    bob.setOnline(false);
    bob.setOnline(true);
    await pass(10 * MINUTE_MS);

    bob.kill();
    for (const relay of relays.slice(0, 2)) {
      const { take } = relay;
      let [minute, count] = [0, 0];
      // Every frame counts, but just events are refused. The first frame of a minute sets the
      // count to 0, so events pass if they are among the first five frames.
      relay.take = (line, frame) => {
        const now = Math.floor(Date.now() / MINUTE_MS);
        count = now === minute ? count + 1 : 0;
        minute = now;
        const isTaken = habit !== 'refuse everything' && count < 5;
        if (frame[0] !== 'EVENT' || isTaken) take(line, frame);
        else line.hear('OK', (frame[1] as NostrEvent).id, false, 'rate-limited: slow down');
      };
    }
    for (let at = 0; at < 20; at += 1) await write(`${at}`);
    await pass(MINUTE_MS);
    // For each message, a stranger stores an empty wrap with the same date on all relays that lack the
    // message.
    const waiting = relays
      .flatMap(({ store }) => store.all())
      .filter(({ content }) => content !== 'junk');
    for (const { created_at, id } of waiting) {
      await leaveJunk(
        created_at,
        relays.filter(({ store }) => !store.has(id)),
      );
    }
    // The phone skips seconds that it has fetched before. It finds messages in them only when it requests
    // all old wraps again.
    const late = new Set(
      waiting.flatMap(({ id, created_at }) => (known.has(created_at) ? id : [])),
    );
    let requestedBytes = 0;
    for (const relay of relays) {
      const { take } = relay;
      relay.take = (line, frame) => {
        if (frame[0] === 'REQ') requestedBytes += JSON.stringify(frame).length;
        take(line, frame);
      };
    }
    // There are so many gaps that at each start only one relay is asked for the older ones.
    for (let starts = 1; starts <= relays.length; starts += 1) {
      await bob.start();
      await pass(10_000);
      bob.kill();
      // The sum isn't reset between the starts, so the limit grows with them: 900,000 after the
      // first, 3,600,000 after the fourth.
      expect(requestedBytes).toBeLessThan(starts * 900_000);
    }
    await bob.start();
    await pass(10_000);
    expect(countMessages()).toBe(20 - late.size);

    await pass(10 * MINUTE_MS);
    bob.loadedBytes = 0;
    bob.setOnline(false);
    bob.setOnline(true);
    await pass(MINUTE_MS);
    expect(bob.loadedBytes).toBeLessThan(20_000);

    bob.kill();
    // Three days pass while the phone is off. After that the late messages are expected too, hence
    // 20.
    vi.setSystemTime(Date.now() + 3 * 1440 * MINUTE_MS);
    await bob.start();
    await pass(2 * MINUTE_MS);
    expect(countMessages()).toBe(20);
  },
);

test('after a push the message arrives, although all connections had died silently', async () => {
  const { relays, bob, leave, countMessages } = await startPhones();
  for (const line of relays.flatMap(({ lines }) => [...lines])) line.hear = () => {};
  await leave(1);
  bob.app?.engine.poll();
  await pass(MINUTE_MS / 4);
  expect(countMessages()).toBe(1);
});

test('a message on a single relay arrives within days, even if its second was fetched before', async () => {
  const { relays, ann, bob, leave, countMessages } = await startPhones();
  await leave(1);
  bob.setOnline(false);
  bob.setOnline(true);
  await pass(MINUTE_MS);
  bob.kill();
  const [known] = relays[0]?.store.all() ?? [];
  // The age in seconds, written as big-endian bytes, gives the new wraps the date of the known
  // one, as the clock stands still meanwhile. An age of 100,000 becomes 0, 1, 134, 160. Later
  // bytes repeat these four, because JavaScript takes shift counts modulo 32.
  const ageSec = Math.floor(Date.now() / 1000) - (known?.created_at ?? 0);
  // The first four random bytes determine how far a wrap is backdated.
  const random32 = async () =>
    Uint8Array.from(new Array(32), (_, at) => (ageSec >> (24 - 8 * at)) & 255);
  for (const [at, { store }] of relays.entries()) {
    const signer = { ...ann.signer(), random32 };
    store.add((await buildGiftWrappedDm(signer, bob.key, `on relay ${at}`)) as NostrEvent);
  }
  for (let day = 0; day < 7; day += 1) {
    await bob.start();
    await pass(MINUTE_MS);
    bob.kill();
    vi.setSystemTime(Date.now() + 1440 * MINUTE_MS);
  }
  await bob.start();
  await pass(MINUTE_MS);
  // The first message, and one that each relay holds alone.
  expect(countMessages()).toBe(1 + relays.length);
});

test('in a month, the app loads less than fourteen times the bytes of the new messages', async () => {
  const { bob, leave } = await startPhones();
  let newBytes = 0;
  for (let opening = 0; opening < 90; opening += 1) {
    bob.kill();
    newBytes += await leave(6);
    await bob.start();
    await pass(MINUTE_MS);
    // With the minute above, an opening takes eight hours, so 90 of them make 30 days.
    vi.setSystemTime(Date.now() + 479 * MINUTE_MS);
  }
  expect(bob.loadedBytes / newBytes).toBeLessThan(14);
});
