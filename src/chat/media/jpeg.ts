import { b64decodeBytes } from '../../core/bytes.ts';

/** The largest width or height. A larger picture would use up the app's memory when decoded. */
const LONGEST_SIDE = 4096;
/**
 * The most scans in a progressive JPEG. The decoder redraws the whole picture for each scan, although a
 * scan can be a few bytes long. Cameras write about ten.
 */
const MOST_SCANS = 50;
/**
 * Whether the browser can safely decode a picture from somebody else. It reads the file itself, because the
 * size in the message may be false.
 */
export function isSafeJpeg(bytes: Uint8Array): boolean {
  const frame = readFrame(bytes);
  if (!frame || Math.max(...frame.size) > LONGEST_SIDE || Math.min(...frame.size) === 0)
    return false;
  return !frame.isProgressive || countScans(bytes) <= MOST_SCANS;
}

/** Like `isSafeJpeg`, for a file in base64. False if the base64 is invalid. */
export function isSafeJpegText(base64: string): boolean {
  try {
    return isSafeJpeg(b64decodeBytes(base64));
  } catch {
    return false;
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

/** Reads the first frame header (ITU-T T.81); null if the file is no valid JPEG. */
function readFrame(bytes: Uint8Array): Frame | null {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
  if (bytes.length < 2 || view.getUint16(0) !== 0xffd8) return null;
  let at = 2;
  while (at + 9 <= bytes.length && view.getUint8(at) === 0xff) {
    const marker = view.getUint8(at + 1);
    // Any number of fill bytes may precede a marker.
    if (marker === 0xff) {
      at += 1;
      continue;
    }
    // These markers have no length field. If one were read, we would find another frame than the browser
    // does.
    if (marker < 0xc0 || (marker >= 0xd0 && marker <= 0xd9)) return null;
    // Three markers in this range don't begin a frame.
    const isFrame = marker >= 0xc0 && marker <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(marker);
    if (isFrame) {
      const size = [view.getUint16(at + 7), view.getUint16(at + 5)] as const;
      return { size, isProgressive: (marker & 3) === 2 };
    }
    at += 2 + view.getUint16(at + 2);
  }
  return null;
}
