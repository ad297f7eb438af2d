import { useEffect, useLayoutEffect, useMemo, useState } from 'react';
import { type AccountMap, evmAddress } from '../../../wallet/accounts.ts';
import { usePrices, useSendAssets } from '../../../wallet/hooks.ts';
import {
  getWalletRegistry,
  useWalletRegistry,
  type WalletRegistry,
} from '../../../wallet/registry.ts';
import { ensureWalletBalances, readMissingWallets } from '../../../wallet/wallet-balances.ts';
import { sumWallets, type WalletTotals } from '../../../wallet/wallet-totals.ts';
import { useShownBalances, useShownBeside } from './resting-balances.ts';
import { withSaved } from './saved-balances.ts';

/** The totals of the displayed balances. Opening the screen refreshes them unless they are fresh. */
export function useShownTotals(accounts: AccountMap): WalletTotals {
  const registry = useWalletRegistry();
  const { wallets } = registry;
  const balances = useShownBalances();
  const assets = useSendAssets();
  const beside = useShownBeside();
  const latestPrices = usePrices();
  // Without the stored wallet list a total would be wrong.
  const prices = isRead(registry) ? latestPrices : null;
  // Reads start only after the addresses have been derived.
  const hasAddresses = evmAddress(accounts) !== '';
  const isReading = balances.loading || balances.mainLoading || !hasAddresses;
  const isLate = useLasts(isReading && hasAddresses, PATIENCE_MS);
  // A layout effect, so that the first frame already shows that balances are being read.
  useLayoutEffect(() => ensureWalletBalances(wallets, accounts), [wallets, accounts]);
  // If only the list has changed, the call above reads just the new wallets. This call reads all when the
  // screen opens.
  useLayoutEffect(() => ensureWalletBalances(getWalletRegistry().wallets, accounts), [accounts]);
  const totals = useMemo(() => {
    const byId = withSaved(wallets, balances.byId);
    return sumWallets({ wallets, byId, beside, assets, prices, isReading, isLate });
  }, [wallets, balances, beside, assets, prices, isReading, isLate]);
  useReadAgain(!isReading && totals.unavailableCount + totals.staleCount > 0);
  return totals;
}

/** How long the total waits for all balances. Otherwise a silent chain could hide it for half a minute. */
const PATIENCE_MS = 4000;

/** Whether a condition has been true for this time without a break. */
function useLasts(isTrue: boolean, forMs: number): boolean {
  const [isOver, setIsOver] = useState(false);
  useEffect(() => {
    if (!isTrue) return;
    const timer = setTimeout(() => setIsOver(true), forMs);
    return () => {
      clearTimeout(timer);
      setIsOver(false);
    };
  }, [isTrue, forMs]);
  return isOver;
}

const FIRST_WAIT_MS = 20_000;

/** Retries missing balances while the screen is visible, with growing pauses. */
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

/** Whether the stored wallet list has been read. Until then it looks like an empty list. */
export const isRead = ({ wallets, migrated }: WalletRegistry): boolean =>
  migrated || wallets.length > 0;
