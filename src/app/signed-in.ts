import { useSyncExternalStore } from 'react';
import { createStore } from '../core/store.ts';

/** The e-mail address of the user who is signed in on the accounts site. Null if no user is. */
export const signInEmail = createStore<string | null>(null);
/** The key of the signed-in account's picture. */
export const avatarKey = createStore<string | null>(null);
/** Grows with every sign-in. Requests that were refused before may then be sent again. */
export const signInCount = createStore(0);
/**
 * Whether a sign-out still has to reach the accounts site. Until then, the next user would be signed in
 * there as the former one. The entry isn't erased with the wallet. Null until it has been read.
 */
export const isLogoutDue = createStore<boolean | null>(null);

export const useSignInEmail = () => useSyncExternalStore(signInEmail.subscribe, signInEmail.get);
export const useAvatarKey = () => useSyncExternalStore(avatarKey.subscribe, avatarKey.get);
export const useLogoutDue = () => useSyncExternalStore(isLogoutDue.subscribe, isLogoutDue.get);

/** Ignores the stored value if the user has signed out since the start. */
export function hydrateLogoutDue(text: string | null): void {
  if (isLogoutDue.get() === null) isLogoutDue.set(text === 'true');
}

export const logoutDueToJson = (): string | null => (isLogoutDue.get() ? 'true' : null);
