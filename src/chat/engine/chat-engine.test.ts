/*
 * Runs a ChatEngine against the sandbox's local relays and checks that messages arrive, stay
 * queued or are sent again when the wallet is locked, the app restarts or relays refuse, ignore or
 * hide events. Before each test the shared stores are emptied, and start then replaces the engine
 * as a restart of the app would, keeping what is stored. Tests lock the wallet through isLocked;
 * after an unlock they call engine.adoptOwner, so that the engine goes on with what had to wait.
 * The relays' judge and similar switches decide how they answer.
 */
import { wrapEvent } from 'nostr-tools/nip59';
import { type NostrEvent as ForeignEvent, generateSecretKey, getPublicKey } from 'nostr-tools/pure';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Relay } from '../../../sandbox/chat/relay.ts';
import { connectLocal } from '../../../sandbox/chat/test-socket.ts';
import { type Sandbox, startSandbox } from '../../../sandbox/sandbox.ts';
import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import { vaultChatCrypto } from '../../core/nostr/chat-signer.ts';
import {
  clearEventQueue,
  eventQueueToParts,
  getEventQueue,
  hydrateEventQueue,
} from '../../core/nostr/event-queue.ts';
import type { NostrEvent } from '../../core/nostr/events.ts';
import { buildGiftWrappedDm, unwrapGiftWrap } from '../../core/nostr/gift-wrap.ts';
import { OPEN_SESSION, testPerson, testWalletCore } from '../../core/nostr/test-wallet-core.ts';
import { replaceWebSocket } from '../../platform/http.ts';
import { settings } from '../../settings.ts';
import { getChatState, setChatOwner } from '../chat-store.ts';
import { addContact, getContactsState } from '../contacts.ts';
import { changeDraft, draftsToJson } from '../drafts.ts';
import { getRelayCursor } from '../inbox.ts';
import { meshOutbox } from '../mesh-outbox.ts';
import { sendDm, sendGroupMessage } from '../send.ts';
import { ChatEngine } from './chat-engine.ts';

// The tests take longer on a busy machine.
vi.setConfig({ testTimeout: 120_000 });

const NOW_SEC = 1_800_000_000;
const DAY_SEC = 86_400;

/**
 * The secret is fixed, so that signers made before and after a restart belong to the same owner.
 */
const ownSecret = new Uint8Array(32).fill(7);
const [alice, owner] = await Promise.all([testPerson(), testPerson(ownSecret)]);

let sandbox: Sandbox;
let engine: ChatEngine;
let isLocked: boolean;

beforeEach(async () => {
  // Just the date is fake. Timers run in real time, which pause needs. Tests that must skip hours
  // or retries replace more of them.
  vi.useFakeTimers({ toFake: ['Date'], now: NOW_SEC * 1000 });
  sandbox = await startSandbox();
  replaceWebSocket(connectLocal(sandbox.port));
  // The chats, the queue and the outbox live in modules, not in the engine. Without these resets
  // they would carry over into the next test.
  setChatOwner(null);
  clearEventQueue();
  meshOutbox.reset();
  isLocked = false;
  engine = new ChatEngine();
});
afterEach(async () => {
  engine.stop();
  await sandbox.close();
  vi.useRealTimers();
});

/** The owner's signer. While the wallet is locked, only the public key is available. */
function signer(secret = ownSecret): ChatCrypto {
  // The session comes from a function and not as a value, so that a signer follows isLocked when a
  // test changes it later.
  const core = testWalletCore(secret);
  const crypto = vaultChatCrypto(() => (isLocked ? '' : OPEN_SESSION), core);
  return { ...crypto, myPubkey: async () => (await testPerson(secret)).key };
}

/** Restarts the app with its stored data and opens the wallet. */
async function start(crypto = signer()): Promise<void> {
  // The old engine must stop first, or two of them would work on the same stores and relays.
  engine.stop();
  engine = new ChatEngine();
  engine.start(crypto);
  if (!isLocked) await engine.adoptOwner();
}

const relays = () => sandbox.services.chat.relays as [Relay, Relay, ...Relay[]];
/**
 * The limit is shorter than the test timeout of 120 seconds, so a condition that stays false fails
 * as an expectation and not as a timeout.
 */
