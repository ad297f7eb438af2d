import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import {
  getEventQueue,
  type QueuedEvent,
  replaceQueuedEvent,
} from '../../core/nostr/event-queue.ts';
import { lifeSecOf, wrapSeal } from '../../core/nostr/gift-wrap.ts';
import { renameWrap } from '../chat-store.ts';
import { meshOutboxDrop, meshOutboxPush } from '../mesh-outbox.ts';

/** Recipients ask relays for wraps of the last two days and an hour. */
const OLDEST_SEC = 172_800 + 1800;

export const isTooOld = ({ event, seal }: Pick<QueuedEvent, 'event' | 'seal'>): boolean =>
  seal !== undefined && event.created_at < Date.now() / 1000 - OLDEST_SEC;

/**
 * Wraps anew what couldn't be sent for days: under its old date no recipient who is offline now would
 * ever ask for it. And what all relays refuse: where the phone's clock is ahead, the date may be, too. Only
 * one-time keys sign here, so the wallet may be locked.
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
    // A relay may have accepted it meanwhile after all.
    if (!getEventQueue().has(event.id)) continue;
    replaceQueuedEvent(event.id, wrap);
    renameWrap(event.id, wrap.id);
    meshOutboxDrop([event.id]);
    meshOutboxPush(wrap, queuedAt);
  }
}
