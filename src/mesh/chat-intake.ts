import { getChatState } from '../chat/chat-store.ts';
import { chatEngine } from '../chat/engine/chat-engine.ts';
import { meshOutbox } from '../chat/mesh-outbox.ts';
import { parseMeshChat, parseMeshPing, readMeshBody } from '../chat/mesh-strings.ts';
import { vaultChatCrypto } from '../core/nostr/chat-signer.ts';
import { eventHashValid, type NostrEvent, parseEvent } from '../core/nostr/events.ts';
import { rememberChatCarry } from './chat-carry.ts';

/**
 * Takes a message or a ping from another phone. The chat receives the message; this phone also passes it on
 * if it is between other users. Null if the text is neither a message nor a ping.
 */
export function intakeMeshChatString(
  text: string,
  now: number,
): 'chat' | 'pings' | 'expired' | 'refused' | null {
  const { v, k } = readMeshBody(text, text.length);
  if (v !== 2) return null;
  const body = k === 'ping' ? parseMeshPing(text, now) : parseMeshChat(text, now);
  if (!body) return 'refused';
  if ('expired' in body) return 'expired';
  if (body.k === 'ping') return 'pings';
  const wrap = parseEvent(body.pkt);
  if (!wrap) return 'refused';
  // While the wallet is locked, the engine keeps the message.
  void chatEngine.ingestExternal(wrap);
  if (body.ttl > 1 && !isOwn(wrap)) void passOn(wrap, text, now);
  return 'chat';
}

/**
 * Passes on only messages with a valid signature. Phones refuse a second message with a known id, so a
 * forged copy would block the true one.
 */
async function passOn(wrap: NostrEvent, meshString: string, carriedAt: number): Promise<void> {
  if (!eventHashValid(wrap) || !(await verify(wrap.pubkey, wrap.id, wrap.sig))) return;
  rememberChatCarry({ wrapId: wrap.id, meshString, carriedAt });
}

/** Checking a signature needs no unlocked wallet. */
const { verify } = vaultChatCrypto(() => '');

/** True if the message is to this user or from this user. */
function isOwn({ id, tags }: NostrEvent): boolean {
  const { owner } = getChatState();
  const isForOwner = tags.some(([name, key]) => name === 'p' && key === owner);
  return isForOwner || meshOutbox.get().some(({ wrapId }) => wrapId === id);
}
