import type {
  ApprovalMode,
  ApprovalRequest,
  ApprovalSubject,
} from '../../approval/approval-request.ts';
import { isOnline } from '../../core/connectivity.ts';
import { createStore } from '../../core/store.ts';
import { t } from '../../i18n/translate.ts';
import { toast } from '../../ui/toast.tsx';
import type { OutboxDraft } from '../engine/entry.ts';
import { errorText, wordsOf } from '../engine/exec-result.ts';
import { findOutWhetherOnline } from '../engine/find-network.ts';
import { payNow } from '../engine/pay-now.ts';
import type { PayNow, PayOptions, SendOutcome } from '../engine/payment.ts';
import { queueOfflineSend } from '../engine/queue.ts';
import {
  DELAY_TEXTS,
  describeTrouble,
  type Trouble,
  UNANSWERED_TEXT,
  UNREACHED,
} from '../engine/trouble-texts.ts';
import { offerHandOff } from '../hand-off/hand-offs.ts';
import { type HandOff, hardQueuedToast, signHardSend } from '../hand-off/sign-hard-send.ts';

/** What a family makes of a draft for the user's approval. */
export type Review = {
  /** What the approval sheet shows. */
  readonly subject: ApprovalSubject;
  /** The fee that it shows, for `payNow`; absent when nobody could tell one. */
  readonly reviewed?: unknown;
  /** What the user has to know before he decides: translated sentences. */
  readonly cautions?: readonly string[] | undefined;
};

export type ReadyPayment = Review & {
  readonly draft: OutboxDraft;
  /** For what is more than a plain payment: a swap, an e-transfer. */
  readonly options?: Omit<PayOptions, 'reviewed'>;
  /** What the sender had of the asset when anybody could tell last, in base units. */
  readonly lastKnown?: string | null;
};

/** What became of an approved payment. */
export type PaymentEnd =
  | Extract<SendOutcome, { hash: string }>
  /** Nothing went out. */
  | { readonly kind: 'not-sent'; readonly reason: string };

export type SendStep =
  | { readonly kind: 'edit' | 'building' | 'sending' }
  /** The review could not be built: the form says why. */
  | { readonly kind: 'refused'; readonly reason: string }
  | { readonly kind: 'approval'; readonly request: ApprovalRequest }
  /** Signed for any phone to deliver. */
  | { readonly kind: 'signed'; readonly handOff: HandOff }
  | { readonly kind: 'ended'; readonly end: PaymentEnd; readonly draft: OutboxDraft };

const EDIT: SendStep = { kind: 'edit' };