const until = (isTrue: () => boolean) => vi.waitFor(() => expect(isTrue()).toBe(true), 90_000);
const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
const textsFrom = (key: string) => (getChatState().convs[key] ?? []).map(({ text }) => text);

/** Stores a wrap on every relay, as if it had been sent while the phone was off. */
function leave(wrap: NostrEvent | ForeignEvent, on: readonly Relay[] = relays()): void {
  // Each relay gets its own object with its own tags. A change to one stored event then affects
  // neither the other relays nor the caller's wrap.
  for (const { store } of on) store.add({ ...wrap, tags: wrap.tags.map((tag) => [...tag]) });
}

test('messages that arrive while the wallet is locked are opened once, after the unlock', async () => {
  const texts = ['one', 'two', 'three'];
  for (const text of texts) {
    // A minute between the messages gives them different dates, so their order in the chat is
    // defined.
    vi.setSystemTime(Date.now() + 60_000);
    leave(await buildGiftWrappedDm(alice, owner.key, text));
  }
  vi.setSystemTime(Date.now() + 3_600_000);
  isLocked = true;
  await start();
  await until(() => engine.statuses().every((line) => line.endsWith(': open')));
  // There is no event to wait for when nothing should happen, so the wraps just get some time to
  // arrive.
  await pause(100);
  expect(getChatState().convs).toEqual({});

  isLocked = false;
  await engine.adoptOwner();
  await until(() => textsFrom(alice.key).length === 3);
  expect(textsFrom(alice.key)).toEqual(texts);
  await until(() => settings.relays.every((url) => getRelayCursor(url) > 0));

  const crypto = { ...signer(), ecdh: vi.fn(signer().ecdh) };
  await start(crypto);
  await until(() => relays().every(({ received }) => received.length >= 2));
  await pause(100);
  // Opening a wrap needs a key exchange. No call means that none of the stored wraps was opened a
  // second time.
  expect(crypto.ecdh).not.toHaveBeenCalled();
  expect(textsFrom(alice.key)).toEqual(texts);
});

test('messages arrive in order, even if the app is closed in between', async () => {
  const people = Array.from({ length: 2 }, () => generateSecretKey());
  for (let at = 0; at < 40; at += 1) {
    for (const person of people) {
      // The messages are one second apart, but the wraps get random dates of up to two days back.
      // The relays' order therefore says nothing about the order of the messages.
      const message = { kind: 14, content: `${at}`, created_at: NOW_SEC - 40 + at };
      leave(wrapEvent(message, person, owner.key));
    }
  }
  const crypto = signer();
  let callCount = 0;
  const ecdh = (key: string) => {
    callCount += 1;
    // Closes the app at the 75th key exchange, when a part of the 80 wraps is still unopened.
    if (callCount === 75) engine.stop();
    return crypto.ecdh(key);
  };
  await start({ ...crypto, ecdh });
  await until(() => callCount >= 75);
  const count = Object.values(getChatState().convs).flat().length;
  // Some messages are stored, but the cursor must still be 0. Had it moved, the next start
  // wouldn't request the unopened wraps again.
  expect([count > 0, count < 80, getRelayCursor(relays()[0].url)]).toEqual([true, true, 0]);

  await start();
  const expected = Array.from({ length: 40 }, (_, at) => `${at}`);
  for (const person of people) {
    const key = getPublicKey(person);
    await until(() => textsFrom(key).length === 40);
    // The second start receives wraps that were already opened. The exact comparison also shows
    // that they don't appear twice.
    expect(textsFrom(key)).toEqual(expected);
  }
});

