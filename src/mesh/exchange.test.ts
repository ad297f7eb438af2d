/*
 * Checks the exchange of payments and chat messages between simulated phones, from planning what
 * to offer to taking in what arrives. Each test begins with a new phone; texts go into
 * `absorbIncoming`, and the results are read from its counts, its queues and its next plans.
 * Payments are settled within the call, but foreign messages are carried only after an
 * asynchronous signature check, so tests must wait with `until` before they look at `chatCarry`.
 * Most expiries are measured against the fixed `NOW`, which makes the limits exact to the
 * millisecond.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import {
  encodeMeshChat,
  encodeMeshPing,
  type MeshChatString,
  wrapEventForMesh,
} from '../chat/mesh-strings.ts';
import type { NostrEvent } from '../core/nostr/events.ts';
import { encodePacket } from '../outbox/hand-off/packet.ts';
import { meshStringFor } from './payment-strings.ts';
import { packet, startPhone, type TestPhone, wrap } from './test-phone.ts';

const NOW = 1_800_000_000_000;
const DAY_MS = 86_400_000;
const NOTHING = { added: 0, skipped: 0, expired: 0, refused: 0, chat: 0, pings: 0 };

const envelope = encodePacket(packet(1));
/**
 * The five characters cut off are the prefix `TMSH1`; the rest is JSON. `mesh` builds its variants
 * from this object.
 */
const payment = JSON.parse(meshStringFor(envelope, 4, undefined, NOW).slice(5));
const message = wrapEventForMesh(wrap(1), NOW) as MeshChatString;

/** A busy machine needs more time. */
const until = (check: () => void) => vi.waitFor(check, 25_000);

/**
 * Replaced before each test, so no queue or carried message survives from the test before.
 */
let phone: TestPhone;
// The first phone takes long, because it loads the app's modules.
beforeEach(async () => {
  phone = await startPhone();
}, 30_000);

test('a payment and a message travel over four phones and no further', async () => {
  const phones = [phone];
  for (let more = 0; more < 5; more += 1) phones.push(await startPhone());
  const raw = phone.sign(1);
  phone.meshOutboxPush(wrap(1), NOW);
  // The first phone holds the message in its own outbox, so it carries none. Phones two to four
  // carry it; the fifth receives it with its last hop and only reads it.
  const messagesCarried = [0, 1, 1, 1, 0, 0];
  for (const [at, next] of phones.entries()) {
    // After a restart, the phone still knows the remaining hops.
    next.meshCarry.load(next.meshCarry.toText());
    next.chatCarry.load(next.chatCarry.toText());
    // Phones that stay together exchange the same payments again and again.
    for (const other of [phones[at + 1], phones[at - 1], phones[at + 1]]) {
      // The phones at both ends lack one neighbour, hence the optional calls. Meeting the next
      // phone twice checks that a returned payment, which has fewer hops, doesn't lower the limit
      // stored here.
      other?.absorbIncoming(next.planMeshExchange(NOW), NOW);
      next.absorbIncoming(other?.planMeshExchange(NOW) ?? [], NOW);
    }
    const isCarried = () =>
      expect(phones[at + 1]?.chatCarry.get() ?? []).toHaveLength(messagesCarried[at + 1] ?? 0);
    // The next phone must have stored the message before its own turn, or it would have nothing to
    // pass on.
    await until(isCarried);
  }
  // The limit is 4 on arrival at the second phone, then 3, 2 and 1. With 1, the fifth phone keeps
  // the payment for delivery but no longer offers it. The first phone's payment is its own, so it
  // isn't in the relay queue.
  expect(phones.map((one) => one.carried())).toEqual([[], [raw], [raw], [raw], [raw], []]);
  expect(phones.map((one) => one.filed.length > 0)).toEqual([true, true, true, true, true, false]);
  expect(phones.map((one) => one.chatCarry.get().length)).toEqual(messagesCarried);
});

