import { getChatState } from '../chat/chat-store.ts';
import { chatEngine } from '../chat/engine/chat-engine.ts';
import { meshOutbox } from '../chat/mesh-outbox.ts';
import { parseMeshChat, parseMeshPing, readMeshBody } from '../chat/mesh-strings.ts';
import { vaultChatCrypto } from '../core/nostr/chat-signer.ts';
import { eventHashValid, type NostrEvent, parseEvent } from '../core/nostr/events.ts';
import { rememberChatCarry } from './chat-carry.ts';

/**
 * Takes a message or a ping from another phone. Messages for this user are filed, those between others
 * are passed on. Null for text of another kind.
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
  // Until the wallet is open again, the engine keeps it.
  void chatEngine.ingestExternal(wrap);
  if (body.ttl > 1 && !isOwn(wrap)) void passOn(wrap, text, now);
  return 'chat';
}

/** Nobody takes a message whose id he has: a forged copy would keep the true one from going on. */
async function passOn(wrap: NostrEvent, meshString: string, carriedAt: number): Promise<void> {
  if (!eventHashValid(wrap) || !(await verify(wrap.pubkey, wrap.id, wrap.sig))) return;
  rememberChatCarry({ wrapId: wrap.id, meshString, carriedAt });
}

/** This needs no open wallet. */
const { verify } = vaultChatCrypto(() => '');

/** To this user, or from him. */
function isOwn({ id, tags }: NostrEvent): boolean {
  const { owner } = getChatState();
  const isForOwner = tags.some(([name, key]) => name === 'p' && key === owner);
  return isForOwner || meshOutbox.get().some(({ wrapId }) => wrapId === id);
}
