/*
 * Derives the badge numbers from the chat, contacts and social stores. Each count is read through
 * a subscription, and an owner check in the getter replaces it with 0 when the store belongs to
 * someone else.
 */
import { useSyncExternalStore } from 'react';
import { getChatState, subscribeChat } from '../../chat/chat-store.ts';
import { subscribeContacts } from '../../chat/contacts.ts';
import { conversationsWithUnread, unsavedConversationPeerCount } from '../../chat/conversations.ts';
import { unseenNotificationCount } from '../../social/read-social.ts';
import { getSocialState, subscribeSocial } from '../../social/social-store.ts';
import type { TabKey } from '../navigation.ts';

type Badges = Readonly<Partial<Record<TabKey, number>>> & {
  /** New notifications from the square, plus conversations with unread messages. */
  readonly bell: number;
};

/** The numbers of unread items. They are 0 while the stores still hold the data of another owner. */
export function useBadges(owner: string | null): Badges {
  // Returns a getter, not a number, so the owner is checked again at each store change. The getter
  // yields a plain number, so a new closure in each render causes no extra updates.
  const countOwn = (count: () => number) => () => (getChatState().owner === owner ? count() : 0);
  const chat = useSyncExternalStore(
    subscribeChat,
    countOwn(() => conversationsWithUnread().length),
  );
  const people = useSyncExternalStore(subscribeToPeople, countOwn(unsavedConversationPeerCount));
  const square = useSyncExternalStore(subscribeSocial, () =>
    getSocialState().owner === owner ? unseenNotificationCount() : 0,
  );
  // With 2 unread conversations and 3 new notifications, the chat tab shows 2 and the bell 5.
  return { chat, people, bell: chat + square };
}

function subscribeToPeople(listener: () => void): () => void {
  // Saving a contact changes this count without any new message, so both stores must be followed.
  const subscriptions = [subscribeChat(listener), subscribeContacts(listener)];
  return () => {
    for (const unsubscribe of subscriptions) unsubscribe();
  };
}
