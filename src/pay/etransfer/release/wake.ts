import { pause } from '../../../core/pace.ts';
import { parseJson } from '../../../core/parse.ts';
import { askPay } from '../../../core/web-views/ask-pay.tsx';
import { t } from '../../../i18n/translate.ts';
import { payNow } from '../../../outbox/engine/pay-now.ts';
import type { PayNow } from '../../../outbox/engine/payment.ts';
import { askBeforeSending } from '../../../outbox/engine/still-wanted.ts';
import { getAppState, subscribeAppState } from '../../../platform/app-state.ts';
import { toast } from '../../../ui/toast.tsx';
import type { PayUser } from '../../account/pay-user.ts';
import { parseEtransferCompletions } from '../answers.ts';
import { followOwnClaims } from '../claim/show-claimed.ts';
import { writeIntentsWith } from '../etransfer-store.ts';
import { reportGivenUp } from '../give-up.ts';
import { buildEtransferCompletionsPoll } from '../requests.ts';
import { watchSignIn } from '../sign-in-state.ts';
import { isListShown } from '../use-shown.ts';
import { setApprovalDue } from './approval-due.ts';
import { forgetTries, isDue, noteTry } from './claim-tries.ts';
import { getHeardClaims, hearClaims, subscribeHeardClaims } from './heard-claims.ts';
import { refuseTakenBack } from './last-look.ts';
import { planReleases } from './plan-releases.ts';
import { executeAutoActions } from './release.ts';

type Options = {
  /** The user's own; its coins pay. */
  readonly address: string;
  readonly user: PayUser;
  /** True once the phone has stored the user's transfers and their codes. */
  readonly saved: () => Promise<boolean>;
  readonly ask?: typeof askPay;
};

const DIAG = { diagLabel: 'etr-wake' };
/** Of a lucky draw several shares are claimed one after the other. */
const GATHER_MS = 2000;

/** References of the claims of which the user was told that they wait for him. */
let announced = '';

let pollSoon = (): unknown => null;

/** A transfer was claimed, or may be: whoever has the app open needn't open it again to pay. */
export const wakeNow = (): void => void pollSoon();

/**
 * Pays claimed transfers, as far as the user's policy allows, whenever the app is opened, and while it lies open.
 * Ends with the returned function.
 */
export function runEtransferWake(options: Options): () => void {
  const { address, user, saved, ask = askPay } = options;
  writeIntentsWith(saved);
  let isWalletOpen = true;
  /** The poll under way, with the payments that it leads to. */
  let polling: AbortController | null = null;
  /** Something was claimed since that poll has asked. */
  let mustPollAgain = false;
  let isGathering = false;

  const pay: PayNow = (...payment) =>
    isWalletOpen ? payNow(...payment) : Promise.reject(new Error('locked'));

  async function poll(): Promise<void> {
    mustPollAgain = polling !== null;
    if (polling || !address || user.get() === null || isListShown()) return;
    const own = new AbortController();
    polling = own;
    // The next opening of the app makes up for whatever fails.
    await pollAndRelease(address, { pay, ask, signal: own.signal }).catch(() => {});
    if (polling !== own) return;
    polling = null;
    if (mustPollAgain) void poll();
  }

  async function gatherAndPoll(): Promise<void> {
    if (isGathering) return;
    isGathering = true;
    await pause(GATHER_MS);
    isGathering = false;
    if (isWalletOpen && getAppState() === 'active') void poll();
  }

  /** What was begun is paid all the same; its reports are made up for by the next one. */
  function cancel(): void {
    polling?.abort();
    polling = null;
  }

  /** Each time the app is opened, its user hears of all that waits. */
  function pollAnew(): void {
    announced = '';
    forgetTries();
    void poll();
  }

  /** Only what is new, or may be paid by now: what can't be would keep the wake going in circles. */
  function pollWhenDue(): void {
    if (getAppState() === 'active' && getHeardClaims().some(isDue)) void poll();
  }

  const unsubscribe = subscribeAppState(() => {
    if (getAppState() === 'active') pollAnew();
    else if (getAppState() === 'background') cancel();
  });
  const ends = [
    unsubscribe,
    subscribeHeardClaims(pollWhenDue),
    reportGivenUp(ask),
    askBeforeSending((purpose) => refuseTakenBack(purpose, ask)),
    followOwnClaims(address),
    watchSignIn(user),
    // What waited for the sign-in is paid at once.
    user.subscribe(gatherAndPoll),
  ];
  pollSoon = gatherAndPoll;
  pollAnew();
  return () => {
    isWalletOpen = false;
    if (pollSoon === gatherAndPoll) pollSoon = () => null;
    for (const end of ends) end();
    cancel();
  };
}

type Effects = {
  readonly pay: PayNow;
  readonly ask: typeof askPay;
  readonly signal: AbortSignal;
};

async function pollAndRelease(address: string, { pay, ask, signal }: Effects): Promise<void> {
  const request = (body: string) => ask(body, { ...DIAG, signal });
  const { text } = await request(buildEtransferCompletionsPoll());
  const answer = parseEtransferCompletions(parseJson(text));
  if (!answer.ok) return;
  const plan = await planReleases(answer.value);
  plan.forEach(noteTry);
  hearClaims(answer.value.completions);
  const { signed } = await executeAutoActions(plan, address, {
    pay,
    post: async (body) => (await request(body)).ok,
  });
  // Claims that only another phone of his can check are none of this one's.
  const waiting = plan
    .filter(({ action }) => action === 'tap')
    .map(({ completion }) => completion.ref)
    .join();
  if (signed > 0) toast(t('{count} transfer(s) released automatically.', { count: signed }));
  if (waiting === '' || waiting !== announced) setApprovalDue(waiting !== '');
  announced = waiting;
}
