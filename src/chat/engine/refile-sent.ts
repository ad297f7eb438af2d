import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import type { QueuedEvent } from '../../core/nostr/event-queue.ts';
import { openOwnSeal } from '../../core/nostr/gift-wrap.ts';
import { groupKey } from '../chat-state.ts';
import { appendOutgoing, getChatState } from '../chat-store.ts';
import { forgetSentDrafts } from '../drafts.ts';
import { dateOf, isPushedOut } from '../filing.ts';
import { parseEnvelope } from '../parse-envelope.ts';
import { contentOf } from '../read-envelope.ts';

/**
 * Files messages that are still in the send queue but not in their conversation, because the app ended
 * between the two writes. Their text is removed from the input field, so that the user doesn't send it
 * twice.
 */
export async function refileSent(
  crypto: ChatCrypto,
  leftOver: readonly QueuedEvent[],
): Promise<void> {
  const ownKey = await crypto.myPubkey();
  for (const entry of leftOver) await refile(crypto, ownKey, entry);
  forgetSentDrafts();
}

async function refile(
  crypto: ChatCrypto,
  ownKey: string,
  { event, seal }: QueuedEvent,
): Promise<void> {
  const recipient = event.tags[0]?.[1];
  if (!seal || !recipient) return;
  const rumor = await openOwnSeal(crypto, seal, recipient).catch(() => null);
  if (!rumor) return;
  const { content, created_at: sentAt } = rumor;
  const group = parseEnvelope(content);
  const isInGroup = group?.t === 'grp';
  const kind = contentOf({ text: content }).envelope?.t;
  // Some queued wraps aren't messages that the user wrote: notes about joining, refusals from a full group,
  // copies for new members, and claims for the user's other phones.
  if (kind === 'joined' || (kind === 'claimed' && recipient === ownKey)) return;
  if (isInGroup && (group.ag || !group.ms.includes(recipient))) return;
  const key = isInGroup ? groupKey(group.gid) : recipient;
  const list = getChatState().convs[key] ?? [];
  const isHeld = list.some(
    (message) => message.mine && message.text === content && dateOf(message) === sentAt,
  );
  if (isHeld || isPushedOut(getChatState(), key, sentAt)) return;
  appendOutgoing(key, event.id, content, sentAt, isInGroup ? ownKey : undefined);
}
