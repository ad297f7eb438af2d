import { useEffect, useRef, useSyncExternalStore } from 'react';
import { createStore } from '../store.ts';
import { useWebViewSlot } from './slots.ts';

/**
 * Whether the browser's session on the maker's sites is the one of the app's user, by the accounts site's
 * last word. On a page that is shown somebody else may sign in: from then on nothing is done in the user's
 * name until the site has been asked again. Null until the stored answer has been read.
 */
const isCertain = createStore<boolean | null>(null);
/** How many of the maker's pages are shown at this moment. */
const shownPages = createStore(0);

/** A request needs no longer, and gives up when the user stays uncertain for as long. */
const LIMIT_MS = 12_000;
const DOUBT_LIMIT_MS = 15_000;

export const isUserCertain = (): boolean => isCertain.get() === true;
export const useIsUserCertain = () => useSyncExternalStore(isCertain.subscribe, isUserCertain);

/** While a page is shown, an answer of the accounts site may be outdated as it comes. */
export const useIsPageShown = () =>
  useSyncExternalStore(shownPages.subscribe, () => shownPages.get() > 0);

/** The accounts site has named the app's user; or the app has none, in whose name something could be done. */
export const trustSiteUser = (): void => isCertain.set(true);

/** For every component that shows a page on which the user may sign in. */
export function useShownPage(isShown = true): void {
  useEffect(() => {
    if (!isShown) return;
    isCertain.set(false);
    shownPages.set(shownPages.get() + 1);
    return () => shownPages.set(shownPages.get() - 1);
  }, [isShown]);
}

/**
 * Decides for all requests in the user's name when they may begin: once he is certain, and a web-view slot
 * is free. What has begun goes on, as it may have been posted.
 */
export function useUserRequest(isWanted: boolean): {
  readonly isReady: boolean;
  /** From now on; null while other requests are in the way. */
  readonly limitMs: number | null;
} {
  const hasBegun = useRef(false);
  const mayBegin = useIsUserCertain() || hasBegun.current;
  const isReady = useWebViewSlot(isWanted && mayBegin);
  hasBegun.current ||= isReady;
  if (isReady) return { isReady, limitMs: LIMIT_MS };
  return { isReady, limitMs: mayBegin ? null : DOUBT_LIMIT_MS };
}

/** A page that was shown in this run counts, whatever the entry says. */
export function hydrateSiteUser(text: string | null): void {
  if (isCertain.get() === null) isCertain.set(text === 'true');
}

export const siteUserToJson = (): string | null => (isUserCertain() ? 'true' : null);
export const subscribeSiteUser = isCertain.subscribe;
