import type { CoinType } from './wallet-core.ts';

/**
 * The standard derivation path of each coin's first account. With another path, other wallets wouldn't find
 * the money. Monero has a single account without a path.
 */
export const DEFAULT_PATHS: Readonly<Record<CoinType, string>> = {
  ETHEREUM: "m/44'/60'/0'/0/0",
  SOLANA: "m/44'/501'/0'/0'",
  BITCOIN: "m/84'/0'/0'/0/0",
  LITECOIN: "m/84'/2'/0'/0/0",
  DOGECOIN: "m/44'/3'/0'/0/0",
  BITCOINCASH: "m/44'/145'/0'/0/0",
  RIPPLE: "m/44'/144'/0'/0/0",
  TRON: "m/44'/195'/0'/0/0",
  STELLAR: "m/44'/148'/0'",
  ALGORAND: "m/44'/283'/0'",
  TEZOS: "m/44'/1729'/0'",
  POLKADOT: "m/44'/354'/0'/0/0",
  TON: "m/44'/607'/0'",
  SUI: "m/44'/784'/0'/0'/0'",
  MONERO: '',
};
