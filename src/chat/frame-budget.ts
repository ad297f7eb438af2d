import { calcPaddedLen } from '../core/nip44.ts';

/** The longest frame, in bytes, that a relay takes. */
export const WRAP_FRAME_BUDGET = 65_536;
/** What a group's wrapper adds to a message: its id and name, its creator and up to 16 members. */
export const CARRIER_HEADROOM = 1600;

// What the JSON of each layer needs besides its content.
const RUMOR_OVERHEAD = 222;
const SEAL_OVERHEAD = 343;
const WRAP_OVERHEAD = 427;
/** Of an encrypted text: its length, a version, a nonce and a code that proves it. */
const NIP44_OVERHEAD = 67;

/**
 * How long a message's frame will be, worked out without signing or encrypting anything. The length is
 * that of the content in the rumor's JSON: bytes, with the backslashes that quotes and line breaks get.
 */
export function wrapFrameEstimate(contentLength: number, isGroup = false): number {
  const rumorLength = contentLength + RUMOR_OVERHEAD + (isGroup ? CARRIER_HEADROOM : 0);
  const sealLength = nip44LayerLen(rumorLength) + SEAL_OVERHEAD;
  return nip44LayerLen(sealLength) + WRAP_OVERHEAD;
}

/** Whether relays would refuse a message with this text. Line breaks and quotes take more room than letters. */
export function isOverBudget(text: string): boolean {
  const byteCount = new TextEncoder().encode(JSON.stringify(text)).length;
  return wrapFrameEstimate(byteCount) > WRAP_FRAME_BUDGET;
}

/** The length in base64 of so many bytes once they are encrypted. */
export const nip44LayerLen = (byteCount: number): number =>
  b64Len(calcPaddedLen(byteCount) + NIP44_OVERHEAD);

export const b64Len = (byteCount: number): number => 4 * Math.ceil(byteCount / 3);

export function b64DecodedLen(base64: string): number {
  const padding = base64.endsWith('==') ? 2 : Number(base64.endsWith('='));
  return Math.floor((base64.length * 3) / 4) - padding;
}
