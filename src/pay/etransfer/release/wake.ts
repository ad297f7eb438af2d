import { pause } from '../../../core/pace.ts';
import { parseJson } from '../../../core/parse.ts';
import { askPay } from '../../../core/web-views/ask-pay.tsx';
import { t } from '../../../i18n/translate.ts';
import { payNow } from '../../../outbox/engine/pay-now.ts';
import type { PayNow } from '../../../outbox/engine/payment.ts';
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
import { forgetTries, isCostly, isDue, noteTry } from './claim-tries.ts';
import { getHeardClaims, hearClaims, subscribeHeardClaims } from './heard-claims.ts';
import { planReleases } from './plan-releases.ts';
import { executeAutoActions } from './release.ts';

type Options = {
  /** The user's own address, from which the claims are paid. */
  readonly address: string;
  readonly user: PayUser;
  /** Stores the user's transfers and their codes. True once they are stored. */
  readonly saved: () => Promise<boolean>;
  readonly ask?: typeof askPay;
};

const DIAG = { diagLabel: 'etr-wake' };
/**
 * Several shares of a lucky draw are often claimed within seconds. The app waits this long, and then pays
 * them together.
 */
const GATHER_MS = 2000;

/** References of the claims that the user was told about, because they need his approval. */
let announced = '';

let pollSoon = (): unknown => null;

/** Checks for claims soon, although the app is already open. Called when a transfer may have been claimed. */
export const wakeNow = (): void => void pollSoon();

/**
 * Pays claimed transfers within the limits of the user's policy, each time the app is opened and while it
 * stays open. The returned function stops it.
 */
export function runEtransferWake(options: Options): () => void {
  const { address, user, saved, ask = askPay } = options;
  writeIntentsWith(saved);
  let isWalletOpen = true;
  /** The running poll, including the payments that it leads to. */
  let polling: AbortController | null = null;
  /** A new poll was requested while one was running. */
  let mustPollAgain = false;
  let isGathering = false;

  const pay: PayNow = (...payment) =>
    isWalletOpen ? payNow(...payment) : Promise.reject(new Error('locked'));

  async function poll(): Promise<void> {
    mustPollAgain = polling !== null;
    if (polling || !address || user.get() === null || isListShown()) return;
    const own = new AbortController();
    polling = own;
    // After a failure the next poll checks the claims again.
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

  /** Stops the running poll. Payments that have begun continue, and the next poll repeats their reports. */
  function cancel(): void {
    polling?.abort();
    polling = null;
  }

  /**
   * Each time the app is opened, all claims are tried again, and the user is told again about those that
   * wait for him.
   */
  function pollAnew(): void {
    announced = '';
    forgetTries();
    void poll();
  }

  /** Polls only for claims that are new or due. Unpayable claims would otherwise cause endless polls. */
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
    followOwnClaims(address),
    watchSignIn(user),
    // Claims that waited for the sign-in are paid at once.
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
  // Claims with the action "wait" don't count, because only the user's other phone can check them.
  const waiting = plan
    .filter(({ action, completion }) => action === 'tap' || isCostly(completion))
    .map(({ completion }) => completion.ref)
    .join();
  if (signed > 0) toast(t('{count} transfer(s) released automatically.', { count: signed }));
  if (waiting === '' || waiting !== announced) setApprovalDue(waiting !== '');
  announced = waiting;
}
