import { isSameAddress } from '../../chains/same-address.ts';
import { DERIVABLE } from '../../wallet/accounts.ts';
import type { WalletRegistry } from '../../wallet/registry.ts';
import type { OutboxEntry } from './entry.ts';

/** False until the stored registry was read: before, no wallet seems to be left. */
export const isRegistryKnown = ({ migrated, wallets }: WalletRegistry): boolean =>
  migrated || wallets.some(({ derivationPath }) => derivationPath !== undefined);

/** Whether the user still has the wallet that the entry is sent from. */
export function hasSigningWallet(
  { family, fromAddress, derivationPath }: OutboxEntry,
  { wallets }: WalletRegistry,
): boolean {
  // Another version of the app may have queued it: then nobody here knows its coin's default path.
  const path = derivationPath ?? DERIVABLE.find((coin) => coin.family === family)?.path;
  return wallets.some(
    (wallet) =>
      wallet.derivationPath !== undefined &&
      (path === undefined || wallet.derivationPath === path) &&
      isSameAddress(family, wallet.address, fromAddress),
  );
}
