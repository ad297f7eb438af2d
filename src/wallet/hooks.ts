import { useEffect, useMemo, useRef, useState, useSyncExternalStore } from 'react';
import { useCurrency } from '../i18n/currency.ts';
import type { AccountMap } from './accounts.ts';
import { getSendAssets } from './assets.ts';
import {
  type AssetBalance,
  ensureBalances,
  getBalanceState,
  refreshBalances,
  subscribeBalance,
} from './balances.ts';
import { subscribeCustomTokens } from './custom-tokens.ts';
import { useHeldBeside } from './held-assets.ts';
import {
  arePricesOld,
  fetchPrices,
  getPrices,
  type PriceTable,
  pricesFailedAt,
  subscribePrices,
} from './prices.ts';
import { registryShowsAsset, useWalletRegistry } from './registry.ts';
import type { SendAsset } from './send-asset.ts';
import {
  ensureWalletBalances,
  getWalletBalanceState,
  refreshWalletBalances,
  subscribeWalletBalances,
} from './wallet-balances.ts';
import { sumWallets, type WalletTotals, worthOf } from './wallet-totals.ts';

/** The catalogue of assets. */
export const useSendAssets = (): readonly SendAsset[] =>
  useSyncExternalStore(subscribeCustomTokens, getSendAssets);

/** The balances at the user's default addresses, for assets that have a row on the home tab. */
export function useAssetBalances(accounts: AccountMap) {
  const registry = useWalletRegistry();
  const { list, loading, refreshing } = useSyncExternalStore(subscribeBalance, getBalanceState);
  const beside = useHeldBeside();
  const shown = useMemo<readonly AssetBalance[]>(() => {
    const held = new Set(beside.map(({ rowKey }) => rowKey));
    return list.filter((asset) => registryShowsAsset(asset, registry) || held.has(asset.key));
  }, [list, registry, beside]);
  useEffect(() => ensureBalances(accounts), [accounts]);
  return { list: shown, loading, refreshing, refresh: () => void refreshBalances(accounts) };
}

/** The total value of the assets of `useAssetBalances`, in the display currency. */
export function usePortfolioValue(accounts: AccountMap) {
  const { list, loading } = useAssetBalances(accounts);
  const prices = usePrices();
  const totalUsd = list.reduce(
    (sum, asset) =>
      asset.balance === null ? sum : sum + worthOf(asset.balance, asset, prices ?? {}),
    0,
  );
  return { totalUsd, loading: loading || prices === null };
}

/** The balances of all wallets in the list, by wallet id. */
export function useWalletBalances(accounts: AccountMap) {
  const { wallets } = useWalletRegistry();
  const state = useSyncExternalStore(subscribeWalletBalances, getWalletBalanceState);
  const { byId, loading, mainLoading, refreshing } = state;
  useEffect(() => ensureWalletBalances(wallets, accounts), [wallets, accounts]);
  const refresh = () => void refreshWalletBalances(wallets, accounts);
  return { byId, loading, mainLoading, refreshing, refresh };
}

export function useWalletTotals(accounts: AccountMap): WalletTotals {
  const { wallets } = useWalletRegistry();
  const { byId, loading, mainLoading } = useWalletBalances(accounts);
  const beside = useHeldBeside();
  const assets = useSendAssets();
  const prices = usePrices();
  const isReading = loading || mainLoading;
  return useMemo(
    () => sumWallets({ wallets, byId, beside, assets, prices, isReading }),
    [wallets, byId, beside, assets, prices, isReading],
  );
}

/** Runs the latest action when the user pulls down, and tells whether it is still running. */
export function usePullRefresh(action: () => unknown) {
  const [refreshing, setRefreshing] = useState(false);
  const latest = useRef(action);
  latest.current = action;
  async function refresh(): Promise<void> {
    setRefreshing(true);
    try {
      await null;
      await latest.current();
    } catch {
      // After a failure the old data stays on the screen.
    } finally {
      setRefreshing(false);
    }
  }
  return { refreshing, refresh: () => void refresh() };
}

/** Counts down the whole seconds of a time window. Without a start it does nothing. */
export function useCountdown(startedAt: number | null, windowMs: number) {
  const [, redraw] = useState(0);
  useEffect(() => {
    if (startedAt === null) return;
    const timer = setInterval(() => redraw((count) => count + 1), 1000);
    return () => clearInterval(timer);
  }, [startedAt]);
  if (startedAt === null) return { left: 0, expired: false };
  const leftMs = startedAt + windowMs - Date.now();
  return { left: Math.max(0, Math.ceil(leftMs / 1000)), expired: leftMs <= 0 };
}

/** Prices in the display currency; null until the first answer. After a failure it asks again. */
export function usePrices(): PriceTable | null {
  const currency = useCurrency();
  const failedAt = useSyncExternalStore(subscribePrices, () => pricesFailedAt(currency));
  useEffect(() => {
    if (currency) void fetchPrices();
  }, [currency]);
  useEffect(() => {
    if (failedAt === null) return;
    const timer = setTimeout(() => void fetchPrices(), ASK_AGAIN_MS);
    return () => clearTimeout(timer);
  }, [failedAt]);
  return useSyncExternalStore(subscribePrices, () => getPrices(currency));
}

export const useArePricesOld = (): boolean => {
  const currency = useCurrency();
  return useSyncExternalStore(subscribePrices, () => arePricesOld(currency));
};

const ASK_AGAIN_MS = 15_000;
