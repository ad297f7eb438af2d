import { type NostrEvent, wireEvent } from '../core/nostr/events.ts';
import { WRAP_KIND } from '../core/nostr/gift-wrap.ts';
import { fieldsOf, isRecord, parseJson } from '../core/parse.ts';

/** A gift wrap that travels from phone to phone. It is sent as "TMSH1" followed by this object as JSON. */
export type MeshChatString = {
  /** Version 1 is used for payments, which travel the same way. */
  readonly v: 2;
  readonly k: 'chat';
  /** How many phones may still pass the message on, including this one. */
  readonly ttl: number;
  /** The first 16 hex digits of the wrap's id. */
  readonly id: string;
  /** The expiry time, in ms. */
  readonly exp: number;
  /** The gift wrap as JSON. */
  readonly pkt: string;
};

/** Tells nearby phones how many messages wait here to be carried on. */
export type MeshPingString = {
  readonly v: 2;
  readonly k: 'ping';
  readonly n: number;
  readonly exp: number;
};

export type Expired = { readonly expired: true };

/** The beginning of every mesh text. The JSON after it names the kind. */
export const MESH_PREFIX = 'TMSH1';
const MESH_CHAT_TTL_MAX = 4;
/** How long a message is carried before it expires. */
export const MESH_CHAT_CARRY_MS = 604_800_000;
const MESH_CHAT_MAX_PKT = 4600;
/** The longest complete string that this phone builds. */
export const MESH_CHAT_WIRE_MAX = 4600;
const MESH_LORA_MAX = 2100;
const MESH_CHAT_PING_MAX = 200;
export const MESH_CHAT_PING_MS = 60_000;
export const MESH_OUTBOX_CAP = 20;

const MAX_CHAT_STRING = MESH_PREFIX.length + MESH_CHAT_MAX_PKT + 400;

export const encodeMeshChat = (body: MeshChatString): string => MESH_PREFIX + JSON.stringify(body);

export const encodeMeshPing = (body: MeshPingString): string => MESH_PREFIX + JSON.stringify(body);

/**
 * Parses a chat string; null if it isn't one. The wrap's id and signature are checked later, when it is
 * opened.
 */
export function parseMeshChat(text: string, now: number): MeshChatString | Expired | null {
  const { v, k, ttl, id, exp, pkt } = readMeshBody(text, MAX_CHAT_STRING);
  if (v !== 2 || k !== 'chat' || !isWithin(ttl, MESH_CHAT_TTL_MAX) || !Number.isFinite(exp)) {
    return null;
  }
  if (typeof id !== 'string' || !/^[0-9a-f]{16}$/.test(id)) return null;
  if (typeof pkt !== 'string' || pkt.length > MESH_CHAT_MAX_PKT) return null;
  const wrap = parseJson(pkt);
  if (!isRecord(wrap) || wrap.kind !== WRAP_KIND || typeof wrap.id !== 'string') return null;
  if (!/^[0-9a-f]{64}$/.test(wrap.id) || !wrap.id.startsWith(id)) return null;
  return now > Number(exp) ? { expired: true } : { v, k, ttl, id, exp: Number(exp), pkt };
}

export function parseMeshPing(text: string, now: number): MeshPingString | Expired | null {
  const { v, k, n, exp } = readMeshBody(text, MESH_CHAT_PING_MAX);
  if (v !== 2 || k !== 'ping' || !isWithin(n, MESH_OUTBOX_CAP) || !Number.isFinite(exp))
    return null;
  return now > Number(exp) ? { expired: true } : { v, k, n, exp: Number(exp) };
}

/** Like `parseMeshChat`, but also null if the message has expired. */
export function readLiveMeshChat(text: string, now: number): MeshChatString | null {
  const body = parseMeshChat(text, now);
  return body && !('expired' in body) ? body : null;
}

/** The message for the next phone; null if it has reached its last one. */
export const forwardMeshChat = (body: MeshChatString): MeshChatString | null =>
  body.ttl > 1 ? { ...body, ttl: body.ttl - 1 } : null;

export const fitsLora = (text: string): boolean => text.length <= MESH_LORA_MAX;

/** Null if the wrap is too long for the mesh. */
export function wrapEventForMesh(wrap: NostrEvent, createdAtMs: number): MeshChatString | null {
  const body: MeshChatString = {
    v: 2,
    k: 'chat',
    ttl: MESH_CHAT_TTL_MAX,
    id: wrap.id.slice(0, 16),
    exp: createdAtMs + MESH_CHAT_CARRY_MS,
    pkt: wireEvent(wrap),
  };
  return encodeMeshChat(body).length <= MESH_CHAT_WIRE_MAX ? body : null;
}

/** The JSON object of a mesh text; empty if the text isn't one. */
export function readMeshBody(text: string, maxLength: number): Readonly<Record<string, unknown>> {
  if (!text.startsWith(MESH_PREFIX) || text.length > maxLength) return {};
  const body = parseJson(text.slice(MESH_PREFIX.length));
  return fieldsOf(body);
}

const isWithin = (value: unknown, highest: number): value is number =>
  Number.isInteger(value) && Number(value) >= 1 && Number(value) <= highest;
