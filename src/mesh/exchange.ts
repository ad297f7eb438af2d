import { getOutbox } from '../outbox/engine/outbox.ts';
import {
  encodePacket,
  looksLikePacket,
  parsePacket,
  type SignedPacket,
} from '../outbox/hand-off/packet.ts';
import { packetOf } from '../outbox/hand-off/packet-of.ts';
import { getRelayQueue } from '../outbox/relay/relay-queue.ts';
import { outgoingTtl, pruneCarry, rememberCarry } from './carry.ts';
import { planChatForMesh } from './chat-carry.ts';
import { intakeMeshChatString } from './chat-intake.ts';
import { intakePayment } from './payment-intake.ts';
import { MESH_EXCHANGE_CAP, meshStringFor, parseMesh } from './payment-strings.ts';
import { pickNext } from './pick-next.ts';

const LORA_MAX_MESH_CHARS = 1400;
const LORA_MAX_PAYMENTS_PER_WINDOW = 2;

/**
 * The result for one text from another phone. "skipped" means that the payment is known already or that
 * there is no room.
 */
type Outcome = 'added' | 'skipped' | 'expired' | 'refused' | 'chat' | 'pings';
export type IntakeCounts = Readonly<Record<Outcome, number>>;

/** Everything to offer to a phone nearby: payments first, then messages. */
export const planMeshExchange = (now: number, turn = 0): readonly string[] => [
  ...planOutgoing(now, turn),
  ...planChatForMesh(now, turn),
];

/** The payments to offer to a phone nearby. */
export const planOutgoing = (now: number, turn = 0): readonly string[] =>
  planPayments(now, MESH_EXCHANGE_CAP, turn);

/**
 * The payments to send by LoRa radio in one turn. They are few because the frequency is slow and shared
 * with others.
 */
export const loraPlanOutgoing = (now: number, turn = 0): readonly string[] =>
  planPayments(now, LORA_MAX_PAYMENTS_PER_WINDOW, turn, LORA_MAX_MESH_CHARS);

/** The user's own payments come first at every turn. One place is reserved for payments of other users. */
function planPayments(
  now: number,
  most: number,
  turn: number,
  maxLength = Number.POSITIVE_INFINITY,
): readonly string[] {
  const toTexts = (packets: readonly SignedPacket[]) =>
    packets
      .flatMap((packet) => toMeshString(packet, now) ?? [])
      .filter(({ length }) => length <= maxLength);
  const queued = getRelayQueue().filter(({ status }) => status === 'queued');
  const carried = toTexts(queued.map(({ packet }) => packet));
  const own = pickNext(toTexts(listOwn()), carried.length > 0 ? most - 1 : most, turn);
  return [...own, ...pickNext(carried, most - own.length, turn)];
}

/** The payments that the user has signed and that no node has accepted yet. */
export const listOwn = (): readonly SignedPacket[] =>
  getOutbox().flatMap((entry) =>
    entry.kind === 'hard' && entry.status === 'queued' ? packetOf(entry, entry.queuedAt) : [],
  );

/** How many of the user's own payments are too long for LoRa radio. */
export const countTooLongForLora = (now: number): number =>
  listOwn().filter((packet) => (toMeshString(packet, now)?.length ?? 0) > LORA_MAX_MESH_CHARS)
    .length;

/** Null if the payment is too long for the mesh, or if its hop limit is used up. */
function toMeshString(packet: SignedPacket, now: number): string | null {
  const envelope = tryEncode(packet);
  const ttl = envelope && outgoingTtl(envelope);
  return ttl ? meshStringFor(envelope, ttl, packet.meta?.exp, now) : null;
}

/** Takes texts from another phone: payments to deliver, and messages to read or pass on. */
export function absorbIncoming(strings: readonly string[], now: number): IntakeCounts {
  const counts = { added: 0, skipped: 0, expired: 0, refused: 0, chat: 0, pings: 0 };
  for (const text of strings) counts[absorb(text, now)] += 1;
  pruneCarry(getRelayQueue().flatMap(({ packet }) => tryEncode(packet) ?? []));
  return counts;
}

function absorb(text: string, now: number): Outcome {
  // The text may also be a bare packet, as in a hand-over in person.
  if (looksLikePacket(text)) return intakePayment(parsePacket(text));
  const chat = intakeMeshChatString(text, now);
  if (chat) return chat;
  const body = parseMesh(text, now);
  if (!body) return 'refused';
  if ('expired' in body) return 'expired';
  const packet = parsePacket(body.pkt);
  const outcome = intakePayment(packet);
  const envelope = packet && tryEncode(packet);
  if (envelope) rememberCarry(envelope, body, outcome === 'added');
  return outcome;
}

/** Null if the packet is too long for the mesh. This phone still delivers it. */
function tryEncode(packet: SignedPacket): string | null {
  try {
    return encodePacket(packet);
  } catch {
    return null;
  }
}
