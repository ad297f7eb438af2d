import type { CoinType } from '../platform/wallet-core.ts';
import type { Family } from '../wallet/send-asset.ts';

/** All facts about the main coin of a family. */
export type Coin = {
  /** Identifies the coin in accounts, wallets and stored texts. */
  readonly id: string;
  /** The coin's name in the wallet core. */
  readonly coinType: CoinType;
  readonly symbol: string;
  readonly name: string;
  /** The name of the chain for users. */
  readonly chain: string;
  readonly decimals: number;
  /** The coin's id at the price service; null if it has no price there. */
  readonly priceId: string | null;
  /** The URI scheme for payment requests; null if the coin has none. */
  readonly uri: string | null;
};

/**
 * Lists of coins have the order of these rows. The row `evm` is Ethereum's coin; other EVM chains aren't in
 * this table.
 */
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
 * The family of a coin, by its id, name or symbol, because users type the coin of a watched address
 * themselves. Null for tokens and unknown texts.
 */
export const familyOfCoin = (coinId: string): Family | null =>
  FAMILY_BY_NAME.get(coinId.trim().toLowerCase()) ?? null;

/** The coin's id for a typed name or symbol. An unknown text is returned unchanged. */
export function coinIdOf(coinId: string): string {
  const family = familyOfCoin(coinId);
  return family ? COINS[family].id : coinId;
}
