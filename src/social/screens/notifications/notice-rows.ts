import type { ChatState } from '../../../chat/chat-state.ts';
import { isGroupKey } from '../../../chat/chat-state.ts';
import { conversationActivity } from '../../../chat/conversations.ts';
import { previewText } from '../../../chat/screens/content-text.ts';
import { satsLabel } from '../../../core/format/sats.ts';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import { shownEmoji } from '../../reaction-emoji.ts';
import type { SocialNotification, SocialState } from '../../social-state.ts';

/** One thing that somebody did towards the user. */
export type NoticeRow = {
  readonly key: string;
  readonly actor: string;
  /** What he did. */
  readonly verb: string;
  readonly detail: string | null;
  readonly at: number;
  readonly isUnread: boolean;
  readonly opens: 'thread' | 'author' | { readonly chat: string | null };
};

/** What came through the square and by chat, the newest first. */
export const noticeRows = (social: SocialState, chat: ChatState): NoticeRow[] =>
  [...social.notifications.map((notice) => toRow(notice, social)), ...chatRows(chat)].sort(
    (a, b) => b.at - a.at,
  );

function toRow(notice: SocialNotification, { notes, notifySeen }: SocialState): NoticeRow {
  const { id, actor, kind, target, at } = notice;
  const isText = kind === 'reply' || kind === 'mention';
  const noteId = kind === 'follow' ? null : isText ? id : target;
  return {
    key: id,
    actor,
    verb: kind === 'zap' && !target ? t('zapped you') : t(VERBS[kind]),
    detail: detailOf(notice),
    at,
    isUnread: at > notifySeen,
    opens: noteId && notes.has(noteId) ? 'thread' : 'author',
  };
}

const VERBS = en({
  mention: 'mentioned you',
  reply: 'replied to your note',
  reaction: 'reacted to your note',
  repost: 'reposted your note',
  zap: 'zapped your note',
  follow: 'followed you',
});

const detailOf = ({ kind, msat, emoji, excerpt }: SocialNotification): string | null =>
  kind === 'zap' && msat !== null
    ? t('{amount} sats', { amount: satsLabel(msat) })
    : (emoji && shownEmoji(emoji)) || excerpt;

const chatRows = (chat: ChatState): NoticeRow[] =>
  conversationActivity(chat).map(({ key, count, actor, text, at }) => ({
    key,
    actor,
    verb: count > 1 ? `${t('messaged you')} · ${count}` : t('messaged you'),
    // Read as the row is drawn: a message that can't be read takes no other row with it.
    get detail() {
      return previewText(text);
    },
    at,
    isUnread: count > 0,
    opens: { chat: isGroupKey(key) ? null : actor },
  }));
