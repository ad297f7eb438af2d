import {
  isMakerToken,
  isOftSource,
  oftDestChains,
  oftRouteFor,
} from '../../chains/evm/omnichain.ts';
import { isValidEvmAddress } from '../../core/evm-address.ts';
import { settings } from '../../settings.ts';
import { CHAIN_KEY, isChainShutDown } from '../../wallet/evm-chains.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { ZERO_ADDRESS } from '../proxy/quoted.ts';
import { hasSwapProxy } from '../services.ts';
import { type CanonicalRoute, canonicalRouteFor } from './canonical.ts';

/** The official bridges, LayerZero, and whatever LI.FI finds. The first two move the maker's token alone. */
export type Engine = 'canonical' | 'oft' | 'lifi';

/** In the order in which they are offered. */
export const ENGINES: readonly Engine[] = ['canonical', 'oft', 'lifi'];

export const canonicalRouteOf = (asset: SendAsset, toChain: number): CanonicalRoute | null =>
  isMakerToken(asset) ? canonicalRouteFor(asset.chainId, toChain) : null;

export const hasOftRoute = (asset: SendAsset, toChain: number): boolean =>
  isOftSource(asset) && oftRouteFor(asset.chainId, toChain);

/** What arrives at no address, or at the token itself, is lost. */
export const isOftRecipient = (address: string, toChain: number): boolean =>
  isValidEvmAddress(address) &&
  ![ZERO_ADDRESS, settings.makerToken[toChain]].includes(address.trim().toLowerCase());

/** The chosen engine where it leads to the chain, else the first that does; null when none does. */
export function effectiveEngine(chosen: Engine, asset: SendAsset, toChain: number): Engine | null {
  const leads: Readonly<Record<Engine, boolean>> = {
    canonical: canonicalRouteOf(asset, toChain) !== null,
    oft: hasOftRoute(asset, toChain),
    lifi: hasSwapProxy,
  };
  return leads[chosen] ? chosen : (ENGINES.find((engine) => leads[engine]) ?? null);
}

/** What the user can choose from: an omnichain route may lead to another chain than the chosen one. */
export function engineOptions(asset: SendAsset, toChain: number): readonly Engine[] {
  const offers: Readonly<Record<Engine, boolean>> = {
    canonical: canonicalRouteOf(asset, toChain) !== null,
    oft: isOftSource(asset) && oftDestChains(asset.chainId).length > 0,
    lifi: hasSwapProxy,
  };
  const options = ENGINES.filter((engine) => offers[engine]);
  return options.some((engine) => engine !== 'lifi') ? options : [];
}

const CHAIN_IDS = Object.keys(CHAIN_KEY)
  .map(Number)
  .filter((id) => !isChainShutDown(id));

/** Where an asset can go with an engine. */
export const destChains = (engine: Engine | null, asset: SendAsset): readonly number[] =>
  engine === 'oft'
    ? oftDestChains(asset.chainId)
    : CHAIN_IDS.filter((id) => hasSwapProxy || effectiveEngine('canonical', asset, id) !== null);

/** Whether anything leads away from the asset's chain. */
export const canBridge = (asset: SendAsset): boolean =>
  asset.family === 'evm' &&
  !isChainShutDown(asset.chainId) &&
  (hasSwapProxy || isMakerToken(asset));
