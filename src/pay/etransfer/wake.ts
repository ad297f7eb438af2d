import { parseJson } from '../../core/parse.ts';
import { askPay } from '../../core/web-views/ask-pay.tsx';
import { t } from '../../i18n/translate.ts';
import { payNow } from '../../outbox/pay-now.ts';
import type { PayNow } from '../../outbox/payment.ts';
import { getAppState, subscribeAppState } from '../../platform/app-state.ts';
import { toast } from '../../ui/toast.tsx';
import { parseEtransferCompletions } from './answers.ts';
import { planReleases } from './plan-releases.ts';
import { executeAutoActions } from './release.ts';
import { buildEtransferCompletionsPoll } from './requests.ts';
import { isEtransferShown } from './use-shown.ts';

type Options = {
  /** The user's own; its coins pay. */
  readonly address: string;
  readonly isSignedIn: () => boolean;
};

const DIAG = { diagLabel: 'etr-wake' };

/**
 * Pays claimed transfers, as far as the user's policy allows, whenever the app is opened. Ends with the
 * returned function.
 */
export function runEtransferWake({ address, isSignedIn }: Options): () => void {
  let isOpen = true;
  let wake: AbortController | null = null;

  const pay: PayNow = (...payment) =>
    isOpen ? payNow(...payment) : Promise.reject(new Error('locked'));

  async function start(): Promise<void> {
    if (wake || !address || !isSignedIn() || isEtransferShown()) return;
    const own = new AbortController();
    wake = own;
    // The next opening of the app makes up for whatever fails.
    await pollAndRelease(address, pay, own.signal).catch(() => {});
    if (wake === own) wake = null;
  }

  /** What was begun is paid all the same; its reports are made up for by the next one. */
  function cancel(): void {
    wake?.abort();
    wake = null;
  }

  const unsubscribe = subscribeAppState(() => {
    if (getAppState() === 'active') void start();
    else if (getAppState() === 'background') cancel();
  });
  void start();
  return () => {
    isOpen = false;
    unsubscribe();
    cancel();
  };
}

async function pollAndRelease(address: string, pay: PayNow, signal: AbortSignal): Promise<void> {
  const post = (body: string) => askPay(body, { ...DIAG, signal });
  const { text } = await post(buildEtransferCompletionsPoll());
  const answer = parseEtransferCompletions(parseJson(text));
  if (!answer.ok) return;
  const plan = await planReleases(answer.value);
  const { signed } = await executeAutoActions(plan, address, {
    pay,
    post: async (body) => (await post(body)).ok,
  });
  const isWaiting = plan.some(({ action }) => action === 'tap' || action === 'wait');
  if (signed > 0) toast(t('{count} transfer(s) released automatically.', { count: signed }));
  else if (isWaiting) toast(t('Some transfers need your approval to release.'));
}
