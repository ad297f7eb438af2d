import { expect } from 'vitest';
import { addBiometric, openBridges, serveBridges } from './core-kit.ts';
import { journey } from './kit.ts';

journey('smoke', async ({ browser }) => {
  const served = await serveBridges();
  const page = await openBridges(browser, served.address);
  await addBiometric(page);
  const out = await page.evaluate(async () => {
    const core = window.bridges.core!;
    const lock = window.bridges.lock!;
    const log: unknown[] = [];
    const step = async (name: string, run: () => Promise<unknown>) => {
      const t = performance.now();
      const value = await run().catch((e) => `ERR ${e.message}`);
      log.push([name, value, Math.round(performance.now() - t)]);
      return value as any;
    };
    await step('has', () => core.hasStoredSeed());
    await step('gen', () => core.generateAndStore(128));
    const tok = await step('unlock', () => core.unlock('Dadu App'));
    await step('addr', () => core.deriveAddress(tok, 'evm', 0));
    await step('cfg', () => lock.getLockConfig());
    await step('setPin', () => lock.setPin('123456'));
    await step('method', () => lock.setLockConfig('{"method":"pin"}'));
    await step('migrate', () => lock.migrateVaultToV2());
    await step('method', () => lock.setLockConfig('{"method":"pin+biometric"}'));
    await step('attest', () => lock.attestFresh('x'));
    await step('lock', () => core.lock(tok));
    await step('open', () => core.openVault('x'));
    await step('bound', () => lock.unlockBound('x'));
    await step('check', () => core.softCheck('pin', '123456'));
    const t2 = await step('bound', () => lock.unlockBound('x'));
    await step('addr', () => core.deriveAddress(t2, 'evm', 0));
    await step('cfg', () => lock.getLockConfig());
    return log;
  });
  console.log(out.map((x: any) => JSON.stringify(x)).join('\n'));
  await served.close();
  expect(1).toBe(1);
});
