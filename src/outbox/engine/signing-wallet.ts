import { DERIVABLE } from '../../wallet/accounts.ts';
import type { WalletRegistry } from '../../wallet/registry.ts';
import { isSameAddress, type OutboxEntry } from './entry.ts';

export const familyDefaultPath = (family: string): string =>
  DERIVABLE.find((coin) => coin.family === family)?.path ?? '';

export const intentSignPath = ({ derivationPath, family }: OutboxEntry): string =>
  derivationPath ?? familyDefaultPath(family);

/** False until the stored registry was read: before, no wallet seems to be left. */
export const isRegistryKnown = ({ migrated, wallets }: WalletRegistry): boolean =>
  migrated || wallets.some(({ derivationPath }) => derivationPath !== undefined);

/** Whether the user still has the wallet that the entry is sent from. */
export function hasSigningWallet(entry: OutboxEntry, { wallets }: WalletRegistry): boolean {
  const path = intentSignPath(entry);
  return wallets.some(
    (wallet) =>
      wallet.derivationPath === path &&
      isSameAddress(entry.family, wallet.address, entry.fromAddress),
  );
}
