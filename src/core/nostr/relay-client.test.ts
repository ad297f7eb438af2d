/*
 * Tests a relay client against simulated websockets. Each socket that the client opens is added to
 * a list, and the tests play the relay on the newest one: they open it, send frames, drop it, and
 * read what the client sent. Fake timers drive the pauses between connections and the limits for
 * silence. The list is renewed before each test, so no socket carries over.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { replaceWebSocket } from '../../platform/http.ts';
import type { NostrEvent } from './events.ts';
import { RelayClient, type RelayHooks } from './relay-client.ts';

/** The relay's end of a websocket. */
class TestSocket extends EventTarget {
  readonly sent: unknown[][] = [];
  /**
   * Tests set this to show how much of a message is still waiting to be uploaded.
   */
  bufferedAmount = 0;
  isClosed = false;

  send(text: string): void {
    this.sent.push(JSON.parse(text));
  }
  /**
   * Dispatches no close event, so the client has to give up a silent socket without waiting for
   * one.
   */
  close(): void {
    this.isClosed = true;
  }
  open(): void {
    this.dispatchEvent(new Event('open'));
  }
  say(...frame: unknown[]): void {
    this.dispatchEvent(new MessageEvent('message', { data: JSON.stringify(frame) }));
  }
  drop(): void {
    this.dispatchEvent(new Event('close'));
  }
}

const URL = 'wss://relay.example';
let sockets: TestSocket[];
/**
 * Looks up the newest socket at each call. A test that still needs the old one after a reconnect
 * must keep it in a variable.
 */
const last = () => sockets.at(-1) as TestSocket;
const typesSent = () => last().sent.map(([type, id]) => [type, id]);

beforeEach(() => {
  vi.useFakeTimers();
  sockets = [];
  replaceWebSocket(() => {
    sockets.push(new TestSocket());
    return last() as unknown as WebSocket;
  });
});
afterEach(() => void vi.useRealTimers());

/**
 * Well formed, but not really signed. The digit fills the id, so its first character is enough to
 * recognize the event.
 */
const event = (digit: string): NostrEvent => ({
  id: digit.repeat(64),
  pubkey: 'b'.repeat(64),
  created_at: 1,
  kind: 1,
  tags: [],
  content: '',
  sig: 'c'.repeat(128),
});

function openClient(hooks: RelayHooks = {}): RelayClient {
  const client = new RelayClient(URL, hooks);
  client.connect();
  last().open();
  return client;
}

test('on a new socket, subscriptions are sent before waiting events', () => {
  const client = new RelayClient(URL);
  client.publish(event('1'));
  client.subscribeNamed('a', [{ kinds: [1] }]);
  client.subscribeNamed('gone', [{ kinds: [1] }]);
  client.subscribe([{ kinds: [2] }, { kinds: [3] }]);
  client.closeNamed('gone');
  // Nobody called connect: publishing and subscribing open the socket themselves, and they share
  // one.
  expect(sockets).toHaveLength(1);
  last().open();
  expect(last().sent).toEqual([
    ['REQ', client.subId, { kinds: [2] }, { kinds: [3] }],
    ['REQ', `${client.subId}-a`, { kinds: [1] }],
    ['EVENT', event('1')],
  ]);
  last().drop();
  vi.advanceTimersByTime(1000);
  last().open();
  // Subscriptions are requested again on the new socket, but the event is not sent a second time.
  expect(typesSent()).toEqual([
    ['REQ', client.subId],
    ['REQ', `${client.subId}-a`],
  ]);
  expect(() => client.subscribeNamed('A', [])).toThrow('bad sub name');
});

test('the client reconnects after 1, 2, 4, 8, 16, 32 and then every 60 seconds, until it is closed', () => {
  const client = new RelayClient(URL);
  client.connect();
  for (const seconds of [1, 2, 4, 8, 16, 32, 60, 60]) {
    const count = sockets.length;
    last().drop();
    // Stopping one millisecond early proves that the client doesn't reconnect too soon. These
    // sockets never open, so the pause keeps growing.
    vi.advanceTimersByTime(seconds * 1000 - 1);
    expect(sockets).toHaveLength(count);
    vi.advanceTimersByTime(1);
    expect(sockets).toHaveLength(count + 1);
  }
  last().open();
  last().drop();
  vi.advanceTimersByTime(1000);
  const count = sockets.length;
  // Closing is final: neither connect nor publish opens another socket afterwards.
  client.close();
  client.connect();
  client.publish(event('1'));
  vi.advanceTimersByTime(100_000);
  expect([sockets.length, client.getStatus()]).toEqual([count, 'dead']);
});

