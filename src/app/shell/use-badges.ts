import { useSyncExternalStore } from 'react';
import { subscribeChat } from '../../chat/chat-store.ts';
import { subscribeContacts } from '../../chat/contacts.ts';
import { conversationsWithUnread, unsavedConversationPeerCount } from '../../chat/conversations.ts';
import type { TabKey } from '../navigation.ts';

/** How much waits for the user behind each tab. */
export function useBadges(): Readonly<Partial<Record<TabKey, number>>> {
  const chat = useSyncExternalStore(subscribeChat, () => conversationsWithUnread().length);
  const people = useSyncExternalStore(subscribeToPeople, unsavedConversationPeerCount);
  return { chat, people };
}

function subscribeToPeople(listener: () => void): () => void {
  const subscriptions = [subscribeChat(listener), subscribeContacts(listener)];
  return () => {
    for (const unsubscribe of subscriptions) unsubscribe();
  };
}
