import { getSendAssets } from '../../wallet/assets.ts';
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
  const buy = suggestPartner(sell, offered) ?? offered.find(({ key }) => key !== sell.key);
  return buy ? { sell, buy } : null;
}

/**
 * Suggests an asset to buy on the same chain: a stablecoin, or the chain's own coin if a stablecoin is sold.
 */
function suggestPartner(sell: SendAsset, assets: readonly SendAsset[]): SendAsset | undefined {
  const others = assets.filter((buy) => buy.key !== sell.key && isOneChain({ sell, buy }));
  const coin = others.find(({ native }) => native);
  const stablecoin = others.find(({ category }) => category === 'stablecoin');
  const [best, second] = sell.category === 'stablecoin' ? [coin, stablecoin] : [stablecoin, coin];
  return best ?? second ?? others[0];
}

/**
 * Finds an asset to buy on a chain for which the catalogue has only one. Null if the swap service knows
 * none either.
 */
export async function findPartner(sell: SendAsset): Promise<SendAsset | null> {
  const { chainId, contract = '' } = sell;
  const tokens = await fetchChainTokens(CHAIN_KEY[chainId] ?? '').catch(() => []);
  const others = tokens.filter(({ address }) => address.toLowerCase() !== contract);
  // Anybody can name a token "USDC", so a featured token comes first.
  const featured = others.filter((token) => token.featured);
  const listed = (featured.length > 0 ? featured : others).map((each) =>
    listedAsset(chainId, each),
  );
  return suggestPartner(sell, listed) ?? null;
}

/**
 * Choosing the asset of the other side reverses the swap. If the new asset to sell is on another chain, the
 * asset to buy is replaced by one on that chain, if the catalogue has one.
 */
export function pickAsset(pair: Pair, side: keyof Pair, asset: SendAsset): Pair {
  const other = side === 'sell' ? 'buy' : 'sell';
  const isReversed = asset.key === pair[other].key;
  const next = isReversed ? { sell: pair.buy, buy: pair.sell } : { ...pair, [side]: asset };
  if (side === 'buy' || isOneChain(next)) return next;
  return { sell: asset, buy: suggestPartner(asset, getSendAssets()) ?? next.buy };
}