test('a relay that keeps hanging up is reconnected less and less often, until a connection lasts', () => {
  openClient();
  // Drops the connection after the given time, counts the seconds until a new socket appears, and
  // opens it for the next round.
  const hangUp = (afterMs = 100) => {
    vi.advanceTimersByTime(afterMs);
    const count = sockets.length;
    last().drop();
    let seconds = 0;
    while (sockets.length === count) {
      vi.advanceTimersByTime(1000);
      seconds += 1;
    }
    last().open();
    return seconds;
  };
  const pauses = Array.from({ length: 12 }, () => hangUp());
  // The first four short connections cost one second each. Only then does the pause double, up to
  // a minute.
  expect(pauses).toEqual([1, 1, 1, 1, 2, 4, 8, 16, 32, 60, 60, 60]);
  last().say('NOTICE', 'alive');
  // This connection carried a message and lasted a minute, so the pause is back at one second.
  expect(hangUp(60_000)).toBe(1);
});

test('a socket that stays silent for ten seconds after a message is replaced', () => {
  const client = openClient();
  client.publish(event('1'));
  vi.advanceTimersByTime(9000);
  last().say('NOTICE', 'alive');
  vi.advanceTimersByTime(9000);
  // The message at 9 seconds ended the first wait. This event at 18 seconds starts a new one,
  // which runs out at 28 seconds.
  client.publish(event('2'));
  vi.advanceTimersByTime(9999);
  expect(client.getStatus()).toBe('open');
  const silent = last();
  vi.advanceTimersByTime(1);
  expect([client.getStatus(), silent.isClosed]).toEqual(['closed', true]);
  vi.advanceTimersByTime(1000);
  last().open();
  // The close event of a replaced socket may come late. It must not affect the connection that has
  // taken its place.
  silent.drop();
  expect(client.getStatus()).toBe('open');
});

test('a large message may take longer on a slow network', () => {
  const client = openClient();
  last().bufferedAmount = 60_000;
  client.publish(event('1'));
  // The upload has moved from 60,000 to 20,000 bytes when the first ten seconds end, so the client
  // waits ten more. After that nothing has moved, and it gives up.
  last().bufferedAmount = 20_000;
  vi.advanceTimersByTime(10_000);
  expect(client.getStatus()).toBe('open');
  vi.advanceTimersByTime(10_000);
  expect(client.getStatus()).toBe('closed');
});

test('an idle connection is tested, and so is one that may have died while the phone slept', () => {
  const client = openClient();
  vi.advanceTimersByTime(60_000);
  client.wake();
  const [probe] = last().sent[0]?.slice(1) ?? [];
  // The quiet minute and the wake-up each lead to a small request, which a living relay has to
  // answer.
  expect(last().sent.map(([type]) => type)).toEqual(['REQ', 'REQ']);
  last().say('EOSE', probe);
  // The probe has done its work once it is answered, so it doesn't stay open as a subscription on
  // the relay.
  expect(last().sent.at(-1)).toEqual(['CLOSE', probe]);
  client.wake();
  vi.advanceTimersByTime(10_000);
  expect(client.getStatus()).toBe('closed');
  // Waking a closed connection reconnects at once, without waiting for the rest of the pause.
  client.wake();
  expect(client.getStatus()).toBe('connecting');
});

test('a subscription that the relay closed is requested again', () => {
  const client = openClient();
  client.subscribe([{ kinds: [1] }]);
  client.subscribeNamed('a', []);
  // The second pause is twice as long, although the relay answered the request in between.
  for (const seconds of [1, 2]) {
    last().say('CLOSED', client.subId, 'error: busy');
    // Empties the record, so that the next check sees only what is sent from here on.
    last().sent.length = 0;
    vi.advanceTimersByTime(seconds * 1000 - 1);
    expect(last().sent).toEqual([]);
    vi.advanceTimersByTime(1);
    expect(typesSent()).toEqual([['REQ', client.subId]]);
    last().say('EOSE', client.subId);
  }
  last().say('CLOSED', `${client.subId}-a`, '');
  // Giving up the subscription during the pause also cancels the planned request.
  client.closeNamed('a');
  last().sent.length = 0;
  vi.advanceTimersByTime(9000);
  expect(last().sent).toEqual([]);
});

