import { useEffect, useState, useSyncExternalStore } from 'react';
import { createStore } from '../store.ts';

export const MAX_ACTIVE_WEBVIEWS = 2;

type Request = { readonly onGrant: () => void; isReleased: boolean };

const active = createStore(0);
/** In the order of arrival. */
const waiting: Request[] = [];

/** How many short-lived web views work at this moment. */
export const activeWebViews = active.get;

/** Tells the number at once, and then after every change. */
export function subscribeWebViews(listener: (count: number) => void): () => void {
  listener(active.get());
  return active.subscribe(() => listener(active.get()));
}

/**
 * Calls back once a slot is granted: at once when one is free, else when another holder gives his back.
 * The function that it returns gives the slot back, or the place in the queue.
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

/** True while the component holds a slot. It asks for one as long as it wants it. */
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
    // A listener may have released it.
    if (!request.isReleased) request.onGrant();
  }
}
