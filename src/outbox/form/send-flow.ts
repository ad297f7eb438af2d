import type {
  ApprovalMode,
  ApprovalRequest,
  ApprovalSubject,
} from '../../approval/approval-request.ts';
import { isOnline } from '../../core/connectivity.ts';
import { createStore } from '../../core/store.ts';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { toast } from '../../ui/toast.tsx';
import type { OutboxDraft } from '../engine/entry.ts';
import { DELAY_TEXTS, errorText, UNANSWERED_TEXT, UNDONE_TEXT } from '../engine/exec-result.ts';
import { findOutWhetherOnline } from '../engine/find-network.ts';
import { payNow } from '../engine/pay-now.ts';
import type { PayNow, PayOptions, SendOutcome } from '../engine/payment.ts';
import { queueOfflineSend } from '../engine/queue.ts';
import { offerHandOff } from '../hand-off/hand-offs.ts';
import { type HandOff, hardQueuedToast, signHardSend } from '../hand-off/sign-hard-send.ts';

/** What a family makes of a draft for the user's approval. */
export type Review = {
  /** What the approval sheet shows. */
  readonly subject: ApprovalSubject;
  /** The fee that it shows, for `payNow`; absent when nobody could tell one. */
  readonly reviewed?: unknown;
};

export type ReadyPayment = Review & {
  readonly draft: OutboxDraft;
  /** For what is more than a plain payment: a swap, an e-transfer. */
  readonly options?: Omit<PayOptions, 'reviewed'>;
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
  | { readonly kind: 'ended'; readonly end: PaymentEnd };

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
    const offer = canQueue(payment) && { deferred: !isOnline(), ...offerHandOff(payment.draft) };
    return {
      kind: 'approval',
      request: { deferred: false, ...payment.subject, ...offer, onDecide },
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
      stayWith(errorText(error));
    }
  }

  /** The network may have come or gone since the review. */
  async function deliver(payment: ReadyPayment): Promise<void> {
    step.set({ kind: 'sending' });
    const { draft, reviewed, options } = payment;
    if (!isOnline() && canQueue(payment)) return queue(draft);
    try {
      const outcome = await pay(draft, { ...options, reviewed });
      if ('hash' in outcome) finish(outcome);
      else if (outcome.kind === 'changed') stayWith(outcome.reason);
      else await missNetwork(payment);
    } catch (error) {
      finish({ kind: 'not-sent', reason: errorText(error) });
    }
  }

  function finish(end: PaymentEnd): void {
    step.set({ kind: 'ended', end });
    if (!isOpen || end.kind === 'not-sent') announce(end);
  }

  async function missNetwork(payment: ReadyPayment): Promise<void> {
    await findOutWhetherOnline();
    if (!isOnline() && canQueue(payment)) return queue(payment.draft);
    stayWith(en('The network did not answer, so nothing was sent. Try again.'));
  }

  async function queue(draft: OutboxDraft): Promise<void> {
    const isQueued = await queueOfflineSend(draft);
    step.set(EDIT);
    if (isQueued && isOpen) close();
  }

  function stayWith(reason: string): void {
    step.set(EDIT);
    toast(t(reason), 'error');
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

function announce(end: PaymentEnd): void {
  if (end.kind === 'sent') {
    if (end.delay) toast(t(DELAY_TEXTS[end.delay]));
    else toast(t('Transaction broadcast'), 'ok');
  } else if (end.kind === 'unanswered') {
    toast(t(UNANSWERED_TEXT), 'error');
  } else {
    const reason = 'reason' in end ? end.reason : UNDONE_TEXT;
    toast(t('Send failed: {error}', { error: t(reason) }), 'error');
  }
}
