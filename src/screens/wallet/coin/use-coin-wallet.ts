import { familyOfCoin } from '../../../chains/coins.ts';
import { isSameAddress } from '../../../chains/same-address.ts';
import { type AccountMap, accountForFamily } from '../../../wallet/accounts.ts';
import { useSendAssets } from '../../../wallet/hooks.ts';
import { useWalletRegistry, type WalletEntry } from '../../../wallet/registry.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { assetForWallet, isTokenEntry } from '../../../wallet/wallet-coins.ts';
import { groupMembersOf, walletNeighbors } from '../../../wallet/wallet-rows.ts';

/** The wallet for which a page is opened. */
export type OpenedWallet = {
  /** Absent for the user's default address. */
  readonly address?: string | undefined;
  readonly label?: string | null | undefined;
  /** Absent for a watched address. */
  readonly path?: string | undefined;
};

export type CoinWallet = {
  readonly address: string;
  readonly label: string | null;
  /** The derivation path of the key, unless it is the family's default account. */
  readonly path: string | undefined;
  readonly isOwnDefault: boolean;
  /** True if the app has the key. */
  readonly canSend: boolean;
  /** The row of the wallet list for this asset at this address; null if there is none. */
  readonly entry: WalletEntry | null;
  /** All wallets in the same row of the wallet list. */
  readonly members: readonly WalletEntry[];
  readonly neighbors: ReturnType<typeof walletNeighbors>;
};

/**
 * The displayed wallet: the one to which the user has switched, or else the one for which the page was
 * opened.
 */
export function useCoinWallet(
  { key, family }: SendAsset,
  accounts: AccountMap,
  opened: OpenedWallet,
  picked: WalletEntry | null,
): CoinWallet {
  const { wallets } = useWalletRegistry();
  const assets = useSendAssets();
  const own = accountForFamily(accounts, family);
  const { address = own, label = null } = picked ?? opened;
  const path = picked ? picked.derivationPath : opened.path;

  const isHere = (wallet: WalletEntry) =>
    picked
      ? wallet.id === picked.id
      : familyOfCoin(wallet.coinId) === family && isSameAddress(family, wallet.address, address);
  const account = (address && wallets.find(isHere)) || null;
  const members = groupMembersOf(account, wallets, assets);
  const isOwnDefault = isSameAddress(family, address, own);
  // A token at the account's address has a row, and so a label, of its own.
  const isRow = (wallet: WalletEntry) =>
    (wallet === account || (isOwnDefault && isTokenEntry(wallet))) &&
    assetForWallet(wallet, assets)?.key === key;
  return {
    address,
    label,
    path: isOwnDefault ? undefined : path,
    isOwnDefault,
    canSend: isOwnDefault || !!path,
    entry: wallets.find(isRow) ?? null,
    members,
    neighbors: account && walletNeighbors(members, account.id),
  };
}
