/*
 * Compares the app's own hashes and ciphers with Noble and nostr-tools, one pair at a time. It
 * then checks how much memory stays in use after many encrypted messages. The order matters: the
 * memory check comes last and reuses the round trip that the comparison has already run.
 */
import { randomBytes } from 'node:crypto';
import { setTimeout as sleep } from 'node:timers/promises';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { chacha20 as nobleChacha20 } from '@noble/ciphers/chacha.js';
import { blake2b as nobleBlake2b } from '@noble/hashes/blake2.js';
import { hmac } from '@noble/hashes/hmac.js';
import { sha256 as nobleSha256, sha512, sha512_256 } from '@noble/hashes/sha2.js';
import { keccak_256 } from '@noble/hashes/sha3.js';
import { decrypt, encrypt } from 'nostr-tools/nip44';
import { chacha20 } from '../src/core/chacha20.ts';
import { blake2b } from '../src/core/digest/blake2b.ts';
import { hmacSha256 } from '../src/core/digest/hmac.ts';
import { keccak256 } from '../src/core/digest/keccak256.ts';
import { sha256 } from '../src/core/digest/sha256.ts';
import { sha512_256Hex, sha512Hex } from '../src/core/digest/sha512.ts';
import { nip44Decrypt, nip44Encrypt } from '../src/core/nip44.ts';
import { compare, report } from './kit.ts';

type Work = (data: Uint8Array) => unknown;

const key = randomBytes(32);
const nonce = randomBytes(12);
/**
 * Each function takes only the data, so keys and nonces are bound here. BLAKE2b gets the length
 * 64, which is the default of the Noble function.
 */
const works: readonly [name: string, ours: Work, reference: Work][] = [
  ['SHA-256', sha256, nobleSha256],
  ['HMAC-SHA256', (data) => hmacSha256(key, data), (data) => hmac(nobleSha256, key, data)],
  ['Keccak-256', keccak256, keccak_256],
  ['SHA-512', sha512Hex, sha512],
  ['SHA-512/256', sha512_256Hex, sha512_256],
  ['BLAKE2b', (data) => blake2b(data, 64), nobleBlake2b],
  ['ChaCha20', (data) => chacha20(key, nonce, data), (data) => nobleChacha20(key, nonce, data)],
];
const KB = 1024;
for (const [name, ours, reference] of works) {
  // The small size shows the fixed cost of a call, the large one (1,048,576 bytes) the speed on
  // long data.
  for (const size of [KB, KB * KB]) {
    // Copied from a Node Buffer into a plain Uint8Array, and both sides get the same one.
    const data = new Uint8Array(randomBytes(size));
    await compare({
      name: `${name}, ${size === KB ? '1 KB' : '1 MB'}`,
      ours: () => ours(data),
      reference: () => reference(data),
    });
  }
}

const text = 'x'.repeat(KB);
const messageNonce = randomBytes(32);
/**
 * The nonce is fixed, so each run does the same work on the same bytes, as does the reference.
 */
const thereAndBack = () => nip44Decrypt(nip44Encrypt(text, key, messageNonce), key);
await compare({
  name: 'NIP-44, 1 KB there and back',
  ours: thereAndBack,
  reference: () => decrypt(encrypt(text, key, messageNonce), key),
});

setFlagsFromString('--expose-gc');
/**
 * The flag does not add gc to the context that is already running, but a context created
 * afterwards has it.
 */
const collectGarbage: () => void = runInNewContext('gc');
/**
 * The memory in use. It collects garbage twice, because the memory of typed arrays is only freed a moment
 * after the first time.
 */
const usedBytes = async () => {
  collectGarbage();
  await sleep(50);
  collectGarbage();
  const { heapUsed, arrayBuffers } = process.memoryUsage();
  return heapUsed + arrayBuffers;
};
/**
 * Taken after the comparison, so memory that the first calls keep for good is already included.
 */
const usedBefore = await usedBytes();
for (let i = 0; i < 20_000; i += 1) thereAndBack();
const keptKb = Math.ceil(((await usedBytes()) - usedBefore) / KB);
// Other memory may have been freed meanwhile, so the difference can be zero or negative. A
// difference of -12 is reported as 1, because report divides the limit by this value.
report('memory kept after 20,000 messages', Math.max(1, keptKb), 256, 'KB');
