import { pause } from '../../core/pace.ts';
import { t } from '../../i18n/translate.ts';
import { allow, NOT_REFRESHED } from '../calls/allow.ts';
import { ExchangeError } from '../exchange-error.ts';
import { fitToCoins } from '../fit-to-coins.ts';
import { getSlippageBps } from '../slippage/slippage.ts';
import type { Dialog, Terms } from '../trade-flow.ts';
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
 * Gets a quote that can be signed, after the user has approved the token allowance. Null if he refuses it.
 * Errors have a text for the user.
 */
export async function reviewSwap(
  request: SwapRequest,
  dialog: Dialog,
): Promise<Terms<SwapRequest, SwapQuote> | null> {
  const { order, quote: found } = await findAffordable(request);
  const allowed = await allowSwap(found, order, dialog).catch(async (error) => {
    if (!(error instanceof NoPermit)) throw error;
    return allowSwap(await quote('zerox', order), order, dialog);
  });
  return allowed && { order, quote: allowed };
}

/** After "MAX" the first quote tells how many coins the fees need, and a second one is for the rest. */
async function findAffordable(order: SwapRequest): Promise<Terms<SwapRequest, SwapQuote>> {
  const found = await findQuote(order);
  if (!('call' in found)) return { order, quote: found };
  const { sell, sellAmount, address, isMost } = order;
  const sale = { sold: sell, amountBase: sellAmount, address, isMost, call: found.call };
  const amountBase = await fitToCoins(sale);
  if (amountBase === sellAmount) return { order, quote: found };
  return findAffordable({ ...order, sellAmount: amountBase, isMost: false });
}

/**
 * The service with the displayed price is asked alone for this long. After that, the first answer of any
 * service counts.
 */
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

/** Tries Permit2 first. If that fails for any reason, an ordinary allowance is used. */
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
