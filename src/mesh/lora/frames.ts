import { asciiBytes, bytesToHex } from '../../core/bytes.ts';
import { sha256 } from '../../core/digest/sha256.ts';

/** Part of a text that is too long for one packet. Its format is "T1|sid|count|seq|sha|chunk". */
export type LoraFrame = {
  /** Stream id: 16 hex digits, the same for all frames of a text. */
  readonly sid: string;
  readonly count: number;
  /** The frame's position, from 0. */
  readonly seq: number;
  /** The SHA-256 digest of the whole text, in hex. */
  readonly sha: string;
  readonly chunk: string;
};

/** With its header a frame has at most 196 characters, a little less than a radio packet can carry. */
const LORA_CHUNK_CHARS = 105;
const LORA_MAX_CHUNKS = 20;

const SID = /^[0-9a-f]{16}$/;
const FRAME = /^T1\|([0-9a-f]{16})\|(\d{1,3})\|(\d{1,3})\|([0-9a-f]{64})\|(.+)$/s;

/** Splits a text into frames. Throws if the text is empty or too long. */
export function buildLoraFrames(text: string, sid: string): readonly string[] {
  if (text === '') throw new Error('empty message');
  const count = Math.ceil(text.length / LORA_CHUNK_CHARS);
  if (count > LORA_MAX_CHUNKS) throw new Error('message too large for LoRa');
  if (!SID.test(sid)) throw new Error('sid must be 16 hex chars');
  const sha = loraDigest(text);
  return Array.from({ length: count }, (_, seq) => {
    const chunk = text.slice(seq * LORA_CHUNK_CHARS, (seq + 1) * LORA_CHUNK_CHARS);
    return `T1|${sid}|${count}|${seq}|${sha}|${chunk}`;
  });
}

/** Null if the text is no frame. */
export function parseLoraFrame(text: string): LoraFrame | null {
  const [, sid, counted, place, sha, chunk] = FRAME.exec(text) ?? [];
  if (!sid || !sha || !chunk) return null;
  const count = Number(counted);
  const seq = Number(place);
  return count <= LORA_MAX_CHUNKS && seq < count ? { sid, count, seq, sha, chunk } : null;
}

/** Makes a new stream id for the frames of one text. */
export function loraSid(nowMs: number): string {
  const digits = (value: number) => value.toString(16).padStart(8, '0');
  return digits(nowMs % 2 ** 32) + digits(Math.floor(Math.random() * 0xffffffff));
}

export const loraDigest = (text: string): string => bytesToHex(sha256(asciiBytes(text)));
