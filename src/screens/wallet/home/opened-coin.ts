import { type AccountMap, evmAddress } from '../../../wallet/accounts.ts';
import type { HeldAsset } from '../../../wallet/held-assets.ts';
import type { WalletEntry } from '../../../wallet/registry.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { isTokenEntry } from '../../../wallet/wallet-coins.ts';

/** The wallet for which a coin's page opens. */
export type OpenedCoin = {
  readonly asset: SendAsset;
  /** Absent for a token, which lies at the user's default address. */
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

/** The address of a wallet. Tokens lie at the user's default EVM address. */
export const addressOf = (wallet: WalletEntry, accounts: AccountMap): string =>
  isTokenEntry(wallet) ? evmAddress(accounts) : wallet.address;

export const toOpenedHeld = (asset: HeldAsset): OpenedCoin =>
  asset.wallet ? toOpenedCoin(asset.wallet, asset) : { asset };
