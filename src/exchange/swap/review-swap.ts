import { t } from '../../i18n/translate.ts';
import { allow, NOT_REFRESHED } from '../calls/allow.ts';
import { ExchangeError } from '../exchange-error.ts';
import { getSlippageBps } from '../slippage/slippage.ts';
import type { Dialog } from '../trade-flow.ts';
import {
  type Aggregator,
  fetchSwapQuote,
  NoPermit,
  type SwapOrder,
  type SwapQuote,
} from './quotes.ts';
import type { SwapRequest } from './swap-flow.ts';

/**
 * A quote that can be signed, with leave for the market to take the sold tokens. Null when the user refuses
 * that; what it throws is a text for him.
 */
export async function reviewSwap(order: SwapRequest, dialog: Dialog): Promise<SwapQuote | null> {
  const { preferred } = order;
  const canPermit = preferred === 'zerox' && !order.sell.native && order.config?.permit2Enabled;
  const permitted = canPermit && (await quoteWithPermit(order));
  if (permitted) {
    try {
      return await allowSwap(permitted, order, dialog);
    } catch (error) {
      if (!(error instanceof NoPermit)) throw error;
    }
  }
  return allowSwap(await quote(preferred, order), order, dialog);
}

const quote = (aggregator: Aggregator, order: SwapOrder) =>
  fetchSwapQuote(aggregator, order, getSlippageBps());

/** Null whatever goes wrong: the plain way does as well. */
const quoteWithPermit = (order: SwapOrder) => quote('zerox-permit2', order).catch(() => null);

async function allowSwap(
  now: SwapQuote,
  order: SwapOrder,
  dialog: Dialog,
): Promise<SwapQuote | null> {
  const { sell, address, sellAmount } = order;
  if (!('call' in now) || !now.spender || sell.native) return now;
  const allowance = { asset: sell, owner: address, spender: now.spender, amountBase: sellAmount };
  const answer = await allow(allowance, dialog, t('Approve broadcast, refreshing quote'));
  if (answer !== 'approved') return answer && now;
  return quote(now.aggregator, order).catch((error) => {
    throw error instanceof NoPermit ? error : new ExchangeError(NOT_REFRESHED);
  });
}
