/*
 * Tests the signer against a wallet core made for tests: with and without a session, without any
 * core, and for its random bytes. Results are checked against each other, such as a signature
 * against its key, since the keys aren't written down here.
 */
import { expect, test } from 'vitest';
import { trngBytes, vaultChatCrypto } from './chat-signer.ts';
import { OPEN_SESSION, testWalletCore } from './test-wallet-core.ts';

const ID = '5a'.repeat(32);

test('the signer works once a session exists, and returns lower-case hex without a prefix', async () => {
  let token = '';
  // The signer gets a function, not the token itself, so later changes of `token` affect the same
  // object.
  const crypto = vaultChatCrypto(() => token, testWalletCore());
  await expect(crypto.sign(ID)).rejects.toThrow('no session');
  token = OPEN_SESSION;
  const [key, signature, once] = [
    await crypto.myPubkey(),
    await crypto.sign(ID),
    await crypto.ephemeral(),
  ];
  expect(key).toMatch(/^[0-9a-f]{64}$/);
  expect(await crypto.verify(key, ID, signature)).toBe(true);
  expect(await crypto.verify(once.pub, ID, await crypto.signRaw(once.priv, ID))).toBe(true);
  // The signature belongs to the other key. Like the malformed key below, this yields false and
  // not a rejection.
  expect(await crypto.verify(once.pub, ID, signature)).toBe(false);
  expect(await crypto.verify('no key', ID, signature)).toBe(false);
  // Either side's secret with the other side's public key must lead to the same result.
  expect(await crypto.ecdh(once.pub)).toEqual(await crypto.ecdhRaw(once.priv, key));
  token = '';
  await expect(crypto.ecdh(once.pub)).rejects.toThrow('no session');
});

test('without a wallet core every call fails, and no signature is valid', async () => {
  const crypto = vaultChatCrypto(() => OPEN_SESSION, null);
  // Three methods are passed without their object, so they must work without `this`. The failure
  // has to be a rejected promise, not an exception from the call.
  const calls = [crypto.myPubkey, crypto.ephemeral, crypto.random32, () => crypto.sign(ID)];
  for (const call of calls) await expect(call()).rejects.toThrow('No wallet core');
  expect(await crypto.verify(ID, ID, ID + ID)).toBe(false);
});

test('random bytes are the digest of a new phrase for each call', async () => {
  const core = testWalletCore();
  const told = { ...core, generateMnemonic: async () => 'abc' };
  // The first 4 bytes of the SHA-256 digest of "abc".
  expect(Buffer.from(await trngBytes(4, told)).toString('hex')).toBe('ba7816bf');
  // The length is kept between 1 and 32, the size of one digest.
  expect(await trngBytes(0, core)).toHaveLength(1);
  expect(await trngBytes(40, core)).toHaveLength(32);
  expect(await trngBytes(32, core)).not.toEqual(await trngBytes(32, core));
});
