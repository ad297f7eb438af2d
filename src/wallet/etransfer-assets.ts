import { settings } from '../settings.ts';

/** An asset that can be sent by e-transfer. */
export type EtransferAsset = {
  readonly symbol: string;
  readonly decimals: number;
  /** The chain's name as users see it. */
  readonly chainLabel: string;
  /** The id of an EVM chain. */
  readonly chainId: number;
  /** In lower case; empty for a chain's native coin. */
  readonly contract: string;
  readonly native: boolean;
};

const BASE = 8453;

type Row = readonly [
  key: string,
  symbol: string,
  decimals: number,
  chainLabel: string,
  chainId: number,
  contract: string | undefined,
];

const ROWS: readonly Row[] = [
  ['usdc_base', 'USDC', 6, 'Base', BASE, '0x833589fcd6edb6e08f4c7c32d4f71b54bda02913'],
  ['usdt_pol', 'USDT', 6, 'Polygon', 137, '0xc2132d05d31c914a87c6611c10748aeb04b58e8f'],
  ['usdc_pol', 'USDC', 6, 'Polygon', 137, '0x3c499c542cef5e3811e1192ce70d8cc03d5c3359'],
  ['usdt_arb', 'USDT', 6, 'Arbitrum', 42161, '0xfd086bc7cd5c481dcc9c85ebe478a1c0b69fcbb9'],
  ['usdc_arb', 'USDC', 6, 'Arbitrum', 42161, '0xaf88d065e77c8cc2239327c5edb3a432268e5831'],
  ['eth_base', 'ETH', 18, 'Base', BASE, ''],
  ['eth_arb', 'ETH', 18, 'Arbitrum', 42161, ''],
  ['cbbtc_base', 'cbBTC', 8, 'Base', BASE, '0xcbb7c0000ab88b473b1f5afd9ef808440eed33bf'],
  ['usdc_op', 'USDC', 6, 'Optimism', 10, '0x0b2c639c533813f4aa9d7837caf62653d097ff85'],
  ['usdt_op', 'USDT', 6, 'Optimism', 10, '0x01bff41798a0bcf287b996046ca68b395dbc1071'],
  ['usdc_avax', 'USDC', 6, 'Avalanche', 43114, '0xb97ef9ef8734c71904d8002f8b6bc66dd9c48a6e'],
  ['usdt_avax', 'USDT', 6, 'Avalanche', 43114, '0x9702230a8ea53601f5cd2dc00fdbc13d4df4a8c7'],
  ['usdc_ink', 'USDC', 6, 'Ink', 57073, '0x2d270e6886d130d724215a266106e6832161eaed'],
  ['usdt_bsc', 'USDT', 18, 'BNB Chain', 56, '0x55d398326f99059ff775485246999027b3197955'],
  ['eth_op', 'ETH', 18, 'Optimism', 10, ''],
  ['reviv_base', 'REVIV', 8, 'Base', BASE, settings.makerToken[BASE]],
  ['usdc_arc', 'USDC', 18, 'Arc', 5042, ''],
];

/** By the pay service's key, in the order of every list. A token without a known contract is left out. */
export const ETRANSFER_ASSETS: Readonly<Record<string, EtransferAsset>> = Object.fromEntries(
  ROWS.flatMap(([key, symbol, decimals, chainLabel, chainId, contract]) =>
    contract === undefined
      ? []
      : [[key, { symbol, decimals, chainLabel, chainId, contract, native: contract === '' }]],
  ),
);

/** Looks only at own properties, because the key may come from outside. */
export const findEtransferAsset = (key: string): EtransferAsset | null =>
  Object.hasOwn(ETRANSFER_ASSETS, key) ? (ETRANSFER_ASSETS[key] ?? null) : null;
