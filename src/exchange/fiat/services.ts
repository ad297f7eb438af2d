import { settings } from '../../settings.ts';
import { hasSwapProxy } from '../services.ts';
import { BASE } from './coins.ts';

export const hasBuy = settings.buyOrigin !== '';
/** Selling also needs the buy service, which checks the refund address. */
export const hasSell = hasBuy && settings.sellOrigin !== '';
/** REVIV, the app's own token, is bought as ether, which the swap proxy converts. */
export const canBuyReviv = hasSwapProxy && settings.makerToken[BASE] !== undefined;
