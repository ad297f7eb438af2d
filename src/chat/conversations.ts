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

/** One entry per conversation with messages, newest first. */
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

/**
 * Pinned conversations first, then the others, each sorted by the newest message. The search covers names,
 * keys and messages.
 */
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

/** People with whom the user has a conversation but who aren't contacts, newest first. */
export const unsavedPeers = ({ convs, owner } = getChatState()): string[] =>
  Object.entries(convs)
    .filter(([key]) => !isGroupKey(key) && key !== owner && !contactFor(key))
    .toSorted(([, a], [, b]) => lastAt(b) - lastAt(a))
    .map(([key]) => key);

/** Whether this person has ever written to the user or in one of the user's groups. */
export function hasWritten(peer: string, { convs } = getChatState()): boolean {
  if (convs[peer]?.some(({ mine }) => !mine)) return true;
  return Object.values(convs).some((list) => list.some(({ sender }) => sender === peer));
}

export const unsavedConversationPeerCount = (): number => unsavedPeers().length;

/** The dates of the messages from others, newest first. A late message counts as newer than any read mark. */
const incomingTimesOf = remember((list: MessageList): number[] =>
  list
    .filter(({ mine }) => !mine)
    .map(({ at, late }) => (late ? Number.POSITIVE_INFINITY : at))
    .toSorted((a, b) => b - a),
);

const wordsOf = remember((list: MessageList): string => list.map(wordsIn).join('\n'));

/** The searchable text of a message. Photos and voice messages are long and contain no words. */
const wordsIn = remember((message: ChatMessage): string => {
  if (INLINE_MEDIA.test(message.text.slice(0, 3000))) return '';
  const { text, envelope } = contentOf(message);
  if (!envelope) return text.toLowerCase();
  if (envelope.t === 'msg') return envelope.x.toLowerCase();
  return 'g' in envelope ? (envelope.g ?? '').toLowerCase() : '';
});

/** The beginning of a media envelope, also inside a group message. */
const INLINE_MEDIA = /\{\\?"dadu\\?":1,\\?"t\\?":\\?"(voice|image|p2pfile)\\?"/;
