import { t } from '../../i18n/translate.ts';
import type { Ask } from '../calls/approvals.ts';
import { getSlippageBps } from '../slippage/slippage.ts';
import {
  createTradeFlow,
  type TradeFlow,
  type TradeReview,
  type TradeStep,
} from '../trade-flow.ts';
import { type Aggregator, fetchSwapQuote, type SwapOrder, type SwapQuote } from './quotes.ts';
import { reviewSwap } from './review-swap.ts';
import { tradeSwap } from './trade.ts';

export type SwapRequest = SwapOrder & {
  /** The service that gave the best estimate. */
  readonly preferred: Aggregator;
  /** The user wants to sell all that he has ("MAX"), so the amount may be cut for the fees. */
  readonly isMost?: boolean;
};

export type SwapReview = TradeReview<SwapRequest, SwapQuote>;
export type SwapStep = TradeStep<SwapRequest, SwapQuote>;
export type SwapFlow = TradeFlow<SwapRequest, SwapQuote>;

export const createSwapFlow = (ask: Ask): SwapFlow =>
  createTradeFlow(ask, {
    name: 'swap',
    title: () => t('Swap'),
    quote: reviewSwap,
    refresh: (order, { aggregator }) => fetchSwapQuote(aggregator, order, getSlippageBps()),
    isWorse: (next, before) => BigInt(next.minBuyAmount) < BigInt(before.minBuyAmount),
    trade: ({ order, quote, purpose }) => tradeSwap(order, quote, purpose, ask),
  });