// The validity of the fields takes precedence over the expiry: a text that is both damaged and
// expired counts as refused. The expiry itself is inclusive, so a payment with `exp` equal to
// `NOW` is still accepted.
test.each<[string, string, Partial<typeof NOTHING>]>([
  ['a payment', mesh({}), { added: 1 }],
  ['a bare packet', envelope, { added: 1 }],
  ['a payment just before its expiry', mesh({ exp: NOW }), { added: 1 }],
  ['an expired payment', mesh({ exp: NOW - 1 }), { expired: 1 }],
  ['a damaged expired payment', mesh({ exp: NOW - 1, ttl: 5 }), { refused: 1 }],
  ['a payment with too many hops', mesh({ ttl: 5 }), { refused: 1 }],
  ['a payment with a fractional hop limit', mesh({ ttl: 2.5 }), { refused: 1 }],
  ['a payment without an id', mesh({ id: 'F'.repeat(16) }), { refused: 1 }],
  ['a payment without an expiry', mesh({ exp: null }), { refused: 1 }],
  ['a payment of a newer kind', mesh({ v: 3 }), { refused: 1 }],
  ['a packet of an unknown chain', mesh({ pkt: envelope.replace('evm', 'abc') }), { refused: 1 }],
  ['a text that is too long', mesh({}).padEnd(5201), { refused: 1 }],
  ['a message', encodeMeshChat(message), { chat: 1 }],
  ['a message of an unknown kind', mesh({ ...message, k: 'file' }), { refused: 1 }],
  ['a message with a damaged wrap', mesh({ ...message, pkt: cutTags() }), { refused: 1 }],
  ['a ping', encodeMeshPing({ v: 2, k: 'ping', n: 1, exp: NOW }), { pings: 1 }],
  ['an old ping', encodeMeshPing({ v: 2, k: 'ping', n: 1, exp: 1 }), { expired: 1 }],
  ['noise', 'TMSH1[', { refused: 1 }],
])('%s is counted correctly', (_, text, counts) => {
  // Comparing all counters also proves that no text is counted twice.
  expect(phone.absorbIncoming([text], NOW)).toEqual({ ...NOTHING, ...counts });
});

/**
 * Fields in `changes` win over those of the valid payment, so each case differs from it only in
 * what it names.
 */
function mesh(changes: object): string {
  return `TMSH1${JSON.stringify({ ...payment, ...changes })}`;
}

/**
 * The wrap stays readable JSON of the same length, but has no `tags` field.
 */
function cutTags(): string {
  return message.pkt.replace('"tags"', '"tugs"');
}

test('a payment travels for a day, or until it expires', () => {
  const read = (exp?: number) => JSON.parse(meshStringFor(envelope, 4, exp, NOW).slice(5)).exp;
  // Only an expiry in the future is adopted. A missing, zero or past one is replaced by a day from
  // now.
  expect([undefined, 0, NOW - 1, NOW + 1].map(read)).toEqual([
    ...Array(3).fill(NOW + DAY_MS),
    NOW + 1,
  ]);
});

test('own payments are offered at every turn, and payments of other users take turns', () => {
  const own = [1, 2, 3].map((number) => phone.sign(number));
  for (let number = 4; number < 10; number += 1) phone.addRelayPacket(packet(number));
  for (let number = 0; number < 5; number += 1) phone.meshOutboxPush(wrap(number), NOW);
  // A payment is recognised by its `raw`, a message by its `created_at`, which here equals the
  // number given to `wrap`.
  const read = (text: string) => {
    const { pkt } = JSON.parse(text.slice(5));
    return pkt.startsWith('DADU1') ? JSON.parse(pkt.slice(5)).raw : JSON.parse(pkt).created_at;
  };
  const carried = phone.carried();
  const inTurn = (turn: number) => phone.planMeshExchange(NOW, turn).map(read);
  // Three own payments leave two of the five places for the six carried ones. The next turn moves
  // on by two, and the messages by three, starting over after the last: 3, 4, 0.
  expect(inTurn(0)).toEqual([...own, ...carried.slice(0, 2), 0, 1, 2]);
  expect(inTurn(1)).toEqual([...own, ...carried.slice(2, 4), 3, 4, 0]);
  // By radio, a turn holds one own payment, one carried payment and one message. Six turns are
  // therefore needed to get through the six carried payments.
  const byRadio = [0, 1, 2, 3, 4, 5].map((turn) => [
    ...phone.loraPlanOutgoing(NOW, turn),
    ...phone.planChatForLora(NOW, turn),
  ]);
  expect(byRadio.every(([first]) => first && own.includes(read(first)))).toBe(true);
  expect(new Set(byRadio.flat().map(read))).toEqual(new Set([...own, ...carried, 0, 1, 2, 3, 4]));
  for (let number = 10; number < 13; number += 1) phone.sign(number);
  // Six own payments now compete for the five places. They get only four, so the last place, index
  // 4, still goes to a carried one.
  expect(carried).toContain(inTurn(0)[4]);
});

test('a payment that is too long for the radio waits for a phone nearby, and the user is told', () => {
  phone.sign(1);
  expect(phone.countTooLongForLora(NOW)).toBe(0);
  phone.sign(2, 1100);
  // Both payments fit an exchange nearby, but the second exceeds the 1400 characters allowed by
  // radio.
  expect([phone.planOutgoing(NOW).length, phone.loraPlanOutgoing(NOW).length]).toEqual([2, 1]);
  expect(phone.countTooLongForLora(NOW)).toBe(1);
});

