import { useEffect, useMemo, useSyncExternalStore } from 'react';
import {
  ensureNip05,
  nip05Directory,
  nip05For,
  refreshNip05,
  subscribeNip05,
} from '../core/nostr/nip05.ts';
import { useReconnects } from '../ui/use-reconnects.ts';
import { type ChatState, type ConversationKey, isGroupKey } from './chat-state.ts';
import { getChatState } from './chat-store.ts';
import { contactFor, useContacts } from './contacts.ts';
import { shortPubOf } from './npub.ts';

/** The names under which people and conversations are shown. */
export type Names = {
  /** A conversation's title. */
  nameOf(state: ChatState, key: ConversationKey): string;
  /** A person's name, or a shortened key if he has none. */
  shortPub(key: string): string;
};

/** Returns a new object whenever a name may have changed. */
export function useNames(): Names {
  const { contacts } = useContacts();
  const directory = useSyncExternalStore(subscribeNip05, nip05Directory);
  useHandles();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the functions read names from both stores
  return useMemo(() => ({ nameOf, shortPub }), [contacts, directory]);
}

/** Loads the chat service's directory of handles. If that fails, the next reconnect repeats it. */
export function useHandles(): void {
  const reconnects = useReconnects();
  // biome-ignore lint/correctness/useExhaustiveDependencies: repeats only when the network is back
  useEffect(() => void ensureNip05(), [reconnects]);
}

/** Looks for new handles if somebody in the opened conversation has no name. */
export function lookForNames(conversation: ConversationKey): void {
  const { groups, owner } = getChatState();
  const people = isGroupKey(conversation) ? groups[conversation]?.members : [conversation];
  if (people?.some((one) => one !== owner && knownName(one) === null)) refreshNip05();
}

const nameOf = (state: ChatState, key: ConversationKey): string =>
  isGroupKey(key) ? (state.groups[key]?.name ?? key) : shortPub(key);

const shortPub = (key: string): string => knownName(key) ?? shortPubOf(key);

/** The name that the user gave a contact, otherwise the person's handle. */
const knownName = (key: string): string | null => contactFor(key)?.name ?? nip05For(key);
