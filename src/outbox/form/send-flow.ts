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

/** A payment that is prepared for the user's approval. */
export type Review = {
  /** The contents of the approval sheet. */
  readonly subject: ApprovalSubject;
  /** The fee that the sheet shows, for `payNow`; absent if it couldn't be estimated. */
  readonly reviewed?: unknown;
  /** Translated warnings that the user must read before he approves. */
  readonly cautions?: readonly string[] | undefined;
};

export type ReadyPayment = Review & {
  readonly draft: OutboxDraft;
  /** Options for anything beyond a plain payment, such as a swap or an e-transfer. */
  readonly options?: Omit<PayOptions, 'reviewed'>;
  /** The sender's last known balance of the asset, in base units. */
  readonly lastKnown?: string | null;
};

/** The outcome of an approved payment. */
export type SendEnd =
  | Extract<SendOutcome, { hash: string }>
  /** Nothing was sent. */
  | { readonly kind: 'not-sent'; readonly reason: string };

export type SendStep =
  | { readonly kind: 'edit' | 'building' | 'sending' }
  /** The review failed. The form shows the reason. */
  | { readonly kind: 'refused'; readonly reason: string }
  | { readonly kind: 'approval'; readonly request: ApprovalRequest }
  /** The payment is signed and handed off: any phone can deliver it. */
  | { readonly kind: 'signed'; readonly handOff: HandOff }
  | { readonly kind: 'ended'; readonly end: SendEnd; readonly draft: OutboxDraft };

const EDIT: SendStep = { kind: 'edit' };

/** The steps of every payment from the review button to its outcome. `close` leaves the form's screen. */
export function createSendFlow(close: () => void, pay: PayNow = payNow) {
  const step = createStore<SendStep>(EDIT);
  let isOpen = false;

  /** Opens the approval sheet, unless the form was changed or a newer review was started meanwhile. */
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
    // On account chains an undelivered hand-off blocks all later payments, as its nonce comes
    // first. It is offered only while the phone is offline.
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

  /** Signs the payment for a hand-off. This needs no network: any phone can deliver it later. */
  async function handOver(payment: ReadyPayment): Promise<void> {
    step.set({ kind: 'sending' });
    try {
      const handOff = await signHardSend(payment.draft);
      step.set({ kind: 'signed', handOff });
      // A notice would cover the QR code that other phones scan, so it appears only if the form was left.
      if (!isOpen) hardQueuedToast(handOff);
    } catch (error) {
      stayWith(payment, wordsOf(error));
    }
  }

  /** Sends the payment, or queues it if the phone is offline by now. */
  async function deliver(payment: ReadyPayment): Promise<void> {
    step.set({ kind: 'sending' });
    const { draft, reviewed, options } = payment;
    if (!isOnline() && canQueue(payment)) return queue(draft);
    try {
      const outcome = await pay(draft, { ...options, reviewed });
      if ('hash' in outcome) finish(outcome, draft);
      else if (outcome.kind === 'changed') stayWith(payment, outcome.reason);
      else await missNetwork(payment);
    } catch (error) {
      const reason = wordsOf(error);
      if (options?.raisesFeeOf) stayWith(payment, reason);
      else finish({ kind: 'not-sent', reason }, draft);
    }
  }

  function finish(end: SendEnd, draft: OutboxDraft): void {
    step.set({ kind: 'ended', end, draft });
    if (!isOpen || end.kind === 'not-sent') announce(end);
  }

  async function missNetwork(payment: ReadyPayment): Promise<void> {
    await findOutWhetherOnline();
    if (!isOnline() && canQueue(payment)) return queue(payment.draft);
    stayWith(payment, payment.options?.raisesFeeOf ? UNANSWERED_TEXT : UNREACHED);
  }

  async function queue(draft: OutboxDraft): Promise<void> {
    const isQueued = await queueOfflineSend(draft);
    step.set(EDIT);
    if (isQueued && isOpen) close();
  }

  /** Returns to the form and tells the user why the payment wasn't sent. */
  function stayWith({ options }: ReadyPayment, reason: string): void {
    step.set(EDIT);
    // A payment that couldn't be replaced is still in the network.
    const fact = options?.raisesFeeOf ? 'open' : 'unsent';
    toast(say(describeTrouble(fact, reason)), 'error');
  }

  return {
    get: step.get,
    subscribe: step.subscribe,
    review,
    /** Shows an error in the form, unless a payment is being reviewed or sent. */
    refuse(reason: string): void {
      if (['edit', 'refused'].includes(step.get().kind)) step.set({ kind: 'refused', reason });
    },
    /** Must be called when the user changes the form: a prepared payment is then out of date. */
    edit(): void {
      if (['building', 'refused', 'approval'].includes(step.get().kind)) step.set(EDIT);
    },
    /** Marks the form as visible until the returned function is called. */
    open(): () => void {
      isOpen = true;
      return () => {
        isOpen = false;
      };
    },
  };
}

/** True only for plain payments. The queue would send a contract call as a payment to the contract. */
const canQueue = ({ options: { sign, purpose, raisesFeeOf } = {} }: ReadyPayment): boolean =>
  !sign && !purpose && !raisesFeeOf;

/**
 * Describes a payment that failed, is delayed, or whose state is unknown. `reason` replaces the payment's
 * own reason.
 */
export function describeEnd(end: SendEnd, reason = reasonOf(end)): Trouble {
  if (end.kind === 'not-sent') return describeTrouble('unsent', reason);
  return describeTrouble(end.kind === 'failed' ? 'undone' : 'open', reason);
}

/** The untranslated reason for the outcome; empty if there is none. */
export function reasonOf(end: SendEnd): string {
  if (end.kind === 'not-sent') return end.reason;
  if (end.delay) return DELAY_TEXTS[end.delay];
  return end.kind === 'unanswered' ? (end.reason ?? UNANSWERED_TEXT) : '';
}

const say = ({ texts }: Trouble): string => texts.map((text) => t(text)).join(' ');

function announce(end: SendEnd): void {
  if (end.kind === 'sent' && !end.delay) toast(t('Transaction broadcast'), 'ok');
  else toast(say(describeEnd(end)), end.kind === 'sent' ? undefined : 'error');
}
