import { conversationKeyFromEcdh, nip44Decrypt, nip44Encrypt } from '../../core/nip44.ts';
import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import { eventHashValid, type NostrEvent } from '../../core/nostr/events.ts';
import { signEvent } from '../../core/nostr/sign.ts';

/** The event kind for application data (NIP-78). */
export const APP_DATA_KIND = 30_078;

/** Encrypts data to the user's own key, so that the relay can store it but not read it. */
export async function buildAppDataEvent(
  crypto: ChatCrypto,
  name: string,
  text: string,
  created_at: number,
): Promise<NostrEvent> {
  const key = await selfKey(crypto, await crypto.myPubkey());
  const content = nip44Encrypt(text, key, await crypto.random32());
  return signEvent(crypto, { created_at, kind: APP_DATA_KIND, tags: [['d', name]], content });
}

/** The name under which the user stored this event; null if it isn't his or isn't valid. */
export async function appDataName(
  crypto: ChatCrypto,
  ownKey: string,
  event: NostrEvent,
): Promise<string | null> {
  if (event.kind !== APP_DATA_KIND || event.pubkey !== ownKey || !eventHashValid(event))
    return null;
  const name = event.tags.find(([tag]) => tag === 'd')?.[1];
  return name && (await crypto.verify(ownKey, event.id, event.sig)) ? name : null;
}

/** Decrypts the event. Rejects while the wallet is locked. */
export async function openAppDataEvent(crypto: ChatCrypto, event: NostrEvent): Promise<string> {
  return nip44Decrypt(event.content, await selfKey(crypto, event.pubkey));
}

const selfKey = async (crypto: ChatCrypto, ownKey: string) =>
  conversationKeyFromEcdh(await crypto.ecdh(ownKey));
