import { settings } from '../settings.ts';

/** Assets on EVM chains can be traded only with the app's own swap proxy. */
export const hasSwapProxy = settings.swapProxyOrigin !== '';
export const hasJupiter = settings.jupiterApi !== '';
/** REVIV, the app's own token, moves between chains without the proxy. */
export const hasBridge = hasSwapProxy || Object.keys(settings.makerToken).length > 1;
export const canSwapAnything = hasSwapProxy || hasJupiter;

/**
 * The host that the user sees as his counterpart, also on approval sheets: the proxy, or else the Solana
 * service.
 */
export const swapHost = canSwapAnything
  ? new URL(settings.swapProxyOrigin || settings.jupiterApi).host
  : '';
