import { getSendAssets } from '../../../wallet/assets.ts';
import { lastGoodWallets, lastKnownBalance, type ShownBalance } from '../../../wallet/last-good.ts';
import type { WalletEntry } from '../../../wallet/registry.ts';
import { assetForWallet, isTokenEntry, ownFamilyOf } from '../../../wallet/wallet-coins.ts';
import type { BalancesById } from '../../../wallet/wallet-rows.ts';

/** Until the first read of a run gives a wallet's balance, the one of the last run stands for it. */
export function withSaved(wallets: readonly WalletEntry[], byId: BalancesById): BalancesById {
  const saved = wallets.flatMap((wallet): [string, ShownBalance][] => {
    const balance = byId[wallet.id] ? undefined : findSaved(wallet);
    return balance === undefined ? [] : [[wallet.id, { balance, stale: false }]];
  });
  return saved.length === 0 ? byId : { ...byId, ...Object.fromEntries(saved) };
}

function findSaved(wallet: WalletEntry): string | undefined {
  // Of the user's default addresses the balances are saved by asset.
  const isOwn = isTokenEntry(wallet) || ownFamilyOf(wallet) !== null;
  if (!isOwn) return lastGoodWallets.get(wallet.id);
  const asset = assetForWallet(wallet, getSendAssets());
  return asset ? lastKnownBalance(asset.key) : undefined;
}
