import { getSendAssets } from '../../../wallet/assets.ts';
import { type ShownBalance, savedBalance } from '../../../wallet/last-good.ts';
import type { WalletEntry } from '../../../wallet/registry.ts';
import { savedWalletBalance } from '../../../wallet/wallet-balances.ts';
import { assetForWallet, isTokenEntry, ownFamilyOf } from '../../../wallet/wallet-coins.ts';
import type { BalancesById } from '../../../wallet/wallet-rows.ts';

/** Fills in the balances of the last run for wallets that haven't been read yet in this one. */
export function withSaved(wallets: readonly WalletEntry[], byId: BalancesById): BalancesById {
  const saved = wallets.flatMap((wallet): [string, ShownBalance][] => {
    const balance = byId[wallet.id] ? undefined : findSaved(wallet);
    return balance === undefined ? [] : [[wallet.id, balance]];
  });
  return saved.length === 0 ? byId : { ...byId, ...Object.fromEntries(saved) };
}

function findSaved(wallet: WalletEntry): ShownBalance | undefined {
  // Balances of the user's default addresses are saved by asset, all others by wallet.
  const isOwn = isTokenEntry(wallet) || ownFamilyOf(wallet) !== null;
  if (!isOwn) return savedWalletBalance(wallet);
  const asset = assetForWallet(wallet, getSendAssets());
  return asset ? savedBalance(asset.key) : undefined;
}
