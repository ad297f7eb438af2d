import { settings } from '../../settings.ts';
import { hasSwapProxy } from '../services.ts';
import { BASE } from './coins.ts';

export const hasBuy = settings.buyOrigin !== '';
/** Where unsold coins go back to is checked by the buy service. */
export const hasSell = hasBuy && settings.sellOrigin !== '';
/** The swap proxy has the maker's token made of the ether that was bought. */
export const canBuyReviv = hasSwapProxy && settings.makerToken[BASE] !== undefined;
