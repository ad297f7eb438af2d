import { asciiBytes, bytesToHex } from '../bytes.ts';
import { sha256 } from '../digest/sha256.ts';
import { nowSec } from '../now-sec.ts';
import type { ChatCrypto } from './chat-signer.ts';
import { eventId, type NostrEvent, type UnsignedEvent } from './events.ts';

const AUTH_KIND = 22_242;
/** "[": with it begins the text that an event's id is the digest of. */
const EVENT_START = 0x5b;

/** An event in the user's name. */
export async function signEvent(
  crypto: ChatCrypto,
  event: Omit<UnsignedEvent, 'pubkey'>,
): Promise<NostrEvent> {
  const { created_at, kind, tags, content } = event;
  const unsigned = { pubkey: await crypto.myPubkey(), created_at, kind, tags, content };
  const id = eventId(unsigned);
  return { id, ...unsigned, sig: await crypto.sign(id) };
}

/** Tells a relay who we are (NIP-42); null while nobody can sign. */
export async function signRelayAuth(
  crypto: ChatCrypto,
  challenge: string,
  relayUrl: string,
): Promise<NostrEvent | null> {
  const tags = [
    ['relay', relayUrl],
    ['challenge', challenge],
  ];
  const created_at = nowSec();
  return signEvent(crypto, { created_at, kind: AUTH_KIND, tags, content: '' }).catch(() => null);
}

/**
 * Proves to a web service who we are, by a signature over the digest of its challenge. A service that
 * could choose any text could have an event signed in the user's name: such a text is refused.
 */
export async function signChallenge(crypto: ChatCrypto, challenge: string): Promise<string> {
  const bytes = asciiBytes(challenge);
  if (bytes[0] === EVENT_START) throw new Error('challenge refused');
  return crypto.sign(bytesToHex(sha256(bytes)));
}
