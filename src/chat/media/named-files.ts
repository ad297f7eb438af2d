import type { ChatMessage } from '../chat-state.ts';
import { mediaOf } from './media.ts';
import { p2pQueue } from './p2p-queue.ts';

/** The files of this phone that these messages show, and those that wait for somebody. */
export function namesIn(messages: readonly ChatMessage[]): ReadonlySet<string> {
  const names = new Set(p2pQueue.get().map(({ f }) => f));
  for (const message of messages) {
    const source = mediaOf(message)?.source;
    if (source?.in === 'phone') names.add(source.name);
  }
  return names;
}
