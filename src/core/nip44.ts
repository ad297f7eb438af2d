/*
 * Turns a text into a base64 payload of version byte, nonce, ciphertext and MAC, and back. Both
 * directions derive the same three message keys from the conversation key and the nonce.
 * Encryption pads, encrypts and then computes the MAC; decryption goes the other way and checks
 * the MAC before it decrypts. The conversation key stays the same for two people, so the caller
 * has to supply a new nonce for each message.
 */
import { asciiBytes, b64decodeBytes, b64encode, equalBytes } from './bytes.ts';
import { chacha20 } from './chacha20.ts';
import { hkdfExpand, hkdfExtract } from './digest/hkdf.ts';
import { hmacSha256 } from './digest/hmac.ts';

const VERSION = 2;
const NONCE_BYTES = 32;
const MAC_BYTES = 32;
const HEAD_BYTES = 1 + NONCE_BYTES;
const MIN_PAYLOAD_BYTES = 97;
/**
 * The largest length that the 4 bytes of the long header can hold.
 */
const MAX_TEXT_BYTES = 2 ** 32 - 1;
/**
 * The first length that no longer fits into the 2 bytes of the short header.
 */
const LONG_TEXT_BYTES = 2 ** 16;
const SALT = asciiBytes('nip44-v2');

const encoder = new TextEncoder();
// Without `ignoreBOM` the decoder would drop a leading U+FEFF.
const decoder = new TextDecoder('utf-8', { fatal: true, ignoreBOM: true });

/** Derives the conversation key of two people from the x coordinate of their ECDH point. */
export function conversationKeyFromEcdh(sharedX: Uint8Array): Uint8Array<ArrayBuffer> {
  // Both people reach the same ECDH point, and the salt is fixed, so both get the same key.
  return hkdfExtract(sharedX, SALT);
}

/**
 * Encrypts with NIP-44 version 2. A text of 65,536 bytes or more gets a longer header, which other programs
 * may not be able to read.
 */
export function nip44Encrypt(text: string, conversationKey: Uint8Array, nonce: Uint8Array): string {
  const plain = encoder.encode(text);
  // The limits count UTF-8 bytes, not characters. An empty text can't be written with the short
  // header, where the length 0 announces the long one.
  if (plain.length < 1 || plain.length > MAX_TEXT_BYTES) {
    throw new Error('nip44: invalid plaintext length');
  }
  const keys = messageKeys(conversationKey, nonce);
  const cipher = chacha20(keys.cipherKey, keys.cipherNonce, pad(plain));

  const payload = new Uint8Array(HEAD_BYTES + cipher.length + MAC_BYTES);
  payload[0] = VERSION;
  // The receiver derives its keys from exactly these 32 bytes, so the nonce must have that length.
  payload.set(nonce, 1);
  payload.set(cipher, HEAD_BYTES);
  // A view, not a copy: nonce and ciphertext must be in place before the MAC is computed over it.
  const authenticated = payload.subarray(1, -MAC_BYTES);
  payload.set(hmacSha256(keys.macKey, authenticated), payload.length - MAC_BYTES);
  // Only now, because `macKey` is a view of the bytes that this clears.
  keys.wipe();
  return b64encode(payload);
}

export function nip44Decrypt(payload: string, conversationKey: Uint8Array): string {
  // The standard reserves "#" for future versions that don't use base64.
  if (payload.startsWith('#')) throw new Error('nip44: version not supported');
  const bytes = b64decodeBytes(payload);
  if (bytes.length < MIN_PAYLOAD_BYTES) throw new Error('nip44: payload too short');
  if (bytes[0] !== VERSION) throw new Error('nip44: version not supported');

  const keys = messageKeys(conversationKey, bytes.subarray(1, HEAD_BYTES));
  try {
    // Comes before decryption, so a changed payload ends here and never reaches `unpad`.
    const mac = hmacSha256(keys.macKey, bytes.subarray(1, -MAC_BYTES));
    if (!equalBytes(mac, bytes.subarray(-MAC_BYTES))) throw new Error('nip44: invalid mac');
    const cipher = bytes.subarray(HEAD_BYTES, -MAC_BYTES);
    return decodeUtf8(unpad(chacha20(keys.cipherKey, keys.cipherNonce, cipher)));
  } finally {
    keys.wipe();
  }
}

/** The padded length of a text, so that the ciphertext's length tells little about the text. */
export function calcPaddedLen(length: number): number {
  if (length <= 32) return 32;
  const nextPower = 2 ** (Math.floor(Math.log2(length - 1)) + 1);
  // Above 256 bytes the chunk grows with the text, and the padding stays below a quarter of the
  // length. For 300 bytes the next power is 512 and the chunk 64, which gives 320.
  const chunk = nextPower <= 256 ? 32 : nextPower / 8;
  return chunk * Math.ceil(length / chunk);
}

function messageKeys(conversationKey: Uint8Array, nonce: Uint8Array) {
  const keys = hkdfExpand(conversationKey, nonce, 76);
  // The three keys are views of one buffer, so `wipe` clears them together and none may be used
  // afterwards.
  return {
    cipherKey: keys.subarray(0, 32),
    cipherNonce: keys.subarray(32, 44),
    macKey: keys.subarray(44),
    wipe: () => void keys.fill(0),
  };
}

function pad(plain: Uint8Array): Uint8Array {
  const isLong = plain.length >= LONG_TEXT_BYTES;
  const headerBytes = isLong ? 6 : 2;
  const padded = new Uint8Array(headerBytes + calcPaddedLen(plain.length));
  const view = new DataView(padded.buffer);
  // The first two bytes stay 0, which tells `unpad` to read the long form. Both lengths are
  // big-endian: 65536 becomes 0, 0, 0, 1, 0, 0.
  if (isLong) view.setUint32(2, plain.length);
  else view.setUint16(0, plain.length);
  padded.set(plain, headerBytes);
  return padded;
}

function unpad(padded: Uint8Array): Uint8Array {
  // The offset matters if `padded` is a view into a larger buffer.
  const view = new DataView(padded.buffer, padded.byteOffset, padded.length);
  const shortLength = view.getUint16(0);
  const headerBytes = shortLength === 0 ? 6 : 2;
  const length = shortLength === 0 ? view.getUint32(2) : shortLength;
  // The block must have exactly the size that its stated length leads to. This also keeps the
  // slice below within the block.
  if (padded.length !== headerBytes + calcPaddedLen(length)) {
    throw new Error('nip44: invalid padding');
  }
  return padded.subarray(headerBytes, headerBytes + length);
}

function decodeUtf8(bytes: Uint8Array): string {
  try {
    return decoder.decode(bytes);
  } catch {
    throw new Error('nip44: invalid utf8');
  }
}
