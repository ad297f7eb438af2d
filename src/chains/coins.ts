import type { CoinType } from '../platform/wallet-core.ts';
import type { Family } from '../wallet/send-asset.ts';

/** What there is to know of a family's own coin. Whoever needs one of these facts reads it here. */
export type Coin = {
  /** Names the coin in accounts, wallets and stored texts. */
  readonly id: string;
  /** What the wallet core calls it. */
  readonly coinType: CoinType;
  readonly symbol: string;
  readonly name: string;
  /** What users call the chain. */
  readonly chain: string;
  readonly decimals: number;
  /** The price service's id; null for a coin that isn't priced. */
  readonly priceId: string | null;
  /** The scheme of its payment requests; null where no amount can be asked for. */
  readonly uri: string | null;
};

/** In the order in which every list has them. EVM chains have coins of their own; Ethereum's stands here. */
// biome-ignore format: a table reads best with one row per line
export const COINS: Readonly<Record<Family, Coin>> = {
  evm: { id: 'ethereum', coinType: 'ETHEREUM', symbol: 'ETH', name: 'Ethereum', chain: 'Ethereum', decimals: 18, priceId: 'ethereum', uri: 'ethereum' },
  solana: { id: 'solana', coinType: 'SOLANA', symbol: 'SOL', name: 'Solana', chain: 'Solana', decimals: 9, priceId: 'solana', uri: null },
  bitcoin: { id: 'bitcoin', coinType: 'BITCOIN', symbol: 'BTC', name: 'Bitcoin', chain: 'Bitcoin', decimals: 8, priceId: 'bitcoin', uri: 'bitcoin' },
  litecoin: { id: 'litecoin', coinType: 'LITECOIN', symbol: 'LTC', name: 'Litecoin', chain: 'Litecoin', decimals: 8, priceId: 'litecoin', uri: 'litecoin' },
  dogecoin: { id: 'dogecoin', coinType: 'DOGECOIN', symbol: 'DOGE', name: 'Dogecoin', chain: 'Dogecoin', decimals: 8, priceId: 'dogecoin', uri: 'dogecoin' },
  bitcoincash: { id: 'bitcoin-cash', coinType: 'BITCOINCASH', symbol: 'BCH', name: 'Bitcoin Cash', chain: 'Bitcoin Cash', decimals: 8, priceId: 'bitcoin-cash', uri: 'bitcoincash' },
  ripple: { id: 'ripple', coinType: 'RIPPLE', symbol: 'XRP', name: 'XRP', chain: 'XRP Ledger', decimals: 6, priceId: 'ripple', uri: null },
  tron: { id: 'tron', coinType: 'TRON', symbol: 'TRX', name: 'Tron', chain: 'Tron', decimals: 6, priceId: 'tron', uri: null },
  stellar: { id: 'stellar', coinType: 'STELLAR', symbol: 'XLM', name: 'Stellar', chain: 'Stellar', decimals: 7, priceId: 'stellar', uri: null },
  algorand: { id: 'algorand', coinType: 'ALGORAND', symbol: 'ALGO', name: 'Algorand', chain: 'Algorand', decimals: 6, priceId: 'algorand', uri: null },
  tezos: { id: 'tezos', coinType: 'TEZOS', symbol: 'XTZ', name: 'Tezos', chain: 'Tezos', decimals: 6, priceId: 'tezos', uri: null },
  polkadot: { id: 'polkadot', coinType: 'POLKADOT', symbol: 'DOT', name: 'Polkadot', chain: 'Polkadot', decimals: 10, priceId: 'polkadot', uri: null },
  ton: { id: 'ton', coinType: 'TON', symbol: 'TON', name: 'Toncoin', chain: 'TON', decimals: 9, priceId: 'the-open-network', uri: null },
  sui: { id: 'sui', coinType: 'SUI', symbol: 'SUI', name: 'Sui', chain: 'Sui', decimals: 9, priceId: 'sui', uri: null },
  monero: { id: 'monero', coinType: 'MONERO', symbol: 'XMR', name: 'Monero', chain: 'Monero', decimals: 12, priceId: null, uri: null },
};

export const FAMILIES = Object.keys(COINS) as readonly Family[];

const FAMILY_BY_NAME: ReadonlyMap<string, Family> = new Map(
  FAMILIES.flatMap((family) => {
    const { id, name, symbol } = COINS[family];
    return [id, name, symbol].map((word) => [word.toLowerCase(), family] as const);
  }),
);

/**
 * The family of a wallet's coin, by its id, name or symbol: users type the coin of a watched address
 * themselves. Null for tokens, and for what isn't a coin.
 */
export const familyOfCoin = (coinId: string): Family | null =>
  FAMILY_BY_NAME.get(coinId.trim().toLowerCase()) ?? null;

/** The coin's own id, however a user typed it; what isn't a coin keeps its text. */
export function coinIdOf(coinId: string): string {
  const family = familyOfCoin(coinId);
  return family ? COINS[family].id : coinId;
}
