/*
 * Starts the real transfer loop with the signer, file storage, ICE servers and peer connections
 * mocked, and drives it through the chat store and the transfer queue. The tests observe whether a
 * connection is opened, with which arguments, and what stays in or enters the queue. Store, queue
 * and mocks are shared by the tests, so each test sets the parts it depends on, and stops its loop
 * at the end.
 */
import { expect, test, vi } from 'vitest';
import { openPeerConnection } from '../../platform/media/peer-connection.ts';
import { getChatState, replaceChat } from '../chat-store.ts';
import { addContact, clearContacts } from '../contacts.ts';
import { testKey, testMessage } from '../test-messages.ts';
import { p2pQueue } from './p2p-queue.ts';
import { runTransfers } from './run-transfers.ts';

/**
 * The mocked signer reports testKey(1) as the user's own key, which makes OWNER the current
 * account and FORMER a different one.
 */
const [OWNER, FORMER, BOB] = [testKey(1), testKey(2), testKey(3)];

vi.mock('../../core/nostr/chat-signer.ts', () => ({
  vaultChatCrypto: () => ({
    myPubkey: async () => testKey(1),
    random32: async () => new Uint8Array(32),
  }),
}));
vi.mock('../../platform/media/peer-connection.ts', () => ({
  openPeerConnection: vi.fn(() => ({ close() {} })),
}));
vi.mock('../../platform/media/files.ts', () => ({
  filesNative: { has: async () => true, get: async () => null, list: async () => new Map() },
}));
/**
 * vi.mock calls are moved to the top of the module, so the array they use is created with
 * vi.hoisted. Tests change it in place, because the mock hands out this very array.
 */
const servers = vi.hoisted((): { urls: string | string[] }[] => []);
vi.mock('./ice-servers.ts', () => ({ rtcIceServersFor: async () => servers }));

test('only the owner’s files are sent, and only to people who have written: a call reveals the IP address', async () => {
  const own = { peer: BOB, f: testKey(4), from: OWNER, at: Date.now() };
  p2pQueue.set([{ peer: BOB, f: testKey(5), from: FORMER, at: 0 }, own]);
  const stop = runTransfers({ sessionToken: '', savedMessages: async () => {} });
  await vi.waitFor(() => expect(p2pQueue.get()).toEqual([own]));
  // An absent call can't be waited for, so the loop gets 50 ms of real time in which it could
  // wrongly connect.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(openPeerConnection).not.toHaveBeenCalled();
  replaceChat({ ...getChatState(), convs: { [BOB]: [testMessage('Hi')] } });
  await vi.waitFor(() => expect(openPeerConnection).toHaveBeenCalled());
  stop();
});

test.each([
  ['a saved contact', true, ['turn:relay.example'], false],
  ['somebody else', false, ['turn:relay.example'], true],
  ['somebody else without a TURN server', false, ['stun:relay.example'], false],
])(
  'a connection hides the IP address from people who aren’t saved: %s',
  async (_, isSaved, urls, isHidden) => {
    // Removes the recorded calls of earlier cases, which could otherwise satisfy the expectation
    // below. The fake implementation stays.
    vi.mocked(openPeerConnection as () => unknown).mockClear();
    clearContacts();
    if (isSaved) addContact(BOB, 'Bob');
    // Replaces the entry of the previous case, or inserts the first one if the array is still
    // empty.
    servers.splice(0, 1, { urls });
    replaceChat({ ...getChatState(), convs: { [BOB]: [testMessage('Hi')] } });
    p2pQueue.set([{ peer: BOB, f: testKey(8), from: OWNER, at: Date.now() }]);
    const stop = runTransfers({ sessionToken: '', savedMessages: async () => {} });
    await vi.waitFor(() => expect(openPeerConnection).toHaveBeenCalledWith(servers, isHidden));
    stop();
  },
);

test('a connected peer can request only files that were sent to him', async () => {
  const [sent, other] = [testKey(6), testKey(7)];
  const about = { dadu: 1, t: 'p2pfile', k: 'voice', a: 'amrwb', s: 9, y: 'A'.repeat(43), d: 9000 };
  // Marked as the user's own messages: `sent` goes into the chat with Bob and `other` into a
  // different chat, so Bob may request just the first.
  const own = (f: string) => testMessage(JSON.stringify({ ...about, f }), { mine: true });
  replaceChat({
    ...getChatState(),
    convs: { [BOB]: [testMessage('Hi'), own(sent)], [FORMER]: [own(other)] },
  });
  const channel = {
    onopen: null as (() => void) | null,
    onmessage: null as ((message: { readonly data: string }) => void) | null,
    send() {},
    close() {},
  };
  const connection = {
    close() {},
    createDataChannel: () => channel,
    createOffer: async () => ({ type: 'offer', sdp: '' }),
    setLocalDescription: async () => {},
  };
  vi.mocked(openPeerConnection as () => unknown).mockReturnValue(connection);
  // A waiting file gives the loop a reason to call Bob, which creates the channel.
  p2pQueue.set([{ peer: BOB, f: testKey(8), from: OWNER, at: Date.now() }]);
  const stop = runTransfers({ sessionToken: '', savedMessages: async () => {} });
  await vi.waitFor(() => expect(channel.onopen).not.toBeNull());
  // Opens the session by hand; the fake connection never gets an answer.
  channel.onopen?.();
  // The forbidden file is requested first, so its request has had its turn when the permitted one
  // appears in the queue.
  for (const f of [other, sent]) {
    channel.onmessage?.({ data: JSON.stringify({ rt: 1, m: 'want', f }) });
  }
  await vi.waitFor(() => expect(p2pQueue.get().map(({ f }) => f)).toContain(sent));
  expect(p2pQueue.get().map(({ f }) => f)).not.toContain(other);

  // Another of the peer's phones has received the file.
  p2pQueue.set([]);
  // Moves the clock 61 s ahead without waiting, so that the repeated request counts as a later
  // one.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 61_000);
  channel.onmessage?.({ data: JSON.stringify({ rt: 1, m: 'want', f: sent }) });
  await vi.waitFor(() => expect(p2pQueue.get().map(({ f }) => f)).toEqual([sent]));

  // A peer who requests it every minute mustn't use up the user's data.
  let count = 0;
  for (let minute = 0; minute < 60; minute += 1) {
    p2pQueue.set([]);
    vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 61_000);
    channel.onmessage?.({ data: JSON.stringify({ rt: 1, m: 'want', f: sent }) });
    // Lets the asynchronous handling of the request finish before the queue is counted.
    await new Promise((resolve) => setTimeout(resolve));
    // The queue was emptied before the request, so its length is what this request has added.
    count += p2pQueue.get().length;
  }
  expect(count).toBeLessThan(10);
  stop();
});
