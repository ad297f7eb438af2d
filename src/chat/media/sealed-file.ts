import { asciiBytes, b64url, concatBytes, equalBytes, unb64url } from '../../core/bytes.ts';
import { chacha20 } from '../../core/chacha20.ts';
import { hkdfSha256 } from '../../core/digest/hkdf.ts';
import { hmacSha256 } from '../../core/digest/hmac.ts';

/** The beginning of a sealed file. The nonce, the encrypted bytes and a MAC over nonce and bytes follow. */
const FILE_MAGIC = asciiBytes('TFILE1');
const NONCE_BYTES = 12;
const TAG_BYTES = 16;
const HEAD_BYTES = FILE_MAGIC.length + NONCE_BYTES;
/** The bytes that sealing adds to a file. */
export const SEALED_EXTRA_BYTES = HEAD_BYTES + TAG_BYTES;

const KEY_BYTES = 32;
/** This salt is part of the format and must not change. */
const SALT = asciiBytes('kemo-blob-w7');

/** Encrypts a file. Never use the same key and nonce for two files. */
export function fileSeal(
  plain: Uint8Array,
  key: Uint8Array,
  nonce: Uint8Array,
): { readonly blob: Uint8Array<ArrayBuffer>; readonly key: string } {
  const { cipherKey, macKey } = deriveKeys(key, nonce);
  const cipher = chacha20(cipherKey, nonce, plain);
  const tag = hmacSha256(macKey, concatBytes(nonce, cipher)).subarray(0, TAG_BYTES);
  return { blob: concatBytes(FILE_MAGIC, nonce, cipher, tag), key: b64url(key) };
}

/** Decrypts a sealed file. Null if it is damaged or the key is wrong. */
export function fileDecrypt(blob: Uint8Array, keyText: string): Uint8Array<ArrayBuffer> | null {
  const key = unb64url(keyText);
  if (key?.length !== KEY_BYTES || blob.length < SEALED_EXTRA_BYTES) return null;
  if (!equalBytes(blob.subarray(0, FILE_MAGIC.length), FILE_MAGIC)) return null;
  const nonce = blob.subarray(FILE_MAGIC.length, HEAD_BYTES);
  const { cipherKey, macKey } = deriveKeys(key, nonce);
  const proven = blob.subarray(FILE_MAGIC.length, -TAG_BYTES);
  const tag = hmacSha256(macKey, proven).subarray(0, TAG_BYTES);
  if (!equalBytes(tag, blob.subarray(-TAG_BYTES))) return null;
  return chacha20(cipherKey, nonce, blob.subarray(HEAD_BYTES, -TAG_BYTES));
}

function deriveKeys(key: Uint8Array, nonce: Uint8Array) {
  const keys = hkdfSha256(key, SALT, nonce, 2 * KEY_BYTES);
  return { cipherKey: keys.subarray(0, KEY_BYTES), macKey: keys.subarray(KEY_BYTES) };
}
