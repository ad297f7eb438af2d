import { type Expired, MESH_PREFIX, readMeshBody } from '../chat/mesh-strings.ts';
import { isFiniteNumber } from '../core/parse.ts';
import { looksLikePacket } from '../outbox/hand-off/packet.ts';

/** A signed payment that travels from phone to phone. Its text is "TMSH1" followed by this record as JSON. */
export type MeshPaymentString = {
  /** Version 1 is a payment. Messages have the same form with version 2. */
  readonly v: 1;
  /** Hop limit. A phone that receives a payment with the limit 1 doesn't pass it on. */
  readonly ttl: number;
  readonly id: string;
  /** The expiry in ms. Later no phone accepts the payment. */
  readonly exp: number;
  /** The signed packet as text. */
  readonly pkt: string;
};

/** The hop limit of a payment that didn't come over the mesh. */
export const MESH_TTL_MAX = 4;
/** How many payments one exchange offers at most. */
export const MESH_EXCHANGE_CAP = 5;
const MESH_CARRY_MS = 86_400_000;
const MAX_STRING = 5200;
const MAX_PACKET = 4600;

/**
 * Wraps a packet for the mesh. The text expires with the packet, or after a day if the packet has no expiry
 * or has already expired.
 */
export function meshStringFor(
  pkt: string,
  ttl: number,
  packetExp: number | undefined,
  now: number,
): string {
  const exp = packetExp && packetExp > now ? packetExp : now + MESH_CARRY_MS;
  const id = toHex8(now % 2 ** 32) + toHex8(Math.floor(Math.random() * (2 ** 32 - 1)));
  const body: MeshPaymentString = { v: 1, ttl, id, exp, pkt };
  return MESH_PREFIX + JSON.stringify(body);
}

/** Null if the text isn't a payment, for example because it is a message. */
export function parseMesh(text: string, now: number): MeshPaymentString | Expired | null {
  const { v, ttl, id, exp, pkt } = readMeshBody(text, MAX_STRING);
  if (v !== 1 || !isHops(ttl)) return null;
  if (typeof id !== 'string' || !/^[0-9a-f]{16}$/.test(id)) return null;
  if (!isFiniteNumber(exp)) return null;
  if (!looksLikePacket(pkt) || pkt.length > MAX_PACKET) return null;
  return now > exp ? { expired: true } : { v, ttl, id, exp, pkt };
}

export const isHops = (ttl: unknown): ttl is number =>
  Number.isInteger(ttl) && Number(ttl) >= 1 && Number(ttl) <= MESH_TTL_MAX;

const toHex8 = (value: number): string => value.toString(16).padStart(8, '0');
