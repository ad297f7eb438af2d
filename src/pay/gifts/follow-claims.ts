import type { ChatState } from '../../chat/chat-state.ts';
import { getChatState, subscribeChat } from '../../chat/chat-store.ts';
import { claimedTokenOf } from '../../chat/read-envelope.ts';
import { getEtransferStore } from '../etransfer/etransfer-store.ts';

/**
 * Calls back when a message says that one of the user's own transfers was claimed, because the recipient is
 * then waiting for the money. Any member can write such a message, so it proves nothing. The returned
 * function stops it.
 */
export function followClaims(onClaimed: () => void): () => void {
  let before = getChatState();
  return subscribeChat(() => {
    const tokens = newClaims(before, getChatState());
    before = getChatState();
    if (getEtransferStore().intents.some(({ token }) => tokens.includes(token))) onClaimed();
  });
}

function newClaims(before: ChatState, now: ChatState): (string | null)[] {
  return Object.entries(now.convs).flatMap(([key, messages]) => {
    const old = before.convs[key];
    if (messages === old) return [];
    const known = new Set(old);
    return messages.filter((message) => !known.has(message)).map(claimedTokenOf);
  });
}
