import { asciiBytes, bytesToHex } from '../bytes.ts';
import { sha256 } from '../digest/sha256.ts';
import { nowSec } from '../now-sec.ts';
import type { ChatCrypto } from './chat-signer.ts';
import { eventId, type NostrEvent, type UnsignedEvent } from './events.ts';

const AUTH_KIND = 22_242;
/** "[", the first character of the text whose digest is an event's id. */
const EVENT_START = 0x5b;

/** Signs an event with the user's key. */
export async function signEvent(
  crypto: ChatCrypto,
  event: Omit<UnsignedEvent, 'pubkey'>,
): Promise<NostrEvent> {
  const { created_at, kind, tags, content } = event;
  const unsigned = { pubkey: await crypto.myPubkey(), created_at, kind, tags, content };
  const id = eventId(unsigned);
  return { id, ...unsigned, sig: await crypto.sign(id) };
}

/** Signs the log-in event for a relay (NIP-42). Null if the wallet can't sign now. */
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
 * Logs in to a web service with a signature over the digest of its challenge. A challenge that looks like a
 * serialized event is refused: the service could use the signature to publish an event in the user's name.
 */
export async function signChallenge(crypto: ChatCrypto, challenge: string): Promise<string> {
  const bytes = asciiBytes(challenge);
  if (bytes[0] === EVENT_START) throw new Error('challenge refused');
  return crypto.sign(bytesToHex(sha256(bytes)));
}
