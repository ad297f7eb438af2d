/*
 * Runs several phones in one process, joined by a fake network of peer connections and a fake
 * relay that delays or holds their signals. Signals travel as text through the real envelope
 * parser, and connections open once both sides know each other, which exercises the whole path
 * from offer to open channel. Timers are fake, so timeouts of many seconds pass at once and the
 * clock stands still between advances.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { DataChannel, PeerConnection } from '../../platform/media/peer-connection.ts';
import { parseEnvelope } from '../parse-envelope.ts';
import { createRtc } from './rtc.ts';

const [ANN, BOB] = ['ann', 'bob'];

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** Fake peer connections. They open once both sides have a description and an address of the other. */
function createNetwork() {
  // Keyed by SDP, which serves as the address of a side. A connection finds its counterpart by
  // looking up the remote SDP it was given.
  const all = new Map<string, FakeConnection>();
  let count = 0;

  class FakeConnection {
    readonly sdp = `v=0 side ${count++}`;
    connectionState = 'new';
    channel: DataChannel | null = null;
    remote = '';
    hasAddress = false;
    ondatachannel: ((event: { channel: DataChannel }) => void) | null = null;
    onicecandidate: ((event: { candidate: object }) => void) | null = null;
    onconnectionstatechange = null;

    constructor() {
      all.set(this.sdp, this);
    }
    createDataChannel = () => {
      this.channel = this.createChannel();
      return this.channel;
    };
    createOffer = async () => ({ sdp: this.sdp });
    createAnswer = async () => ({ sdp: this.sdp });
    async setLocalDescription() {
      // Fires before the promise resolves, so the candidate exists before the offer or answer is
      // sent. An offerer stores it until the answer comes, while an answerer sends it ahead of its
      // answer.
      this.onicecandidate?.({ candidate: { candidate: `of ${this.sdp}` } });
    }
    async setRemoteDescription({ sdp = '' }) {
      this.remote = sdp;
    }
    async addIceCandidate({ candidate }: { candidate: string }) {
      // Without a remote description, `remote` is empty and no candidate matches. The caller
      // swallows the rejection, so a candidate that is added too early is lost and the connection
      // never opens.
      if (candidate !== `of ${this.remote}`) throw new Error('no such side');
      this.hasAddress = true;
      const other = all.get(this.remote);
      // The first side to get its address stops here. The second one finds both conditions met and
      // opens the two channels.
      if (other?.remote !== this.sdp || !other.hasAddress) return;
      // Before the opening, only the side that made the offer has created a channel.
      const [offerer, answerer] = this.channel ? [this, other] : [other, this];
      answerer.channel = answerer.createChannel();
      answerer.ondatachannel?.({ channel: answerer.channel });
      // The answerer opens first because the offerer sends an echo from its onopen handler. In the
      // opposite order the echo would reach a session that isn't open yet, and no reply would come
      // back.
      for (const side of [answerer, offerer])
        side.channel?.onopen?.call(null as never, {} as Event);
    }
    close() {
      const other = all.get(this.remote);
      all.delete(this.sdp);
      // Two phones can answer the same offer, but the offerer points back to one of them. When the
      // other one closes, the working channel must not get a close event.
      if (other?.remote !== this.sdp) return;
      // The other side notices it later.
      setTimeout(() => other?.channel?.onclose?.call(null as never, {} as Event), 50);
    }
    private createChannel(): DataChannel {
      const send = (data: string) => {
        const message = { data } as MessageEvent;
        // Delivered synchronously, so an echo makes its round trip while the fake clock stands
        // still, and lastEchoMs is 0.
        all.get(this.remote)?.channel?.onmessage?.call(null as never, message);
      };
      // The side that closes the channel also gets the event later.
      const close = () =>
        void setTimeout(() => channel.onclose?.call(null as never, {} as Event), 50);
      const channel = { send, close, onopen: null, onclose: null, onmessage: null } as DataChannel;
      return channel;
    }
  }
  return () => new FakeConnection() as unknown as PeerConnection;
}

/**
 * Creates phones whose signals arrive with a delay. `delayOf` returns the delay for each kind of signal, or
 * null if the phone is locked. The first two phones belong to Ann and Bob.
 */
