import { type NostrEvent, wireEvent } from '../core/nostr/events.ts';
import { WRAP_KIND } from '../core/nostr/gift-wrap.ts';
import { fieldsOf, isRecord, parseJson } from '../core/parse.ts';

/** A gift wrap on its way from phone to phone. It travels as "TMSH1" and this as JSON. */
export type MeshChatString = {
  /** Payments travel alike, with version 1. */
  readonly v: 2;
  readonly k: 'chat';
  /** How many phones may still pass it on, this one included. */
  readonly ttl: number;
  /** The first 16 digits of the wrap's id. */
  readonly id: string;
  /** When it expires, in ms. */
  readonly exp: number;
  /** The wrap's JSON. */
  readonly pkt: string;
};

/** Tells phones nearby how many messages wait here for them to take over. */
export type MeshPingString = {
  readonly v: 2;
  readonly k: 'ping';
  readonly n: number;
  readonly exp: number;
};

export type Expired = { readonly expired: true };

/** Every text of the mesh begins with it; what it is stands in the JSON behind. */
export const MESH_PREFIX = 'TMSH1';
const MESH_CHAT_TTL_MAX = 4;
/** How long a message travels. */
export const MESH_CHAT_CARRY_MS = 604_800_000;
const MESH_CHAT_MAX_PKT = 4600;
/** Of a whole string that this phone builds. */
export const MESH_CHAT_WIRE_MAX = 4600;
const MESH_LORA_MAX = 2100;
const MESH_CHAT_PING_MAX = 200;
export const MESH_CHAT_PING_MS = 60_000;
export const MESH_OUTBOX_CAP = 20;

const MAX_CHAT_STRING = MESH_PREFIX.length + MESH_CHAT_MAX_PKT + 400;

export const encodeMeshChat = (body: MeshChatString): string => MESH_PREFIX + JSON.stringify(body);

export const encodeMeshPing = (body: MeshPingString): string => MESH_PREFIX + JSON.stringify(body);

/** Null for what isn't one. The wrap's id and signature are checked by whoever opens it. */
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

/** Null also for one that has expired. */
export function readLiveMeshChat(text: string, now: number): MeshChatString | null {
  const body = parseMeshChat(text, now);
  return body && !('expired' in body) ? body : null;
}

/** As the next phone gets it; null when it has come far enough. */
export const forwardMeshChat = (body: MeshChatString): MeshChatString | null =>
  body.ttl > 1 ? { ...body, ttl: body.ttl - 1 } : null;

export const fitsLora = (text: string): boolean => text.length <= MESH_LORA_MAX;

/** Null when the wrap is too long to be carried. */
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

/** Empty for anything else. */
export function readMeshBody(text: string, maxLength: number): Readonly<Record<string, unknown>> {
  if (!text.startsWith(MESH_PREFIX) || text.length > maxLength) return {};
  const body = parseJson(text.slice(MESH_PREFIX.length));
  return fieldsOf(body);
}

const isWithin = (value: unknown, highest: number): value is number =>
  Number.isInteger(value) && Number(value) >= 1 && Number(value) <= highest;
