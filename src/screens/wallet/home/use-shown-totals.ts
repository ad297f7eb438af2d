import { useEffect, useMemo } from 'react';
import type { AccountMap } from '../../../wallet/accounts.ts';
import { usePrices, useSendAssets } from '../../../wallet/hooks.ts';
import { useWalletRegistry, type WalletRegistry } from '../../../wallet/registry.ts';
import { ensureWalletBalances } from '../../../wallet/wallet-balances.ts';
import { sumWallets, type WalletTotals } from '../../../wallet/wallet-totals.ts';
import { useShownBalances } from './resting-balances.ts';

/** The totals of the balances that the rows show; they are read anew unless they are fresh. */
export function useShownTotals(accounts: AccountMap): WalletTotals {
  const registry = useWalletRegistry();
  const { wallets } = registry;
  const { byId, loading, mainLoading } = useShownBalances();
  const assets = useSendAssets();
  const latestPrices = usePrices();
  // Nobody can tell yet what wallets there are.
  const prices = isRead(registry) ? latestPrices : null;
  const isReading = loading || mainLoading;
  useEffect(() => ensureWalletBalances(wallets, accounts), [wallets, accounts]);
  return useMemo(
    () => sumWallets({ wallets, byId, assets, prices, isReading }),
    [wallets, byId, assets, prices, isReading],
  );
}

/** Before, the registry is as empty as that of a user who removed every wallet. */
export const isRead = ({ wallets, migrated }: WalletRegistry): boolean =>
  migrated || wallets.length > 0;
