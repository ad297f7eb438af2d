import { useSyncExternalStore } from 'react';
import { createStore } from '../core/store.ts';

/** Who is signed in on the accounts site; null when nobody is. */
export const signInEmail = createStore<string | null>(null);
/** The key of the signed-in account's picture. */
export const avatarKey = createStore<string | null>(null);
/** Grows with every sign-in: what was refused before it may be asked again, also for the same user. */
export const signInCount = createStore(0);
/**
 * Whether the accounts site hasn't heard yet that the last user signed out: it would take the next one for him.
 * Outlives an erased wallet. Null until the entry has been read.
 */
export const isLogoutDue = createStore<boolean | null>(null);

export const useSignInEmail = () => useSyncExternalStore(signInEmail.subscribe, signInEmail.get);
export const useAvatarKey = () => useSyncExternalStore(avatarKey.subscribe, avatarKey.get);
export const useLogoutDue = () => useSyncExternalStore(isLogoutDue.subscribe, isLogoutDue.get);

/** A sign-out of this run counts, whatever the entry says. */
export function hydrateLogoutDue(text: string | null): void {
  if (isLogoutDue.get() === null) isLogoutDue.set(text === 'true');
}

export const logoutDueToJson = (): string | null => (isLogoutDue.get() ? 'true' : null);
