import { formatAmount } from '../core/format/amount.ts';
import { type PriceTable, priceUsd } from './prices.ts';
import type { WalletEntry } from './registry.ts';
import type { SendAsset } from './send-asset.ts';
import { assetForWallet, isTokenEntry } from './wallet-coins.ts';
import { type BalancesById, toBaseUnits } from './wallet-rows.ts';

export type WalletTotals = {
  /** In the display currency, whichever that is. */
  readonly totalUsd: number;
  /** The coins of all EVM wallets together, as a decimal text. */
  readonly totalEthStr: string;
  readonly unavailableCount: number;
  readonly staleCount: number;
  readonly allUnavailable: boolean;
  readonly loading: boolean;
};

type Input = {
  readonly wallets: readonly WalletEntry[];
  readonly byId: BalancesById;
  readonly assets: readonly SendAsset[];
  readonly prices: PriceTable;
  /** Whether a wallet without an entry will still get one. */
  readonly isReading: boolean;
};

export function sumWallets({ wallets, byId, assets, prices, isReading }: Input): WalletTotals {
  const read = wallets.filter(({ id }) => byId[id]);
  const counted = new Set<string>();
  let totalUsd = 0;
  let totalEth = 0n;
  for (const wallet of read) {
    const balance = toBaseUnits(byId[wallet.id]?.balance);
    const asset = assetForWallet(wallet, assets);
    if (balance === null || !asset) continue;
    if (isTokenEntry(wallet)) {
      // All entries of a token stand for the one balance of the default address.
      const token = `${asset.chainId}:${asset.contract}`;
      if (counted.has(token)) continue;
      counted.add(token);
    }
    totalUsd += worthOf(balance, asset, prices);
    if (asset.family === 'evm' && asset.native) totalEth += balance;
  }
  const unavailableCount = read.filter(({ id }) => byId[id]?.balance === null).length;
  const loading = isReading && read.length < wallets.length;
  return {
    totalUsd,
    totalEthStr: formatAmount(totalEth, 18),
    unavailableCount,
    staleCount: read.filter(({ id }) => byId[id]?.stale).length,
    allUnavailable: !loading && read.length > 0 && unavailableCount === read.length,
    loading,
  };
}

/** What an amount in base units is worth in the display currency. */
export function worthOf(balance: string | bigint, asset: SendAsset, prices: PriceTable): number {
  const value = Number(formatAmount(balance, asset.decimals)) * priceUsd(asset.symbol, prices);
  return Number.isFinite(value) ? value : 0;
}
