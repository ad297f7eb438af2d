/*
 * Runs the synchronization of contacts and read marks against a sandbox relay that is started anew
 * for each test. Within a test, forgetAll turns the process into a new phone of the same owner
 * while the relay keeps its data, so one process plays two phones in turn. Results are read from
 * the local stores or from the relay's store. Sockets and signing take their time, so most
 * expectations are repeated until they hold.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { connectLocal } from '../../../sandbox/chat/test-socket.ts';
import { type Sandbox, startSandbox } from '../../../sandbox/sandbox.ts';
import { type ChatCrypto, vaultChatCrypto } from '../../core/nostr/chat-signer.ts';
import { OPEN_SESSION, testPerson, testWalletCore } from '../../core/nostr/test-wallet-core.ts';
import { replaceWebSocket } from '../../platform/http.ts';
import { getChatState, mergeReadAt, setChatOwner } from '../chat-store.ts';
import {
  addContact,
  clearContacts,
  getContactsState,
  removeContact,
  renameContact,
} from '../contacts.ts';
import { buildAppDataEvent, openAppDataEvent } from './app-data-event.ts';
import { AppDataSync, D_CONTACTS } from './app-data-sync.ts';

// The tests take longer on a busy machine.
vi.setConfig({ testTimeout: 120_000 });

const secret = new Uint8Array(32).fill(7);
const owner = await testPerson(secret);
const [ANN, BOB] = ['a'.repeat(64), 'b'.repeat(64)] as const;

let sandbox: Sandbox;
let sync: AppDataSync;
let isLocked = false;
/**
 * isLocked is read whenever the session is asked for, so a test can lock and unlock the wallet
 * while the sync holds this signer. The public key stays available in both states.
 */
const signer: ChatCrypto = {
  ...vaultChatCrypto(() => (isLocked ? '' : OPEN_SESSION), testWalletCore(secret)),
  myPubkey: async () => owner.key,
};

beforeEach(async () => {
  sandbox = await startSandbox();
  replaceWebSocket(connectLocal(sandbox.port));
  forgetAll();
});
afterEach(async () => {
  sync.stop();
  await sandbox.close();
  vi.useRealTimers();
});

/** Resets the state to that of a new phone. */
function forgetAll(): void {
  // On the very first call no sync exists yet.
  sync?.stop();
  sync = new AppDataSync();
  setChatOwner(null);
  clearContacts();
  setChatOwner(owner.key);
}

async function openWindow(): Promise<void> {
  await sync.syncGate(null);
  await sync.syncGate(signer);
}

/**
 * The limit of 90 seconds lies below the test timeout of 120, so a failure reports the last
 * expectation instead of a bare timeout.
 */
const until = (check: () => unknown) => vi.waitFor(check, 90_000);

const relay = () => {
  const [first] = sandbox.services.chat.relays;
  if (!first) throw new Error('no relay');
  return first;
};
/**
 * Shows what the phone tried to publish, including events that the relay refused and that are
 * therefore missing from its store.
 */
const sentEvents = () => relay().received.filter((frame) => frame.startsWith('["EVENT"'));
const names = () =>
  Object.fromEntries(Object.values(getContactsState().contacts).map((c) => [c.pubkey[0], c.name]));
/**
 * Decrypts with the owner's own keys instead of the signer, so it also works while isLocked is
 * set. Null means that no contacts event is stored.
 */
const published = async () => {
  const event = relay()
    .store.all()
    .find(({ tags }) => tags[0]?.[1] === D_CONTACTS);
  return event ? JSON.parse(await openAppDataEvent(owner, event)).contacts : null;
};

test('two phones with the same recovery phrase share contacts and read marks', async () => {
  addContact(ANN, 'Ann');
  addContact(BOB, 'Bob');
  mergeReadAt({ [ANN]: 500 });
  await sync.syncGate(signer);
  await until(() => expect(relay().store.all()).toHaveLength(2));

  forgetAll();
  // This phone's mark for Ann is older than the published 500 and must lose, while the mark for
  // Bob is known only here and must survive.
  mergeReadAt({ [ANN]: 400, [BOB]: 50 });
  await sync.syncGate(signer);
  await until(() => expect(names()).toEqual({ a: 'Ann', b: 'Bob' }));
  await until(() => expect(getChatState().readAt).toEqual({ [ANN]: 500, [BOB]: 50 }));

  renameContact(ANN, 'Anna');
  removeContact(BOB);
  await openWindow();
  await until(async () => expect(await published()).toMatchObject({ [ANN]: { name: 'Anna' } }));
  expect(Object.keys(await published())).toEqual([ANN]);
});

