import {
  asciiBytes,
  b64decodeBytes,
  b64encode,
  concatBytes,
  equalBytes,
  hexToBytes,
} from '../../core/bytes.ts';
import { sha256 } from '../../core/digest/sha256.ts';

/** How many payments one batch holds at most. */
export const MAX_BLE_ENVELOPES = 1;
/** The most bytes of a batch, and the most characters of a payment. */
export const MAX_BLE_PAYLOAD = 4600;

/** The reason why received frames are invalid. */
export type BatchFault = 'short' | 'long' | 'count' | 'session' | 'dup' | 'gap' | 'hash';
type Reassembled =
  | { readonly ok: true; readonly envelopes: readonly string[] }
  | { readonly ok: false; readonly reason: BatchFault };
type ReassembledStream =
  | { readonly ok: true; readonly strings: readonly string[] }
  | { readonly ok: false; readonly reason: BatchFault };

const HEADER = 1;
const DATA = 2;
/**
 * The frame's kind (1 byte), session id (4), number of payments (2), payload length (4) and SHA-256 of the
 * payload (32).
 */
const HEADER_LENGTH = 43;
/** The frame's kind (1 byte) and the chunk's position (2). */
const DATA_HEADER_LENGTH = 3;
const SMALLEST_CHUNK = 20;
const LARGEST_CHUNK = 244;
const MOST_FRAMES = 400;

/**
 * The largest chunk for a link with this MTU. Bluetooth uses 3 bytes of each packet, and the frame's header
 * 3 more.
 */
export const chunkSizeForMtu = (mtu: number): number =>
  Math.max(SMALLEST_CHUNK, Math.min(LARGEST_CHUNK, mtu - 6));

/** Splits a batch into frames in base64. The header comes first. */
export function buildBatch(
  sessionId: string,
  payloads: readonly string[],
  chunkSize: number,
): string[] {
  if (payloads.length < 1 || payloads.length > MAX_BLE_ENVELOPES) {
    throw new Error(`batch must carry between 1 and ${MAX_BLE_ENVELOPES} payments`);
  }
  if (payloads.some(({ length }) => length < 1 || length > MAX_BLE_PAYLOAD)) {
    throw new Error('bad payload string');
  }
  const payload = asciiBytes(payloads.join('\n'));
  if (payload.length > MAX_BLE_PAYLOAD) throw new Error('batch too large');

  const header = new Uint8Array(HEADER_LENGTH);
  const fields = new DataView(header.buffer);
  header[0] = HEADER;
  header.set(sessionIdBytes(sessionId), 1);
  fields.setUint16(5, payloads.length);
  fields.setUint32(7, payload.length);
  header.set(sha256(payload), 11);

  const frames = [header];
  const size = Math.max(SMALLEST_CHUNK, chunkSize);
  for (let at = 0; at < payload.length; at += size) {
    const place = frames.length - 1;
    const start = Uint8Array.of(DATA, place >> 8, place);
    frames.push(concatBytes(start, payload.subarray(at, at + size)));
  }
  return frames.map(b64encode);
}

/** Joins the frames of one batch. It fails if a single frame is invalid. */
export function reassemble(sessionId: string, frames: readonly string[]): Reassembled {
  if (frames.length === 0) return fail('short');
  if (frames.length > MOST_FRAMES) return fail('long');
  const session = sessionIdBytes(sessionId);
  const [header, ...rest] = frames.map(decodeFrame);
  if (header?.length !== HEADER_LENGTH || header[0] !== HEADER) return fail('short');
  if (!equalBytes(header.subarray(1, 5), session)) return fail('session');
  const fields = new DataView(header.buffer);
  const count = fields.getUint16(5);
  const length = fields.getUint32(7);
  if (count < 1 || count > MAX_BLE_ENVELOPES) return fail('count');
  if (length < 1 || length > MAX_BLE_PAYLOAD) return fail('long');

  const payload = new Uint8Array(length);
  let filled = 0;
  for (const [at, frame] of rest.entries()) {
    if (!frame || frame.length <= DATA_HEADER_LENGTH || frame[0] !== DATA) return fail('short');
    const place = new DataView(frame.buffer).getUint16(1);
    if (place !== at) return fail(place < at ? 'dup' : 'gap');
    const chunk = frame.subarray(DATA_HEADER_LENGTH);
    if (filled + chunk.length > length) return fail('long');
    payload.set(chunk, filled);
    filled += chunk.length;
  }
  if (filled < length) return fail('short');
  if (!equalBytes(sha256(payload), header.subarray(11))) return fail('hash');

  const envelopes = Array.from(payload, (byte) => String.fromCharCode(byte))
    .join('')
    .split('\n');
  if (envelopes.length !== count) return fail('count');
  return envelopes.includes('') ? fail('short') : { ok: true, envelopes };
}

/** Joins the frames of several batches in a row. It fails if a single batch is incomplete. */
export function reassembleBatches(sessionId: string, frames: readonly string[]): ReassembledStream {
  const batches: string[][] = [];
  for (const frame of frames) {
    const bytes = decodeFrame(frame);
    if (!bytes) return fail('short');
    const batch = batches.at(-1);
    if (bytes[0] === HEADER || !batch) batches.push([frame]);
    else batch.push(frame);
  }
  const strings: string[] = [];
  for (const batch of batches) {
    const result = reassemble(sessionId, batch);
    if (!result.ok) return result;
    strings.push(...result.envelopes);
  }
  return { ok: true, strings };
}

export function sessionIdBytes(sessionId: string): Uint8Array {
  const digits = sessionId.replace(/[^0-9a-f]/gi, '');
  if (digits.length !== 8) throw new Error('sessionId must be 8 hex chars');
  return hexToBytes(digits);
}

const fail = (reason: BatchFault) => ({ ok: false, reason }) as const;

function decodeFrame(frame: string): Uint8Array<ArrayBuffer> | null {
  try {
    return b64decodeBytes(frame);
  } catch {
    return null;
  }
}
