import { expect, test } from 'vitest';
import { vaultLock } from '../vault-lock.ts';
import { type DaduWalletCore, walletCore } from '../wallet-core.ts';

test('x', async () => {
  const core = walletCore as DaduWalletCore;
  const t0 = performance.now();
  const phrase = await core.generateAndStore(128);
  const token = await core.unlock('Dadu App');
  console.log(
    phrase,
    token,
    await core.deriveAddress(token, 'evm', 0),
    await vaultLock?.getLockConfig(),
    performance.now() - t0,
  );
  await vaultLock?.setPin('123456');
  await vaultLock?.setLockConfig('{"method":"pin"}');
  await core.lock(token);
  await expect(core.openVault('Unlock your wallet')).rejects.toThrow('lock_required');
  console.log(await core.softCheck('pin', '123457'), await core.softCheck('pin', '123456'));
  const tok2 = await core.openVault('Unlock your wallet');
  expect(await vaultLock?.revealMnemonic(tok2)).toBe(phrase);
}, 30000);
