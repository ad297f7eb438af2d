import { b64decodeBytes, b64encode } from '../../core/bytes.ts';
import { aes256CbcDecrypt, aes256CbcEncrypt } from './aes256.ts';

const SEPARATOR = '?iv=';
const IV_BYTES = 16;

/** NIP-04, for wallets that know nothing newer. The key is the x coordinate of the common point, as it is. */
export function nip04Encrypt(text: string, key: Uint8Array, iv: Uint8Array): string {
  const cipher = aes256CbcEncrypt(key, iv, new TextEncoder().encode(text));
  return b64encode(cipher) + SEPARATOR + b64encode(iv);
}

/** Nothing proves who wrote it: with a wrong key it may still give some text. */
export function nip04Decrypt(payload: string, key: Uint8Array): string {
  const at = payload.indexOf(SEPARATOR);
  if (at < 0) throw new Error('nip04: no iv');
  const cipher = b64decodeBytes(payload.slice(0, at));
  const iv = b64decodeBytes(payload.slice(at + SEPARATOR.length));
  if (iv.length !== IV_BYTES) throw new Error('nip04: bad iv');
  return new TextDecoder('utf-8', { ignoreBOM: true }).decode(aes256CbcDecrypt(key, iv, cipher));
}
