import { useSyncExternalStore } from 'react';
import { nowSec } from '../core/now-sec.ts';
import { createStore } from '../core/store.ts';
import type { ChatMessage, ChatState, ConversationKey } from './chat-state.ts';
import { changeList, dropOldConversations, fileMessage } from './filing.ts';
import { clearInbox } from './inbox.ts';

export const emptyChatState = (owner: string | null = null): ChatState => ({
  owner,
  convs: {},
  groups: {},
  pinned: [],
  readAt: {},
  readHereAt: {},
});

const store = createStore(emptyChatState());

export const getChatState = store.get;
export const subscribeChat = store.subscribe;
export const useChat = (): ChatState => useSyncExternalStore(subscribeChat, getChatState);

/** Only for files that implement the store. They keep the conversations within their limits. */
export const replaceChat = store.set;

/** Sets the owner of the chats. True if it is a new one: the chats of the former owner are deleted then. */
export function setChatOwner(key: string | null): boolean {
  const owner = key || null;
  if (owner === getChatState().owner) return false;
  clearInbox();
  store.set(emptyChatState(owner));
  return true;
}

/** Adds the user's own message at the end of the conversation. The date is in seconds. */
export function appendOutgoing(
  key: ConversationKey,
  wrapId: string,
  text: string,
  sentAt: number,
  sender?: string,
): void {
  const at = Math.min(sentAt, nowSec());
  const message: ChatMessage = {
    wrapId,
    mine: true,
    text,
    at,
    ...(sentAt > at && { sentAt }),
    ...(sender && { sender }),
  };
  store.set(dropOldConversations(fileMessage(getChatState(), key, message)));
}

export function deleteMessage(key: ConversationKey, wrapId: string): void {
  const list = getChatState().convs[key];
  if (!list?.some((message) => message.wrapId === wrapId)) return;
  const others = list.filter((message) => message.wrapId !== wrapId);
  store.set(changeList(getChatState(), key, others));
}

/** Replaces the wrap id of a message that was wrapped again after a long wait. */
export function renameWrap(oldId: string, newId: string): void {
  const state = getChatState();
  const found = Object.entries(state.convs).find(([, list]) =>
    list.some(({ wrapId }) => wrapId === oldId),
  );
  if (!found) return;
  const [key, list] = found;
  const renamed = list.map((message) =>
    message.wrapId === oldId ? { ...message, wrapId: newId } : message,
  );
  store.set(changeList(state, key, renamed));
}

/** Pins or unpins a conversation. True if it is pinned now. */
export function togglePin(key: ConversationKey): boolean {
  const state = getChatState();
  if (!state.convs[key]) return false;
  const wasPinned = isPinned(key);
  const others = state.pinned.filter((pinned) => pinned !== key);
  store.set({ ...state, pinned: wasPinned ? others : [...others, key] });
  return !wasPinned;
}

export const isPinned = (key: ConversationKey): boolean => getChatState().pinned.includes(key);

/** Marks every message in the conversation as read. */
export function markConversationRead(key: ConversationKey): void {
  const state = getChatState();
  const list = state.convs[key] ?? [];
  const newest = list.reduce((at, message) => (message.mine ? at : Math.max(at, message.at)), 0);
  const hasLate = list.some(({ late }) => late);
  if (!hasLate && newest <= (state.readHereAt[key] ?? 0)) return;
  const seen = hasLate ? list.map(withoutLate) : list;
  store.set({
    ...changeList(state, key, seen),
    readAt: { ...state.readAt, [key]: Math.max(newest, state.readAt[key] ?? 0) },
    readHereAt: { ...state.readHereAt, [key]: Math.max(newest, state.readHereAt[key] ?? 0) },
  });
}

/** Merges the read marks of the user's other phones. Marks only move forward. True if one did. */
export function mergeReadAt(marks: Readonly<Record<ConversationKey, number>>): boolean {
  const state = getChatState();
  const grown = Object.entries(marks).filter(
    ([key, at]) => key !== '' && Number.isFinite(at) && at > (state.readAt[key] ?? 0),
  );
  if (grown.length === 0) return false;
  store.set({ ...state, readAt: { ...state.readAt, ...Object.fromEntries(grown) } });
  return true;
}

function withoutLate(message: ChatMessage): ChatMessage {
  const { late, ...rest } = message;
  return late ? rest : message;
}
