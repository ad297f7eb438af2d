/*
 * Lists the notifications of the public feed and of chats, and leads from a row to what it is
 * about. The rows are built from both stores and the names on each draw. A chat row goes to
 * onOpenChat; another row leaves its layer in wantedLayer, from where the feed takes it.
 */
import { useEffect } from 'react';
import { useChat } from '../../../chat/chat-store.ts';
import { useNames } from '../../../chat/names.ts';
import { t } from '../../../i18n/translate.ts';
import { Contained } from '../../../ui/components/Contained.tsx';
import { EmptyState } from '../../../ui/components/EmptyState.tsx';
import { FullScreenPanel } from '../../../ui/components/FullScreenPanel.tsx';
import { Bell } from '../../../ui/icons/icons.tsx';
import { socialEngine } from '../../engine/social-engine.ts';
import { markNotificationsSeen, useSocial } from '../../social-store.ts';
import { wantedLayer } from '../feed/layers.ts';
import { NoteScroll } from '../NoteScroll.tsx';
import { NoticeLine } from './NoticeLine.tsx';
import { type NoticeRow, noticeRows } from './notice-rows.ts';

type Props = {
  readonly onClose: () => void;
  /** Both must show the public feed, which then opens the thread or the person. */
  readonly onThread: () => void;
  readonly onAuthor: () => void;
  /** Called with the other person's key, or null for a group. */
  readonly onOpenChat: (peer: string | null) => void;
};

/** Notifications from the public feed and from chats. */
export function NotificationsView({ onClose, onThread, onAuthor, onOpenChat }: Props) {
  const social = useSocial((state) => state);
  const chat = useChat();
  const names = useNames();
  // Runs once when the view opens, not again for notifications that arrive meanwhile.
  useEffect(markNotificationsSeen, []);

  function open({ opens }: NoticeRow): void {
    if (opens.kind === 'chat') {
      onOpenChat(opens.peer);
      return;
    }
    // Stored before the feed is shown: a feed that mounts now reads it in its first effect, and a
    // mounted one hears of it through its subscription.
    wantedLayer.set(opens);
    if (opens.kind === 'thread') onThread();
    else onAuthor();
  }

  // The detail of a chat row is a getter that is first read in NoticeLine, so a failure stays
  // within that row's Contained.
  return (
    <FullScreenPanel title={t('Notifications')} onClose={onClose}>
      <NoteScroll
        onRefresh={() => socialEngine.refresh()}
        rows={noticeRows(social, chat, names).map((row) => (
          <Contained key={row.key} name="notice" of={row.at}>
            <NoticeLine row={row} onPress={() => open(row)} />
          </Contained>
        ))}
        empty={
          <EmptyState
            icon={<Bell size={26} />}
            title={t('No notifications yet')}
            hint={t('Mentions, replies, reactions, follows and new messages land here.')}
          />
        }
      />
    </FullScreenPanel>
  );
}
