import { bytesToHex, concatBytes, parseHex } from '../../core/bytes.ts';

// A relay is asked for the bare ids of what it holds (NIP-77): 32 bytes for a message in place of thousands. The
// protocol compares two sets range by range. We say of each that ours is another one, until the relay lists it.

export type IdList = {
  readonly ids: readonly string[];
  /** What to say to get the rest; null when this was all. */
  readonly next: string | null;
};

const VERSION = Uint8Array.of(0x61);
const SKIP = 0;
const FINGERPRINT = 1;
const ID_LIST = 2;
/** Of a range: it reaches to the end of time. */
const END = Uint8Array.of(0, 0);
/** No set has this fingerprint. */
const DIFFERS = Uint8Array.of(FINGERPRINT, ...new Uint8Array(16));

export const ASK_FOR_IDS = bytesToHex(concatBytes(VERSION, END, DIFFERS));

/** Null for whatever is no answer to such a question. */
export function readIdList(hex: unknown): IdList | null {
  const bytes = typeof hex === 'string' ? parseHex(hex) : null;
  if (!bytes || bytes[0] !== VERSION[0]) return null;
  try {
    return readRanges(bytes);
  } catch {
    return null;
  }
}

function readRanges(bytes: Uint8Array<ArrayBuffer>): IdList {
  const ids: string[] = [];
  const ranges: Uint8Array<ArrayBuffer>[] = [];
  let hasRest = false;
  let at = 1;

  function read(count: number): Uint8Array<ArrayBuffer> {
    if (at + count > bytes.length) throw new Error('too short');
    at += count;
    return bytes.subarray(at - count, at);
  }
  /** Seven bits in each byte, the highest first. */
  function readNumber(): number {
    let value = 0;
    for (;;) {
      const [byte = 0] = read(1);
      value = value * 128 + (byte & 127);
      if (!Number.isSafeInteger(value)) throw new Error('too large');
      if (byte < 128) return value;
    }
  }

  while (at < bytes.length) {
    const start = at;
    readNumber();
    read(readNumber());
    // Each end of a range counts from the one before, so they can be given back as they came.
    const end = bytes.subarray(start, at);
    const mode = readNumber();
    if (mode === FINGERPRINT) read(16);
    else if (mode === ID_LIST) {
      for (let count = readNumber(); count > 0; count -= 1) ids.push(bytesToHex(read(32)));
    } else if (mode !== SKIP) throw new Error('unknown mode');
    hasRest ||= mode === FINGERPRINT;
    ranges.push(end, mode === FINGERPRINT ? DIFFERS : Uint8Array.of(SKIP));
  }
  return { ids, next: hasRest ? bytesToHex(concatBytes(VERSION, ...ranges)) : null };
}
