import { settings } from '../settings.ts';

/** Without the maker's swap proxy nothing is traded on EVM chains. */
export const hasSwapProxy = settings.swapProxyOrigin !== '';
export const hasJupiter = settings.jupiterApi !== '';
/** The maker's token moves between chains without the proxy. */
export const hasBridge = hasSwapProxy || Object.keys(settings.makerToken).length > 1;
export const canSwapAnything = hasSwapProxy || hasJupiter;

/** Names the proxy to the user, also on approval sheets; without one, whoever trades in its place. */
export const swapHost = canSwapAnything
  ? new URL(settings.swapProxyOrigin || settings.jupiterApi).host
  : '';
