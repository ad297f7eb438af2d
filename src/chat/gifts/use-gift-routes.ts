import { useCallback } from 'react';
import type { Push, Route } from '../../app/route.ts';
import type { ConversationKey } from '../chat-state.ts';
import { getChatState } from '../chat-store.ts';
import { claimRouteOf, type Gift, groupIdOf } from './gifts.ts';

/**
 * Opens the screens for giving and claiming money. A conversation that was opened from the list is pushed
 * as a page of its own first, so that the user returns to it.
 */
export function useGiftRoutes(conversation: ConversationKey, onPush: Push, isInList: boolean) {
  const leaveFor = useCallback(
    (route: Route) => {
      if (isInList) onPush({ kind: 'chat', with: conversation });
      onPush(route);
    },
    [conversation, onPush, isInList],
  );
  return {
    give(kind: 'redpacket-create' | 'transfer-create'): void {
      const gid = groupIdOf(conversation);
      leaveFor({ kind, ...(gid === null ? { peer: conversation } : { gid }) });
    },
    /** The same function in every render. */
    open: useCallback(
      (gift: Gift) => {
        const messages = getChatState().convs[conversation] ?? [];
        const route = claimRouteOf(gift, conversation, messages);
        if (route) leaveFor(route);
      },
      [conversation, leaveFor],
    ),
  };
}