test('if the wallet is locked while wraps are opened, the rest is opened later', async () => {
  for (let at = 0; at < 20; at += 1) leave(await buildGiftWrappedDm(alice, owner.key, `${at}`));
  const crypto = signer();
  let wrapsLeft = 10;
  const ecdh = (key: string) => {
    // A key other than Alice's belongs to the outer layer of a wrap, so this counts wraps and not
    // their seals. Ten wraps bring the count to 0; the eleventh makes it -1, and from then on
    // every call fails, also for Alice's key.
    if (key !== alice.key) wrapsLeft -= 1;
    return wrapsLeft < 0 ? Promise.reject(new Error('no session')) : crypto.ecdh(key);
  };
  await start({ ...crypto, ecdh });
  await until(() => textsFrom(alice.key).length > 0);
  await pause(100);
  expect(textsFrom(alice.key).length).toBeLessThan(20);
  expect(getRelayCursor(relays()[0].url)).toBe(0);
  // Infinity minus 1 is still Infinity, so no further call fails.
  wrapsLeft = Number.POSITIVE_INFINITY;
  await engine.adoptOwner();
  await until(() => textsFrom(alice.key).length === 20);
});

test('a forged copy from one relay doesn’t suppress the message', async () => {
  const wrap = await buildGiftWrappedDm(alice, owner.key, 'true');
  const [first, second, ...others] = relays();
  leave(wrap, others);
  // All copies have the same id. This one has a wrong signature, the next one a date that doesn't
  // fit the id. If the engine noted an id before it checked the copy, it would then skip the true
  // message from the other relays.
  leave({ ...wrap, sig: 'ab'.repeat(64) }, [first]);
  leave({ ...wrap, created_at: NOW_SEC + 5000 }, [second]);
  await start();
  await until(() => engine.statuses().every((line) => line.endsWith(': open')));
  await until(() => textsFrom(alice.key).length === 1);
});

test('a live message that the relays dropped is fetched some hours later', async () => {
  // Intervals are fake too, so that four hours can pass at once. setTimeout stays real for pause.
  vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'], now: NOW_SEC * 1000 });
  await start();
  await until(() => relays().every(({ received }) => received.length > 0));
  await pause(100);
  leave(await buildGiftWrappedDm(alice, owner.key, 'hi'));
  await pause(100);
  expect(textsFrom(alice.key)).toEqual([]);
  vi.advanceTimersByTime(4 * 3_600_000);
  await until(() => textsFrom(alice.key).length === 1);
});

test('a message to a full group that no relay answered is sent after the next start', async () => {
  const members = await Promise.all(Array.from({ length: 15 }, () => testPerson()));
  await start();
  for (const relay of relays()) relay.judge(() => 'ignore');
  const group = {
    id: 'all',
    name: 'All',
    members: [owner.key, ...members.map(({ key }) => key)],
    creator: owner.key,
    createdAt: 0,
  };
  for (const wrap of (await sendGroupMessage(signer(), group, 'hello')) ?? []) engine.publish(wrap);
  // The queue is turned into JSON text, as a storage would hold it, before it is cleared. After
  // the restart it must be complete from that text alone.
  const stored = new Map(
    [...eventQueueToParts()].map(([name, part]) => [name, JSON.stringify(part)]),
  );
  engine.stop();
  clearEventQueue();

  hydrateEventQueue(stored);
  for (const relay of relays()) relay.judge(() => 'take');
  // The queued wraps are already signed, so sending them must work without the wallet.
  isLocked = true;
  await start();
  await until(() => getEventQueue().size === 0);
  for (const { store } of relays()) {
    // The group has 16 members including the owner, and each of the 15 others gets a wrap of his
    // own.
    await until(() => store.all().length === 15);
    for (const member of members) {
      const wrap = store.all().find(({ tags }) => tags[0]?.[1] === member.key) as NostrEvent;
      expect((await unwrapGiftWrap(member, wrap)).rumor.content).toBe('hello');
    }
  }
});

test('a message is sent only after it was saved, unless saving takes too long', async () => {
  // The first saving ends at once, the second one never does. Each call takes the next entry, so
  // the order of the two messages matters.
  const savings = [Promise.resolve(), new Promise(() => {})];
  engine.start(signer(), { whenSaved: async () => savings.shift() });
  await engine.adoptOwner();
  await until(() => engine.statuses().every((line) => line.endsWith(': open')));
  const [saved, unsaved] = [
    await buildGiftWrappedDm(owner, alice.key, 'saved'),
    await buildGiftWrappedDm(owner, alice.key, 'unsaved'),
  ];
  for (const wrap of [saved, unsaved]) engine.publish(wrap);
  await until(() => relays()[0].store.has(saved.id));
  await pause(100);
  expect(relays().some(({ store }) => store.has(unsaved.id))).toBe(false);
  // The second message leaves the queue although its saving never ended: the engine waits for a
  // limited time.
  await until(() => getEventQueue().size === 0);
});

