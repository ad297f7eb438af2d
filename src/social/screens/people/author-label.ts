import { useSyncExternalStore } from 'react';
import { shortPubOf } from '../../../chat/npub.ts';
import { nip05For, subscribeNip05 } from '../../../core/nostr/nip05.ts';
import { getSocialState, subscribeSocial } from '../../social-store.ts';
import { withoutDirectionMarks } from './direction.ts';

/** The public name of a person, or else his shortened key. */
export const authorLabel = (pub: string): string => publicName(pub) ?? shortPubOf(pub);

const publicName = (pub: string): string | null => profileName(pub) ?? nip05For(pub);

/** The display name or name from a person's profile, whichever has visible characters. */
export function profileName(pub: string): string | null {
  const { displayName, name } = getSocialState().profiles.get(pub) ?? {};
  const texts = [displayName, name].map((text) => withoutDirectionMarks(text ?? '').trim());
  return texts.find((text) => /[^\p{C}\p{M}\p{Z}]/u.test(text)) ?? null;
}

export const useAuthorLabel = (pub: string): string =>
  useSyncExternalStore(subscribeNames, () => publicName(pub)) ?? shortPubOf(pub);

export function subscribeNames(listener: () => void): () => void {
  const ends = [subscribeSocial(listener), subscribeNip05(listener)];
  return () => {
    for (const end of ends) end();
  };
}
