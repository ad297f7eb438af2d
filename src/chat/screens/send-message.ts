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

/** The longest text that an answer may have; a longer one goes without its quote. */
const MAX_REPLY = 4000;

/** Sends what stands in a conversation's field, which is free again at once. */
export async function sendDraft(crypto: ChatCrypto, key: ConversationKey): Promise<void> {
  const draft = getDraft(key);
  const content = contentOfDraft(draft);
  if (!content) return;
  if (isTooLong(key, content)) return toast(t('That message is too long to send.'), 'error');
  const settle = takeDraft(key);
  settle(await sendContent(crypto, key, content));
}

/** Files a message and hands it to the relays; says so when that isn't possible now. */
export async function sendContent(
  crypto: ChatCrypto,
  key: ConversationKey,
  content: string,
  /** Translated; told when it is on its way. */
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

/** The same without a word to the user. Null when nothing could be signed. */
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

/** Plain text unless it answers something. */
export function contentOfDraft({ text, reply }: Draft): string {
  const trimmed = text.trim();
  const canQuote = reply && isPubkey(reply.s) && reply.x && trimmed.length <= MAX_REPLY;
  return trimmed && canQuote ? buildReplyEnvelope(trimmed, reply) : trimmed;
}

/** Whether relays would refuse the message. */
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