test('a message that all relays refuse is sent again, also to a relay that was offline', async () => {
  // All timers are fake here. They still advance with real time, so the sockets' traffic goes on,
  // and a minute of waiting for a retry can be skipped.
  vi.useFakeTimers({ now: NOW_SEC * 1000, shouldAdvanceTime: true });
  await start();
  await until(() => engine.statuses().every((line) => line.endsWith(': open')));
  const [away, ...others] = relays();
  away.fallSilent(true);
  for (const relay of others) relay.judge(() => ({ refuse: 'rate-limited: later' }));
  const wrap = await buildGiftWrappedDm(owner, alice.key, 'hello');
  expect(engine.publish(wrap)).toBe('sent');
  await pause(100);
  for (const relay of others) relay.judge(() => 'take');
  // “sent” doesn't mean accepted. The message stays in the queue until a relay takes it.
  expect(getEventQueue().size).toBe(1);
  await vi.advanceTimersByTimeAsync(60_000);
  await until(() => getEventQueue().size === 0);
  expect(away.store.all()).toEqual([]);
  away.fallSilent(false);
  await vi.advanceTimersByTimeAsync(60_000);
  // The queue has been empty since the other relays accepted the message, yet the silent relay
  // must still get it once it answers again.
  await until(() => away.store.has(wrap.id));
});

test('a message that all relays drop silently is sent again, even while others are accepted', async () => {
  vi.useFakeTimers({ now: NOW_SEC * 1000, shouldAdvanceTime: true });
  await start();
  await until(() => engine.statuses().every((line) => line.endsWith(': open')));
  const [lost, ...others] = await Promise.all(
    ['lost', 'second', 'third'].map((text) => buildGiftWrappedDm(owner, alice.key, text)),
  );
  // The relays decide by id, so one message gets no answer while the two others are accepted.
  // Their success must not count for the lost one.
  for (const relay of relays()) relay.judge(({ id }) => (id === lost?.id ? 'ignore' : 'take'));
  for (const wrap of [lost, ...others]) if (wrap) engine.publish(wrap);
  await until(() => getEventQueue().size === 1);
  for (const relay of relays()) relay.judge(() => 'take');
  await vi.advanceTimersByTimeAsync(60_000);
  await until(() => getEventQueue().size === 0);
  // The relays have the message, so nearby phones needn't carry it any more.
  expect(meshOutbox.get()).toEqual([]);
});

test('a message with a refused date is sent with another date at once, even if a relay is offline', async () => {
  await start();
  await until(() => engine.statuses().every((line) => line.endsWith(': open')));
  const wrap = await sendDm(owner, alice.key, 'hello');
  const refusal = { refuse: 'invalid: created_at is too far in the future' };
  for (const relay of relays()) relay.judge(({ id }) => (id === wrap?.id ? refusal : 'take'));
  relays()[1].fallSilent(true);
  if (wrap) engine.publish(wrap);
  // The second relay gives no answer, so the new wrap must not wait for it. The limit is therefore
  // shorter than that of until.
  await vi.waitFor(() => expect(getEventQueue().size).toBe(0), 20_000);
  const [sent] = relays()[0].store.all();
  expect((await unwrapGiftWrap(alice, sent as NostrEvent)).rumor.content).toBe('hello');
});

