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
/** For the store's own files. */
export const replaceSocial = store.set;

/** Draws again only when the chosen value is another one: choose what the state already holds. */
export const useSocial = <Value>(choose: (state: SocialState) => Value): Value =>
  useSyncExternalStore(subscribeSocial, () => choose(getSocialState()));

/** What belongs to another owner goes. */
export function setSocialOwner(key: string | null): void {
  if (key !== getSocialState().owner) store.set(emptySocialState(key));
}

/** Whom the user follows, as the tags of his public list name them. */
export function setFollows(followTags: readonly Tag[]): void {
  const keys = followTags.flatMap(([name, key]) => (name === 'p' && isHexId(key) ? key : []));
  const follows = [...new Set(keys)].slice(0, MAX_FOLLOWS);
  const isSame = follows.join() === getSocialState().follows.join();
  setFields(isSame ? { followTags } : { followTags, follows });
}

export const setHandle = (handle: string | null): void => setFields({ handle });
export const setWizardDone = (): void => setFields({ wizardDone: true });

/** Earlier addresses of the user's have been zapped, too. */
export function addZapServer(key: string): void {
  const { zapServers } = getSocialState();
  if (zapServers.includes(key)) return;
  setFields({ zapServers: [...zapServers, key].slice(-MAX_ZAP_SERVERS) });
}

/** A relay has told what the user himself had published. */
export const noteOwnKnown = (): void => setFields({ isOwnKnown: true });

/** The user has seen his notifications. */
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
