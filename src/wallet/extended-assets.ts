import { EVM_CHAIN_IDS, getSendAssets } from './assets.ts';
import { type DexToken, fetchChainTokens } from './chain-tokens.ts';
import { CHAIN_KEY, chainLabel } from './evm-chains.ts';
import { resolveToken } from './resolve-token.ts';
import type { SendAsset } from './send-asset.ts';
import { classifyCoin, normalizeCategory } from './token-lists.ts';

/** The swap service's token lists by chain ID, in the order of their arrival. None of them is empty. */
const lists = new Map<number, readonly DexToken[]>();
let extended: {
  readonly base: readonly SendAsset[];
  readonly listCount: number;
  readonly assets: readonly SendAsset[];
} | null = null;

/**
 * The app's own assets, followed by further tokens from the swap service. Each chain's list is fetched
 * once. If a request fails or the list is empty, the next call tries again.
 */
export async function getExtendedAssets(): Promise<readonly SendAsset[]> {
  await Promise.all(EVM_CHAIN_IDS.filter((chainId) => !lists.has(chainId)).map(fetchList));
  const base = getSendAssets();
  if (extended?.base !== base || extended.listCount !== lists.size) {
    extended = { base, listCount: lists.size, assets: extend(base) };
  }
  return extended.assets;
}

/** The decimals for reading an amount. A service's value is used only if the contract doesn't answer. */
export async function verifiedDecimals(asset: SendAsset): Promise<number> {
  const { unvalidatedDecimals, contract, chainId, decimals } = asset;
  if (!unvalidatedDecimals || !contract) return decimals;
  return (await resolveToken(contract, chainId))?.decimals ?? decimals;
}

async function fetchList(chainId: number): Promise<void> {
  const key = CHAIN_KEY[chainId];
  if (key === undefined) return;
  try {
    const tokens = await fetchChainTokens(key);
    // Every chain has at least a native coin, so an empty list means that the service is faulty.
    if (tokens.length > 0) lists.set(chainId, tokens);
  } catch {
    // Without this list, the picker shows fewer tokens. The next call tries again.
  }
}

function extend(base: readonly SendAsset[]): readonly SendAsset[] {
  const seen = new Set(base.map(({ chainId, contract }) => pairOf(chainId, contract)));
  const assets = [...base];
  for (const [chainId, tokens] of lists) {
    for (const token of tokens) {
      const pair = pairOf(chainId, token.address);
      if (seen.has(pair)) continue;
      seen.add(pair);
      assets.push(listedAsset(chainId, token));
    }
  }
  return assets;
}

const pairOf = (chainId: number, contract: string | undefined) =>
  `${chainId}:${contract?.toLowerCase() || 'native'}`;

/** An asset for a token of a service's list. Its decimals still have to be checked with the contract. */
export function listedAsset(chainId: number, token: DexToken): SendAsset {
  const { symbol, decimals, featured } = token;
  const contract = token.address.toLowerCase() || undefined;
  return {
    key: `ext-${pairOf(chainId, token.address)}`,
    symbol,
    name: token.name || symbol,
    chainId,
    chainLabel: chainLabel(chainId),
    decimals,
    native: contract === undefined,
    family: 'evm',
    contract,
    category: normalizeCategory(token.category) ?? classifyCoin({ symbol, contract }),
    featured,
    unvalidatedDecimals: contract !== undefined,
  };
}
