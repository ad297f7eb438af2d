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
 * The app may have ended between the queue's writing and the conversation's: what goes out now stands in
 * its conversation, and no longer in the field, where the user would send it again.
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
  // Some go out without a new message of the user's: who joined a group, whom it has no room for, what a new member
  // is sent again, and to his other phones what he has claimed.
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
