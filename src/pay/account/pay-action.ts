import { isRecord, parseJson } from '../../core/parse.ts';
import { createStore } from '../../core/store.ts';
import { askPay } from '../../core/web-views/ask-pay.tsx';
import { t } from '../../i18n/translate.ts';
import { toast } from '../../ui/toast.tsx';
import { parseStepup } from './step-up.ts';

/**
 * Sends a request and returns the service's answer. If it fails it rejects, and the action shows the
 * reason.
 */
export type PayRequest = (body: string) => Promise<string>;

export type StepUp = {
  readonly url: string;
  /** The service asks for a second confirmation during the same action. Its page is then shown at once. */
  readonly isSecond: boolean;
  readonly end: (outcome: StepUpOutcome) => void;
};
export type StepUpOutcome = 'confirmed' | 'cancelled' | 'left' | 'unreachable';

export type PayActionState = {
  /** The user's last action is still running. */
  readonly isRunning: boolean;
  /** The app is waiting for the pay service. */
  readonly isAsking: boolean;
  readonly stepUp: StepUp | null;
  readonly problem: string | null;
  readonly problemKind: ProblemKind | null;
};

/** "expired": a new sign-in would help. "unconfirmed": the user has cancelled the confirmation. */
type ProblemKind = 'expired' | 'unconfirmed' | 'other';

const IDLE: PayActionState = {
  isRunning: false,
  isAsking: false,
  stepUp: null,
  problem: null,
  problemKind: null,
};
const MOST_STEP_UPS = 2;

export class PayProblem extends Error {
  override readonly name = 'PayProblem';
  readonly kind: ProblemKind;

  /** The text is shown to the user unchanged. */
  constructor(text: string, kind: ProblemKind = 'other') {
    super(text);
    this.kind = kind;
  }
}

/**
 * Runs the user's actions at the pay service, one at a time. An action can consist of several requests, and
 * each of them may need a confirmation on the accounts site first.
 */
export function createPayActions(ask = askPay) {
  const state = createStore(IDLE);
  let running: AbortController | null = null;
  const change = (next: Partial<PayActionState>) => state.set({ ...state.get(), ...next });

  async function run(work: (request: PayRequest) => Promise<void>): Promise<void> {
    if (running) return;
    const action = new AbortController();
    running = action;
    state.set({ ...IDLE, isRunning: true });
    let stepUpCount = 0;

    async function request(body: string): Promise<string> {
      for (;;) {
        action.signal.throwIfAborted();
        change({ isAsking: true });
        const { ok, text } = await ask(body, { diagLabel: 'push', signal: action.signal });
        action.signal.throwIfAborted();
        change({ isAsking: false });
        if (ok) return text;
        const url = stepUpCount < MOST_STEP_UPS ? parseStepup(text) : null;
        if (url === null) throw readProblem(text);
        stepUpCount += 1;
        const outcome = await confirm(url, stepUpCount === MOST_STEP_UPS, action.signal);
        if (outcome !== 'confirmed') throw readUnconfirmed(body, outcome);
      }
    }

    try {
      await work(request);
      end(action, {});
    } catch (error) {
      // The user has left, so no error is shown.
      if (action.signal.aborted) return;
      if (error instanceof PayProblem) {
        end(action, { problem: error.message, problemKind: error.kind });
        return;
      }
      const { message } = error as Error;
      const text = t('Something went wrong handling the Pay response: {error}', { error: message });
      end(action, { problem: text, problemKind: 'other' });
      toast(t('Pay response error - please retry'), 'error');
    }
  }

  async function confirm(
    url: string,
    isSecond: boolean,
    signal: AbortSignal,
  ): Promise<StepUpOutcome> {
    const outcome = await new Promise<StepUpOutcome>((resolve) => {
      signal.addEventListener('abort', () => resolve('left'));
      change({ stepUp: { url, isSecond, end: resolve } });
    });
    signal.throwIfAborted();
    change({ stepUp: null });
    return outcome;
  }

  function end(action: AbortController, next: Partial<PayActionState>): void {
    if (running !== action) return;
    running = null;
    state.set({ ...IDLE, ...next });
  }

  return {
    get: state.get,
    subscribe: state.subscribe,
    run,
    /** Called when the user leaves. It clears the last error and cancels the running action. */
    drop(): void {
      const action = running;
      running = null;
      state.set(IDLE);
      action?.abort();
    },
  };
}

export type PayActions = ReturnType<typeof createPayActions>;

const SIGNED_OUT = /sign in|security error|not logged/i;

/** Whether the service refuses a request because the user isn't signed in, or not any more. */
export const asksForSignIn = (refusal: string): boolean => SIGNED_OUT.test(refusal);

function readUnconfirmed(body: string, outcome: StepUpOutcome): PayProblem {
  if (outcome === 'unreachable') return readProblem('');
  // "Not pushed" would sound as if the wallet had been withdrawn.
  const text = body.startsWith('function=unlink-')
    ? t('Not confirmed. Nothing was changed.')
    : outcome === 'cancelled'
      ? t('Not confirmed. The wallet was not pushed.')
      : t('Confirm with 2FA to push wallets - try again.');
  return new PayProblem(text, 'unconfirmed');
}

function readProblem(text: string): PayProblem {
  return asksForSignIn(text)
    ? new PayProblem(
        t(
          'Your Pay session expired (it happens after app updates or a day idle). Login again and retry.',
        ),
        'expired',
      )
    : new PayProblem(t("Couldn't reach Pay. Check your connection and try again."));
}

/** The number of published addresses in a service's answer; null if it is missing. */
export function keysFromResponse(text: string): number | null {
  const answer = parseJson(text);
  if (!isRecord(answer)) return null;
  const keys = (isRecord(answer.response) ? answer.response.keys : null) ?? answer.keys;
  return typeof keys === 'number' ? keys : null;
}
