import { bytesToHex } from '../../core/bytes.ts';
import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import { t } from '../../i18n/translate.ts';
import { toast } from '../../ui/toast.tsx';
import { buildGroupMessage, buildReplyEnvelope } from '../build-envelope.ts';
import { type ChatGroup, type ConversationKey, isGroupKey, isPubkey } from '../chat-state.ts';
import { getChatState } from '../chat-store.ts';
import { type Draft, getDraft, takeDraft } from '../drafts.ts';
import { chatEngine } from '../engine/chat-engine.ts';
import { isOverBudget } from '../frame-budget.ts';
import { sendDm, sendGroupMessage } from '../send.ts';

/** The longest text that is sent with the quote of the answered message. A longer text goes without it. */
const MAX_REPLY = 4000;

/** Sends the draft of a conversation. The text field is empty again at once. */
export async function sendDraft(crypto: ChatCrypto, key: ConversationKey): Promise<void> {
  const draft = getDraft(key);
  const content = contentOfDraft(draft);
  if (!content) return;
  if (isTooLong(key, content)) return toast(t('That message is too long to send.'), 'error');
  const settle = takeDraft(key);
  settle(await sendContent(crypto, key, content));
}

/**
 * Stores a message and hands it to the relays. Tells the user if it can't be signed, or waits for a relay.
 */
export async function sendContent(
  crypto: ChatCrypto,
  key: ConversationKey,
  content: string,
  /** A translated notice that is shown when the message is on its way. */
  sentText?: string,
): Promise<boolean> {
  const result = await postContent(crypto, key, content);
  if (!result) {
    toast(t('Could not sign the message. Unlock your wallet and try again.'), 'error');
    return false;
  }
  if (!isGroupKey(key) && result === 'offline') {
    toast(t('Queued - it sends when a relay connects.'), 'ok');
  } else if (sentText) {
    toast(sentText, 'ok');
  }
  return true;
}

/** Like `sendContent`, but shows the user nothing. Null if the message couldn't be signed. */
export async function postContent(
  crypto: ChatCrypto,
  key: ConversationKey,
  content: string,
): Promise<'sent' | 'offline' | null> {
  const group = getChatState().groups[key];
  const wraps = group
    ? await sendToGroup(crypto, group, content)
    : await sendDm(crypto, key, content).then((wrap) => wrap && [wrap]);
  if (!wraps) return null;
  const results = wraps.map((wrap) => chatEngine.publish(wrap));
  return results.includes('offline') ? 'offline' : 'sent';
}

/** Plain text, or the envelope of an answer if the draft quotes a message. */
export function contentOfDraft({ text, reply }: Draft): string {
  const trimmed = text.trim();
  const canQuote = reply && isPubkey(reply.s) && reply.x && trimmed.length <= MAX_REPLY;
  return trimmed && canQuote ? buildReplyEnvelope(trimmed, reply) : trimmed;
}

/** True if relays would refuse the message for its size. */
export function isTooLong(key: ConversationKey, content: string): boolean {
  const group = getChatState().groups[key];
  return isOverBudget(group ? buildGroupMessage(group, content, '0'.repeat(64)) : content);
}

async function sendToGroup(crypto: ChatCrypto, group: ChatGroup, content: string) {
  try {
    const id = bytesToHex(await crypto.random32());
    return await sendGroupMessage(crypto, group, buildGroupMessage(group, content, id));
  } catch {
    return null;
  }
}
