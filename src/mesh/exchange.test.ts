import { beforeEach, expect, test } from 'vitest';
import {
  encodeMeshChat,
  encodeMeshPing,
  type MeshChatString,
  wrapEventForMesh,
} from '../chat/mesh-strings.ts';
import { encodePacket } from '../outbox/hand-off/packet.ts';
import { meshStringFor } from './payment-strings.ts';
import { packet, startPhone, type TestPhone, wrap } from './test-phone.ts';

const NOW = 1_800_000_000_000;
const DAY_MS = 86_400_000;
const NOTHING = { added: 0, skipped: 0, expired: 0, refused: 0, chat: 0, pings: 0 };

const envelope = encodePacket(packet(1));
const payment = JSON.parse(meshStringFor(envelope, 4, undefined, NOW).slice(5));
const message = wrapEventForMesh(wrap(1), NOW) as MeshChatString;

let phone: TestPhone;
beforeEach(async () => {
  phone = await startPhone();
});

test('what is signed and written on one phone gets four phones far, and no further', async () => {
  const phones = [phone];
  for (let more = 0; more < 5; more += 1) phones.push(await startPhone());
  const raw = phone.sign(1);
  phone.meshOutboxPush(wrap(1), NOW);
  for (const [at, next] of phones.entries()) {
    // Whoever restarts remembers how far things have come.
    next.hydrateMeshCarry(next.meshCarryToJson());
    next.hydrateChatCarry(next.chatCarryToJson());
    phones[at + 1]?.absorbIncoming(next.planMeshExchange(NOW), NOW);
    phones[at - 1]?.absorbIncoming(next.planMeshExchange(NOW), NOW);
  }
  expect(phones.map((one) => one.carried())).toEqual([[], [raw], [raw], [raw], [raw], []]);
  expect(phones.map((one) => one.filed.length > 0)).toEqual([true, true, true, true, true, false]);
  expect(phones.map((one) => one.getChatCarry().length)).toEqual([0, 1, 1, 1, 0, 0]);
});

test.each<[string, string, Partial<typeof NOTHING>]>([
  ['a payment', mesh({}), { added: 1 }],
  ['a bare packet', envelope, { added: 1 }],
  ['a payment until its end', mesh({ exp: NOW }), { added: 1 }],
  ['a payment after it', mesh({ exp: NOW - 1 }), { expired: 1 }],
  ['a damaged payment after it', mesh({ exp: NOW - 1, ttl: 5 }), { refused: 1 }],
  ['a payment with too many hops', mesh({ ttl: 5 }), { refused: 1 }],
  ['a payment with half a hop', mesh({ ttl: 2.5 }), { refused: 1 }],
  ['a payment without an id', mesh({ id: 'F'.repeat(16) }), { refused: 1 }],
  ['a payment without an end', mesh({ exp: null }), { refused: 1 }],
  ['a payment of a newer kind', mesh({ v: 3 }), { refused: 1 }],
  ['a packet of no chain', mesh({ pkt: envelope.replace('evm', 'abc') }), { refused: 1 }],
  ['an endless text', mesh({}).padEnd(5201), { refused: 1 }],
  ['a message', encodeMeshChat(message), { chat: 1 }],
  ['a message of an unknown kind', mesh({ ...message, k: 'file' }), { refused: 1 }],
  ['a message with a damaged wrap', mesh({ ...message, pkt: cutTags() }), { refused: 1 }],
  ['a ping', encodeMeshPing({ v: 2, k: 'ping', n: 1, exp: NOW }), { pings: 1 }],
  ['an old ping', encodeMeshPing({ v: 2, k: 'ping', n: 1, exp: 1 }), { expired: 1 }],
  ['noise', 'TMSH1[', { refused: 1 }],
])('%s is counted as what it is', (_, text, counts) => {
  expect(phone.absorbIncoming([text], NOW)).toEqual({ ...NOTHING, ...counts });
});

function mesh(changes: object): string {
  return `TMSH1${JSON.stringify({ ...payment, ...changes })}`;
}

function cutTags(): string {
  return message.pkt.replace('"tags"', '"tugs"');
}

test('a payment travels for a day, or until it can land no more', () => {
  const read = (exp?: number) => JSON.parse(meshStringFor(envelope, 4, exp, NOW).slice(5)).exp;
  expect([undefined, 0, NOW - 1, NOW + 1].map(read)).toEqual([
    ...Array(3).fill(NOW + DAY_MS),
    NOW + 1,
  ]);
});

test('where more waits than one exchange takes, everything has its turn', () => {
  const own = [1, 2, 3].map(phone.sign);
  for (let number = 4; number < 10; number += 1) phone.addRelayPacket(packet(number));
  for (let number = 0; number < 5; number += 1) phone.meshOutboxPush(wrap(number), NOW);
  const offered = (turn: number) =>
    phone.planMeshExchange(NOW, turn).map((text) => {
      const { pkt } = JSON.parse(text.slice(5));
      return pkt.startsWith('DADU1') ? JSON.parse(pkt.slice(5)).raw : JSON.parse(pkt).id[0];
    });
  const raws = [...own, ...phone.carried()];
  expect(offered(0)).toEqual([...raws.slice(0, 5), '0', '1', '2']);
  expect(offered(1)).toEqual([...raws.slice(5), raws[0], '3', '4', '0']);
  expect([0, 1, 2].flatMap((turn) => phone.planChatForLora(NOW, turn))).toHaveLength(3);
});

test('an own payment that comes back stays in the outbox alone, also when it was stopped', () => {
  phone.sign(1);
  expect(phone.absorbIncoming([mesh({})], NOW)).toMatchObject({ skipped: 1 });
  phone.stopHardSend('sh1');
  expect(phone.absorbIncoming([mesh({})], NOW)).toMatchObject({ skipped: 1 });
});

test('messages for the user go no further, and of others the newest eight', () => {
  phone.setChatOwner('a'.repeat(64));
  const incoming = Array.from({ length: 10 }, (_, at) =>
    wrap(at, (at === 9 ? 'a' : 'b').repeat(64)),
  );
  const texts = incoming.map((one) => encodeMeshChat(wrapEventForMesh(one, NOW) as MeshChatString));
  expect(phone.absorbIncoming([...texts, ...texts], NOW)).toMatchObject({ chat: 20 });
  expect(new Set(phone.filed).size).toBe(10);
  expect(phone.getChatCarry().map(({ wrapId }) => wrapId[0])).toEqual([...'12345678']);
});
