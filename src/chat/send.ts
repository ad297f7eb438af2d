import { bytesToHex } from '../core/bytes.ts';
import type { ChatCrypto } from '../core/nostr/chat-signer.ts';
import { enqueueEvent } from '../core/nostr/event-queue.ts';
import type { NostrEvent } from '../core/nostr/events.ts';
import { buildGiftWrappedDm, buildGiftWrappedFanout } from '../core/nostr/gift-wrap.ts';
import { nowSec } from '../core/now-sec.ts';
import { settings } from '../settings.ts';
import { type ChatGroup, type ConversationKey, groupKey } from './chat-state.ts';
import { appendOutgoing, getChatState } from './chat-store.ts';
import { dateOf } from './filing.ts';

// A message is queued before it is filed. If the app is killed in between, the conversation never shows a
// message that won't be sent.

/**
 * Wraps a message for a peer and files it. The caller publishes the wrap. Null if the signer refuses, for
 * example while the wallet is locked; then nothing is filed.
 */
export async function sendDm(
  crypto: ChatCrypto,
  peer: string,
  text: string,
): Promise<NostrEvent | null> {
  try {
    const sentAt = drawDate(peer);
    const wrap = await buildGiftWrappedDm(crypto, peer, text, sentAt);
    enqueueEvent(wrap, settings.relays);
    appendOutgoing(peer, wrap.id, text, sentAt);
    return wrap;
  } catch {
    return null;
  }
}

/**
 * Wraps a message for every other member and files it once. The caller publishes the wraps. The list is
 * empty if the group has no other members. Null if the signer refuses.
 */
export async function sendGroupMessage(
  crypto: ChatCrypto,
  group: ChatGroup,
  text: string,
): Promise<NostrEvent[] | null> {
  if (!getChatState().owner) return null;
  try {
    const sentAt = drawDate(groupKey(group.id));
    const self = await crypto.myPubkey();
    const recipients = group.members.filter((member) => member !== self);
    const wraps = await buildGiftWrappedFanout(crypto, recipients, text, sentAt);
    // The first wrap is sent last: while it waits, the message is shown as not sent.
    for (const wrap of wraps.toReversed()) enqueueEvent(wrap, settings.relays);
    const wrapId = wraps[0]?.id ?? `local-${bytesToHex(await crypto.random32())}`;
    appendOutgoing(groupKey(group.id), wrapId, text, sentAt, self);
    return wraps;
  } catch {
    return null;
  }
}

/**
 * If the user's last message is dated further ahead than this, the phone's clock was wrong then. The date
 * is ignored.
 */
const MOST_AHEAD_SEC = 86_400;
/** The dates of messages that are being signed and aren't filed yet. */
const lastDates = new Map<ConversationKey, number>();

/**
 * The date for a new message, in seconds. It is later than all of the user's messages in the conversation,
 * because recipients sort by date.
 */
function drawDate(key: ConversationKey): number {
  const now = nowSec();
  const own = (getChatState().convs[key] ?? []).filter(({ mine }) => mine).map(dateOf);
  const next = Math.max(lastDates.get(key) ?? 0, ...own) + 1;
  const date = next > now && next <= now + MOST_AHEAD_SEC ? next : now;
  lastDates.set(key, date);
  return date;
}