test('a challenge that couldn’t be signed is answered later, and each new socket logs in again', async () => {
  let isLocked = true;
  const signAuth = vi.fn(async (challenge: string) => (isLocked ? null : event(challenge)));
  const onReady = vi.fn();
  const client = openClient({ signAuth, onReady });
  client.subscribe([{ kinds: [1] }]);
  last().say('AUTH', '1');
  await vi.advanceTimersByTimeAsync(0);
  last().sent.length = 0;
  isLocked = false;
  client.answerChallenge();
  // The second call comes while the first is still signing, and must not lead to a second log-in.
  client.answerChallenge();
  await vi.advanceTimersByTimeAsync(0);
  expect(last().sent).toEqual([['AUTH', event('1')]]);
  last().say('OK', event('1').id, false, 'restricted: no');
  // Subscriptions are requested again once the relay has answered the log-in, even if it refused.
  expect(last().sent.slice(1)).toEqual([['REQ', client.subId, { kinds: [1] }]]);
  expect(onReady).toHaveBeenCalledTimes(2);

  last().say('AUTH', '2');
  await vi.advanceTimersByTimeAsync(0);
  // Log-in 2 is still unanswered when the socket drops. It must not keep the client from answering
  // challenge 3 on the next socket.
  last().drop();
  await vi.advanceTimersByTimeAsync(1000);
  last().open();
  last().say('AUTH', '3');
  await vi.advanceTimersByTimeAsync(0);
  expect(last().sent.at(-1)).toEqual(['AUTH', event('3')]);
});

test('challenges are signed one at a time, and only the last one is answered', async () => {
  const signing: (() => void)[] = [];
  // Each signature stays pending until the test calls its function, so the length of the list
  // shows how many were started.
  const signAuth = (challenge: string) =>
    new Promise<NostrEvent>((resolve) => signing.push(() => resolve(event(challenge))));
  openClient({ signAuth });
  for (const challenge of ['1', '2', '3']) last().say('AUTH', challenge);
  expect(signing).toHaveLength(1);
  signing[0]?.();
  await vi.advanceTimersByTimeAsync(0);
  // Challenge 3 has replaced challenge 2 while 1 was being signed. So 2 is never signed, and the
  // outdated signature for 1 isn't sent.
  expect(signing).toHaveLength(2);
  signing[1]?.();
  await vi.advanceTimersByTimeAsync(0);
  expect(last().sent).toEqual([['AUTH', event('3')]]);
});

test('a relay that refuses every log-in gets three at first, then one per minute', async () => {
  openClient({ signAuth: async (challenge) => event(challenge) });
  const refuse = async (challenge: string) => {
    last().say('AUTH', challenge);
    await vi.advanceTimersByTimeAsync(0);
    last().say('OK', event(challenge).id, false, 'restricted: no');
  };
  const logins = () => last().sent.filter(([type]) => type === 'AUTH').length;
  for (const challenge of '12345') await refuse(challenge);
  expect(logins()).toBe(3);
  last().say('NOTICE', 'alive');
  // Moves only the clock and fires no timers. A minute later one more log-in is allowed, so of the
  // challenges 6, 7 and 8 only one is answered.
  vi.setSystemTime(Date.now() + 60_000);
  for (const challenge of '678') await refuse(challenge);
  expect(logins()).toBe(4);
});

test('answers to published events are reported, and malformed frames are ignored', () => {
  const heard: unknown[] = [];
  const client = openClient({
    onPublished: (id) => heard.push(id[0]),
    onRejected: (id, reason) => heard.push([id[0], reason]),
    onEvent: ({ id }) => heard.push(`event ${id[0]}`),
  });
  for (const digit of ['1', '2', '3', '3']) client.publish(event(digit));
  // Four calls give three frames, because event 3 is still waiting for its answer when it is
  // published again.
  expect(last().sent).toHaveLength(3);
  last().say('OK', event('1').id, true);
  last().say('OK', event('1').id, true);
  // The text 'true' is not the boolean, so this counts as a refusal. A reason that isn't text is
  // reported as empty.
  last().say('OK', event('2').id, 'true', 5);
  last().say('OK', event('3').id, false, 'blocked: you');
  last().say('EVENT', 'any', event('4'));
  // An event that arrives as JSON text inside the frame is accepted, too.
  last().say('EVENT', 'any', JSON.stringify(event('5')));
  last().say('EVENT', 'any', { ...event('6'), sig: 'A' });
  // Well formed but far too large, so it is ignored like the malformed ones.
  last().say('EVENT', 'any', { ...event('7'), content: 'x'.repeat(600_000) });
  for (const frame of [['OK'], [], ['EVENT', 5, event('8')], ['CLOSED', 'x']]) last().say(...frame);
  expect(heard).toEqual(['1', ['2', ''], ['3', 'blocked: you'], 'event 4', 'event 5']);
});

test('if more than 200 events wait for a socket, only the newest 100 are kept', () => {
  const client = new RelayClient(URL);
  const ids = Array.from({ length: 201 }, (_, at) => at.toString(16).padStart(64, '0'));
  for (const id of ids) client.publish({ ...event('1'), id });
  last().open();
  // The 201st event exceeds the limit and cuts the list to 100, so the events with the indexes 101
  // to 200 are sent, oldest first.
  expect(last().sent).toEqual(ids.slice(-100).map((id) => ['EVENT', { ...event('1'), id }]));
});