test('data that earlier versions stored on a former relay is read', async () => {
  const blob = { v: 1, contacts: { [ANN]: { name: 'Ann', rev: 5 } }, tombstones: {} };
  const event = await buildAppDataEvent(owner, D_CONTACTS, JSON.stringify(blob), 1);
  const [former] = sandbox.services.chat.formerRelays;
  former?.store.add({ ...event, tags: [['d', D_CONTACTS]] });
  await sync.syncGate(signer);
  await until(async () => expect(await published()).toMatchObject({ [ANN]: { name: 'Ann' } }));
  expect(former?.store.all()).toHaveLength(1);
});

test('a phone that couldn’t read the existing data publishes nothing', async () => {
  // The existing event is dated 600 seconds ahead. Relays keep the newest event of this kind under
  // a name, so the publication at the end of the test has to be dated later still to replace it.
  const far = Math.floor(Date.now() / 1000) + 600;
  const blob = { v: 1, contacts: { [ANN]: { name: 'Ann', rev: 5 } }, tombstones: {} };
  const event = await buildAppDataEvent(owner, D_CONTACTS, JSON.stringify(blob), far);
  relay().store.add({ ...event, tags: [['d', D_CONTACTS]] });
  addContact(BOB, 'Bo');
  vi.useFakeTimers({ shouldAdvanceTime: true });

  // The relay accepts events, but never answers requests.
  const { find } = relay().store;
  // The silence covers just the answer to this request. The microtask ends it right afterwards, so
  // an event that the phone sends later would be received and noticed.
  relay().store.find = () => {
    relay().fallSilent(true);
    queueMicrotask(() => relay().fallSilent(false));
    return [];
  };
  await sync.syncGate(signer);
  await until(() => expect(relay().received).not.toEqual([]));
  renameContact(BOB, 'Bob');
  await vi.advanceTimersByTimeAsync(6000);
  // Advancing the fake clock doesn't speed up the sockets. With shouldAdvanceTime this timeout
  // follows real time, in which a wrongly sent event would reach the relay.
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(sentEvents()).toEqual([]);
  relay().store.find = find;
  isLocked = true;
  // Requests are answered again, but the locked wallet can't decrypt the data. That must block
  // publishing just as the missing answer did.
  await openWindow();
  await until(() => expect(relay().clientCount).toBe(1));
  await new Promise((resolve) => setTimeout(resolve, 100));
  await vi.advanceTimersByTimeAsync(20_000);
  expect(relay().store.all()).toHaveLength(1);

  isLocked = false;
  await sync.syncGate(signer);
  await until(() => expect(names()).toEqual({ a: 'Ann', b: 'Bob' }));
  await until(async () => expect(Object.keys(await published())).toEqual([ANN, BOB]));
});

test('contacts on a relay that hides them until the log-in aren’t overwritten', async () => {
  addContact(ANN, 'Ann');
  await sync.syncGate(signer);
  await until(async () => expect(await published()).not.toBeNull());
  forgetAll();
  // This phone has never seen Ann. If it took the relay's reply before the log-in for an empty
  // store, its own contacts would replace hers.
  addContact(BOB, 'Bob');
  relay().hideFromStrangers(true);
  await sync.syncGate(signer);
  await until(async () => expect(Object.keys(await published())).toEqual([ANN, BOB]));
});

test('if a relay refuses the log-in, the phone overwrites nothing there', async () => {
  addContact(ANN, 'Ann');
  await sync.syncGate(signer);
  await until(async () => expect(await published()).not.toBeNull());
  forgetAll();
  addContact(BOB, 'Bob');
  relay().hideFromStrangers(true);
  // Only the first signature is invalid, and it is the one for the log-in, because nothing may be
  // published before the existing data was read. Later calls reach the real signer.
  const sign = vi.fn(signer.sign).mockResolvedValueOnce('00'.repeat(64));
  await sync.syncGate({ ...signer, sign });
  await until(() => expect(relay().received.filter((text) => /AUTH/.test(text))).toHaveLength(1));
  await new Promise((resolve) => setTimeout(resolve, 500));
  expect(Object.keys(await published())).toEqual([ANN]);
  await openWindow();
  await until(async () => expect(Object.keys(await published())).toEqual([ANN, BOB]));
});

