import type { DaduWalletCore, SessionToken } from '../../platform/wallet-core.ts';
import type { DeriveAddress } from '../../wallet/registry.ts';

/**
 * Derives the wallet's own addresses; null if the core refuses the path. It rejects if the wallet is
 * locked.
 */
export function deriveWith(sessionToken: SessionToken, core: DaduWalletCore): DeriveAddress {
  const ask: DeriveAddress = async (coinType, path) =>
    (await core.deriveAddressWithPath(sessionToken, coinType, path)).address;
  return async (coinType, path) => {
    try {
      return await ask(coinType, path);
    } catch {
      await ask('BITCOIN', '');
      return null;
    }
  };
}
