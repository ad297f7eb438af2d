import { createStore } from '../../core/store.ts';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { toast } from '../../ui/toast.tsx';
import type { Ask } from '../calls/approvals.ts';
import type { End } from '../ExchangeEnd.tsx';
import { exchangeErrorText } from '../exchange-error.ts';
import { getSlippageBps } from '../slippage/slippage.ts';
import { type Aggregator, fetchSwapQuote, type SwapOrder, type SwapQuote } from './quotes.ts';
import { ApproveFailed, reviewSwap } from './review-swap.ts';
import { tradeSwap } from './trade.ts';

/** What the user looks at: drawn, refreshed and signed from this alone. */
export type SwapReview = {
  readonly order: SwapOrder;
  readonly quote: SwapQuote;
  /** How often the quote has been refreshed by itself. */
  readonly refreshes: number;
  /** Names the trade: it is made once. */
  readonly purpose: string;
};

export type SwapStep =
  /** The reason is why there is no review, or none any more. */
  | { readonly kind: 'edit'; readonly reason?: string }
  /** The note says what is waited for. */
  | { readonly kind: 'quoting'; readonly note?: string | null }
  | {
      readonly kind: 'review';
      readonly review: SwapReview;
      readonly isConfirming?: boolean;
      /** Why the last confirmation sent nothing. */
      readonly reason?: string;
    }
  | { readonly kind: 'ended'; readonly end: End };

export type SwapRequest = { readonly order: SwapOrder; readonly aggregator: Aggregator };

export const QUOTE_LIFE_MS = 45_000;
const MOST_REFRESHES = 2;

const EDIT: SwapStep = { kind: 'edit' };
const NOT_REFRESHED = en('Quote expired and could not refresh. Review again.');
const EXPIRED = en('Quote expired. Adjust and review again.');

/** The way of a swap from the review button to its end. */
export function createSwapFlow(ask: Ask) {
  const step = createStore<SwapStep>(EDIT);
  /** Only the newest request for a quote may change what is shown. */
  let newest: object | null = null;

  async function review(prepare: () => Promise<SwapRequest>): Promise<void> {
    const request = {};
    newest = request;
    const isWanted = () => newest === request && step.get().kind === 'quoting';
    step.set({ kind: 'quoting' });
    const dialog = {
      ask: async (subject: Parameters<Ask>[0]) => isWanted() && ask(subject),
      tell: (note: string | null) => isWanted() && step.set({ kind: 'quoting', note }),
    };
    let next: SwapStep = EDIT;
    try {
      const { order, aggregator } = await prepare();
      const quote = isWanted() && (await reviewSwap(aggregator, order, dialog));
      const purpose = `swap:${Date.now()}`;
      if (quote) next = { kind: 'review', review: { order, quote, refreshes: 0, purpose } };
    } catch (error) {
      const reason = exchangeErrorText(error);
      next = { kind: 'edit', reason };
      if (error instanceof ApproveFailed) {
        toast(t('Approve failed'), 'error');
        const end = t('Approve failed: {error}', { error: t(reason) });
        next = { kind: 'ended', end: { kind: 'not-sent', reason: end } };
      }
    }
    if (isWanted()) step.set(next);
  }

  /** Asks for the same trade anew. Its answer counts only for the review that it was asked for. */
  async function refresh(isAutomatic: boolean): Promise<void> {
    const before = step.get();
    if (before.kind !== 'review' || before.isConfirming) return;
    const { order, quote, refreshes, purpose } = before.review;
    if (isAutomatic && refreshes >= MOST_REFRESHES) {
      newest = null;
      return step.set({ kind: 'edit', reason: EXPIRED });
    }
    const request = {};
    newest = request;
    const next = await fetchSwapQuote(quote.aggregator, order, getSlippageBps()).catch(() => null);
    const now = step.get();
    if (newest !== request || now.kind !== 'review' || now.isConfirming) return;
    const count = refreshes + (isAutomatic ? 1 : 0);
    step.set(
      next
        ? { ...now, review: { order, quote: next, refreshes: count, purpose } }
        : { kind: 'edit', reason: NOT_REFRESHED },
    );
  }

  /** Signs the quote that shows now. */
  async function confirm(): Promise<void> {
    const before = step.get();
    if (before.kind !== 'review' || before.isConfirming) return;
    const { review } = before;
    const { order, quote, purpose } = review;
    newest = null;
    step.set({ kind: 'review', review, isConfirming: true });
    try {
      const end = await tradeSwap(order, quote, purpose, ask);
      step.set(end ? { kind: 'ended', end: { ...end, purpose } } : { kind: 'review', review });
    } catch (error) {
      toast(t('Swap failed'), 'error');
      step.set({ kind: 'review', review, reason: exchangeErrorText(error) });
    }
  }

  return {
    get: step.get,
    subscribe: step.subscribe,
    review,
    refresh,
    confirm,
    /** The form has changed, or the user has seen the end. A review no longer depends on the form. */
    edit(): void {
      if (step.get().kind === 'review') return;
      newest = null;
      step.set(EDIT);
    },
  };
}
