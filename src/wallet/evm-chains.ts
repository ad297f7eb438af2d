type Row = readonly [
  chainId: number,
  key: string,
  label: string,
  tag: string,
  symbol: string,
  name: string,
  state?: 'shut down',
];

/**
 * The EVM chains that the app supports. All their native coins have 18 decimals. Other facts about the
 * chains stand in tables by `EvmChainId`, so a new row compiles only after those tables have one, too.
 */
const ROWS = [
  [1, 'ethereum', 'Ethereum', 'ETH', 'ETH', 'Ethereum'],
  [10, 'optimism', 'Optimism', 'OP', 'ETH', 'Ether (Optimism)'],
  [25, 'cronos', 'Cronos', 'CRO', 'CRO', 'Cronos'],
  [56, 'bsc', 'BSC', 'BSC', 'BNB', 'BNB'],
  [100, 'gnosis', 'Gnosis', 'GNO', 'XDAI', 'xDAI (Gnosis)'],
  [130, 'unichain', 'Unichain', 'UNI', 'ETH', 'Ether (Unichain)'],
  [137, 'polygon', 'Polygon', 'POLYGON', 'POL', 'Polygon'],
  [143, 'monad', 'Monad', 'MON', 'MON', 'Monad'],
  [146, 'sonic', 'Sonic', 'SONIC', 'S', 'Sonic'],
  [324, 'zksync', 'zkSync Era', 'ZK', 'ETH', 'Ether (zkSync Era)'],
  [480, 'worldchain', 'Worldchain', 'WORLD', 'ETH', 'Ether (Worldchain)'],
  [999, 'hyperevm', 'HyperEVM', 'HYPE', 'HYPE', 'HyperEVM'],
  [1088, 'metis', 'Metis', 'MET', 'METIS', 'Metis'],
  [2741, 'abstract', 'Abstract', 'ABS', 'ETH', 'Ether (Abstract)'],
  [4663, 'robinhood', 'Robinhood Chain', 'RH', 'ETH', 'Ether (Robinhood Chain)'],
  [5000, 'mantle', 'Mantle', 'MANTLE', 'MNT', 'Mantle'],
  [5042, 'arc', 'Arc', 'ARC', 'USDC', 'USD Coin (Arc)'],
  [8453, 'base', 'Base', 'BASE', 'ETH', 'Ether (Base)'],
  [9745, 'plasma', 'Plasma', 'PLASMA', 'XPL', 'Plasma'],
  [42161, 'arbitrum', 'Arbitrum', 'ARB', 'ETH', 'Ether (Arbitrum)'],
  [43114, 'avalanche', 'Avalanche', 'AVAX', 'AVAX', 'Avalanche'],
  [57073, 'ink', 'Ink', 'INK', 'ETH', 'Ether (Ink)'],
  [59144, 'linea', 'Linea', 'LINEA', 'ETH', 'Ether (Linea)'],
  [80094, 'berachain', 'Berachain', 'BERA', 'BERA', 'Berachain'],
  [81457, 'blast', 'Blast', 'BLAST', 'ETH', 'Ether (Blast)', 'shut down'],
  [534352, 'scroll', 'Scroll', 'SCROLL', 'ETH', 'Ether (Scroll)'],
] as const satisfies readonly Row[];

export type EvmChainId = (typeof ROWS)[number][0];
/** The symbols of the chains' native coins. */
export type EvmCoinSymbol = (typeof ROWS)[number][4];

/** Checks a chain id that comes from outside, such as stored data, links and answers. */
export const isEvmChainId = (value: unknown): value is EvmChainId =>
  ROWS.some(([chainId]) => chainId === value);

type NativeCoin = { readonly symbol: string; readonly name: string };

const byChain = <T>(read: (row: Row) => T): Readonly<Record<number, T>> =>
  Object.fromEntries(ROWS.map((row: Row) => [row[0], read(row)]));

/** The chain's name at the swap service and the bridges. */
export const CHAIN_KEY = byChain(([, key]) => key);
/** The chain's name as users see it. */
export const CHAIN_LABEL = byChain(([, , label]) => label);
export const NATIVE_COIN = byChain(([, , , , symbol, name]): NativeCoin => ({ symbol, name }));

const CHAIN_TAG = byChain(([, , , tag]) => tag);
const STATE = byChain(([, , , , , , state]) => state);

/** Whether the chain was shut down: it has no nodes any more, so nothing can be sent there. */
export const isChainShutDown = (chainId: number): boolean => STATE[chainId] === 'shut down';

export const chainLabel = (chainId: number): string => CHAIN_LABEL[chainId] ?? `Chain ${chainId}`;

/** A short name that fits a badge. */
export const chainTag = (chainId: number): string =>
  CHAIN_TAG[chainId] ?? chainLabel(chainId).toUpperCase();

export const nativeSymbol = (chainId: number): string => NATIVE_COIN[chainId]?.symbol ?? 'ETH';
