import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { toast } from '../../ui/toast.tsx';
import { ensureAllowance, LATE_APPROVAL } from '../calls/allowance.ts';
import type { Ask } from '../calls/approvals.ts';
import { ExchangeError } from '../exchange-error.ts';
import { getSlippageBps } from '../slippage/slippage.ts';
import {
  type Aggregator,
  fetchSwapQuote,
  NoPermit,
  type SwapOrder,
  type SwapQuote,
} from './quotes.ts';

type Dialog = { readonly ask: Ask; readonly tell: (note: string | null) => void };

/** The user's approval could not be sent, so that there is nothing to review. */
export class ApproveFailed extends ExchangeError {}

const NO_CHECK = en('Could not check allowance. Check your connection.');
const NOT_REFRESHED = en('Approve broadcast, but the refreshed quote failed. Review again.');

/**
 * A quote that can be signed, with leave for the market to take the sold tokens. Null when the user refuses
 * that; what it throws is a text for him.
 */
export async function reviewSwap(
  preferred: Aggregator,
  order: SwapOrder,
  dialog: Dialog,
): Promise<SwapQuote | null> {
  const canPermit = preferred === 'zerox' && !order.sell.native && order.config?.permit2Enabled;
  const permitted = canPermit && (await quoteWithPermit(order));
  if (permitted) {
    try {
      return await allow(permitted, order, dialog);
    } catch (error) {
      if (!(error instanceof NoPermit)) throw error;
    }
  }
  return allow(await quote(preferred, order), order, dialog);
}

const quote = (aggregator: Aggregator, order: SwapOrder) =>
  fetchSwapQuote(aggregator, order, getSlippageBps());

/** Null whatever goes wrong: the plain way does as well. */
const quoteWithPermit = (order: SwapOrder) => quote('zerox-permit2', order).catch(() => null);

async function allow(now: SwapQuote, order: SwapOrder, dialog: Dialog): Promise<SwapQuote | null> {
  const { sell, address, sellAmount } = order;
  if (!('call' in now) || !now.spender || sell.native) return now;
  const allowance = { asset: sell, owner: address, spender: now.spender, amountBase: sellAmount };
  const tell = (note: string | null) => {
    if (note) toast(t('Approve broadcast, refreshing quote'), 'ok');
    dialog.tell(note);
  };
  const outcome = await ensureAllowance(allowance, { ...dialog, tell });
  switch (outcome.kind) {
    case 'enough':
      return now;
    case 'rejected':
      return null;
    case 'check-failed':
      throw new ExchangeError(NO_CHECK);
    case 'late':
      throw new ExchangeError(LATE_APPROVAL);
    case 'broadcast-failed':
      throw new ApproveFailed(outcome.reason);
    case 'approved':
      return quote(now.aggregator, order).catch((error) => {
        throw error instanceof NoPermit ? error : new ExchangeError(NOT_REFRESHED);
      });
  }
}
