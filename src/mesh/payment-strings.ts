import { type Expired, MESH_PREFIX, readMeshBody } from '../chat/mesh-strings.ts';
import { looksLikePacket } from '../outbox/hand-off/packet.ts';

/** A signed payment on its way from phone to phone. It travels as "TMSH1" and this as JSON. */
export type MeshPaymentString = {
  /** Messages travel alike, with version 2. */
  readonly v: 1;
  /** How many phones may still pass it on, this one included. */
  readonly ttl: number;
  readonly id: string;
  /** From when on no phone takes it any more, in ms. */
  readonly exp: number;
  /** The packet as text. */
  readonly pkt: string;
};

/** For a payment that hasn't come over the mesh. */
export const MESH_TTL_MAX = 4;
/** Payments that one exchange offers. */
export const MESH_EXCHANGE_CAP = 5;
const MESH_CARRY_MS = 86_400_000;
const MAX_STRING = 5200;
const MAX_PACKET = 4600;

/** A packet that has no later end of its own travels for a day. */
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

/** Null for what isn't one, such as a message. */
export function parseMesh(text: string, now: number): MeshPaymentString | Expired | null {
  const { v, ttl, id, exp, pkt } = readMeshBody(text, MAX_STRING);
  if (v !== 1 || !isHops(ttl)) return null;
  if (typeof id !== 'string' || !/^[0-9a-f]{16}$/.test(id)) return null;
  if (typeof exp !== 'number' || !Number.isFinite(exp)) return null;
  if (!looksLikePacket(pkt) || pkt.length > MAX_PACKET) return null;
  return now > exp ? { expired: true } : { v, ttl, id, exp, pkt };
}

export const isHops = (ttl: unknown): ttl is number =>
  Number.isInteger(ttl) && Number(ttl) >= 1 && Number(ttl) <= MESH_TTL_MAX;

const toHex8 = (value: number): string => value.toString(16).padStart(8, '0');