test('contacts that somebody else signed are ignored', async () => {
  const eve = await testPerson();
  // Both Eve and the owner can compute the encryption key that they share.
  const crypto = { ...eve, ecdh: () => eve.ecdh(owner.key) };
  const blob = { v: 1, contacts: { [BOB]: { name: 'Ann', rev: 5 } }, tombstones: {} };
  const forged = await buildAppDataEvent(crypto, D_CONTACTS, JSON.stringify(blob), 1);
  // The first event is properly signed by Eve and fails on its pubkey. The second claims the
  // owner's pubkey but keeps Eve's id, a hash that covers the pubkey, so the hash no longer
  // matches.
  const events = [forged, { ...forged, pubkey: owner.key }];
  relay().store.find = () => events.map((event) => ({ ...event, tags: [['d', D_CONTACTS]] }));
  addContact(ANN, 'Ann');
  await sync.syncGate(signer);
  await until(async () => expect(await published()).toMatchObject({ [ANN]: { name: 'Ann' } }));
  expect(names()).toEqual({ a: 'Ann' });
});

test('data of a later app version isn’t overwritten', async () => {
  // parseContactsBlob returns null for any v other than 1. The phone must not treat such data like
  // an empty relay, or it would publish Bob over it.
  const text = JSON.stringify({ v: 2, people: [ANN] });
  const event = await buildAppDataEvent(owner, D_CONTACTS, text, 1);
  relay().store.add({ ...event, tags: [['d', D_CONTACTS]] });
  addContact(BOB, 'Bob');
  mergeReadAt({ [BOB]: 5 });
  await sync.syncGate(signer);
  // The read marks are published. The contacts would have been published together with them.
  await until(() => expect(relay().store.all()).toHaveLength(2));
  expect(relay().store.has(event.id)).toBe(true);
});

test('a contact that is saved later is published as well, and at once when the network returns', async () => {
  vi.useFakeTimers({ shouldAdvanceTime: true });
  await sync.syncGate(signer);
  await until(() => expect(relay().received).not.toEqual([]));
  // Waits until the phone has disconnected, so that the next change needs a new connection.
  const endWindow = async () => {
    await vi.advanceTimersByTimeAsync(20_000);
    await until(() => expect(relay().clientCount).toBe(0));
  };
  await endWindow();
  addContact(ANN, 'Ann');
  await vi.advanceTimersByTimeAsync(5000);
  await until(async () => expect(await published()).toMatchObject({ [ANN]: { name: 'Ann' } }));

  await endWindow();
  replaceWebSocket(() => {
    throw new Error('offline');
  });
  addContact(BOB, 'Bob');
  await vi.advanceTimersByTimeAsync(30_000);
  replaceWebSocket(connectLocal(sandbox.port));
  // The attempts of the last 30 seconds failed. From here on the test no longer advances the clock
  // itself; poke has to start the publication.
  sync.poke();
  await until(async () => expect(Object.keys(await published())).toEqual([ANN, BOB]));
});

test('a change that the relay refused is published again at the next synchronization', async () => {
  addContact(ANN, 'Ann');
  relay().judge(() => ({ refuse: 'rate-limited: later' }));
  vi.useFakeTimers({ shouldAdvanceTime: true });
  await sync.syncGate(signer);
  await until(() => expect(sentEvents()).not.toEqual([]));
  await vi.advanceTimersByTimeAsync(500_000);
  const settle = () => new Promise((resolve) => setTimeout(resolve, 100));
  await settle();
  // If the refusal came early enough, the phone may have tried again before it disconnected.
  const { length } = sentEvents();
  expect(relay().store.all()).toEqual([]);
  relay().judge(() => 'take');
  sync.poke();
  await settle();
  // The relay would take the event by now, yet the first poke must not send anything. Only the
  // poke after another 100 seconds publishes the contact, which shows that the refused change
  // wasn't forgotten.
  expect(sentEvents()).toHaveLength(length);
  await vi.advanceTimersByTimeAsync(100_000);
  sync.poke();
  await until(async () => expect(await published()).toMatchObject({ [ANN]: { name: 'Ann' } }));
});
