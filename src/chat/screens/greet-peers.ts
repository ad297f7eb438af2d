import { type ConversationKey, isGroupKey } from '../chat-state.ts';
import { getChatState } from '../chat-store.ts';
import { peersWithQueuedFiles } from '../media/p2p-queue.ts';
import { greet } from '../media/run-transfers.ts';
import { contentOf } from '../read-envelope.ts';
import { listPeers } from './send-media.ts';

/**
 * Tells the members of an opened conversation that the user is online, so that waiting files can be
 * transferred. Strangers aren't told: they would learn that their message was opened, and other Nostr apps
 * would show the greeting as a message.
 */
export function greetPeers(key: ConversationKey): void {
  const waiting = peersWithQueuedFiles();
  const isCalled = (peer: string) => waiting.includes(peer) || (!isGroupKey(key) && hasApp(peer));
  for (const peer of listPeers(key)) if (isCalled(peer)) greet(peer);
}

/** True if both have written to each other, and the peer uses this app: no other app writes envelopes. */
function hasApp(peer: string): boolean {
  const list = getChatState().convs[peer] ?? [];
  return (
    list.some(({ mine }) => mine) &&
    list.some((message) => !message.mine && contentOf(message).envelope !== null)
  );
}
