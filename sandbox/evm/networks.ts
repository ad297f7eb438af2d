import { parseGwei } from 'viem';

/** The fees of a node, in wei. The data fee is per byte of the signed transaction. */
export type Fees = {
  readonly baseFee: bigint;
  readonly tip: bigint;
  readonly dataFeePerByte: bigint;
};

export type Network = {
  readonly id: number;
  readonly name: string;
  /** The chain's name in the swap service's lists. */
  readonly slug: string;
  readonly symbol: string;
  readonly fees: Fees;
  /**
   * Extra gas of every transaction. Some chains charge for its data, or for checking its signature, as gas.
   */
  readonly extraGas: bigint;
  /** Transactions with a lower tip are refused. */
  readonly minTip: bigint;
  /** Whole coins that a new address holds. */
  readonly playCoins: number;
};

type Row = readonly [
  id: number,
  slug: string,
  name: string,
  symbol: string,
  playCoins: number,
  baseFeeGwei: string,
  tipGwei: string,
  extra?: {
    readonly minTipGwei?: string;
    readonly dataFeeGweiPerByte?: string;
    readonly extraGas?: bigint;
  },
];

/**
 * OP Stack rollups and Scroll charge a fee for the data (L1 data fee) besides the gas. Here it is about a
 * fifth of the whole fee.
 */
const DATA_FEE = { dataFeeGweiPerByte: '0.7' };

/** Fees of an ordinary day. On chains 56, 100, 137 and 59144 the base fee can lie below the lowest tip. */
const ROWS: readonly Row[] = [
  [1, 'ethereum', 'Ethereum', 'ETH', 2, '1.2', '0.1'],
  [10, 'optimism', 'OP Mainnet', 'ETH', 0.5, '0.01', '0.001', DATA_FEE],
  [25, 'cronos', 'Cronos', 'CRO', 2500, '375', '1'],
  [56, 'bsc', 'BNB Smart Chain', 'BNB', 1.5, '0', '0.05', { minTipGwei: '0.05' }],
  [100, 'gnosis', 'Gnosis', 'XDAI', 250, '0.001', '1', { minTipGwei: '1' }],
  [130, 'unichain', 'Unichain', 'ETH', 0.25, '0.01', '0.001', DATA_FEE],
  [137, 'polygon', 'Polygon', 'POL', 1200, '4', '30', { minTipGwei: '25' }],
  [143, 'monad', 'Monad', 'MON', 5000, '100', '2'],
  [146, 'sonic', 'Sonic', 'S', 800, '50', '1'],
  [324, 'zksync', 'ZKsync Era', 'ETH', 0.25, '0.045', '0', { extraGas: 150_000n }],
  [480, 'worldchain', 'World Chain', 'ETH', 0.25, '0.01', '0.001', DATA_FEE],
  [999, 'hyperevm', 'HyperEVM', 'HYPE', 12, '0.1', '0'],
  [1088, 'metis', 'Metis', 'METIS', 20, '0.02', '0.01'],
  [2741, 'abstract', 'Abstract', 'ETH', 0.25, '0.045', '0', { extraGas: 150_000n }],
  [4663, 'robinhood', 'Robinhood Chain', 'ETH', 0.25, '0.02', '0', { extraGas: 5000n }],
  [5000, 'mantle', 'Mantle', 'MNT', 300, '0.05', '0.001'],
  [5042, 'arc', 'Arc', 'USDC', 100, '160', '1'],
  [8453, 'base', 'Base', 'ETH', 0.75, '0.01', '0.001', DATA_FEE],
  [9745, 'plasma', 'Plasma', 'XPL', 400, '0.01', '0'],
  [42161, 'arbitrum', 'Arbitrum One', 'ETH', 0.5, '0.02', '0', { extraGas: 5000n }],
  [43114, 'avalanche', 'Avalanche C-Chain', 'AVAX', 20, '1', '0.01'],
  [57073, 'ink', 'Ink', 'ETH', 0.25, '0.01', '0.001', DATA_FEE],
  [59144, 'linea', 'Linea', 'ETH', 0.25, '0.000000007', '0.05', { minTipGwei: '0.03' }],
  [80094, 'berachain', 'Berachain', 'BERA', 60, '0.01', '0.001'],
  [81457, 'blast', 'Blast', 'ETH', 0.25, '0.01', '0.001', DATA_FEE],
  [534352, 'scroll', 'Scroll', 'ETH', 0.25, '0.01', '0.001', DATA_FEE],
];

export const NETWORKS: readonly Network[] = ROWS.map(
  ([id, slug, name, symbol, playCoins, baseFee, tip, extra = {}]) => ({
    id,
    slug,
    name,
    symbol,
    playCoins,
    extraGas: extra.extraGas ?? 0n,
    minTip: parseGwei(extra.minTipGwei ?? '0'),
    fees: {
      baseFee: parseGwei(baseFee),
      tip: parseGwei(tip),
      dataFeePerByte: parseGwei(extra.dataFeeGweiPerByte ?? '0'),
    },
  }),
);
