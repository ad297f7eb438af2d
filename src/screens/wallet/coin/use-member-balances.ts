import { useEffect, useState } from 'react';
import { COINS } from '../../../chains/coins.ts';
import type { AccountMap } from '../../../wallet/accounts.ts';
import { getSendAssets } from '../../../wallet/assets.ts';
import { getAssetBalance } from '../../../wallet/balance/read.ts';
import { startRefresh } from '../../../wallet/balance/refresh.ts';
import { useWalletBalances } from '../../../wallet/hooks.ts';
import type { WalletEntry } from '../../../wallet/registry.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { assetForWallet } from '../../../wallet/wallet-coins.ts';
import type { BalancesById } from '../../../wallet/wallet-rows.ts';

/**
 * What each of the wallets has of the asset. The wallet list knows it of their own coin only, and not of
 * tokens or of the coins of other chains at the same addresses.
 */
export function useMemberBalances(
  members: readonly WalletEntry[],
  asset: SendAsset,
  accounts: AccountMap,
): BalancesById {
  const { byId } = useWalletBalances(accounts);
  const [others, setOthers] = useState<BalancesById>({});
  const isListed = members.every(
    (wallet) => assetForWallet(wallet, getSendAssets())?.key === asset.key,
  );
  const addresses = members.map(({ id, address }) => `${id} ${address}`).join();

  // biome-ignore lint/correctness/useExhaustiveDependencies: the same wallets come in new lists
  useEffect(() => {
    if (isListed) return;
    let isWanted = true;
    void readMembers(members, asset).then((read) => isWanted && setOthers(read));
    return () => {
      isWanted = false;
    };
  }, [isListed, addresses, asset.key]);
  return isListed ? byId : others;
}

async function readMembers(members: readonly WalletEntry[], asset: SendAsset) {
  const refresh = startRefresh(true);
  const entries = members.map(async ({ id, address }) => {
    const balance = await getAssetBalance(asset, { [COINS[asset.family].id]: address }, refresh);
    return [id, { balance, stale: false }] as const;
  });
  return Object.fromEntries(await Promise.all(entries));
}
