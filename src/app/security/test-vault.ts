import { createPhone } from '../../platform/vault/test-phone.ts';

/** A new wallet with an open session. The test plays the phone's owner. */
export async function openTestVault(options?: Parameters<typeof createPhone>[0]) {
  const owner = createPhone(options);
  const vault = owner.start();
  const phrase = await vault.core.generateAndStore(128);
  const sessionToken = await vault.core.unlock('Dadu App');
  return { ...vault, owner, phrase, sessionToken };
}
