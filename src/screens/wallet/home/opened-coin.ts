import { type AccountMap, evmAddress } from '../../../wallet/accounts.ts';
import type { WalletEntry } from '../../../wallet/registry.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { isTokenEntry } from '../../../wallet/wallet-coins.ts';

/** What the page of a coin has to know of the wallet that opens it. */
export type OpenedCoin = {
  readonly asset: SendAsset;
  /** Absent for a token: the user's own address holds it. */
  readonly address?: string | undefined;
  readonly label?: string | null;
  readonly path?: string | undefined;
};

export const toOpenedCoin = (wallet: WalletEntry, asset: SendAsset): OpenedCoin => ({
  asset,
  address: wallet.address || undefined,
  label: wallet.label,
  path: wallet.derivationPath,
});

/** The user's own EVM address holds the tokens. */
export const addressOf = (wallet: WalletEntry, accounts: AccountMap): string =>
  isTokenEntry(wallet) ? evmAddress(accounts) : wallet.address;
