import { randomBytes } from 'node:crypto';
import { chacha20 as nobleChacha20 } from '@noble/ciphers/chacha.js';
import { hmac } from '@noble/hashes/hmac.js';
import { sha256 as nobleSha256 } from '@noble/hashes/sha2.js';
import { keccak_256 } from '@noble/hashes/sha3.js';
import { decrypt, encrypt } from 'nostr-tools/nip44';
import { chacha20 } from '../src/core/chacha20.ts';
import { hmacSha256 } from '../src/core/digest/hmac.ts';
import { keccak256 } from '../src/core/digest/keccak256.ts';
import { sha256 } from '../src/core/digest/sha256.ts';
import { nip44Decrypt, nip44Encrypt } from '../src/core/nip44.ts';
import { compare } from './kit.ts';

const key = randomBytes(32);
const nonce = randomBytes(12);
const pairs: [name: string, ours: (data: Uint8Array) => unknown, reference: typeof ours][] = [
  ['SHA-256', sha256, nobleSha256],
  ['HMAC-SHA256', (data) => hmacSha256(key, data), (data) => hmac(nobleSha256, key, data)],
  ['Keccak-256', keccak256, keccak_256],
  ['ChaCha20', (data) => chacha20(key, nonce, data), (data) => nobleChacha20(key, nonce, data)],
];
const sizes: [name: string, bytes: number][] = [
  ['1 KB', 1024],
  ['1 MB', 1024 * 1024],
];
for (const [name, ours, reference] of pairs) {
  for (const [size, bytes] of sizes) {
    const data = randomBytes(bytes);
    await compare({
      name: `${name}, ${size}`,
      ours: () => ours(data),
      reference: () => reference(data),
    });
  }
}

const text = 'x'.repeat(1024);
const messageNonce = randomBytes(32);
await compare({
  name: 'NIP-44, 1 KB there and back',
  ours: () => nip44Decrypt(nip44Encrypt(text, key, messageNonce), key),
  reference: () => decrypt(encrypt(text, key, messageNonce), key),
});
