import { bytesToHex } from '../bytes.ts';
import { sha256 } from '../digest/sha256.ts';
import { isRecord, parseJson } from '../parse.ts';

/** A signed event (NIP-01). The fields are in the order in which they are sent. */
export type NostrEvent = {
  readonly id: string;
  readonly pubkey: string;
  /** In seconds. */
  readonly created_at: number;
  readonly kind: number;
  readonly tags: readonly (readonly string[])[];
  readonly content: string;
  readonly sig: string;
};

export type UnsignedEvent = Omit<NostrEvent, 'id' | 'sig'>;

const HEX_ID = /^[0-9a-f]{64}$/;
const SIGNATURE_PATTERN = /^[0-9a-f]{128}$/;

/** The bytes whose digest is the event's id. `JSON.stringify` escapes exactly as NIP-01 requires. */
export function serializeEvent(
  pubkey: string,
  created_at: number,
  kind: number,
  tags: readonly (readonly string[])[],
  content: string,
): Uint8Array {
  return new TextEncoder().encode(JSON.stringify([0, pubkey, created_at, kind, tags, content]));
}

export function eventId({ pubkey, created_at, kind, tags, content }: UnsignedEvent): string {
  return bytesToHex(sha256(serializeEvent(pubkey, created_at, kind, tags, content)));
}

export const eventHashValid = (event: NostrEvent): boolean => eventId(event) === event.id;

/** Parses an event from outside; null if it is malformed. The id and the signature aren't checked here. */
export const parseEvent = (text: string): NostrEvent | null => readEvent(parseJson(text));

/** Like `parseEvent`, for JSON that is already parsed. */
export function readEvent(value: unknown): NostrEvent | null {
  if (!isRecord(value)) return null;
  const { id, pubkey, created_at, kind, tags, content, sig } = value;
  if (!isHexId(id) || !isHexId(pubkey)) return null;
  if (typeof created_at !== 'number' || typeof kind !== 'number') return null;
  if (!isTagList(tags) || typeof content !== 'string') return null;
  if (typeof sig !== 'string' || !SIGNATURE_PATTERN.test(sig)) return null;
  return { id, pubkey, created_at, kind, tags, content, sig };
}

/** True for 64 hex digits: the form of event ids and public keys. */
export const isHexId = (value: unknown): value is string =>
  typeof value === 'string' && HEX_ID.test(value);

export const wireEvent = (event: NostrEvent): string => JSON.stringify(event);

export function isTagList(value: unknown): value is string[][] {
  return (
    Array.isArray(value) &&
    value.every((tag) => Array.isArray(tag) && tag.every((item) => typeof item === 'string'))
  );
}
