/*
 * Verifies a signature through Web Crypto, with the public key built from its modulus `n` and
 * exponent `e` in JWK form.
 */
import { utf8ToBytes } from '@noble/hashes/utils.js';
import { readHex } from './input.ts';

/** RSASSA-PKCS1-v1_5 with SHA-256 (RS256 in JSON Web Tokens). Malformed input gives false. */
export async function verifyRsaSha256(
  n: string,
  e: string,
  signingInput: string,
  sigHex: string,
): Promise<boolean> {
  const algorithm = { name: 'RSASSA-PKCS1-v1_5', hash: 'SHA-256' };
  try {
    const signature = Uint8Array.from(readHex(sigHex, 'the signature'));
    const jwk = { kty: 'RSA', n, e };
    const key = await crypto.subtle.importKey('jwk', jwk, algorithm, false, ['verify']);
    const signed = Uint8Array.from(utf8ToBytes(signingInput));
    // The `await` matters: without it, a rejected promise would leave the `try` block and reach
    // the caller instead of giving false.
    return await crypto.subtle.verify(algorithm, key, signature, signed);
  } catch {
    return false;
  }
}
