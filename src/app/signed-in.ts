import { useSyncExternalStore } from 'react';
import { createStore } from '../core/store.ts';

/** Who is signed in on the accounts site; null when nobody is. */
export const signInEmail = createStore<string | null>(null);
/** The key of the signed-in account's picture. */
export const avatarKey = createStore<string | null>(null);

export const useSignInEmail = () => useSyncExternalStore(signInEmail.subscribe, signInEmail.get);
export const useAvatarKey = () => useSyncExternalStore(avatarKey.subscribe, avatarKey.get);
