/*
 * Picks the suggestions for the member field from contacts and directory handles, matching part of
 * the text and leaving out keys already taken.
 */
import type { Nip05Entry } from '../../../core/nostr/nip05.ts';
import { type Contact, contactDisplayName } from '../../contacts.ts';

const MAX_CONTACTS = 4;
const MAX_HANDLES = 8;

/** The contacts that match the typed text and aren't members yet. */
export function matchContacts(
  sorted: readonly Contact[],
  typed: string,
  taken: readonly string[],
): Contact[] {
  const wanted = typed.trim().toLowerCase();
  return sorted
    .filter(({ pubkey }) => !taken.includes(pubkey))
    .filter((contact) =>
      `${contactDisplayName(contact)}\n${contact.pubkey}`.toLowerCase().includes(wanted),
    )
    .slice(0, MAX_CONTACTS);
}

/**
 * The limit is applied before taken keys are dropped: 10 matches with 2 members among the first 8
 * give 6 rows. Only the typed text is lowered, so handles must be in lower case to match.
 */
export const matchHandles = (
  directory: readonly Nip05Entry[],
  typed: string,
  taken: readonly string[],
): Nip05Entry[] =>
  directory
    .filter(({ handle }) => handle.includes(typed.trim().toLowerCase()))
    .slice(0, MAX_HANDLES)
    .filter(({ pubkey }) => !taken.includes(pubkey));
