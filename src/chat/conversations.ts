import { remember } from '../core/remember.ts';
import {
  type ChatMessage,
  type ChatState,
  type ConversationActivity,
  type ConversationKey,
  type ConversationRow,
  isGroupKey,
} from './chat-state.ts';
import { getChatState } from './chat-store.ts';
import { contactFor } from './contacts.ts';
import { lastAt } from './filing.ts';
import { contentOf } from './read-envelope.ts';

type MessageList = readonly ChatMessage[];

export function unreadCountOf(key: ConversationKey, state = getChatState()): number {
  const list = state.convs[key];
  if (!list) return 0;
  const times = incomingTimesOf(list);
  const read = times.findIndex((at) => at <= (state.readAt[key] ?? 0));
  return read < 0 ? times.length : read;
}

/** One for each conversation that holds a message, the newest first. */
export function conversationActivity(state = getChatState()): ConversationActivity[] {
  const rows = Object.entries(state.convs).flatMap(([key, list]) => {
    const message = list.findLast(({ mine }) => !mine) ?? list.at(-1);
    if (!message) return [];
    const { sender = key, text, at } = message;
    return [{ key, count: unreadCountOf(key, state), actor: sender, text, at }];
  });
  return rows.toSorted((a, b) => b.at - a.at);
}

export const conversationsWithUnread = (state = getChatState()): ConversationActivity[] =>
  conversationActivity(state).filter(({ count }) => count > 0);

/** Pinned ones first, each part with the newest first; a search looks at names, keys and messages. */
export function filterConversations(
  { convs, pinned }: ChatState,
  search: string,
  nameOf: (key: ConversationKey) => string,
): ConversationRow[] {
  const wanted = search.trim().toLowerCase();
  const isFound = ([key, list]: [ConversationKey, MessageList]) =>
    `${nameOf(key)}\n${key}`.toLowerCase().includes(wanted) || wordsOf(list).includes(wanted);
  return Object.entries(convs)
    .filter((entry) => wanted === '' || isFound(entry))
    .map(([key, list]) => ({ key, last: lastAt(list), pinned: pinned.includes(key) }))
    .toSorted((a, b) => Number(b.pinned) - Number(a.pinned) || b.last - a.last);
}

/** Whom the user writes with but hasn't saved, the newest first. */
export const unsavedPeers = ({ convs, owner } = getChatState()): string[] =>
  Object.entries(convs)
    .filter(([key]) => !isGroupKey(key) && key !== owner && !contactFor(key))
    .toSorted(([, a], [, b]) => lastAt(b) - lastAt(a))
    .map(([key]) => key);

/** Whether this person has ever written to the user, or to a group of his. */
export function hasWritten(peer: string, { convs } = getChatState()): boolean {
  if (convs[peer]?.some(({ mine }) => !mine)) return true;
  return Object.values(convs).some((list) => list.some(({ sender }) => sender === peer));
}

export const unsavedConversationPeerCount = (): number => unsavedPeers().length;

/** When the messages of others came, the newest first; late ones are newer than any read mark. */
const incomingTimesOf = remember((list: MessageList): number[] =>
  list
    .filter(({ mine }) => !mine)
    .map(({ at, late }) => (late ? Number.POSITIVE_INFINITY : at))
    .toSorted((a, b) => b - a),
);

const wordsOf = remember((list: MessageList): string => list.map(wordsIn).join('\n'));

/** What can be read in a message. Photos and voices are long, and have no words. */
const wordsIn = remember((message: ChatMessage): string => {
  if (INLINE_MEDIA.test(message.text.slice(0, 3000))) return '';
  const { text, envelope } = contentOf(message);
  if (!envelope) return text.toLowerCase();
  if (envelope.t === 'msg') return envelope.x.toLowerCase();
  return 'g' in envelope ? (envelope.g ?? '').toLowerCase() : '';
});

/** As such an envelope begins, also inside a group's wrapper. */
const INLINE_MEDIA = /\{\\?"dadu\\?":1,\\?"t\\?":\\?"(voice|image|p2pfile)\\?"/;
