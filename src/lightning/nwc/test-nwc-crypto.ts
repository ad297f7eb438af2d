import { randomBytes } from 'node:crypto';
import { schnorr, secp256k1 } from '@noble/curves/secp256k1.js';
import { testPerson } from '../../core/nostr/test-wallet-core.ts';
import type { NwcCrypto } from './nwc-requests.ts';

const bytes = (hex: string) => Uint8Array.from(Buffer.from(hex, 'hex'));
const hex = (value: Uint8Array) => Buffer.from(value).toString('hex');

/** For tests with fake timers: answers at once, while the real wallet core takes some time. */
export const testNwcCrypto: NwcCrypto = {
  pubkeyOf: async (secret) => hex(schnorr.getPublicKey(bytes(secret))),
  signRaw: async (secret, id) => hex(schnorr.sign(bytes(id), bytes(secret))),
  ecdhRaw: async (secret, key) =>
    secp256k1.getSharedSecret(bytes(secret), bytes(`02${key}`)).slice(1),
  verify: async (key, id, signature) => schnorr.verify(bytes(signature), bytes(id), bytes(key)),
  random32: async () => Uint8Array.from(randomBytes(32)),
};

/** A person for tests with fake timers, who signs and verifies at once. */
export async function quickPerson() {
  const person = await testPerson();
  return {
    ...person,
    myPubkey: async () => person.key,
    verify: testNwcCrypto.verify,
    sign: (id: string) => testNwcCrypto.signRaw(hex(person.secret), id),
  };
}
