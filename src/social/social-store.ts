import { useSyncExternalStore } from 'react';
import { isHexId, type NostrEvent } from '../core/nostr/events.ts';
import { createStore } from '../core/store.ts';
import {
  emptySocialState,
  type FeedName,
  MAX_FOLLOWS,
  MAX_OUTBOX_CURSORS,
  type SocialState,
} from './social-state.ts';
import { takeEvents, takeNotices } from './take-events.ts';

const store = createStore(emptySocialState());

export const getSocialState = store.get;
export const subscribeSocial = store.subscribe;
/** For the store's own files. */
export const replaceSocial = store.set;

/** Draws again only when the chosen value is another one: choose what the state already holds. */
export const useSocial = <Value>(choose: (state: SocialState) => Value): Value =>
  useSyncExternalStore(subscribeSocial, () => choose(getSocialState()));

/**
 * Takes events in, the oldest first, as one change. Their ids and signatures were checked. True when the
 * store changed.
 */
export const ingestSocialEvents = (events: readonly NostrEvent[], feed: FeedName | null): boolean =>
  change((state) => takeEvents(state, events, feed, nowSec()));

/** The same for what names the owner: he is told of it. */
export const ingestNotices = (events: readonly NostrEvent[]): boolean =>
  change((state) => takeNotices(state, events, nowSec()));

/** What belongs to another owner goes. */
export function setSocialOwner(key: string | null): void {
  if (key !== getSocialState().owner) store.set(emptySocialState(key));
}

export function setFollows(keys: readonly string[]): void {
  const follows = [...new Set(keys.filter(isHexId))].slice(0, MAX_FOLLOWS);
  if (follows.join() !== getSocialState().follows.join()) setFields({ follows });
}

export const setHandle = (handle: string | null): void => setFields({ handle });
export const setWizardDone = (): void => setFields({ wizardDone: true });

/** A relay has told what the user himself had published. */
export const noteOwnKnown = (): void => setFields({ isOwnKnown: true });

/** The user has seen his notifications. */
export function markNotificationsSeen(): void {
  const { notifications, notifySeen } = getSocialState();
  const newest = notifications.reduce((latest, { at }) => Math.max(latest, at), notifySeen);
  setFields({ notifySeen: newest });
}

/** What a relay of followed people has told; next time it is asked from there on. */
export function noteOutboxCursor(url: string, events: readonly NostrEvent[]): void {
  const { outboxCursors } = getSocialState();
  const former = outboxCursors.get(url) ?? 0;
  const newest = events.reduce((latest, { created_at }) => Math.max(latest, created_at), former);
  const cursor = Math.min(newest, nowSec());
  if (cursor === former) return;
  const others = [...outboxCursors].filter(([other]) => other !== url);
  const cursors = [...others, [url, cursor] as const].slice(-MAX_OUTBOX_CURSORS);
  setFields({ outboxCursors: new Map(cursors) });
}

function setFields(fields: Partial<SocialState>): void {
  change((state) => {
    const names = Object.keys(fields) as (keyof SocialState)[];
    return names.every((name) => fields[name] === state[name]) ? state : { ...state, ...fields };
  });
}

function change(next: (state: SocialState) => SocialState): boolean {
  const before = getSocialState();
  store.set(next(before));
  return getSocialState() !== before;
}

const nowSec = () => Math.floor(Date.now() / 1000);
