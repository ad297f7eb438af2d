import { settings } from '../settings.ts';

/** Explorer sites by EVM chain id, without a trailing slash. */
export const EXPLORER: Readonly<Record<number, string>> = settings.evmExplorer;

/** The page of a transaction; a chain without a site of its own gets the one of chain 1. */
export const explorerTxUrl = (chainId: number, hash: string): string =>
  `${EXPLORER[chainId] ?? EXPLORER[1]}/tx/${hash}`;
