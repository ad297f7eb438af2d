import { useEffect, useSyncExternalStore } from 'react';
import { createStore } from '../store.ts';
import { useWebViewSlot } from './slots.ts';

/**
 * Who is signed in on the maker's sites, according to the last answer of the accounts site. "own": the
 * app's user. "unknown": another person may have signed in on a page that was shown, so no request is made
 * in the user's name until the site was asked again. "nobody": the app has no user. Null: the stored value
 * hasn't been read yet.
 */
const siteUser = createStore<'own' | 'unknown' | 'nobody' | null>(null);
/** How many of the maker's pages are open now. */
const shownPages = createStore(0);

/** The time limit of a request, and of the wait until it is known who is signed in. */
const LIMIT_MS = 12_000;
const DOUBT_LIMIT_MS = 15_000;

export const isUserCertain = (): boolean => siteUser.get() === 'own';
export const useIsUserCertain = () => useSyncExternalStore(siteUser.subscribe, isUserCertain);

/** While a page is open, another user can sign in on it, so the accounts site's answer may be outdated. */
export const useIsPageShown = () =>
  useSyncExternalStore(shownPages.subscribe, () => shownPages.get() > 0);

/** Called when the accounts site has confirmed that the app's user is signed in. */
export const trustSiteUser = (): void => siteUser.set('own');

/** Called when the app has no user. Requests are refused: the sites may have a session of another person. */
export const noteNoUser = (): void => siteUser.set('nobody');

/** Must be called by every component that shows a page on which a person can sign in. */
export function useShownPage(isShown = true): void {
  useEffect(() => {
    if (!isShown) return;
    siteUser.set('unknown');
    shownPages.set(shownPages.get() + 1);
    return () => shownPages.set(shownPages.get() - 1);
  }, [isShown]);
}

type UserRequest = {
  /** A request that was posted continues: a second try could carry it out twice. */
  readonly isPosted: boolean;
  /** The request needs no signed-in account. */
  readonly isForAnybody?: boolean | undefined;
};

/**
 * Decides when a request in the user's name may be posted: the accounts site has confirmed the user, and a
 * web-view slot is free.
 */
export function useUserRequest(
  isWanted: boolean,
  { isPosted, isForAnybody = false }: UserRequest,
): {
  readonly isReady: boolean;
  /** The time limit from now on; null while the request waits for a slot. */
  readonly limitMs: number | null;
  /** True if the request needs a user and the app has none. */
  readonly isRefused: boolean;
} {
  const user = useSyncExternalStore(siteUser.subscribe, siteUser.get);
  const mayRun = user === 'own' || isPosted || isForAnybody;
  const isReady = useWebViewSlot(isWanted && mayRun);
  const isRefused = !mayRun && user === 'nobody';
  if (isReady) return { isReady, isRefused, limitMs: LIMIT_MS };
  if (isRefused) return { isReady, isRefused, limitMs: 0 };
  return { isReady, isRefused, limitMs: mayRun ? null : DOUBT_LIMIT_MS };
}

/** Reads the stored value. A page that was shown since the app's start takes precedence. */
export function hydrateSiteUser(text: string | null): void {
  if (siteUser.get() === null) siteUser.set(text === 'true' ? 'own' : 'unknown');
}

export const siteUserToJson = (): string | null => (isUserCertain() ? 'true' : null);
export const subscribeSiteUser = siteUser.subscribe;
