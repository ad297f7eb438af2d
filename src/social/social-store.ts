import { useSyncExternalStore } from 'react';
import { isHexId } from '../core/nostr/events.ts';
import type { Tag } from '../core/nostr/public-event.ts';
import { createStore } from '../core/store.ts';
import {
  emptySocialState,
  MAX_FOLLOWS,
  MAX_ZAP_SERVERS,
  type SocialState,
} from './social-state.ts';

const store = createStore(emptySocialState());

export const getSocialState = store.get;
export const subscribeSocial = store.subscribe;
/** Only for the files that implement the store. */
export const replaceSocial = store.set;

/**
 * Renders again only when the selected value changes. Select an object of the state; don't create a new
 * one.
 */
export const useSocial = <Value>(choose: (state: SocialState) => Value): Value =>
  useSyncExternalStore(subscribeSocial, () => choose(getSocialState()));

/** Sets the owner. The data of another owner is dropped. */
export function setSocialOwner(key: string | null): void {
  if (key !== getSocialState().owner) store.set(emptySocialState(key));
}

/** Sets the people whom the user follows, from the tags of his public follow list. */
export function setFollows(followTags: readonly Tag[]): void {
  const keys = followTags.flatMap(([name, key]) => (name === 'p' && isHexId(key) ? key : []));
  const follows = [...new Set(keys)].slice(0, MAX_FOLLOWS);
  const isSame = follows.join() === getSocialState().follows.join();
  setFields(isSame ? { followTags } : { followTags, follows });
}

export const setHandle = (handle: string | null): void => setFields({ handle });
export const setWizardDone = (): void => setFields({ wizardDone: true });

/**
 * Adds the key that signs the user's zap receipts. The keys for his earlier addresses stay, because zaps to
 * them still count.
 */
export function addZapServer(key: string): void {
  const { zapServers } = getSocialState();
  if (zapServers.includes(key)) return;
  setFields({ zapServers: [...zapServers, key].slice(-MAX_ZAP_SERVERS) });
}

/** Records that a relay has sent the user's own events. */
export const noteOwnKnown = (): void => setFields({ isOwnKnown: true });

/** Marks all notifications as seen. */
export function markNotificationsSeen(): void {
  const { notifications, notifySeen } = getSocialState();
  const newest = notifications.reduce((latest, { at }) => Math.max(latest, at), notifySeen);
  setFields({ notifySeen: newest });
}

function setFields(fields: Partial<SocialState>): void {
  const state = getSocialState();
  const names = Object.keys(fields) as (keyof SocialState)[];
  if (names.some((name) => fields[name] !== state[name])) store.set({ ...state, ...fields });
}
