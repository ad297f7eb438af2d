import { msSince } from '../core/ms-since.ts';
import { createStore } from '../core/store.ts';
import { en } from '../core/text.ts';
import { t } from '../i18n/translate.ts';
import { toast } from '../ui/toast.tsx';
import type { Ask } from './calls/approvals.ts';
import type { Submitted } from './calls/sign-and-broadcast.ts';
import type { TradeEnd } from './ExchangeEnd.tsx';
import { ExchangeError, exchangeErrorText } from './exchange-error.ts';

/** How a trade communicates with the user. */
export type Dialog = {
  readonly ask: Ask;
  /** Shows what the trade is waiting for, translated; null when the wait is over. */
  readonly tell: (note: string | null) => void;
};

/** A quote with the order that it is for. */
export type Terms<Order, Quote> = { readonly order: Order; readonly quote: Quote };

/** The review on the screen. It alone determines what is displayed, refreshed and signed. */
export type TradeReview<Order, Quote> = Terms<Order, Quote> & {
  /** How many times the quote has been refreshed automatically. */
  readonly refreshes: number;
  /** The purpose of the trade's payment, by which it is made only once. */
  readonly purpose: string;
};

export type TradeStep<Order, Quote> =
  /** `reason` tells why there is no review. */
  | { readonly kind: 'edit'; readonly reason?: string }
  /** `note` tells what the app is waiting for. */
  | { readonly kind: 'quoting'; readonly note?: string | null }
  | {
      readonly kind: 'review';
      readonly review: TradeReview<Order, Quote>;
      readonly isConfirming?: boolean;
      readonly note?: string | null;
      /** Why the last confirmation sent nothing. */
      readonly reason?: string;
    }
  | {
      readonly kind: 'ended';
      readonly end: TradeEnd;
      /** The review that was sent; undefined if nothing was. */
      readonly review?: TradeReview<Order, Quote>;
    };

/**
 * The differences between the kinds of trades. All errors that these functions throw have a text for the
 * user.
 */
export type TradeWay<Order, Quote> = {
  /** The prefix of the purposes, such as "swap". */
  readonly name: string;
  /** The translated title, such as "Swap". */
  readonly title: () => string;
  /**
   * Gets a quote that can be signed, and all token approvals for it. Null if the user refuses one. The
   * order comes back with a lower amount if the user wants to trade all his coins, and the fees need some
   * of them.
   */
  readonly quote: (order: Order, dialog: Dialog) => Promise<Terms<Order, Quote> | null>;
  /** Gets the same quote at the current price. */
  readonly refresh: (order: Order, quote: Quote) => Promise<Quote>;
  /** Whether the new quote is worse for the user than the displayed one. */
  readonly isWorse: (next: Quote, before: Quote) => boolean;
  /** Signs the displayed quote and sends it. Null if the user rejects it. */
  readonly trade: (review: TradeReview<Order, Quote>, dialog: Dialog) => Promise<Submitted | null>;
};

export type TradeFlow<Order, Quote> = {
  readonly get: () => TradeStep<Order, Quote>;
  readonly subscribe: (listener: () => void) => () => void;
  /** Goes from the form to the review. */
  review(prepare: () => Promise<Order>): Promise<void>;
  /** Refreshes the quote. The answer is used only if its review is still open. */
  refresh(isAutomatic: boolean): Promise<void>;
  /**
   * Signs the displayed quote. Ignored for a moment after the quote has become worse, because the press was
   * meant for the better one.
   */
  confirm(): Promise<void>;
  /**
   * Returns from the review to the unchanged form. False if no review is open, or if it is being confirmed.
   */
  leaveReview(): boolean;
  /** Returns to the form when the user has changed it or has seen the outcome. Ignored during a review. */
  edit(): void;
};

/** Thrown if the token approval that a trade needs has failed. */
export class ApproveFailed extends ExchangeError {}

const MOST_REFRESHES = 2;
/** The time that a user needs to notice a changed figure. */
const SURPRISE_MS = 1000;
const NOT_REFRESHED = en('Quote expired and could not refresh. Review again.');
const EXPIRED = en('Quote expired. Adjust and review again.');

/** Takes a trade from the form through its review to the outcome. */
export function createTradeFlow<Order, Quote>(
  ask: Ask,
  way: TradeWay<Order, Quote>,
): TradeFlow<Order, Quote> {
  type Step = TradeStep<Order, Quote>;
  const edit: Step = { kind: 'edit' };
  const step = createStore<Step>(edit);
  /** Only the newest request may change the screen. */
  let newest: object | null = null;
  let worseSinceMs: number | null = null;

  /** Explains to the user what went wrong. */
  function explain(error: unknown): Step {
    const reason = exchangeErrorText(error);
    if (!(error instanceof ApproveFailed)) return { kind: 'edit', reason };
    toast(t('Approve failed'), 'error');
    const text = t('Approve failed: {error}', { error: t(reason) });
    return { kind: 'ended', end: { kind: 'not-sent', reason: text } };
  }

  async function review(prepare: () => Promise<Order>): Promise<void> {
    const request = {};
    newest = request;
    const isWanted = () => newest === request && step.get().kind === 'quoting';
    step.set({ kind: 'quoting' });
    const dialog: Dialog = {
      ask: async (subject) => isWanted() && ask(subject),
      tell: (note) => isWanted() && step.set({ kind: 'quoting', note }),
    };
    let next = edit;
    try {
      const order = await prepare();
      const terms = isWanted() && (await way.quote(order, dialog));
      const purpose = `${way.name}:${Date.now()}`;
      if (terms) next = { kind: 'review', review: { ...terms, refreshes: 0, purpose } };
    } catch (error) {
      next = explain(error);
    }
    if (isWanted()) step.set(next);
  }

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
    const next = await way.refresh(order, quote).catch(() => null);
    const now = step.get();
    if (newest !== request || now.kind !== 'review' || now.isConfirming) return;
    if (next && way.isWorse(next, quote)) worseSinceMs = Date.now();
    const count = refreshes + (isAutomatic ? 1 : 0);
    step.set(
      next
        ? { ...now, review: { order, quote: next, refreshes: count, purpose } }
        : { kind: 'edit', reason: NOT_REFRESHED },
    );
  }

  async function confirm(): Promise<void> {
    const before = step.get();
    if (before.kind !== 'review' || before.isConfirming) return;
    if (worseSinceMs !== null && msSince(worseSinceMs) < SURPRISE_MS) return;
    const { review } = before;
    newest = null;
    const tell = (note: string | null) =>
      step.set({ kind: 'review', review, isConfirming: true, note });
    tell(null);
    try {
      const end = await way.trade(review, { ask, tell });
      const { purpose } = review;
      step.set(
        end ? { kind: 'ended', end: { ...end, purpose }, review } : { kind: 'review', review },
      );
    } catch (error) {
      const next = explain(error);
      if (next.kind !== 'edit') return step.set(next);
      toast(t('{title} failed', { title: way.title() }), 'error');
      step.set({ ...next, kind: 'review', review });
    }
  }

  return {
    get: step.get,
    subscribe: step.subscribe,
    review,
    refresh,
    confirm,
    leaveReview(): boolean {
      const now = step.get();
      if (now.kind !== 'review' || now.isConfirming) return false;
      newest = null;
      step.set(edit);
      return true;
    },
    edit(): void {
      if (step.get().kind === 'review') return;
      newest = null;
      step.set(edit);
    },
  };
}