test('a message that waited for days gets a new wrap, because nobody requests its old date', async () => {
  await start();
  for (const relay of relays()) relay.breakSockets();
  engine.stop();
  const wrap = await sendDm(signer(), alice.key, 'from the mountains');
  // The engine is stopped, so the wrap can just be queued.
  expect(wrap && engine.publish(wrap)).toBe('offline');
  vi.setSystemTime((NOW_SEC + 5 * DAY_SEC) * 1000);
  await start();
  await until(() => getEventQueue().size === 0);
  const [sent] = relays()[0].store.all() ?? [];
  // A new wrap is dated at most two days back. Five days after the first attempt, that is day 3 at
  // the earliest. The message inside keeps its first date, as checked below.
  expect(sent?.created_at).toBeGreaterThan(NOW_SEC + 3 * DAY_SEC - 1);
  const { rumor } = await unwrapGiftWrap(alice, sent as NostrEvent);
  expect(rumor.content).toBe('from the mountains');
  expect(rumor.created_at - NOW_SEC).toBeLessThan(60);
  // The stored message must refer to the new wrap, and it must not appear a second time.
  expect(getChatState().convs[alice.key]?.map(({ wrapId }) => wrapId)).toEqual([sent?.id]);
});

test('a relay’s log-in challenge is answered after the unlock', async () => {
  leave(await buildGiftWrappedDm(alice, owner.key, 'hi'));
  for (const relay of relays()) relay.demandAuth(true);
  const wrap = await buildGiftWrappedDm(owner, alice.key, 'hello');
  isLocked = true;
  await start();
  engine.publish(wrap);
  await until(() => relays().every(({ received }) => received.length >= 2));
  expect(getEventQueue().size).toBe(1);
  isLocked = false;
  await engine.adoptOwner();
  await until(() => getEventQueue().size === 0 && textsFrom(alice.key).length === 1);
});

test('relays that hide messages until the log-in send them afterwards', async () => {
  leave(await buildGiftWrappedDm(alice, owner.key, 'hi'));
  for (const relay of relays()) relay.hideFromStrangers(true);
  const crypto = signer();
  // The phone logs in to one relay after the other, after all of them have returned an empty result.
  let waitMs = 700;
  // The wait grows before each signature: the first takes 1000 ms, the second 1300 ms, the third
  // 1600 ms.
  const sign = async (id: string) => {
    waitMs += 300;
    await pause(waitMs);
    return crypto.sign(id);
  };
  await start({ ...crypto, sign });
  await vi.waitFor(() => expect(textsFrom(alice.key)).toEqual(['hi']), 20_000);
});

test('a changed copy from another phone doesn’t suppress the message', async () => {
  await start();
  const wrap = await buildGiftWrappedDm(alice, owner.key, 'hi');
  // The changed copy keeps the id of the true wrap. It must be turned down without marking that id
  // as known, or the next call would return false too.
  expect(await engine.ingestExternal({ ...wrap, content: 'junk' })).toBe(false);
  expect(await engine.ingestExternal(wrap)).toBe(true);
});

test('a new owner finds no chats of the former one, and gets all messages that were sent to him', async () => {
  const nextSecret = new Uint8Array(32).fill(8);
  const next = await testPerson(nextSecret);
  leave(await buildGiftWrappedDm(alice, next.key, 'for the next'));
  // The message for the next owner is now nine days old. He gets it only if the cursors that the
  // former owner's reading has moved don't apply to him.
  vi.setSystemTime((NOW_SEC + 9 * DAY_SEC) * 1000);
  leave(await buildGiftWrappedDm(alice, owner.key, 'hi'));
  await start();
  await until(() => settings.relays.every((url) => getRelayCursor(url) > 0));
  addContact(alice.key, 'Alice');
  changeDraft(alice.key, { text: 'half a secret' });
  // Without an answer the former owner's message stays queued, so there is something that the
  // change of owner has to remove.
  for (const relay of relays()) relay.judge(() => 'ignore');
  const wrap = await sendDm(signer(), alice.key, 'secret');
  if (wrap) engine.publish(wrap);
  isLocked = true;
  await start(signer(nextSecret));
  await until(() => engine.statuses().every((line) => line.endsWith(': open')));
  isLocked = false;
  await engine.adoptOwner();
  expect([getChatState().convs, getContactsState().contacts]).toEqual([{}, {}]);
  expect([getEventQueue().size, meshOutbox.get(), draftsToJson()]).toEqual([0, [], '{}']);
  await until(() => textsFrom(alice.key).length > 0);
  // The former owner's message came from the same sender, so a leftover would show up in this
  // chat.
  expect(textsFrom(alice.key)).toEqual(['for the next']);
});
