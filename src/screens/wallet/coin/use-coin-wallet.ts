import { familyOfCoin } from '../../../chains/coins.ts';
import { isSameAddress } from '../../../chains/same-address.ts';
import { type AccountMap, accountForFamily } from '../../../wallet/accounts.ts';
import { useSendAssets } from '../../../wallet/hooks.ts';
import { useWalletRegistry, type WalletEntry } from '../../../wallet/registry.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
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
  /** The wallet's entry in the wallet list. */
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
  { family }: SendAsset,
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
  const entry = (address && wallets.find(isHere)) || null;
  const members = groupMembersOf(entry, wallets, assets);
  const isOwnDefault = isSameAddress(family, address, own);
  return {
    address,
    label,
    path: isOwnDefault ? undefined : path,
    isOwnDefault,
    canSend: isOwnDefault || !!path,
    entry,
    members,
    neighbors: entry && walletNeighbors(members, entry.id),
  };
}
