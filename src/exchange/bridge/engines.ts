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

/**
 * The ways to move an asset: official bridges, LayerZero, and LI.FI. The first two move only REVIV, the
 * app's own token.
 */
export type Engine = 'canonical' | 'oft' | 'lifi';

/** In the order in which they are offered. */
export const ENGINES: readonly Engine[] = ['canonical', 'oft', 'lifi'];

export const canonicalRouteOf = (asset: SendAsset, toChain: number): CanonicalRoute | null =>
  isMakerToken(asset) ? canonicalRouteFor(asset.chainId, toChain) : null;

const hasOftRoute = (asset: SendAsset, toChain: number): boolean =>
  isOftSource(asset) && oftRouteFor(asset.chainId, toChain);

/** Tokens that are sent to an invalid address or to the token's own contract would be lost. */
export const isOftRecipient = (address: string, toChain: number): boolean =>
  isValidEvmAddress(address) &&
  ![ZERO_ADDRESS, settings.makerToken[toChain]].includes(address.trim().toLowerCase());

/** The chosen engine if it reaches the chain, else the first engine that does. Null if none does. */
export function effectiveEngine(chosen: Engine, asset: SendAsset, toChain: number): Engine | null {
  const leads: Readonly<Record<Engine, boolean>> = {
    canonical: canonicalRouteOf(asset, toChain) !== null,
    oft: hasOftRoute(asset, toChain),
    lifi: hasSwapProxy,
  };
  return leads[chosen] ? chosen : (ENGINES.find((engine) => leads[engine]) ?? null);
}

/** The engines that the user can choose. LayerZero may be offered for other chains than the chosen one. */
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

/** The chains to which an engine can move the asset. */
export const destChains = (engine: Engine | null, asset: SendAsset): readonly number[] =>
  engine === 'oft'
    ? oftDestChains(asset.chainId)
    : CHAIN_IDS.filter((id) => hasSwapProxy || effectiveEngine('canonical', asset, id) !== null);

/** Whether any engine can move the asset to another chain. */
export const canBridge = (asset: SendAsset): boolean =>
  asset.family === 'evm' &&
  !isChainShutDown(asset.chainId) &&
  (hasSwapProxy || isMakerToken(asset));