test('junk from strangers blocks neither other payments nor hand-overs in person', () => {
  const take = (number: number) =>
    phone.absorbIncoming([encodePacket(packet(number))], Date.now()).added;
  // Payments from the mesh may fill eight places; the ninth is skipped.
  expect([1, 2, 3, 4, 5, 6, 7, 8, 9].map(take)).toEqual([1, 1, 1, 1, 1, 1, 1, 1, 0]);
  // A hand-over in person still finds room when the mesh has used up its share.
  expect(phone.addRelayPacket(packet(10))).not.toBeNull();
  for (const { id } of phone.getRelayQueue()) {
    phone.changeRelay(id, (entry) => ({ ...entry, status: 'parked' }));
  }
  expect([11, 12].map(take)).toEqual([1, 1]);
  // Each new payment pushed out the oldest parked one: 11 replaced 1, and 12 replaced 2. Payment 9
  // was never taken.
  expect(phone.carried()).toEqual([3, 4, 5, 6, 7, 8, 10, 11, 12].map((at) => packet(at).raw));
  // Other phones offer a payment again after it was given up here. It must not be accepted a second time.
  expect(take(1)).toBe(0);
});

test('a payment that was handed over in person keeps its hop limit when it also arrives over the mesh', () => {
  phone.addRelayPacket(packet(1));
  phone.absorbIncoming([mesh({ ttl: 2 })], NOW);
  // The payment was known and had no entry, so `rememberCarry` stored nothing. An entry with 2
  // hops would have given 1 here.
  expect(phone.planOutgoing(NOW)[0]).toContain('"ttl":4');
});

test('a forged copy with a used-up hop limit doesn’t stop the true payment', () => {
  phone.sign(1);
  phone.addRelayPacket(packet(2));
  const readBody = (text: string) => JSON.parse(text.slice(5));
  const offer = () => phone.planOutgoing(NOW).map((text) => readBody(text).pkt);
  const offered = offer();
  // Changes the first digit of `raw`. As the key is the whole packet, the copy gets an entry of
  // its own and leaves that of the true payment alone.
  const forge = (pkt: string) => mesh({ ttl: 1, pkt: pkt.replace('"raw":"0', '"raw":"f') });
  expect(phone.absorbIncoming(offered.map(forge), NOW)).toMatchObject({ added: 2 });
  // The copies were added to the queue, but a hop limit of 1 keeps them out of the offer.
  expect(offer()).toEqual(offered);
});

test('an own payment that comes back isn’t carried a second time, even if the user stopped it', () => {
  phone.sign(1);
  expect(phone.absorbIncoming([mesh({})], NOW)).toMatchObject({ skipped: 1 });
  phone.stopHardSend('sh1');
  // A stopped payment must still be recognised as the user's own, or this phone would deliver for
  // others what the user has stopped.
  expect(phone.absorbIncoming([mesh({})], NOW)).toMatchObject({ skipped: 1 });
});

const toText = (one: NostrEvent) => encodeMeshChat(wrapEventForMesh(one, NOW) as MeshChatString);

test('messages for the user aren’t passed on, and of other messages the newest eight are', async () => {
  phone.setChatOwner('a'.repeat(64));
  const incoming = Array.from({ length: 10 }, (_, at) =>
    wrap(at, (at === 9 ? 'a' : 'b').repeat(64)),
  );
  const texts = incoming.map(toText);
  // Every phone that has seen a message can forge copies of it.
  const forged = incoming.flatMap((one) => [
    { ...one, content: 'x' },
    { ...one, sig: 'e'.repeat(128) },
  ]);
  // 20 forged and twice 10 true texts make 40. Forgeries count too, because the signature is
  // checked only after the text was counted.
  const counts = phone.absorbIncoming([...forged.map(toText), ...texts, ...texts], NOW);
  expect(counts).toMatchObject({ chat: 40 });
  const isCarried = () =>
    expect(phone.chatCarry.get().map(({ meshString }) => meshString)).toEqual(texts.slice(1, 9));
  await until(isCarried);
});

test.each([{ content: 'x' }, { sig: 'e'.repeat(128) }])(
  'a copy forged by %j does not stop the true message',
  async (forgery) => {
    // The forgery comes first, so it would occupy the shared id if it were stored. Changed content
    // breaks the event's hash; a changed `sig` fails only at the signature check.
    const texts = [{ ...wrap(1), ...forgery }, wrap(1)].map(toText);
    phone.absorbIncoming(texts, NOW);
    const carried = () => phone.chatCarry.get().map(({ meshString }) => meshString);
    await until(() => expect(carried()).toEqual(texts.slice(1)));
  },
);

test('a message expires after a week, even if its text claims a later expiry', async () => {
  const text = encodeMeshChat({ ...message, exp: Number.MAX_SAFE_INTEGER });
  phone.absorbIncoming([text], NOW);
  await until(() => expect(phone.planChatForMesh(NOW + 7 * DAY_MS)).toHaveLength(1));
  // Exactly seven days after arrival the message is still offered, and one millisecond later it
  // isn't.
  expect(phone.planChatForMesh(NOW + 7 * DAY_MS + 1)).toEqual([]);
});
