import { b64decodeBytes, b64encode } from '../../core/bytes.ts';
import { aes256CbcDecrypt, aes256CbcEncrypt } from './aes256.ts';

const SEPARATOR = '?iv=';
const IV_BYTES = 16;

/**
 * The old encryption scheme (NIP-04), for wallets without NIP-44. The key is the x coordinate of the shared
 * point.
 */
export function nip04Encrypt(text: string, key: Uint8Array, iv: Uint8Array): string {
  const cipher = aes256CbcEncrypt(key, iv, new TextEncoder().encode(text));
  return b64encode(cipher) + SEPARATOR + b64encode(iv);
}

/** NIP-04 has no authentication, so a wrong key may also result in some text. */
export function nip04Decrypt(payload: string, key: Uint8Array): string {
  const at = payload.indexOf(SEPARATOR);
  if (at < 0) throw new Error('nip04: no iv');
  const cipher = b64decodeBytes(payload.slice(0, at));
  const iv = b64decodeBytes(payload.slice(at + SEPARATOR.length));
  if (iv.length !== IV_BYTES) throw new Error('nip04: bad iv');
  return new TextDecoder('utf-8', { ignoreBOM: true }).decode(aes256CbcDecrypt(key, iv, cipher));
}
