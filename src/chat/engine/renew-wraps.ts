import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import {
  getEventQueue,
  type QueuedEvent,
  replaceQueuedEvent,
} from '../../core/nostr/event-queue.ts';
import { lifeSecOf, wrapSeal } from '../../core/nostr/gift-wrap.ts';
import { renameWrap } from '../chat-store.ts';
import { meshOutboxDrop, meshOutboxPush } from '../mesh-outbox.ts';

/** Older wraps are renewed before they are sent: recipients look back only two days and some hours. */
const OLDEST_SEC = 172_800 + 1800;

export const isTooOld = ({ event, seal }: Pick<QueuedEvent, 'event' | 'seal'>): boolean =>
  seal !== undefined && event.created_at < Date.now() / 1000 - OLDEST_SEC;

/**
 * Renews gift wraps that couldn't be sent for days: with the old date, recipients who are offline now would
 * never request them. It also renews wraps that all relays refuse, because their date may be wrong if the
 * phone's clock is ahead. Only one-time keys sign here, so the wallet may be locked.
 */
export async function renewOldWraps(
  crypto: ChatCrypto,
  refused: ReadonlySet<string>,
): Promise<void> {
  for (const entry of getEventQueue().values()) {
    const { event, seal, queuedAt } = entry;
    const recipient = event.tags[0]?.[1];
    if (!seal || !recipient || !(isTooOld(entry) || refused.has(event.id))) continue;
    const wrap = await wrapSeal(crypto, seal, recipient, lifeSecOf(event));
    // A relay may have accepted the wrap meanwhile.
    if (!getEventQueue().has(event.id)) continue;
    replaceQueuedEvent(event.id, wrap);
    renameWrap(event.id, wrap.id);
    meshOutboxDrop([event.id]);
    meshOutboxPush(wrap, queuedAt);
  }
}
