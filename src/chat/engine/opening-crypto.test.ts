/*
 * Checks that the shared secret is still returned when the signer fails once but then answers both
 * the test with its own key and the repeated call.
 */
import { expect, test, vi } from 'vitest';
import { testPerson } from '../../core/nostr/test-wallet-core.ts';
import { createOpeningCrypto } from './opening-crypto.ts';

test('a call that failed because the session was replaced is repeated', async () => {
  const [ann, bob] = await Promise.all([testPerson(), testPerson()]);
  const ecdh = vi.fn(bob.ecdh).mockRejectedValueOnce(new Error('no session'));
  const shared = await createOpeningCrypto({ ...bob, ecdh }).ecdh(ann.key);
  expect(shared).toEqual(await bob.ecdh(ann.key));
});
