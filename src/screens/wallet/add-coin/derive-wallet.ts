import type { DaduWalletCore, SessionToken } from '../../../platform/wallet-core.ts';
import { type DerivableCoin, pathForAccount } from '../../../wallet/accounts.ts';
import {
  addressInRegistry,
  addWallet,
  nextAccountIndex,
  walletsForCoin,
} from '../../../wallet/registry.ts';

export type Deriver = Pick<DaduWalletCore, 'deriveAddressWithPath'>;

const MOST_TRIES = 12;

/**
 * Adds the coin's next account of the recovery phrase. False if all accounts that were tried are already in
 * the list. A watched address has no derivation path, so only deriving the account shows that it is listed.
 */
export async function addDerivedWallet(
  core: Deriver,
  sessionToken: SessionToken,
  { id, coinType, path }: DerivableCoin,
): Promise<boolean> {
  let first = 0;
  for (let tries = 0; tries < MOST_TRIES; tries += 1) {
    const index = nextAccountIndex(id, path, first);
    first = index + 1;
    const accountPath = pathForAccount(path, index);
    const derived = await core.deriveAddressWithPath(sessionToken, coinType, accountPath);
    const { address, derivationPath } = derived;
    if (addressInRegistry(id, address)) continue;
    addWallet({ coinId: id, label: null, address, derivationPath });
    return true;
  }
  return false;
}

/** False if the user's only Monero wallet is already in the list. */
export async function addMoneroWallet(core: Deriver, sessionToken: SessionToken): Promise<boolean> {
  if (hasMonero()) return false;
  const { address } = await core.deriveAddressWithPath(sessionToken, 'MONERO', '');
  if (hasMonero()) return false;
  addWallet({ coinId: 'monero', label: null, address, derivationPath: '' });
  return true;
}

/** Watched addresses don't count. */
export const hasMonero = (): boolean =>
  walletsForCoin('monero').some(({ derivationPath }) => derivationPath !== undefined);
