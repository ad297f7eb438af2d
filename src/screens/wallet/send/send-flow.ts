import type { ApprovalRequest, ApprovalSubject } from '../../../approval/approval-request.ts';
import { isOnline } from '../../../core/connectivity.ts';
import { createStore } from '../../../core/store.ts';
import { t } from '../../../i18n/translate.ts';
import type { OutboxDraft } from '../../../outbox/entry.ts';
import { UNANSWERED_TEXT } from '../../../outbox/evm-payment.ts';
import { errorText } from '../../../outbox/exec-result.ts';
import { queueOfflineSend } from '../../../outbox/queue.ts';
import { toast } from '../../../ui/toast.tsx';

/** What a form has made ready for the user's approval. */
export type ReviewedSend = {
  /** What is queued when the phone is offline at the decision. */
  readonly draft: OutboxDraft;
  /** What the approval sheet shows. */
  readonly subject: ApprovalSubject;
  /** Signs and broadcasts. Rejects, with a reason for the user, only when nothing went out. */
  readonly sendNow: () => Promise<SendOutcome>;
};

export type SendOutcome =
  /** "unanswered": the transaction was handed over, and nobody could tell what became of it. */
  | { readonly kind: 'sent' | 'unanswered'; readonly hash: string }
  /** Nothing was signed: the user has to look at the send again, for this reason. */
  | { readonly kind: 'changed'; readonly reason: string }
  /** Nothing was signed, as the network didn't answer. */
  | { readonly kind: 'unreached' };

export type SendStep =
  | { readonly kind: 'edit' | 'building' | 'sending' }
  /** The review could not be built: the form says why. */
  | { readonly kind: 'refused'; readonly reason: string }
  | { readonly kind: 'approval'; readonly request: ApprovalRequest }
  | { readonly kind: 'sent' | 'unanswered'; readonly hash: string }
  | { readonly kind: 'failed'; readonly reason: string };

const EDIT: SendStep = { kind: 'edit' };

/** The way of every send from the review button to its end. `close` leaves the form's screen. */
export function createSendFlow(close: () => void) {
  const step = createStore<SendStep>(EDIT);
  let isOpen = false;

  /** Only the newest review of an unchanged form gets to the sheet. */
  async function review(build: () => Promise<ReviewedSend>): Promise<void> {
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

  function askFor(send: ReviewedSend): SendStep {
    const onDecide = (approved: boolean) => {
      if (approved) void deliver(send);
      else step.set(EDIT);
    };
    return {
      kind: 'approval',
      request: { ...send.subject, deferred: !isOnline(), onDecide },
    };
  }

  /** The network may have come or gone since the review. */
  async function deliver(send: ReviewedSend): Promise<void> {
    step.set({ kind: 'sending' });
    if (!isOnline()) return queue(send);
    try {
      await finish(await send.sendNow(), send);
    } catch (error) {
      const reason = errorText(error);
      step.set({ kind: 'failed', reason });
      toast(t('Send failed: {error}', { error: t(reason) }), 'error');
    }
  }

  async function finish(outcome: SendOutcome, send: ReviewedSend): Promise<void> {
    switch (outcome.kind) {
      case 'sent':
      case 'unanswered':
        step.set(outcome);
        if (!isOpen) announce(outcome.kind);
        return;
      case 'changed':
        return stayWith(outcome.reason);
      case 'unreached':
        if (!isOnline()) return queue(send);
        return stayWith('The network did not answer, so nothing was sent. Try again.');
    }
  }

  async function queue({ draft }: ReviewedSend): Promise<void> {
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

/** The user left the form before the end. */
function announce(kind: 'sent' | 'unanswered'): void {
  if (kind === 'sent') toast(t('Transaction broadcast'), 'ok');
  else toast(t(UNANSWERED_TEXT), 'error');
}
