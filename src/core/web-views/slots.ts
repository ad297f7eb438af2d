import { useEffect, useState, useSyncExternalStore } from 'react';
import { createStore } from '../store.ts';

export const MAX_ACTIVE_WEBVIEWS = 2;

type Request = { readonly onGrant: () => void; isReleased: boolean };

const active = createStore(0);
/** Requests without a slot, in the order of arrival. */
const waiting: Request[] = [];

/** The number of short-lived web views that are working now. */
export const activeWebViews = active.get;

/** Calls the listener with the number at once, and after every change. */
export function subscribeWebViews(listener: (count: number) => void): () => void {
  listener(active.get());
  return active.subscribe(() => listener(active.get()));
}

/**
 * Calls `onGrant` as soon as a slot is free, which may be at once. The returned function gives the slot
 * back or leaves the queue.
 */
export function acquireWebView(onGrant: () => void): () => void {
  const request: Request = { onGrant, isReleased: false };
  waiting.push(request);
  grantFreeSlots();

  return () => {
    if (request.isReleased) return;
    request.isReleased = true;
    const place = waiting.indexOf(request);
    if (place >= 0) {
      waiting.splice(place, 1);
      return;
    }
    active.set(active.get() - 1);
    grantFreeSlots();
  };
}

/** True while the component holds a slot. It requests one while `isWanted` is true. */
export function useWebViewSlot(isWanted: boolean): boolean {
  const [isGranted, setIsGranted] = useState(false);
  useEffect(() => {
    if (!isWanted) return;
    const release = acquireWebView(() => setIsGranted(true));
    return () => {
      setIsGranted(false);
      release();
    };
  }, [isWanted]);
  return isWanted && isGranted;
}

export const useWebViewsBusy = (): boolean =>
  useSyncExternalStore(active.subscribe, () => active.get() > 0);

function grantFreeSlots(): void {
  while (active.get() < MAX_ACTIVE_WEBVIEWS) {
    const request = waiting.shift();
    if (!request) return;
    active.set(active.get() + 1);
    // A listener of `active` may have released the request.
    if (!request.isReleased) request.onGrant();
  }
}
