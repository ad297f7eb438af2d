import { fetchJson } from '../core/http.ts';
import { isRecord } from '../core/parse.ts';
import { settings } from '../settings.ts';
import { isDecimals } from './custom-tokens.ts';

/** A token that the swap service offers on a chain. Its decimals are hearsay until a contract says so. */
export type DexToken = {
  /** Empty for the chain's own coin; else the contract, in any letter case. */
  readonly address: string;
  readonly symbol: string;
  readonly name?: string;
  readonly decimals: number;
  readonly featured?: boolean;
  readonly category?: string;
};

/**
 * The swap service's list for a chain, named by its `CHAIN_KEY`; entries that make no sense are left out. Rejects when
 * the service gives no list.
 */
export async function fetchChainTokens(chain: string): Promise<readonly DexToken[]> {
  if (settings.swapProxyOrigin === '') return [];
  const answer = await fetchJson({
    hosts: [`${settings.swapProxyOrigin}/dex-proxy`],
    path: `?action=tokens&chain=${encodeURIComponent(chain)}`,
    timeoutMs: 10_000,
    retries: 1,
  });
  const tokens = isRecord(answer) ? answer.tokens : null;
  // An error can come as an answer, too: taken for an empty list, it would be kept.
  if (!Array.isArray(tokens)) throw new Error('token list: no list in the answer');
  return tokens.flatMap((token) => parseToken(token) ?? []);
}

function parseToken(input: unknown): DexToken | null {
  if (!isRecord(input)) return null;
  const { address, symbol, name, decimals, featured, category } = input;
  if (typeof address !== 'string' || !/^(0x[\da-f]{40})?$/i.test(address)) return null;
  if (typeof symbol !== 'string' || symbol === '') return null;
  if (!isDecimals(decimals)) return null;
  return {
    address,
    symbol,
    decimals,
    ...(typeof name === 'string' && { name }),
    ...(featured === true && { featured }),
    ...(typeof category === 'string' && { category }),
  };
}
