import { pause } from '../../core/pace.ts';
import { t } from '../../i18n/translate.ts';
import { allow, NOT_REFRESHED } from '../calls/allow.ts';
import { ExchangeError } from '../exchange-error.ts';
import { getSlippageBps } from '../slippage/slippage.ts';
import type { Dialog } from '../trade-flow.ts';
import {
  type Aggregator,
  fetchSwapQuote,
  hasZerox,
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
  const now = await findQuote(order);
  try {
    return await allowSwap(now, order, dialog);
  } catch (error) {
    if (!(error instanceof NoPermit)) throw error;
  }
  return allowSwap(await quote('zerox', order), order, dialog);
}

/** So long the service whose price shows is alone; then the other one may be first. */
const PATIENCE_MS = 5000;

async function findQuote(order: SwapRequest): Promise<SwapQuote> {
  const { preferred } = order;
  if (preferred === 'jupiter') return quote(preferred, order);
  if (!hasZerox(order)) return quote('lifi', order);
  const ways = [() => quoteZerox(order), () => quote('lifi', order)] as const;
  const [ask, askOther] = preferred === 'lifi' ? [ways[1], ways[0]] : ways;
  let isAnswered = false;
  const first = ask().then((found) => {
    isAnswered = true;
    return found;
  });
  const refusal = first.then(
    () => {},
    () => {},
  );
  const second = Promise.race([refusal, pause(PATIENCE_MS)]).then(() =>
    isAnswered ? first : askOther(),
  );
  return Promise.any([first, second]).catch((error: AggregateError) => {
    throw error.errors[0];
  });
}

/** By a signature where that does; whatever goes wrong then, the plain way does as well. */
async function quoteZerox(order: SwapOrder): Promise<SwapQuote> {
  const canPermit = !order.sell.native && order.config?.permit2Enabled;
  const permitted = canPermit && (await quote('zerox-permit2', order).catch(() => null));
  return permitted || quote('zerox', order);
}

const quote = (aggregator: Aggregator, order: SwapOrder) =>
  fetchSwapQuote(aggregator, order, getSlippageBps());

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
