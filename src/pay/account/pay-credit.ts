import { useSyncExternalStore } from 'react';
import { msSince } from '../../core/ms-since.ts';
import { isFiniteNumber, isRecord, parseJson } from '../../core/parse.ts';
import { createStore } from '../../core/store.ts';
import { getPayLinkage, recordWalletsAnswer } from './pay-linkage.ts';
import { daduStateCarriesTruth, parseDaduWallets } from './wallet-requests.ts';

export type PayCreditState = {
  readonly status: 'idle' | 'loading' | 'ok' | 'unavailable';
  /** In US dollars. */
  readonly credit: number | null;
  readonly revivPoints: number | null;
  /** Why the credit is unavailable. "auth": the session at the service has expired. */
  readonly reason: 'auth' | 'server' | 'network' | null;
  /** The time of the last answer; null requests a new one. */
  readonly fetchedAt: number | null;
  /** The address and the account that this value belongs to. */
  readonly key: string | null;
  /** The number of the last load. Answers to older loads are ignored. */
  readonly attempt: number;
};

const FRESH_MS = 60_000;
const NOTHING = { credit: null, revivPoints: null, reason: null, fetchedAt: null };

const credit = createStore<PayCreditState>({
  ...NOTHING,
  status: 'idle',
  key: null,
  attempt: 0,
});

export const getPayCreditState = credit.get;
export const subscribePayCredit = credit.subscribe;
export const usePayCredit = (): PayCreditState =>
  useSyncExternalStore(subscribePayCredit, getPayCreditState);

export const buildBalanceBody = (address: string): string =>
  `function=get-dadu-balance&address=${encodeURIComponent(address.toLowerCase())}`;

/** Loads the credit if it is missing, too old or another user's. */
export function ensurePayCredit(address: string, email: string): void {
  const { key, fetchedAt, attempt } = getPayCreditState();
  const wanted = `${address.toLowerCase()}|${email}`;
  const isFresh = fetchedAt !== null && msSince(fetchedAt) < FRESH_MS;
  if (isFresh && key === wanted) return;
  if (isFresh && key === null) {
    // The hidden page has already loaded the credit since this user signed in.
    change({ key: wanted });
    return;
  }
  const others = key === wanted ? {} : { ...NOTHING, key: wanted };
  change({ ...others, status: 'loading', attempt: attempt + 1 });
}

/** Makes the next `ensurePayCredit` load the credit again. */
export const invalidatePayCredit = (): void => change({ fetchedAt: null });

/**
 * Called when the user changes: the credit may be another user's. A running load continues and replaces it.
 */
export function forgetPayCredit(): void {
  if (getPayCreditState().status !== 'loading') change({ ...NOTHING, status: 'idle', key: null });
}

/** Stores the answer to the load with this number. */
export function recordPayCredit(attempt: number, ok: boolean, text: string): void {
  if (attempt !== getPayCreditState().attempt) return;
  const answer = ok ? readResponse(text) : null;
  if (answer && takeBalance(answer)) return;
  giveUp(ok ? 'server' : isSignedOut(text) ? 'auth' : 'network');
}

/** Stores an answer that the hidden page got: the balance, or the wallets that the service holds. */
export function recordLivePayCredit(text: string): void {
  const response = readResponse(text);
  if (!response) {
    if (isSignedOut(text)) giveUp('auth');
    return;
  }
  const wallets = parseDaduWallets(response);
  if (wallets && daduStateCarriesTruth(wallets)) {
    const hasMarks = Object.keys(wallets.addresses).length > 0;
    const addresses = hasMarks ? wallets.addresses : getPayLinkage().pushedAddrs;
    recordWalletsAnswer({ ...wallets, addresses });
  }
  takeBalance(response);
}

/** Formats an amount with two to eight decimals. */
export function fmtCredit(amount: number): string {
  // Rounding first removes floating-point errors, which could show as "-0.00".
  const rounded = Number(amount.toFixed(8));
  const [whole = '0', fraction = ''] = rounded.toFixed(8).split('.');
  const digits = fraction.replace(/0+$/, '').padEnd(2, '0');
  return `${whole.replace(/\B(?=(\d{3})+$)/g, ',')}.${digits}`;
}

function takeBalance({ credit_balance, reviv_points }: Readonly<Record<string, unknown>>): boolean {
  if (!isFiniteNumber(credit_balance)) return false;
  const revivPoints = isFiniteNumber(reviv_points) ? reviv_points : 0;
  change({
    status: 'ok',
    credit: credit_balance,
    revivPoints,
    reason: null,
    fetchedAt: Date.now(),
  });
  return true;
}

const giveUp = (reason: NonNullable<PayCreditState['reason']>): void =>
  change({ ...NOTHING, status: 'unavailable', reason, fetchedAt: Date.now() });

const change = (next: Partial<PayCreditState>): void => credit.set({ ...credit.get(), ...next });

/** The service's response; null unless it reports success. */
function readResponse(text: string): Readonly<Record<string, unknown>> | null {
  const answer = parseJson(text);
  const response = isRecord(answer) ? answer.response : null;
  return isRecord(response) && response.ok === true ? response : null;
}

/** Whether the service refuses a request because the session has expired. */
const isSignedOut = (text: string): boolean => /security error/i.test(text);
