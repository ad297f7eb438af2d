import type { NostrEvent } from '../core/nostr/events.ts';
import { nowSec } from '../core/now-sec.ts';
import { type FeedName, MAX_OUTBOX_CURSORS, type SocialState } from './social-state.ts';
import { getSocialState, replaceSocial } from './social-store.ts';
import { takeEvents, takeNotices } from './take-events.ts';

/**
 * Takes events in, the oldest first, as one change. Their ids and signatures were checked. True when the
 * store changed.
 */
export const ingestSocialEvents = (
  events: readonly NostrEvent[],
  feed: FeedName | null,
  isEarly = false,
): boolean => change((state) => takeEvents(state, events, feed, nowSec(), isEarly));

/** The same for what names the owner: he is told of it. */
export const ingestNotices = (events: readonly NostrEvent[]): boolean =>
  change((state) => takeNotices(state, events, nowSec()));

/** What a relay of followed people has told; next time it is asked from there on. */
export function noteOutboxCursor(url: string, events: readonly NostrEvent[]): void {
  const { outboxCursors } = getSocialState();
  const former = outboxCursors.get(url) ?? 0;
  const newest = events.reduce((latest, { created_at }) => Math.max(latest, created_at), former);
  const cursor = Math.min(newest, nowSec());
  if (cursor === former) return;
  const others = [...outboxCursors].filter(([other]) => other !== url);
  const cursors = [...others, [url, cursor] as const].slice(-MAX_OUTBOX_CURSORS);
  replaceSocial({ ...getSocialState(), outboxCursors: new Map(cursors) });
}

function change(next: (state: SocialState) => SocialState): boolean {
  const before = getSocialState();
  replaceSocial(next(before));
  return getSocialState() !== before;
}
