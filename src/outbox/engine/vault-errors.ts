import { en } from '../../core/text.ts';
import { withLimit } from '../../core/with-limit.ts';
import type { DaduWalletCore } from '../../platform/wallet-core.ts';
import { vaultRefusal } from './exec-result.ts';

/** A wallet core that hangs must not block every later payment. */
const ANSWER_LIMIT_MS = 30_000;

/** Marks the wallet core's errors, because only they can mean that the wallet is locked. */
export const markVaultErrors = (core: DaduWalletCore): DaduWalletCore =>
  new Proxy(core, {
    get(target, name) {
      const call = Reflect.get(target, name);
      if (typeof call !== 'function') return call;
      return async (...args: readonly unknown[]) => {
        try {
          const answer = call.apply(target, args);
          return await withLimit(answer, ANSWER_LIMIT_MS, en('The wallet core did not answer.'));
        } catch (error) {
          throw vaultRefusal(error);
        }
      };
    },
  });
