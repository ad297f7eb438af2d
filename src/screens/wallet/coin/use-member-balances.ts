import type { AccountMap } from '../../../wallet/accounts.ts';
import { getSendAssets } from '../../../wallet/assets.ts';
import { useWalletBalances } from '../../../wallet/hooks.ts';
import type { WalletEntry } from '../../../wallet/registry.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { assetForWallet } from '../../../wallet/wallet-coins.ts';
import type { BalancesById } from '../../../wallet/wallet-rows.ts';
import { useAmounts } from './use-amounts.ts';

/**
 * The balance of the asset in each of these wallets. The wallet list has only the wallets' own coins, not
 * tokens or coins of other chains at the same addresses.
 */
export function useMemberBalances(
  members: readonly WalletEntry[],
  asset: SendAsset,
  accounts: AccountMap,
): BalancesById {
  const { byId } = useWalletBalances(accounts);
  const isListed = members.every(
    (wallet) => assetForWallet(wallet, getSendAssets())?.key === asset.key,
  );
  const others = isListed ? [] : members;
  const amounts = useAmounts(others.map(({ id, address }) => ({ key: id, owner: address, asset })));
  if (isListed) return byId;
  // A wallet without an entry is shown as loading.
  return Object.fromEntries(
    Object.entries(amounts).map(([id, balance]) => [id, { balance, stale: false }]),
  );
}
