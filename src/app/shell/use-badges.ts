import { useSyncExternalStore } from 'react';
import { getChatState, subscribeChat } from '../../chat/chat-store.ts';
import { subscribeContacts } from '../../chat/contacts.ts';
import { conversationsWithUnread, unsavedConversationPeerCount } from '../../chat/conversations.ts';
import type { TabKey } from '../navigation.ts';

/** How much waits for the user behind each tab. The chats of a former owner stay until the new one is known. */
export function useBadges(owner: string | null): Readonly<Partial<Record<TabKey, number>>> {
  const countOwn = (count: () => number) => () => (getChatState().owner === owner ? count() : 0);
  const chat = useSyncExternalStore(
    subscribeChat,
    countOwn(() => conversationsWithUnread().length),
  );
  const people = useSyncExternalStore(subscribeToPeople, countOwn(unsavedConversationPeerCount));
  return { chat, people };
}

function subscribeToPeople(listener: () => void): () => void {
  const subscriptions = [subscribeChat(listener), subscribeContacts(listener)];
  return () => {
    for (const unsubscribe of subscriptions) unsubscribe();
  };
}
