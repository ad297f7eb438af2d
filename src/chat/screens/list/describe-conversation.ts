/*
 * Turns a row of the chat list and the chat state into the texts and flags that a conversation
 * card shows.
 */
import { t } from '../../../i18n/translate.ts';
import type { ChatState, ConversationRow } from '../../chat-state.ts';
import { unreadCountOf } from '../../conversations.ts';
import type { Names } from '../../names.ts';
import { timeLabel } from '../../time-label.ts';
import { shownTextOf } from '../content-text.ts';
import type { ConversationTexts } from './ConversationCard.tsx';

/** The maximum length of a preview. No line is wide enough for more characters. */
const MAX_PREVIEW = 200;

export function describeConversation(
  chat: ChatState,
  { key, last, pinned }: ConversationRow,
  names: Names,
): ConversationTexts {
  // Undefined in a chat with one person: `pub` then falls back to the key, and `size` stays
  // undefined.
  const group = chat.groups[key];
  // Undefined if the conversation is unknown or empty, which leaves the preview and the time
  // blank.
  const message = chat.convs[key]?.at(-1);
  const text = message ? shownTextOf(message).slice(0, MAX_PREVIEW) : '';
  return {
    pub: group?.id ?? key,
    title: names.nameOf(chat, key),
    size: group && t('{count} members', { count: group.members.length }),
    preview: message?.mine ? `${t('You')}: ${text}` : text,
    time: message ? timeLabel(last) : '',
    unread: unreadCountOf(key, chat),
    isPinned: pinned,
  };
}
