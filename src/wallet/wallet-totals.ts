import { formatAmount } from '../core/format/amount.ts';
import type { AssetBalance } from './balances.ts';
import { KNOWN_TOKENS } from './known-tokens.ts';
import { type PriceTable, priceUsd } from './prices.ts';
import type { WalletEntry } from './registry.ts';
import type { SendAsset } from './send-asset.ts';
import { assetForWallet, isTokenEntry, isUnknownCoin, nameAddress } from './wallet-coins.ts';
import { type BalancesById, isWatchOnly, toBaseUnits } from './wallet-rows.ts';

export type WalletTotals = {
  /** The total value in the display currency, despite its name. */
  readonly totalUsd: number;
  /** The sum of ether on all chains, as decimal text. */
  readonly totalEthStr: string;
  readonly unavailableCount: number;
  readonly staleCount: number;
  /** True if no balance could be read. */
  readonly allUnavailable: boolean;
  /** True if there are balances but no prices. */
  readonly isWorthUnknown: boolean;
  /** Coins that are missing from the total because they have no price. */
  readonly unpriced: readonly string[];
  /** Whether the total includes money at an address that the user only watches. */
  readonly hasWatched: boolean;
  readonly loading: boolean;
};

type Input = {
  readonly wallets: readonly WalletEntry[];
  readonly byId: BalancesById;
  /** Balances at the user's addresses that have no wallet in the list. */
  readonly beside: readonly AssetBalance[];
  readonly assets: readonly SendAsset[];
  /** Null before the first answer, and empty if there are no prices. */
  readonly prices: PriceTable | null;
  /** Whether reads are still running, so that wallets without an entry may get one. */
  readonly isReading: boolean;
  /** Some chain is so slow that the total is shown without the wallets that are still being read. */
  readonly isLate?: boolean;
};

export function sumWallets(input: Input): WalletTotals {
  const { wallets, byId, beside, assets, isReading, isLate = false } = input;
  const prices = input.prices ?? {};
  const money = listMoney(input);
  const read = wallets
    .filter((wallet) => !isUnknownCoin(wallet))
    .flatMap(({ id }) => byId[id] ?? []);
  // A token whose decimals are still unknown can't be read, so the total doesn't wait for it.
  const isDue = (wallet: WalletEntry) =>
    !byId[wallet.id] && assetForWallet(wallet, assets) !== null;
  const dueCount = isReading ? wallets.filter(isDue).length : 0;
  const canSkip = isLate && money.length > 0;
  const loading = input.prices === null || (dueCount > 0 && !canSkip);
  const missing = read.filter(({ balance }) => balance === null);
  const unavailableCount = missing.length + (canSkip ? dueCount : 0);
  const isWorthUnknown = !loading && money.length > 0 && Object.keys(prices).length === 0;
  const unpriced = money.filter(({ asset }) => {
    const symbol = pricedSymbol(asset);
    return symbol !== null && !priceUsd(symbol, prices);
  });
  const totalEth = money.reduce(
    (sum, { asset, balance }) => (asset.native && asset.symbol === 'ETH' ? sum + balance : sum),
    0n,
  );
  return {
    totalUsd: money.reduce((sum, { balance, asset }) => sum + worthOf(balance, asset, prices), 0),
    totalEthStr: formatAmount(totalEth, 18),
    unavailableCount,
    staleCount: [...read, ...beside].filter(({ stale }) => stale).length,
    allUnavailable:
      !loading && money.length === 0 && read.length > 0 && missing.length === read.length,
    isWorthUnknown,
    unpriced:
      loading || isWorthUnknown ? [] : [...new Set(unpriced.map(({ asset }) => asset.symbol))],
    hasWatched: money.some(({ isWatched }) => isWatched),
    loading,
  };
}

type Money = {
  readonly asset: SendAsset;
  readonly balance: bigint;
  readonly isWatched: boolean;
};

/** All balances, each counted once. */
function listMoney({ wallets, byId, beside, assets }: Input): readonly Money[] {
  const found = new Map<string, Money>();
  for (const wallet of wallets) {
    const balance = toBaseUnits(byId[wallet.id]?.balance);
    const asset = assetForWallet(wallet, assets);
    if (balance === null || !asset) continue;
    // All entries of a token show the same balance, at the default address.
    const name = isTokenEntry(wallet) ? `${asset.chainId}:${asset.contract}` : nameAddress(wallet);
    if (!found.has(name)) found.set(name, { asset, balance, isWatched: isWatchOnly(wallet) });
  }
  const others = beside.map((asset) => ({
    asset,
    balance: toBaseUnits(asset.balance) ?? 0n,
    isWatched: false,
  }));
  return [...found.values(), ...others].filter(({ balance }) => balance > 0n);
}

/** The value of an amount in base units, in the display currency. */
export function worthOf(balance: string | bigint, asset: SendAsset, prices: PriceTable): number {
  const symbol = pricedSymbol(asset);
  if (symbol === null) return 0;
  const value = Number(formatAmount(balance, asset.decimals)) * priceUsd(symbol, prices);
  return Number.isFinite(value) ? value : 0;
}

/** Anybody can name a worthless token "BTC", so an unknown contract has no price. */
function pricedSymbol({ family, chainId, contract, symbol }: SendAsset): string | null {
  if (family !== 'evm' || contract === undefined) return symbol;
  return KNOWN_TOKENS[chainId]?.[contract.toLowerCase()]?.symbol ?? null;
}
