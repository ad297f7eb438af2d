import type { Deal } from '../../approval/deal/deal.ts';
import { readTransaction } from '../../approval/deal/read-deal.ts';
import { doubtsAbout } from '../../approval/warn-of.ts';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { exchangeOn } from '../../wallet/known-tokens.ts';
import { allow, NOT_REFRESHED } from '../calls/allow.ts';
import {
  checkBridge,
  checkTrade,
  coinsBeside,
  leastHeld,
  type Purchase,
  spenderOf,
} from '../calls/check-call.ts';
import { ExchangeError } from '../exchange-error.ts';
import { fitToCoins } from '../fit-to-coins.ts';
import {
  fetchBridgeQuote,
  fetchBridgeQuoteReverse,
  lifiReverseFromAmount,
  lifiTokenParam,
} from '../proxy/lifi.ts';
import { showRounded } from '../show-amount.ts';
import { getSlippageBps, toFraction } from '../slippage/slippage.ts';
import { checkSpendable } from '../sold-amount.ts';
import type { Dialog, Terms } from '../trade-flow.ts';
import type { LifiOrder, LifiQuote } from './bridge-order.ts';
import { sendTransfer } from './send-transfer.ts';

const NO_ROUTE = en('No bridge route');

/** The amount that leaves the wallet, in base units. */
export const paidFor = ({ side, amountBase }: LifiOrder, { step }: LifiQuote): string =>
  side === 'send' ? amountBase : lifiReverseFromAmount(step);

const purchaseOf = (order: LifiOrder, quote: LifiQuote): Purchase => ({
  sold: order.asset,
  amountBase: paidFor(order, quote),
  address: order.address,
  bought: order.token,
  leastBase: quote.step.estimate.toAmountMin,
});

/** The bridge's delivery fee in native coins, in wei. The sent amount isn't included. */
export const deliveryFee = (order: LifiOrder, quote: LifiQuote): bigint =>
  coinsBeside(quote.step.transactionRequest, purchaseOf(order, quote));

/** Requests a quote from LI.FI with the current slippage setting. */
export async function quoteLifi(order: LifiOrder): Promise<LifiQuote> {
  const { asset: from, address, toChain, token, side, amountBase } = order;
  const slippageBps = getSlippageBps();
  const route = {
    ...{ from, toChain, toToken: lifiTokenParam(token), slippage: toFraction(slippageBps) },
    ...{ fromAddress: address, toAddress: address },
  };
  const step = await (side === 'send'
    ? fetchBridgeQuote({ ...route, fromAmount: amountBase })
    : fetchBridgeQuoteReverse({ ...route, toAmount: amountBase }));
  const quote = { step, slippageBps, quotedAt: Date.now() };
  const amounts = [paidFor(order, quote), step.estimate.toAmountMin];
  if (amounts.some((base) => BigInt(base) === 0n)) throw new ExchangeError(NO_ROUTE);
  checkCall(order, quote);
  return quote;
}

/** Throws unless the call does exactly what the review will show. */
function checkCall(order: LifiOrder, quote: LifiQuote): void {
  const { asset, toChain } = order;
  const { transactionRequest: call } = quote.step;
  const [deal, purchase] = [readQuote(order, quote), purchaseOf(order, quote)];
  if (toChain !== asset.chainId) checkBridge(call, deal, purchase, toChain);
  else checkTrade(call, deal, purchase);
}

const readQuote = ({ asset, address }: LifiOrder, { step }: LifiQuote): Deal =>
  readTransaction({ tx: { from: address, ...step.transactionRequest }, chainId: asset.chainId });

/** The terms that the bridge's contract guarantees, without relying on LI.FI's figures. */
export function readGuarantee(order: LifiOrder, quote: LifiQuote) {
  const deal = readQuote(order, quote);
  const least = leastHeld(deal, purchaseOf(order, quote));
  return {
    /** The least that arrives, in base units. Null if only LI.FI names a minimum. */
    leastBase: least === null ? null : String(least),
    /** Translated warnings about a recipient that the app can't check. */
    doubts: doubtsAbout(deal),
  };
}

/**
 * Gets a quote that the user can pay for, after he has approved the token allowance. Null if he refuses it.
 * After "MAX" the first quote tells how many coins the fees need, and a second one is for the rest.
 */
export async function reviewLifi(
  order: LifiOrder,
  dialog: Dialog,
): Promise<Terms<LifiOrder, LifiQuote> | null> {
  const quote = await quoteLifi(order);
  const { asset, address, isMost } = order;
  const amountBase = paidFor(order, quote);
  await checkSpendable(asset, amountBase, { ethereum: address });
  const call = quote.step.transactionRequest;
  const affordable = await fitToCoins({ sold: asset, amountBase, address, isMost, call });
  if (affordable !== amountBase) {
    return reviewLifi({ ...order, amountBase: affordable, isMost: false }, dialog);
  }
  const allowed = await allowLifi(order, quote, dialog);
  return allowed && { order, quote: allowed };
}

async function allowLifi(
  order: LifiOrder,
  quote: LifiQuote,
  dialog: Dialog,
): Promise<LifiQuote | null> {
  const { asset, address: owner } = order;
  const amountBase = paidFor(order, quote);
  const { lifi } = exchangeOn(asset.chainId) ?? {};
  const { transactionRequest: call, estimate } = quote.step;
  const spender = spenderOf(call, asset, estimate.approvalAddress, lifi);
  if (!spender) return quote;
  const answer = await allow(
    { asset, owner, spender, amountBase },
    dialog,
    t('Approve broadcast, refreshing quote'),
  );
  if (answer !== 'approved') return answer && quote;
  return quoteLifi(order).catch(() => {
    throw new ExchangeError(NOT_REFRESHED);
  });
}

export async function sendLifi(
  order: LifiOrder,
  quote: LifiQuote,
  purpose: string,
  dialog: Dialog,
) {
  const amountBase = paidFor(order, quote);
  await checkSpendable(order.asset, amountBase, { ethereum: order.address });
  const sent = { ...order, amountBase };
  const { token } = order;
  const estimate = showRounded(quote.step.estimate.toAmount, token);
  const options = { purpose, pricedAt: quote.quotedAt, backing: { estimate } };
  return sendTransfer(sent, quote.step.transactionRequest, dialog, options);
}
