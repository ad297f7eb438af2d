import { settings } from '../settings.ts';
import type { Family } from '../wallet/send-asset.ts';

/** The explorer websites by EVM chain id, without a trailing slash. */
export const EXPLORER: Readonly<Record<number, string | null>> = settings.evmExplorer;

/** The web page of a transaction. A chain without its own site uses the one of chain 1. */
export const explorerTxUrl = (chainId: number, hash: string): string =>
  `${siteOf(chainId)}/tx/${hash}`;

/** The web page of a transaction of any coin family; null if the deployment has no explorer for it. */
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
