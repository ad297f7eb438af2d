import { type ConversationKey, isGroupKey } from '../chat-state.ts';
import { getChatState } from '../chat-store.ts';
import { peersWithQueuedFiles } from '../media/p2p-queue.ts';
import { greet } from '../media/run-transfers.ts';
import { contentOf } from '../read-envelope.ts';
import { listPeers } from './send-media.ts';

/**
 * Whoever has files waiting for us, or we for him, hears that the user is there. Strangers don't: it would tell
 * them that their message was opened, and other programs would show it as one.
 */
export function greetPeers(key: ConversationKey): void {
  const waiting = peersWithQueuedFiles();
  const isCalled = (peer: string) => waiting.includes(peer) || (!isGroupKey(key) && hasApp(peer));
  for (const peer of listPeers(key)) if (isCalled(peer)) greet(peer);
}

/** The user has written to him, and he with this app: no other writes envelopes. */
function hasApp(peer: string): boolean {
  const list = getChatState().convs[peer] ?? [];
  return (
    list.some(({ mine }) => mine) &&
    list.some((message) => !message.mine && contentOf(message).envelope !== null)
  );
}
