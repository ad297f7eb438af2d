import { b64decodeBytes } from '../../core/bytes.ts';

/** Decoded, a larger picture would take the memory that the app needs. */
const LONGEST_SIDE = 4096;
/**
 * A progressive picture is drawn in scans. Each goes over all of it, and a few bytes are enough for one;
 * cameras need about ten.
 */
const MOST_SCANS = 50;
/** Four characters are three bytes. */
const HEADER_CHARACTERS = 4 * 65_536;

/** Whether a picture of somebody else's can be handed to the browser: what counts is the file itself. */
export function isSafeJpeg(base64: string): boolean {
  const frame = readFrame(decode(base64.slice(0, HEADER_CHARACTERS)));
  if (!frame || Math.max(...frame.size) > LONGEST_SIDE || Math.min(...frame.size) === 0)
    return false;
  return !frame.isProgressive || countScans(decode(base64)) <= MOST_SCANS;
}

/** Empty for what is no base64: this runs while a stranger's message is drawn. */
function decode(base64: string): Uint8Array {
  try {
    return b64decodeBytes(base64);
  } catch {
    return new Uint8Array();
  }
}

function countScans(bytes: Uint8Array): number {
  let count = 0;
  for (let at = bytes.indexOf(0xff); at >= 0; at = bytes.indexOf(0xff, at + 1)) {
    if (bytes[at + 1] === 0xda) count += 1;
  }
  return count;
}

type Frame = {
  readonly size: readonly [width: number, height: number];
  readonly isProgressive: boolean;
};

/** The first frame header (ITU-T T.81); null for whatever is no JPEG. */
function readFrame(bytes: Uint8Array): Frame | null {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
  if (bytes.length < 2 || view.getUint16(0) !== 0xffd8) return null;
  let at = 2;
  while (at + 9 <= bytes.length && view.getUint8(at) === 0xff) {
    const marker = view.getUint8(at + 1);
    // Any number of these may stand before a marker.
    if (marker === 0xff) {
      at += 1;
      continue;
    }
    // These have no length: whoever reads one there misses the frame that the browser sees.
    if (marker < 0xc0 || (marker >= 0xd0 && marker <= 0xd9)) return null;
    // Three of these numbers mark tables.
    const isFrame = marker >= 0xc0 && marker <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(marker);
    if (isFrame) {
      const size = [view.getUint16(at + 7), view.getUint16(at + 5)] as const;
      return { size, isProgressive: (marker & 3) === 2 };
    }
    at += 2 + view.getUint16(at + 2);
  }
  return null;
}
