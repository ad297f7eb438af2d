import { useEffect, useSyncExternalStore } from 'react';
import { createStore } from '../store.ts';
import { useWebViewSlot } from './slots.ts';

/**
 * Who is signed in on the maker's sites, by the accounts site's last word. "own": the app's user. "unknown": on a page
 * that was shown somebody else may have signed in, and nothing is done in the user's name until the site has been asked
 * again. "nobody": the app has no user. Null until the stored answer has been read.
 */
const siteUser = createStore<'own' | 'unknown' | 'nobody' | null>(null);
/** How many of the maker's pages are shown at this moment. */
const shownPages = createStore(0);

/** A request needs no longer, and gives up when the user stays uncertain for as long. */
const LIMIT_MS = 12_000;
const DOUBT_LIMIT_MS = 15_000;

export const isUserCertain = (): boolean => siteUser.get() === 'own';
export const useIsUserCertain = () => useSyncExternalStore(siteUser.subscribe, isUserCertain);

/** While a page is shown, an answer of the accounts site may be outdated as it comes. */
export const useIsPageShown = () =>
  useSyncExternalStore(shownPages.subscribe, () => shownPages.get() > 0);

/** The accounts site has named the app's user. */
export const trustSiteUser = (): void => siteUser.set('own');

/** The app has no user: a request would be made in the name of whoever has signed in on a page. */
export const noteNoUser = (): void => siteUser.set('nobody');

/** For every component that shows a page on which the user may sign in. */
export function useShownPage(isShown = true): void {
  useEffect(() => {
    if (!isShown) return;
    siteUser.set('unknown');
    shownPages.set(shownPages.get() + 1);
    return () => shownPages.set(shownPages.get() - 1);
  }, [isShown]);
}

type UserRequest = {
  /** What was posted goes on: a second try could do it twice. */
  readonly isPosted: boolean;
  /** Visitors without an account may ask for it, too. */
  readonly isForAnybody?: boolean | undefined;
};

/**
 * Decides for all requests in the user's name when they may be posted: while he is certain, and a web-view slot is
 * free.
 */
export function useUserRequest(
  isWanted: boolean,
  { isPosted, isForAnybody = false }: UserRequest,
): {
  readonly isReady: boolean;
  /** From now on; null while other requests are in the way. */
  readonly limitMs: number | null;
  /** There is nobody in whose name it could be made. */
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

/** A page that was shown in this run counts, whatever the entry says. */
export function hydrateSiteUser(text: string | null): void {
  if (siteUser.get() === null) siteUser.set(text === 'true' ? 'own' : 'unknown');
}

export const siteUserToJson = (): string | null => (isUserCertain() ? 'true' : null);
export const subscribeSiteUser = siteUser.subscribe;
