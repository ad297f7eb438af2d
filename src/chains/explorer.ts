import { settings } from '../settings.ts';
import type { Family } from '../wallet/send-asset.ts';

/** Explorer sites by EVM chain id, without a trailing slash. */
export const EXPLORER: Readonly<Record<number, string | null>> = settings.evmExplorer;

/** The page of a transaction; a chain without a site of its own gets the one of chain 1. */
export const explorerTxUrl = (chainId: number, hash: string): string =>
  `${siteOf(chainId)}/tx/${hash}`;

/** The same for every family; null where the deployment has no explorer for it. */
export function txPage(family: Family, txid: string, chainId: number): string | null {
  if (family === 'evm') return explorerTxUrl(chainId, txid);
  return pageBelow(settings.coinExplorer[family]?.transaction, txid);
}

export function addressPage(family: Family, address: string, chainId = 1): string | null {
  if (family === 'evm') return `${siteOf(chainId)}/address/${address}`;
  return pageBelow(settings.coinExplorer[family]?.address, address);
}

const siteOf = (chainId: number) => EXPLORER[chainId] ?? EXPLORER[1];

const pageBelow = (start: string | null | undefined, name: string): string | null =>
  start ? start + encodeURIComponent(name) : null;
