/*
 * Checks the strings that carry gift wraps from phone to phone, and the saved queue that holds
 * them. The string tests build one valid body, then change a field or the time and parse it again.
 * The outbox test fills the queue past its cap, then drops, reloads and expires entries. Times are
 * passed in as numbers, so no fake clock is needed.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { NostrEvent } from '../core/nostr/events.ts';
import { meshOutbox, meshOutboxDrop, meshOutboxLive, meshOutboxPush } from './mesh-outbox.ts';
import {
  encodeMeshChat,
  encodeMeshPing,
  fitsLora,
  forwardMeshChat,
  type MeshChatString,
  parseMeshChat,
  parseMeshPing,
  wrapEventForMesh,
} from './mesh-strings.ts';
import { testKey } from './test-messages.ts';

const NOW = 1_700_000_000_000;
const WEEK_MS = 7 * 86_400_000;
/**
 * The key is reversed because a mesh id is the first 16 hex digits of the wrap's id. With 0xabc
 * the id starts with cba; unreversed, small numbers would share a start of zeros.
 */
const makeWrap = (number: number, content = ''): NostrEvent => ({
  id: testKey(number).split('').reverse().join(''),
  pubkey: testKey(5),
  created_at: 1,
  kind: 1059,
  tags: [],
  content,
  sig: testKey(6) + testKey(7),
});

const wrap = makeWrap(0xabc);
const body = wrapEventForMesh(wrap, NOW) as MeshChatString;

beforeEach(meshOutbox.reset);

test('a wrap travels for at most a week and over at most four phones', () => {
  const text = encodeMeshChat(body);
  expect(text).toMatch(
    /^TMSH1\{"v":2,"k":"chat","ttl":4,"id":"cba0{13}","exp":1700604800000,"pkt":"/,
  );
  expect(JSON.parse(body.pkt)).toEqual(wrap);
  expect(parseMeshChat(text, NOW + WEEK_MS)).toEqual(body);
  expect(parseMeshChat(text, NOW + WEEK_MS + 1)).toEqual({ expired: true });
  expect(forwardMeshChat(body)).toEqual({ ...body, ttl: 3 });
  expect(forwardMeshChat({ ...body, ttl: 1 })).toBeNull();
});

// The trailing spaces of the long packet are still valid JSON, so only a length limit can refuse
// it.
test.each<[string, object]>([
  ['the version of payments', { v: 1 }],
  ['the kind of pings', { k: 'ping' }],
  ['too many hops', { ttl: 5 }],
  ['no hops', { ttl: 0 }],
  ['no expiry', { exp: null }],
  ['the id of another wrap', { id: '0'.repeat(16) }],
  ['no wrap', { pkt: 'null' }],
  ['another kind of event', { pkt: body.pkt.replace('1059', '1058') }],
  ['a long packet', { pkt: body.pkt + ' '.repeat(4600) }],
])('a string with %s isn’t a chat string', (_, change) => {
  expect(parseMeshChat(`TMSH1${JSON.stringify({ ...body, ...change })}`, NOW)).toBeNull();
});

test.each(['', 'TMSH1', 'TMSH1{', 'TMSH1[]', encodeMeshChat(body).slice(1)])(
  '%j is neither a chat string nor a ping',
  (text) => {
    expect([parseMeshChat(text, NOW), parseMeshPing(text, NOW)]).toEqual([null, null]);
  },
);

test('a ping announces one to twenty messages', () => {
  const ping = (n: number) => encodeMeshPing({ v: 2, k: 'ping', n, exp: NOW });
  const results = [0, 1, 20, 21].map((n) => parseMeshPing(ping(n), NOW));
  expect(results).toEqual([null, ...[1, 20].map((n) => ({ v: 2, k: 'ping', n, exp: NOW })), null]);
  expect(parseMeshPing(ping(1), NOW + 1)).toEqual({ expired: true });
  // Padding with spaces keeps the JSON valid; 201 characters are one more than a ping may have.
  expect(parseMeshPing(ping(1).padEnd(201), NOW)).toBeNull();
  expect([fitsLora('x'.repeat(2100)), fitsLora('x'.repeat(2101))]).toEqual([true, false]);
});

test('the outbox keeps the newest twenty messages, until a relay has them or a week has passed', () => {
  const listener = vi.fn();
  const unsubscribe = meshOutbox.subscribe(listener);
  // These 21 pushes leave 1 to 20, as the cap cuts off the oldest. The next three calls change
  // nothing and so don't notify: a duplicate, a wrap that is too long, and ids that aren't stored.
  for (let number = 0; number <= 20; number += 1) meshOutboxPush(makeWrap(number), NOW + number);
  meshOutboxPush(makeWrap(20), NOW);
  meshOutboxPush(makeWrap(21, 'x'.repeat(4300)), NOW);
  meshOutboxDrop([makeWrap(0).id, 'unknown']);
  expect(listener).toHaveBeenCalledTimes(21);
  meshOutboxDrop([makeWrap(3).id]);
  const times = () => meshOutbox.get().map(({ createdAt }) => createdAt - NOW);
  expect(times()).toEqual([1, 2, ...Array.from({ length: 17 }, (_, at) => at + 4)]);

  const saved = meshOutbox.toText();
  meshOutbox.reset();
  meshOutbox.load('{');
  meshOutbox.load(JSON.stringify([null, { wrapId: 'x' }, ...JSON.parse(saved)]));
  expect(meshOutbox.toText()).toBe(saved);
  // An entry lives until its createdAt plus a week, so offsets 18, 19 and 20 remain. The call also
  // removes the others from the store.
  expect(meshOutboxLive(NOW + WEEK_MS + 18)).toHaveLength(3);
  expect(times()).toEqual([18, 19, 20]);
  unsubscribe();
});
