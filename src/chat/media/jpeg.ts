import { b64decodeBytes } from '../../core/bytes.ts';

/** Decoded, a larger picture would take the memory that the app needs. */
const LONGEST_SIDE = 4096;
/**
 * A progressive picture is drawn in scans. Each goes over all of it, and a few bytes are enough for one;
 * cameras need about ten.
 */
const MOST_SCANS = 50;
const SCAN = '\xff\xda';
/** Four characters are three bytes. */
const HEADER_CHARACTERS = 4 * 65_536;

/** Whether a picture of somebody else's can be handed to the browser: what counts is the file itself. */
export function isSafeJpeg(base64: string): boolean {
  const frame = readFrame(b64decodeBytes(base64.slice(0, HEADER_CHARACTERS)));
  if (!frame || Math.max(...frame.size) > LONGEST_SIDE || Math.min(...frame.size) === 0)
    return false;
  return !frame.isProgressive || atob(base64).split(SCAN, MOST_SCANS + 2).length <= MOST_SCANS + 1;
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
