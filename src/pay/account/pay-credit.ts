import { useSyncExternalStore } from 'react';
import { msSince } from '../../core/ms-since.ts';
import { isRecord, parseJson } from '../../core/parse.ts';
import { createStore } from '../../core/store.ts';
import { getPayLinkage, recordWalletsAnswer } from './pay-linkage.ts';
import { daduStateCarriesTruth, parseDaduWallets } from './wallet-requests.ts';

export type PayCreditState = {
  readonly status: 'idle' | 'loading' | 'ok' | 'unavailable';
  /** In US dollars. */
  readonly credit: number | null;
  readonly revivPoints: number | null;
  /** Why it is unavailable; "auth": the service doesn't know the user any more. */
  readonly reason: 'auth' | 'server' | 'network' | null;
  /** When the last answer came; null asks for a new one. */
  readonly fetchedAt: number | null;
  /** Whose value this is. */
  readonly key: string | null;
  /** Grows with each load: answers of older ones are dropped. */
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

/** Starts a load where the value is somebody else's, missing or too old. */
export function ensurePayCredit(address: string, email: string): void {
  const { key, fetchedAt, attempt } = getPayCreditState();
  const wanted = `${address.toLowerCase()}|${email}`;
  const isFresh = fetchedAt !== null && msSince(fetchedAt) < FRESH_MS;
  if (isFresh && key === wanted) return;
  if (isFresh && key === null) {
    // The unseen page has heard of it since this user came.
    change({ key: wanted });
    return;
  }
  const others = key === wanted ? {} : { ...NOTHING, key: wanted };
  change({ ...others, status: 'loading', attempt: attempt + 1 });
}

/** The next look loads anew. */
export const invalidatePayCredit = (): void => change({ fetchedAt: null });

/** The user has gone, or comes anew: what stood here may be another's. A load under way replaces it all. */
export function forgetPayCredit(): void {
  if (getPayCreditState().status !== 'loading') change({ ...NOTHING, status: 'idle', key: null });
}

/** The outcome of one load. */
export function recordPayCredit(attempt: number, ok: boolean, text: string): void {
  if (attempt !== getPayCreditState().attempt) return;
  const answer = ok ? readResponse(text) : null;
  if (answer && takeBalance(answer)) return;
  giveUp(ok ? 'server' : isSignedOut(text) ? 'auth' : 'network');
}

/** An answer of the page that asks again and again: the balance, or which wallets the service holds. */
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

/** At least cents, and as much more as there is. */
export function fmtCredit(amount: number): string {
  // Sums of fractions leave a trace, which may be a negative nothing.
  const rounded = Number(amount.toFixed(8));
  const [whole = '0', fraction = ''] = rounded.toFixed(8).split('.');
  const digits = fraction.replace(/0+$/, '').padEnd(2, '0');
  return `${whole.replace(/\B(?=(\d{3})+$)/g, ',')}.${digits}`;
}

function takeBalance({ credit_balance, reviv_points }: Readonly<Record<string, unknown>>): boolean {
  if (!isAmount(credit_balance)) return false;
  const revivPoints = isAmount(reviv_points) ? reviv_points : 0;
  change({
    status: 'ok',
    credit: credit_balance,
    revivPoints,
    reason: null,
    fetchedAt: Date.now(),
  });
  return true;
}

/** JSON has no infinity, but numbers that are read as one. */
const isAmount = (value: unknown): value is number =>
  typeof value === 'number' && Number.isFinite(value);

const giveUp = (reason: NonNullable<PayCreditState['reason']>): void =>
  change({ ...NOTHING, status: 'unavailable', reason, fetchedAt: Date.now() });

const change = (next: Partial<PayCreditState>): void => credit.set({ ...credit.get(), ...next });

/** Null unless the service reports a success. */
function readResponse(text: string): Readonly<Record<string, unknown>> | null {
  const answer = parseJson(text);
  const response = isRecord(answer) ? answer.response : null;
  return isRecord(response) && response.ok === true ? response : null;
}

/** How the service refuses somebody whom it doesn't know any more. */
const isSignedOut = (text: string): boolean => /security error/i.test(text);
