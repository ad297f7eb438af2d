import { useEffect, useLayoutEffect, useMemo } from 'react';
import { type AccountMap, evmAddress } from '../../../wallet/accounts.ts';
import { useHeldBeside } from '../../../wallet/held-assets.ts';
import { usePrices, useSendAssets } from '../../../wallet/hooks.ts';
import {
  getWalletRegistry,
  useWalletRegistry,
  type WalletRegistry,
} from '../../../wallet/registry.ts';
import { ensureWalletBalances, readMissingWallets } from '../../../wallet/wallet-balances.ts';
import { sumWallets, type WalletTotals } from '../../../wallet/wallet-totals.ts';
import { useShownBalances } from './resting-balances.ts';
import { withSaved } from './saved-balances.ts';

/** The totals of the balances that the rows show; they are read anew unless they are fresh. */
export function useShownTotals(accounts: AccountMap): WalletTotals {
  const registry = useWalletRegistry();
  const { wallets } = registry;
  const balances = useShownBalances();
  const assets = useSendAssets();
  const beside = useHeldBeside();
  const latestPrices = usePrices();
  // Nobody can tell yet what wallets there are.
  const prices = isRead(registry) ? latestPrices : null;
  // Nothing is read before the addresses have been derived.
  const isReading = balances.loading || balances.mainLoading || evmAddress(accounts) === '';
  // Before the first frame, which would show that nothing is being read.
  useLayoutEffect(() => ensureWalletBalances(wallets, accounts), [wallets, accounts]);
  // Of a list that has changed only the new wallets are read, but the others may be old by now.
  useLayoutEffect(() => ensureWalletBalances(getWalletRegistry().wallets, accounts), [accounts]);
  const totals = useMemo(() => {
    const byId = withSaved(wallets, balances.byId);
    return sumWallets({ wallets, byId, beside, assets, prices, isReading });
  }, [wallets, balances, beside, assets, prices, isReading]);
  useReadAgain(!isReading && totals.unavailableCount + totals.staleCount > 0);
  return totals;
}

const FIRST_WAIT_MS = 20_000;

/** What nobody could tell is asked for again while the user looks at it, each time after a longer wait. */
function useReadAgain(isMissing: boolean): void {
  useEffect(() => {
    if (!isMissing) return;
    let timer: ReturnType<typeof setTimeout>;
    const wait = (ms: number) => {
      timer = setTimeout(() => {
        void readMissingWallets();
        wait(2 * ms);
      }, ms);
    };
    wait(FIRST_WAIT_MS);
    return () => clearTimeout(timer);
  }, [isMissing]);
}

/** Before, the registry is as empty as that of a user who removed every wallet. */
export const isRead = ({ wallets, migrated }: WalletRegistry): boolean =>
  migrated || wallets.length > 0;
