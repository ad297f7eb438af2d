import { hmacSha256, hmacWith, prepareHmacKey, wipeHmacKey } from './hmac.ts';

const DIGEST_BYTES = 32;

/** HKDF with HMAC-SHA256 (RFC 5869): extract, then expand. */
export function hkdfSha256(
  inputKey: Uint8Array,
  salt: Uint8Array,
  info: Uint8Array,
  length: number,
): Uint8Array<ArrayBuffer> {
  const pseudoRandomKey = hkdfExtract(inputKey, salt);
  const output = hkdfExpand(pseudoRandomKey, info, length);
  pseudoRandomKey.fill(0);
  return output;
}

/** An empty salt equals 32 zero bytes, because HMAC pads its key with zeros. */
export function hkdfExtract(inputKey: Uint8Array, salt: Uint8Array): Uint8Array<ArrayBuffer> {
  return hmacSha256(salt, inputKey);
}

export function hkdfExpand(
  pseudoRandomKey: Uint8Array,
  info: Uint8Array,
  length: number,
): Uint8Array<ArrayBuffer> {
  // The standard's limit, because the block number is a single byte.
  if (length > 255 * DIGEST_BYTES) throw new RangeError(`hkdf: ${length} bytes`);
  const key = prepareHmacKey(pseudoRandomKey);
  const output = new Uint8Array(length);
  // Each message is the previous block, the info and the block number. The first one has no previous block.
  const message = new Uint8Array(DIGEST_BYTES + info.length + 1);
  message.set(info, DIGEST_BYTES);
  for (let at = 0, number = 1; at < length; at += DIGEST_BYTES, number += 1) {
    message[message.length - 1] = number;
    const block = hmacWith(key, number === 1 ? message.subarray(DIGEST_BYTES) : message);
    output.set(at + DIGEST_BYTES > length ? block.subarray(0, length - at) : block, at);
    message.set(block);
    block.fill(0);
  }
  message.fill(0);
  wipeHmacKey(key);
  return output;
}
