import { randomBytes } from 'node:crypto';
import { schnorr, secp256k1 } from '@noble/curves/secp256k1.js';
import { testPerson } from '../../core/nostr/test-wallet-core.ts';
import type { NwcCrypto } from './nwc-requests.ts';

const bytes = (hex: string) => Uint8Array.from(Buffer.from(hex, 'hex'));
const hex = (value: Uint8Array) => Buffer.from(value).toString('hex');

/** For tests that stop time: all is done at once, where a wallet core takes a while. */
export const testNwcCrypto: NwcCrypto = {
  pubkeyOf: async (secret) => hex(schnorr.getPublicKey(bytes(secret))),
  signRaw: async (secret, id) => hex(schnorr.sign(bytes(id), bytes(secret))),
  ecdhRaw: async (secret, key) =>
    secp256k1.getSharedSecret(bytes(secret), bytes(`02${key}`)).slice(1),
  verify: async (key, id, signature) => schnorr.verify(bytes(signature), bytes(id), bytes(key)),
  random32: async () => Uint8Array.from(randomBytes(32)),
};

/** A person who signs and checks at once, too. */
export async function quickPerson() {
  const person = await testPerson();
  return {
    ...person,
    myPubkey: async () => person.key,
    verify: testNwcCrypto.verify,
    sign: (id: string) => testNwcCrypto.signRaw(hex(person.secret), id),
  };
}
