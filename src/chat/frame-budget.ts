import { calcPaddedLen } from '../core/nip44.ts';

/** The longest frame, in bytes, that relays accept. */
export const WRAP_FRAME_BUDGET = 65_536;
/** The bytes that a group's wrapper adds to a message: id, name, creator and up to 16 members. */
export const CARRIER_HEADROOM = 1600;

// The bytes that each layer's JSON needs in addition to its content.
const RUMOR_OVERHEAD = 222;
const SEAL_OVERHEAD = 343;
const WRAP_OVERHEAD = 427;
/** The bytes that NIP-44 adds to a text: its length, a version, a nonce and a MAC. */
const NIP44_OVERHEAD = 67;

/**
 * Estimates the length of a message's frame without signing or encrypting. `contentLength` is the length of
 * the content in the rumor's JSON, in bytes, including the backslashes before quotes and line breaks.
 */
export function wrapFrameEstimate(contentLength: number, isGroup = false): number {
  const rumorLength = contentLength + RUMOR_OVERHEAD + (isGroup ? CARRIER_HEADROOM : 0);
  const sealLength = nip44LayerLen(rumorLength) + SEAL_OVERHEAD;
  return nip44LayerLen(sealLength) + WRAP_OVERHEAD;
}

/**
 * Whether a message with this text would be too long for relays. Line breaks and quotes need more bytes
 * than letters.
 */
export function isOverBudget(text: string): boolean {
  const byteCount = new TextEncoder().encode(JSON.stringify(text)).length;
  return wrapFrameEstimate(byteCount) > WRAP_FRAME_BUDGET;
}

/** The length of a NIP-44 ciphertext in base64, for a plaintext of so many bytes. */
export const nip44LayerLen = (byteCount: number): number =>
  b64Len(calcPaddedLen(byteCount) + NIP44_OVERHEAD);

export const b64Len = (byteCount: number): number => 4 * Math.ceil(byteCount / 3);

export function b64DecodedLen(base64: string): number {
  const padding = base64.endsWith('==') ? 2 : Number(base64.endsWith('='));
  return Math.floor((base64.length * 3) / 4) - padding;
}
