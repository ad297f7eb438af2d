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
  const { wallets, byId, beside, assets, isReading } = input;
  const prices = input.prices ?? {};
  const money = listMoney(input);
  const read = wallets.flatMap(({ id }) => byId[id] ?? []);
  const unavailableCount = read.filter(({ balance }) => balance === null).length;
  // Nobody waits for a token of which no more than the contract is known.
  const isDue = (wallet: WalletEntry) =>
    !byId[wallet.id] && assetForWallet(wallet, assets) !== null;
  const loading = input.prices === null || (isReading && wallets.some(isDue));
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
    allUnavailable: !loading && read.length > 0 && unavailableCount === read.length,
    isWorthUnknown,
    unpriced:
      loading || isWorthUnknown ? [] : [...new Set(unpriced.map(({ asset }) => asset.symbol))],
    loading,
  };
}

type Money = { readonly asset: SendAsset; readonly balance: bigint };

/** All that there is, once each. */
function listMoney({ wallets, byId, beside, assets }: Input): readonly Money[] {
  const found = new Map<string, Money>();
  for (const wallet of wallets) {
    const balance = toBaseUnits(byId[wallet.id]?.balance);
    const asset = assetForWallet(wallet, assets);
    if (balance === null || !asset) continue;
    // All entries of a token stand for the one balance of the default address.
    const name = isTokenEntry(wallet) ? `${asset.chainId}:${asset.contract}` : nameAddress(wallet);
    if (!found.has(name)) found.set(name, { asset, balance });
  }
  const others = beside.map((asset) => ({ asset, balance: toBaseUnits(asset.balance) ?? 0n }));
  return [...found.values(), ...others].filter(({ balance }) => balance > 0n);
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
