import { fetchJson } from '../core/http.ts';
import { isRecord } from '../core/parse.ts';
import { settings } from '../settings.ts';
import { isDecimals } from './custom-tokens.ts';

/** A token in the swap service's list. Its decimals may be wrong, so the contract's own value decides. */
export type DexToken = {
  /** The contract's address in any letter case. Empty for the chain's native coin. */
  readonly address: string;
  readonly symbol: string;
  readonly name?: string;
  readonly decimals: number;
  readonly featured?: boolean;
  readonly category?: string;
};

/**
 * Fetches the swap service's token list of a chain, which is named by its `CHAIN_KEY`. Invalid entries are
 * skipped. Rejects if the answer is no list.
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
  // An error can arrive with status 200. As an empty list, it would be cached.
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
