import { familyOfCoin } from '../../../chains/coins.ts';
import { isSameAddress } from '../../../chains/same-address.ts';
import { type AccountMap, accountForFamily } from '../../../wallet/accounts.ts';
import { useSendAssets } from '../../../wallet/hooks.ts';
import { useWalletRegistry, type WalletEntry } from '../../../wallet/registry.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { groupMembersOf, walletNeighbors } from '../../../wallet/wallet-rows.ts';

/** Which wallet a page is opened for. */
export type OpenedWallet = {
  /** Absent for the user's default address. */
  readonly address?: string | undefined;
  readonly label?: string | null | undefined;
  /** Absent for an address that is only watched. */
  readonly path?: string | undefined;
};

export type CoinWallet = {
  readonly address: string;
  readonly label: string | null;
  /** The path of its key, unless it is the family's default one. */
  readonly path: string | undefined;
  readonly isOwnDefault: boolean;
  /** The key belongs to the user. */
  readonly canSend: boolean;
  /** Its entry in the registry. */
  readonly entry: WalletEntry | null;
  /** All wallets that it shares its row of the wallet list with. */
  readonly members: readonly WalletEntry[];
  readonly neighbors: ReturnType<typeof walletNeighbors>;
};

/** The wallet that the page shows: the one that the user has switched to, else the opened one. */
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