function createPhones(delayOf: (kind: string) => number | null = () => 10) {
  const openConnection = createNetwork();
  const heard: string[] = [];
  const sent: string[] = [];
  /** Signals for a locked phone. Each function delivers one. */
  const held: (() => void)[] = [];
  const all: (readonly [owner: string, rtc: ReturnType<typeof createRtc>])[] = [];
  // Each value fills the 32 bytes of one random32 call, so the first session id is
  // 1111111111111111 and the next is 2222222222222222. Whoever calls first therefore has the
  // smaller id, which decides when two calls collide.
  const ids = ['11', '22', '33', '44'];

  function createPhone(own: string, other: string) {
    const phone = createRtc({
      async sendSignaling(_, text) {
        const envelope = parseEnvelope(text);
        // The sender swallows this error, so a malformed signal shows up in a test as a missing
        // one.
        if (!envelope?.t.startsWith('rtc-')) throw new Error(`refused: ${text}`);
        sent.push(envelope.t);
        for (const [owner, rtc] of all) {
          // Every phone of the recipient gets the signal, as with several phones on one account.
          if (owner !== other) continue;
          // Taken when the signal is sent, not when it is delivered. Held offers keep their true
          // age, by which the receiver finds the newest.
          const sentAt = Date.now() / 1000;
          const deliver = () => rtc.rtcOnEnvelope(own, envelope as never, sentAt);
          const delayMs = delayOf(envelope.t);
          if (delayMs === null) held.push(deliver);
          else setTimeout(deliver, delayMs);
        }
      },
      random32: async () => new Uint8Array(32).fill(Number.parseInt(ids.shift() ?? '99', 16)),
      getIceServers: async () => [],
      openConnection,
      // push returns the new length, so the comparison is true for file texts. Echo texts give
      // false and are left for the echo handling.
      onData: (_, text) => text.startsWith('file') && heard.push(`${own}: ${text}`) > 0,
      onOpen: () => heard.push(`${own} is connected`),
      onHello: () => heard.push(`${other} said hello`),
      onClose: () => heard.push(`${own} is alone`),
    });
    all.push([own, phone]);
    return phone;
  }
  return { ann: createPhone(ANN, BOB), bob: createPhone(BOB, ANN), heard, sent, held, createPhone };
}

test.each([
  ['the offer first', () => 10],
  ['the ICE candidates first', (kind: string) => (kind === 'rtc-ice' ? 1 : 10)],
])(
  'two phones that call each other at once get a single connection, whatever arrives first: %s',
  async (_, delay) => {
    const { ann, bob, heard } = createPhones(delay);
    // Ann draws the id of ones and Bob the id of twos. Ann ignores Bob's offer because her own id
    // is smaller, and Bob drops his session to answer hers.
    await Promise.all([ann.rtcConnect(BOB), bob.rtcConnect(ANN)]);
    // Runs well past the 20 s timeout, so a leftover timer of the dropped session would show as a
    // lost connection.
    await vi.advanceTimersByTimeAsync(60_000);
    expect(heard.sort()).toEqual(['ann is connected', 'bob is connected']);
    expect(ann.rtcSendOnChannel(BOB, 'file 1') && bob.rtcSendOnChannel(ANN, 'file 2')).toBe(true);
    expect(heard.slice(2)).toEqual(['bob: file 1', 'ann: file 2']);
    expect(ann.rtcStatusOf(BOB)).toMatchObject({ state: 'open', lastEchoMs: 0 });
  },
);

test('another phone with the same recovery phrase doesn’t break the connection', async () => {
  const { ann, bob, createPhone } = createPhones();
  const others = [createPhone(ANN, BOB), createPhone(BOB, ANN)];
  await ann.rtcConnect(BOB);
  // Bob's second phone answers too, but never connects. After 20 s it sends a bye with the id of
  // the open session, which Ann has to ignore.
  await vi.advanceTimersByTimeAsync(60_000);
  expect([ann.rtcChannelOpen(BOB), bob.rtcChannelOpen(ANN)]).toEqual([true, true]);
  expect(others.map((phone) => phone.rtcStatusOf(ANN).state)).toEqual(['idle', 'idle']);
});

test('a peer’s second phone can connect once the first one is idle', async () => {
  const { ann, createPhone } = createPhones();
  const other = createPhone(ANN, BOB);
  const areOpen = () => [ann, other].map((phone) => phone.rtcChannelOpen(BOB));
  await ann.rtcConnect(BOB);
  await vi.advanceTimersByTimeAsync(100);
  // Data every second keeps the connection below the 10 s idle limit, so Bob refuses the second
  // phone's offer at about 20 s.
  const sending = setInterval(() => ann.rtcSendOnChannel(BOB, 'file'), 1000);
  await vi.advanceTimersByTimeAsync(20_000);
  await other.rtcConnect(BOB);
  await vi.advanceTimersByTimeAsync(30_000);
  expect(areOpen()).toEqual([true, false]);
  clearInterval(sending);
  // One second more than the idle limit, so the next offer replaces the connection.
  await vi.advanceTimersByTimeAsync(11_000);
  await other.rtcConnect(BOB);
  await vi.advanceTimersByTimeAsync(100);
  expect(areOpen()).toEqual([false, true]);
});

