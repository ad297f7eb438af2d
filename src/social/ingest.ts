import type { NostrEvent } from '../core/nostr/events.ts';
import { nowSec } from '../core/now-sec.ts';
import { type FeedName, MAX_CURSORS, type SocialState } from './social-state.ts';
import { getSocialState, replaceSocial } from './social-store.ts';
import { takeEvents, takeNotices } from './take-events.ts';

/**
 * Takes events in, the oldest first, as one change. Their ids and signatures were checked. True when the
 * store changed.
 */
export const ingestSocialEvents = (events: readonly NostrEvent[], feed: FeedName | null): boolean =>
  change((state) => takeEvents(state, events, feed, nowSec()));

/** The same for what names the owner: he is told of it. */
export const ingestNotices = (events: readonly NostrEvent[]): boolean =>
  change((state) => takeNotices(state, events, nowSec()));

/** From when on a relay is asked; 0 when it has told nothing yet. */
export const getCursor = (subscription: string, url: string): number =>
  getSocialState().cursors.get(`${subscription} ${url}`) ?? 0;

/**
 * Through this subscription the relay has told all up to these events. Whoever wrote without a network hasn't read
 * what came since: the user's own don't count.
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
