import type { ChatState } from '../../../chat/chat-state.ts';
import { isGroupKey } from '../../../chat/chat-state.ts';
import { conversationActivity } from '../../../chat/conversations.ts';
import { previewText } from '../../../chat/screens/content-text.ts';
import { cutText } from '../../../core/format/cut-text.ts';
import { satsLabel } from '../../../core/format/sats.ts';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import { shownEmoji } from '../../reaction-emoji.ts';
import type { SocialNotification, SocialState } from '../../social-state.ts';
import { namedText } from '../people/named-text.ts';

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

/** What came through the square and by chat, the newest first. Only the user's own server vouches for zaps. */
export const noticeRows = (
  social: SocialState,
  chat: ChatState,
  zapServer: string | null,
): NoticeRow[] =>
  [
    ...social.notifications.map((notice) => toRow(notice, social, zapServer)),
    ...chatRows(chat),
  ].sort((a, b) => b.at - a.at);

function toRow(
  notice: SocialNotification,
  { notes, notifySeen }: SocialState,
  zapServer: string | null,
): NoticeRow {
  const { id, actor, kind, target, at } = notice;
  const isText = kind === 'reply' || kind === 'mention';
  const noteId = kind === 'follow' ? null : isText ? id : target;
  return {
    key: id,
    actor,
    verb: kind === 'zap' && !target ? t('zapped you') : t(VERBS[kind]),
    detail: detailOf(notice, notes.get(id)?.text, zapServer),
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

function detailOf(
  { kind, msat, emoji, excerpt, server }: SocialNotification,
  text: string | undefined,
  zapServer: string | null,
): string | null {
  if (kind === 'zap') {
    const isTrue = msat !== null && server !== null && server === zapServer;
    return isTrue ? t('{amount} sats', { amount: satsLabel(msat) }) : null;
  }
  if (emoji) return shownEmoji(emoji);
  // The excerpt may have been cut in the middle of a name.
  return excerpt && cutText(namedText(text ?? excerpt), LONGEST_DETAIL);
}

const LONGEST_DETAIL = 120;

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
