import type { NostrEvent } from '../core/nostr/events.ts';
import { nowSec } from '../core/now-sec.ts';
import { type FeedName, MAX_CURSORS, type SocialState } from './social-state.ts';
import { getSocialState, replaceSocial } from './social-store.ts';
import { takeEvents, takeNotices } from './take-events.ts';

/**
 * Puts events into the store as one change. They must be sorted, the oldest first, and have valid ids and
 * signatures. Returns true if the store has changed.
 */
export const ingestSocialEvents = (events: readonly NostrEvent[], feed: FeedName | null): boolean =>
  change((state) => takeEvents(state, events, feed, nowSec()));

/** Like `ingestSocialEvents`, for events that name the owner. They also become notifications. */
export const ingestNotices = (events: readonly NostrEvent[]): boolean =>
  change((state) => takeNotices(state, events, nowSec()));

/**
 * The date from which a subscription asks a relay for events, in seconds; 0 if that relay has sent nothing
 * yet.
 */
export const getCursor = (subscription: string, url: string): number =>
  getSocialState().cursors.get(`${subscription} ${url}`) ?? 0;

/**
 * Moves the cursor of a subscription to the newest of these events. The user's own events don't count: one
 * that he wrote offline may be newer than events of others that he hasn't received yet.
 */
export function noteCursor(subscription: string, url: string, events: readonly NostrEvent[]): void {
  const { cursors, owner } = getSocialState();
  const key = `${subscription} ${url}`;
  const dates = events.flatMap(({ pubkey, created_at }) => (pubkey === owner ? [] : created_at));
  const cursor = Math.min(Math.max(getCursor(subscription, url), ...dates), nowSec());
  if (cursor === getCursor(subscription, url)) return;
  const others = [...cursors].filter(([other]) => other !== key);
  const next = [...others, [key, cursor] as const].slice(-MAX_CURSORS);
  replaceSocial({ ...getSocialState(), cursors: new Map(next) });
}

function change(next: (state: SocialState) => SocialState): boolean {
  const before = getSocialState();
  replaceSocial(next(before));
  return getSocialState() !== before;
}
