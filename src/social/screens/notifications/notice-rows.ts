import { type ChatGroup, type ChatState, isGroupKey } from '../../../chat/chat-state.ts';
import { conversationActivity } from '../../../chat/conversations.ts';
import type { Names } from '../../../chat/names.ts';
import { previewText } from '../../../chat/screens/content-text.ts';
import { cutText } from '../../../core/format/cut-text.ts';
import { satsLabel } from '../../../core/format/sats.ts';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import { shownEmoji } from '../../reaction-emoji.ts';
import type { SocialNote, SocialNotification, SocialState } from '../../social-state.ts';
import type { Layer } from '../feed/layers.ts';
import { namedText } from '../people/named-text.ts';

/** A row in the list of notifications. */
export type NoticeRow = {
  readonly key: string;
  readonly actor: string;
  /**
   * The name under which chats show this person; null for a notification from the public feed. In a chat, a
   * public name and picture would let a stranger pose as a friend.
   */
  readonly chatName: string | null;
  /** The action, for example "followed you". */
  readonly verb: string;
  readonly detail: string | null;
  readonly at: number;
  readonly isUnread: boolean;
  /** The view that the row opens. A chat without a peer is a group. */
  readonly opens: Layer | { readonly kind: 'chat'; readonly peer: string | null };
};

/**
 * Notifications from the public feed and from chats, the newest first. A zap's amount is shown only if the
 * user's own server signed the receipt.
 */
export const noticeRows = (
  social: SocialState,
  chat: ChatState,
  { shortPub }: Pick<Names, 'shortPub'>,
): NoticeRow[] =>
  [
    ...social.notifications.map((notice) => toRow(notice, social)),
    ...chatRows(chat, shortPub),
  ].sort((a, b) => b.at - a.at);

function toRow(
  notice: SocialNotification,
  { notes, notifySeen, zapServers }: SocialState,
): NoticeRow {
  const { id, actor, kind, target, at } = notice;
  const isText = kind === 'reply' || kind === 'mention';
  const noteId = kind === 'follow' ? null : isText ? id : target;
  return {
    key: id,
    actor,
    chatName: null,
    verb: kind === 'zap' && !target ? t('zapped you') : t(VERBS[kind]),
    detail: detailOf(notice, notes.get(id)?.text, zapServers),
    at,
    isUnread: at > notifySeen,
    opens: placeOf(notes.get(noteId ?? '')) ?? { kind: 'author', pub: actor },
  };
}

/** The layer for a note. A reply opens the thread of the note that it answers. */
function placeOf(note: SocialNote | undefined): Layer | null {
  if (!note) return null;
  const { id, reply } = note;
  return reply ? { kind: 'thread', id: reply, replyId: id } : { kind: 'thread', id };
}

const VERBS = en({
  mention: 'mentioned you',
  reply: 'replied to your note',
  reaction: 'reacted to your note',
  repost: 'reposted your note',
  zap: 'zapped your note',
  follow: 'followed you',
});

function detailOf(
  { kind, msat, emoji, excerpt, server }: SocialNotification,
  text: string | undefined,
  zapServers: readonly string[],
): string | null {
  if (kind === 'zap') {
    const isTrue = msat !== null && server !== null && zapServers.includes(server);
    return isTrue ? t('{amount} sats', { amount: satsLabel(msat) }) : null;
  }
  if (emoji) return shownEmoji(emoji);
  // The stored excerpt may end in the middle of a mention, so the full text is preferred.
  return excerpt && cutText(namedText(text ?? excerpt), LONGEST_DETAIL);
}

const LONGEST_DETAIL = 120;

const chatVerb = (group: ChatGroup | undefined): string =>
  group ? t('wrote in {group}', { group: group.name }) : t('messaged you');

const chatRows = (chat: ChatState, shortPub: Names['shortPub']): NoticeRow[] =>
  conversationActivity(chat)
    // In the other conversations nobody has answered yet.
    .filter(({ key }) => chat.convs[key]?.some(({ mine }) => !mine))
    .map(({ key, count, actor, text, at }) => ({
      key,
      actor,
      chatName: shortPub(actor),
      verb: [chatVerb(chat.groups[key]), ...(count > 1 ? [count] : [])].join(' · '),
      // A getter, so that an unreadable message only breaks its own row.
      get detail() {
        return previewText(text);
      },
      at,
      isUnread: count > 0,
      opens: { kind: 'chat', peer: isGroupKey(key) ? null : actor },
    }));
