import { msSince } from '../core/ms-since.ts';
import { createStore } from '../core/store.ts';
import { en } from '../core/text.ts';
import { t } from '../i18n/translate.ts';
import { toast } from '../ui/toast.tsx';
import type { Ask } from './calls/approvals.ts';
import type { Submitted } from './calls/sign-and-broadcast.ts';
import type { End } from './ExchangeEnd.tsx';
import { ExchangeError, exchangeErrorText } from './exchange-error.ts';

/** How a trade talks with the user. */
export type Dialog = {
  readonly ask: Ask;
  /** Says what is waited for, translated; null once it is there. */
  readonly tell: (note: string | null) => void;
};

/** What the user looks at: drawn, refreshed and signed from this alone. */
export type TradeReview<Order, Quote> = {
  readonly order: Order;
  readonly quote: Quote;
  /** How often the quote has been refreshed by itself. */
  readonly refreshes: number;
  /** Names the trade: it is made once. */
  readonly purpose: string;
};

export type TradeStep<Order, Quote> =
  /** The reason is why there is no review, or none any more. */
  | { readonly kind: 'edit'; readonly reason?: string }
  /** The note says what is waited for. */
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
      readonly end: End;
      /** What went out; undefined when nothing did. */
      readonly review?: TradeReview<Order, Quote>;
    };

/** What sets a kind of trade apart. All that its functions throw is a text for the user. */
export type TradeWay<Order, Quote> = {
  /** Begins the names of its trades: "swap". */
  readonly name: string;
  /** Translated: "Swap". */
  readonly title: () => string;
  /** A quote that can be signed, with all approvals that it takes; null when the user refuses one. */
  readonly quote: (order: Order, dialog: Dialog) => Promise<Quote | null>;
  /** The same quote as it is now. */
  readonly refresh: (order: Order, quote: Quote) => Promise<Quote>;
  /** Whether the user gets less by the new quote than by the one that showed before. */
  readonly isWorse: (next: Quote, before: Quote) => boolean;
  /** Signs the quote as it stands; null when the user rejects it. */
  readonly trade: (review: TradeReview<Order, Quote>, dialog: Dialog) => Promise<Submitted | null>;
};

export type TradeFlow<Order, Quote> = {
  readonly get: () => TradeStep<Order, Quote>;
  readonly subscribe: (listener: () => void) => () => void;
  /** From the form to a quote that can be signed. */
  review(prepare: () => Promise<Order>): Promise<void>;
  /** Asks for the same trade anew. Its answer counts only for the review that it was asked for. */
  refresh(isAutomatic: boolean): Promise<void>;
  /** Signs the quote that shows now. A press that was meant for a better one doesn't count. */
  confirm(): Promise<void>;
  /** From a review back to the form as it was; false where there is nothing to leave. */
  leaveReview(): boolean;
  /** The form has changed, or the user has seen the end. A review no longer depends on the form. */
  edit(): void;
};

/** What the user has approved ahead of a trade could not be sent: there is nothing to trade. */
export class ApproveFailed extends ExchangeError {}

const MOST_REFRESHES = 2;
/** So long it takes to see that a figure has changed. */
const SURPRISE_MS = 1000;
const NOT_REFRESHED = en('Quote expired and could not refresh. Review again.');
const EXPIRED = en('Quote expired. Adjust and review again.');

/** The way of a trade from the review button to its end. */
export function createTradeFlow<Order, Quote>(
  ask: Ask,
  way: TradeWay<Order, Quote>,
): TradeFlow<Order, Quote> {
  type Step = TradeStep<Order, Quote>;
  const edit: Step = { kind: 'edit' };
  const step = createStore<Step>(edit);
  /** Only the newest request for a quote may change what is shown. */
  let newest: object | null = null;
  let worseSinceMs: number | null = null;

  /** What the user reads when something stands in the way. */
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
      const quote = isWanted() && (await way.quote(order, dialog));
      const purpose = `${way.name}:${Date.now()}`;
      if (quote) next = { kind: 'review', review: { order, quote, refreshes: 0, purpose } };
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
