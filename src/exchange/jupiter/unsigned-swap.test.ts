/*
 * Builds small transactions byte by byte and checks what `readUnsignedSwap` reads from them and
 * what it refuses. The 33 zero bytes at the end of each are the blockhash and an instruction count
 * of zero.
 */
import { base58 } from '@scure/base';
import { expect, test } from 'vitest';
import { b64encode } from '../../core/bytes.ts';
import { readUnsignedSwap } from './unsigned-swap.ts';

const [user, other] = [1, 2].map((byte) => new Uint8Array(32).fill(byte)) as [
  Uint8Array,
  Uint8Array,
];
const address = base58.encode(user);

/** Builds a message with a header, which gives the number of signers, then two accounts and a blockhash. */
const build = (slots: number, head: readonly number[], keys = [user, other]) =>
  b64encode(
    Uint8Array.from([
      ...[slots, ...new Uint8Array(64 * slots)],
      ...[...head, 0, 0, keys.length, ...keys.flatMap((key) => [...key])],
      ...new Uint8Array(33),
    ]),
  );

test.each([
  ['legacy', [1]],
  ['versioned', [0x80, 1]],
])('reads the message and the accounts of a %s transaction', (_, head) => {
  const { message, keys } = readUnsignedSwap(build(1, head), address);
  // Shows that the signature count and the 64 signature bytes are cut off, and that the version
  // byte stays in the signed part.
  expect(message[0]).toBe(head[0]);
  expect(keys).toEqual([address, base58.encode(other)]);
});

// The truncated case keeps 120 base64 characters, which are 90 bytes. Without the 65 bytes before
// the message 25 remain, too few for two keys.
test.each([
  ['a second signature', build(2, [2])],
  ['a second signer, but room for one signature only', build(1, [2])],
  ['a foreign fee payer', build(1, [1], [other, user])],
  ['an unknown message version', build(1, [0x81, 1])],
  ['a truncated message', build(1, [1]).slice(0, 120)],
])('refuses a transaction with %s', (_, transaction) => {
  expect(() => readUnsignedSwap(transaction, address)).toThrow('does not sign');
});
