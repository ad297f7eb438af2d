import { useSyncExternalStore } from 'react';
import { nip05For, subscribeNip05 } from '../../../core/nostr/nip05.ts';
import { getSocialState, subscribeSocial } from '../../social-store.ts';
import { withoutDirectionMarks } from './direction.ts';

/** What somebody is called in public. */
export const authorLabel = (pub: string): string => publicName(pub) ?? `${pub.slice(0, 8)}…`;

/** Null for who has given himself no name that can be seen. */
export function publicName(pub: string): string | null {
  const { displayName, name } = getSocialState().profiles.get(pub) ?? {};
  const text = withoutDirectionMarks(displayName ?? name ?? '').trim();
  return /[^\p{C}\p{M}\p{Z}]/u.test(text) ? text : nip05For(pub);
}

export const useAuthorLabel = (pub: string): string =>
  useSyncExternalStore(subscribeNames, () => authorLabel(pub));

export function subscribeNames(listener: () => void): () => void {
  const ends = [subscribeSocial(listener), subscribeNip05(listener)];
  return () => {
    for (const end of ends) end();
  };
}
