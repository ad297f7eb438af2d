import { formatAmount } from '../core/format/amount.ts';
import type { AssetBalance } from './balances.ts';
import { KNOWN_TOKENS } from './known-tokens.ts';
import { type PriceTable, priceUsd } from './prices.ts';
import type { WalletEntry } from './registry.ts';
import type { SendAsset } from './send-asset.ts';
import { assetForWallet, isTokenEntry, nameAddress } from './wallet-coins.ts';
import { type BalancesById, toBaseUnits } from './wallet-rows.ts';

export type WalletTotals = {
  /** In the display currency, whichever that is. */
  readonly totalUsd: number;
  /** The ether of all chains together, as a decimal text. */
  readonly totalEthStr: string;
  readonly unavailableCount: number;
  readonly staleCount: number;
  /** No balance came. */
  readonly allUnavailable: boolean;
  /** There is money, but no price came to tell what it is worth. */
  readonly isWorthUnknown: boolean;
  /** Coins that the total leaves out, as no price came for them. */
  readonly unpriced: readonly string[];
  readonly loading: boolean;
};

type Input = {
  readonly wallets: readonly WalletEntry[];
  readonly byId: BalancesById;
  /** What lies beside the coins of the wallets. */
  readonly beside: readonly AssetBalance[];
  readonly assets: readonly SendAsset[];
  /** Null before the first answer; empty when there was none. */
  readonly prices: PriceTable | null;
  /** Whether a wallet without an entry will still get one. */
  readonly isReading: boolean;
};

export function sumWallets(input: Input): WalletTotals {
  const { wallets, byId, beside, assets, prices, isReading } = input;
  const read = wallets.filter(({ id }) => byId[id]);
  const counted = new Set<string>();
  const unpriced = new Set<string>();
  let hasFunds = false;
  let totalUsd = 0;
  let totalEth = 0n;

  function add(balance: bigint, asset: SendAsset): void {
    hasFunds ||= balance > 0n;
    totalUsd += worthOf(balance, asset, prices ?? {});
    const symbol = pricedSymbol(asset);
    if (balance > 0n && symbol && !priceUsd(symbol, prices ?? {})) unpriced.add(asset.symbol);
    if (asset.native && asset.symbol === 'ETH') totalEth += balance;
  }

  for (const wallet of read) {
    const balance = toBaseUnits(byId[wallet.id]?.balance);
    const asset = assetForWallet(wallet, assets);
    if (balance === null || !asset) continue;
    // All entries of a token stand for the one balance of the default address.
    const money = isTokenEntry(wallet) ? `${asset.chainId}:${asset.contract}` : nameAddress(wallet);
    if (counted.has(money)) continue;
    counted.add(money);
    add(balance, asset);
  }
  for (const asset of beside) add(toBaseUnits(asset.balance) ?? 0n, asset);
  const unavailableCount = read.filter(({ id }) => byId[id]?.balance === null).length;
  // Nobody waits for a token of which no more than the contract is known.
  const isDue = (wallet: WalletEntry) =>
    !byId[wallet.id] && assetForWallet(wallet, assets) !== null;
  const loading = prices === null || (isReading && wallets.some(isDue));
  const isWorthUnknown = !loading && hasFunds && Object.keys(prices ?? {}).length === 0;
  return {
    totalUsd,
    totalEthStr: formatAmount(totalEth, 18),
    unavailableCount,
    staleCount: [...read.map(({ id }) => byId[id]), ...beside].filter((each) => each?.stale).length,
    allUnavailable: !loading && read.length > 0 && unavailableCount === read.length,
    isWorthUnknown,
    unpriced: loading || isWorthUnknown ? [] : [...unpriced],
    loading,
  };
}

/** What an amount in base units is worth in the display currency. */
export function worthOf(balance: string | bigint, asset: SendAsset, prices: PriceTable): number {
  const symbol = pricedSymbol(asset);
  if (symbol === null) return 0;
  const value = Number(formatAmount(balance, asset.decimals)) * priceUsd(symbol, prices);
  return Number.isFinite(value) ? value : 0;
}

/** Anybody can call a worthless token "BTC": a contract that the app doesn't know has no price. */
function pricedSymbol({ family, chainId, contract, symbol }: SendAsset): string | null {
  if (family !== 'evm' || contract === undefined) return symbol;
  return KNOWN_TOKENS[chainId]?.[contract.toLowerCase()]?.symbol ?? null;
}
