import { subscribeChat } from '../../chat/chat-store.ts';
import { conversationsWithUnread } from '../../chat/conversations.ts';
import { chatEngine } from '../../chat/engine/chat-engine.ts';
import { getAppState } from '../../platform/app-state.ts';
import { notifyNative } from '../../platform/notify/notify.ts';
import { pushNative } from '../../platform/push/push.ts';
import { getPushState } from './push-state.ts';

const PAUSE_MS = 10_000;

/** Tells of new messages while the app is in the background, and never what they say. */
export function announceMessages(notify = notifyNative): () => void {
  let announcedAt = Number.NEGATIVE_INFINITY;
  let unreadCount = countUnread();

  function announce(): void {
    const now = Date.now();
    if (getAppState() === 'active' || !getPushState().enabled || now - announcedAt < PAUSE_MS)
      return;
    announcedAt = now;
    notify?.post().catch(() => {});
  }

  /** The store also changes when the user's own messages go out, and when he reads on another phone. */
  function lookAtChat(): void {
    const former = unreadCount;
    unreadCount = countUnread();
    if (unreadCount > former) announce();
  }

  const ends = [
    subscribeChat(lookAtChat),
    // While the wallet is locked, nobody can say what has come.
    chatEngine.subscribeHeld(announce),
    pushNative?.subscribe(() => chatEngine.poll()),
  ];
  return () => {
    for (const end of ends) end?.();
  };
}

const countUnread = (): number =>
  conversationsWithUnread().reduce((sum, { count }) => sum + count, 0);