/** The way of every payment from the review button to its end. `close` leaves the form's screen. */
export function createSendFlow(close: () => void, pay: PayNow = payNow) {
  const step = createStore<SendStep>(EDIT);
  let isOpen = false;

  /** Only the newest review of an unchanged form gets to the sheet. */
  async function review(build: () => Promise<ReadyPayment>): Promise<void> {
    const building: SendStep = { kind: 'building' };
    step.set(building);
    let next: SendStep;
    try {
      next = askFor(await build());
    } catch (error) {
      next = { kind: 'refused', reason: errorText(error) };
    }
    if (step.get() === building) step.set(next);
  }

  function askFor(payment: ReadyPayment): SendStep {
    const onDecide = (isApproved: boolean, mode: ApprovalMode) => {
      if (!isApproved) step.set(EDIT);
      else void (mode === 'hard' ? handOver(payment) : deliver(payment));
    };
    const { draft, subject, lastKnown } = payment;
    // Where accounts are numbered, it would stand before all that is paid online until it is delivered.
    const isOffered = !isOnline() || subject.kind !== 'account-tx';
    const offer = canQueue(payment)
      ? { deferred: !isOnline(), ...(isOffered && offerHandOff(draft, lastKnown)) }
      : undefined;
    const cautions = [...(payment.cautions ?? []), ...(offer?.cautions ?? [])];
    return {
      kind: 'approval',
      request: { deferred: false, ...subject, ...offer, cautions, onDecide },
    };
  }

  /** Needs no network: this phone or any other one delivers it. */
  async function handOver({ draft }: ReadyPayment): Promise<void> {
    step.set({ kind: 'sending' });
    try {
      const handOff = await signHardSend(draft);
      step.set({ kind: 'signed', handOff });
      // Over the code it would keep other phones from reading it.
      if (!isOpen) hardQueuedToast(handOff);
    } catch (error) {
      stayWith(wordsOf(error));
    }
  }

  /** The network may have come or gone since the review. */
  async function deliver(payment: ReadyPayment): Promise<void> {
    step.set({ kind: 'sending' });
    const { draft, reviewed, options } = payment;
    if (!isOnline() && canQueue(payment)) return queue(draft);
    try {
      const outcome = await pay(draft, { ...options, reviewed });
      if ('hash' in outcome) finish(outcome, draft);
      else if (outcome.kind === 'changed') stayWith(outcome.reason);
      else await missNetwork(payment);
    } catch (error) {
      finish({ kind: 'not-sent', reason: wordsOf(error) }, draft);
    }
  }

  function finish(end: PaymentEnd, draft: OutboxDraft): void {
    step.set({ kind: 'ended', end, draft });
    if (!isOpen || end.kind === 'not-sent') announce(end);
  }

  async function missNetwork(payment: ReadyPayment): Promise<void> {
    await findOutWhetherOnline();
    if (!isOnline() && canQueue(payment)) return queue(payment.draft);
    stayWith(UNREACHED);
  }

  async function queue(draft: OutboxDraft): Promise<void> {
    const isQueued = await queueOfflineSend(draft);
    step.set(EDIT);
    if (isQueued && isOpen) close();
  }

  /** Nothing was signed. */
  function stayWith(reason: string): void {
    step.set(EDIT);
    toast(say(describeTrouble('unsent', reason)), 'error');
  }

  return {
    get: step.get,
    subscribe: step.subscribe,
    review,
    /** Nothing that is under way is disturbed. */
    refuse(reason: string): void {
      if (['edit', 'refused'].includes(step.get().kind)) step.set({ kind: 'refused', reason });
    },
    /** The user changed the form: what was made ready no longer holds. */
    edit(): void {
      if (['building', 'refused', 'approval'].includes(step.get().kind)) step.set(EDIT);
    },
    /** The form is on the screen until the returned function is called. */
    open(): () => void {
      isOpen = true;
      return () => {
        isOpen = false;
      };
    },
  };
}

/** The queue pays drafts as they stand: a contract call would become a payment to the contract. */
const canQueue = ({ options: { sign, purpose, replaces } = {} }: ReadyPayment): boolean =>
  !sign && !purpose && !replaces;

/** What became of a payment that isn't simply on its way; `reason` stands in for its own where it is given. */
export function describeEnd(end: PaymentEnd, reason = reasonOf(end)): Trouble {
  if (end.kind === 'not-sent') return describeTrouble('unsent', reason);
  return describeTrouble(end.kind === 'failed' ? 'undone' : 'open', reason);
}

/** In English; empty where there is nothing to say but what became of it. */
export function reasonOf(end: PaymentEnd): string {
  if (end.kind === 'not-sent') return end.reason;
  if (end.delay) return DELAY_TEXTS[end.delay];
  return end.kind === 'unanswered' ? (end.reason ?? UNANSWERED_TEXT) : '';
}

const say = ({ texts }: Trouble): string => texts.map((text) => t(text)).join(' ');

function announce(end: PaymentEnd): void {
  if (end.kind === 'sent' && !end.delay) toast(t('Transaction broadcast'), 'ok');
  else toast(say(describeEnd(end)), end.kind === 'sent' ? undefined : 'error');
}
