/*
 * Checks challenge signing and relay log-ins against a test wallet with a random key. The expected
 * digest and the event check come from Node and nostr-tools, so a mistake in the app's own hashing
 * or serializing can't confirm itself.
 */
import { createHash } from 'node:crypto';
import { type NostrEvent, verifyEvent } from 'nostr-tools/pure';
import { expect, test } from 'vitest';
import { serializeEvent } from './events.ts';
import { signChallenge, signRelayAuth } from './sign.ts';
import { testPerson } from './test-wallet-core.ts';

const owner = await testPerson();

test('a service gets a signature over its challenge, but never over an event', async () => {
  const digest = createHash('sha256').update('prove it').digest('hex');
  const signature = await signChallenge(owner, 'prove it');
  expect(await owner.verify(owner.key, digest, signature)).toBe(true);

  // This is the exact text whose SHA-256 digest is the event's id, so a signature over it would
  // also be a valid event signature.
  const event = new TextDecoder().decode(serializeEvent(owner.key, 1, 1, [], 'I owe you'));
  // Each character becomes one byte, so this one turns into "[" as well.
  for (const text of [event, event.replace('[', '\u015b')]) {
    await expect(signChallenge(owner, text)).rejects.toThrow('challenge refused');
  }
});

test('a relay gets a signed log-in, but none while the wallet is locked', async () => {
  const event = await signRelayAuth(owner, 'word', 'wss://relay.example');
  expect(verifyEvent(event as unknown as NostrEvent)).toBe(true);
  expect(event).toMatchObject({
    kind: 22_242,
    content: '',
    tags: [
      ['relay', 'wss://relay.example'],
      ['challenge', 'word'],
    ],
  });
  // Only `sign` fails here. The public key can still be read, so the rejection comes from the last
  // step of `signEvent`, and `signRelayAuth` turns it into null.
  const locked = { ...owner, sign: () => Promise.reject(new Error('no session')) };
  expect(await signRelayAuth(locked, 'word', 'wss://relay.example')).toBeNull();
});