test('an unanswered offer ends after 20 s with a bye, and the next offer works', async () => {
  let isAway = true;
  // A delay of 1e9 ms lies far beyond the end of the test, so signals sent while Bob is away don't
  // arrive.
  const { ann, bob, sent } = createPhones(() => (isAway ? 1e9 : 10));
  await ann.rtcConnect(BOB);
  await vi.advanceTimersByTimeAsync(19_000);
  expect(ann.rtcStatusOf(BOB).state).toBe('offering');
  await vi.advanceTimersByTimeAsync(1000);
  expect(ann.rtcStatusOf(BOB).state).toBe('idle');
  // No ICE candidate is listed, since the offerer keeps them until an answer comes.
  expect(sent).toEqual(['rtc-offer', 'rtc-bye']);
  isAway = false;
  await ann.rtcConnect(BOB);
  await vi.advanceTimersByTimeAsync(100);
  expect(bob.rtcChannelOpen(ANN)).toBe(true);
});

test.each([
  ['the last call is still waiting', [0, 30, 60]],
  ['all calls have ended', [0, 30]],
])('a phone that is unlocked after several calls connects at once: %s', async (_, calls) => {
  for (const isReversed of [false, true]) {
    let isLocked = true;
    const { ann, bob, held } = createPhones(() => (isLocked ? null : 10));
    for (const atSec of calls) setTimeout(() => ann.rtcConnect(BOB), atSec * 1000);
    // Offers time out after 20 s. At 65 s the call from second 60 is still waiting, while those
    // from 0 and 30 have ended and left an offer and a bye each.
    await vi.advanceTimersByTimeAsync(65_000);
    isLocked = false;
    // In reverse order the newest offer comes first, and the older ones must not replace it.
    for (const deliver of isReversed ? held.reverse() : held) deliver();
    await vi.advanceTimersByTimeAsync(1000);
    expect([ann.rtcChannelOpen(BOB), bob.rtcChannelOpen(ANN)]).toEqual([true, true]);
  }
});

test('ICE candidates of other people don’t push out the peer’s early ones', async () => {
  const { ann, bob } = createPhones((kind) => (kind === 'rtc-ice' ? 1 : 10));
  await ann.rtcConnect(BOB);
  await vi.advanceTimersByTimeAsync(5);
  // Fifty is more than the 30 early candidates kept per peer. Carl has no session with Bob, so
  // they are stored, but under his own name.
  for (let i = 0; i < 50; i += 1)
    bob.rtcOnEnvelope('carl', { dadu: 1, t: 'rtc-ice', i: `${i}`, c: '{}' }, 0);
  await vi.advanceTimersByTimeAsync(50);
  expect(bob.rtcChannelOpen(ANN)).toBe(true);
});

test('a call that was being prepared when the wallet was locked is cancelled', async () => {
  const { ann, bob } = createPhones();
  const calling = ann.rtcConnect(BOB);
  // rtcConnect is still waiting for its random id, so there is no session to close yet. It has to
  // notice the lock by itself when it continues.
  ann.closeAll();
  await calling;
  await vi.advanceTimersByTimeAsync(100);
  expect([ann.rtcStatusOf(BOB).state, bob.rtcStatusOf(ANN).state]).toEqual(['idle', 'idle']);
});

test('if a phone is locked while it connects, and unlocked soon after, the connection opens at once', async () => {
  // After 10 ms the offer has just reached Bob. After 30 ms Ann has his answer as well, but the
  // held ICE candidates keep the connection from opening.
  for (const connectingMs of [10, 30]) {
    let isLocked = false;
    const { ann, bob, held, createPhone } = createPhones((kind) =>
      isLocked || kind === 'rtc-ice' ? null : 10,
    );
    await ann.rtcConnect(BOB);
    await vi.advanceTimersByTimeAsync(connectingMs);
    const heldCount = held.length;
    isLocked = true;
    const broken = bob.closeAll();
    // The goodbye is lost, because a locked phone can't sign it.
    held.length = heldCount;
    isLocked = false;
    await vi.advanceTimersByTimeAsync(8000);
    expect(ann.rtcChannelOpen(BOB)).toBe(false);
    // closeAll ends an instance for good, so the unlocked phone is a new one that knows the
    // interrupted call only from `broken`.
    const unlocked = createPhone(BOB, ANN);
    void unlocked.resume(broken);
    await vi.advanceTimersByTimeAsync(100);
    for (const deliver of held) deliver();
    await vi.advanceTimersByTimeAsync(100);
    expect([ann.rtcChannelOpen(BOB), unlocked.rtcChannelOpen(ANN)]).toEqual([true, true]);
  }
});

test('closing a connection also closes it on the other phone', async () => {
  const { ann, bob, heard } = createPhones();
  ann.rtcSendHello(BOB);
  await ann.rtcConnect(BOB);
  await vi.advanceTimersByTimeAsync(100);
  expect(bob.rtcStatusOf(ANN).peerSeenAt).not.toBeNull();
  ann.rtcClose(BOB);
  // Covers the 50 ms after which Bob's channel reports its end. The bye arrives earlier, at 10 ms,
  // but is ignored while his channel is open.
  await vi.advanceTimersByTimeAsync(100);
  expect(heard.slice(-2)).toEqual(['ann is alone', 'bob is alone']);
  expect(bob.rtcSendOnChannel(ANN, 'file')).toBe(false);
});
