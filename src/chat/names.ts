import { useEffect, useMemo, useSyncExternalStore } from 'react';
import { parseHex } from '../core/bytes.ts';
import { bech32Encode } from '../core/nostr/bech32.ts';
import { ensureNip05, nip05Directory, nip05For, subscribeNip05 } from '../core/nostr/nip05.ts';
import { type ChatState, type ConversationKey, isGroupKey } from './chat-state.ts';
import { contactFor, useContacts } from './contacts.ts';

/** What people are called. */
export type Names = {
  /** A conversation's title. */
  nameOf(state: ChatState, key: ConversationKey): string;
  /** For places without room for a whole key. */
  shortPub(key: string): string;
};

/** Another object whenever a name may have changed. */
export function useNames(): Names {
  const { contacts } = useContacts();
  const directory = useSyncExternalStore(subscribeNip05, nip05Directory);
  useEffect(() => void ensureNip05(), []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the names come from both stores
  return useMemo(() => ({ nameOf, shortPub }), [contacts, directory]);
}

/** Anything that is no hex, as a group's key, stays as it is. */
export function npubOf(key: string): string {
  const bytes = parseHex(key);
  return bytes ? bech32Encode('npub', bytes) : key;
}

const nameOf = (state: ChatState, key: ConversationKey): string =>
  isGroupKey(key) ? (state.groups[key]?.name ?? key) : (knownName(key) ?? npubOf(key));

const shortPub = (key: string): string => knownName(key) ?? `${key.slice(0, 8)}…`;

/** The user's own name for somebody comes before what others call him. */
const knownName = (key: string): string | null => contactFor(key)?.name ?? nip05For(key);
