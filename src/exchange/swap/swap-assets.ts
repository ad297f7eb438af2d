import { fetchChainTokens } from '../../wallet/chain-tokens.ts';
import { CHAIN_KEY, isChainShutDown } from '../../wallet/evm-chains.ts';
import { listedAsset } from '../../wallet/extended-assets.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { hasJupiter, hasSwapProxy } from '../services.ts';

/** Whether this deployment has a service that trades the asset. */
export const canSwap = ({ family, chainId }: SendAsset): boolean =>
  (family === 'evm' && hasSwapProxy && !isChainShutDown(chainId)) ||
  (family === 'solana' && hasJupiter);

export type Pair = { readonly sell: SendAsset; readonly buy: SendAsset };

/** Both assets of a swap have to be on the same chain. */
export const isOneChain = ({ sell, buy }: Pair): boolean =>
  sell.family === buy.family && sell.chainId === buy.chainId;

/** The pair with which the form opens: the wanted asset, and another one on its chain. */
export function startPair(assets: readonly SendAsset[], wanted?: SendAsset): Pair | null {
  const offered = assets.filter(canSwap);
  const first = offered.find(({ family }) => family === 'evm') ?? offered[0];
  const sell = wanted && canSwap(wanted) ? wanted : first;
  if (!sell) return null;
  const others = offered.filter(({ key }) => key !== sell.key);
  const buy = others.find((other) => isOneChain({ sell, buy: other })) ?? others[0];
  return buy ? { sell, buy } : null;
}

/**
 * Finds an asset to buy on a chain for which the catalogue has only one. Null if the swap service knows
 * none either.
 */
export async function findPartner(sell: SendAsset): Promise<SendAsset | null> {
  const { chainId, contract = '' } = sell;
  const tokens = await fetchChainTokens(CHAIN_KEY[chainId] ?? '').catch(() => []);
  const others = tokens.filter(({ address }) => address.toLowerCase() !== contract);
  const best = others.find(({ featured }) => featured) ?? others[0];
  return best ? listedAsset(chainId, best) : null;
}

/** Choosing the asset of the other side reverses the swap. */
export function pickAsset(pair: Pair, side: keyof Pair, asset: SendAsset): Pair {
  const other = side === 'sell' ? 'buy' : 'sell';
  if (asset.key === pair[other].key) return { sell: pair.buy, buy: pair.sell };
  return { ...pair, [side]: asset };
}
