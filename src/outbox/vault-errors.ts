/*
 * Wraps the wallet core so that whatever its methods throw passes through vaultRefusal.
 */
import type { DaduWalletCore } from '../platform/wallet-core.ts';
import { vaultRefusal } from './exec-result.ts';

/** Nobody else's words can mean that the wallet is locked. */
export const markVaultErrors = (core: DaduWalletCore): DaduWalletCore =>
  new Proxy(core, {
    get(target, name) {
      const call = Reflect.get(target, name);
      // Properties that aren't functions pass through unchanged; methods become async.
      if (typeof call !== 'function') return call;
      return async (...args: readonly unknown[]) => {
        try {
          // Without `await`, a rejected promise would bypass the catch.
          return await call.apply(target, args);
        } catch (error) {
          throw vaultRefusal(error);
        }
      };
    },
  });
