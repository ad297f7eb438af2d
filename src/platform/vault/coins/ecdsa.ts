import { secp256k1 } from '@noble/curves/secp256k1.js';

/** A signature in DER form. Like all signatures here it has a low S, which networks require. */
export const signDer = (digest: Uint8Array, privateKey: Uint8Array): Uint8Array =>
  secp256k1.sign(digest, privateKey, { prehash: false, format: 'der' });

/** 65 bytes from which the signer's public key can be recovered: r, s, then 27 or 28. */
export function signRecoverable(digest: Uint8Array, privateKey: Uint8Array): Uint8Array {
  const options = { prehash: false, format: 'recovered' } as const;
  const [parity = 0, ...rest] = secp256k1.sign(digest, privateKey, options);
  return Uint8Array.of(...rest, 27 + parity);
}
