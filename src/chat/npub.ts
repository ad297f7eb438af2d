import { parseHex } from '../core/bytes.ts';
import { bech32Encode } from '../core/nostr/bech32.ts';

/** Encodes a key as npub. A text that isn't hex, such as a group's key, is returned unchanged. */
export function npubOf(key: string): string {
  const bytes = parseHex(key);
  return bytes ? bech32Encode('npub', bytes) : key;
}

/** The beginning and the end of a person's npub, shown if he has no name. */
export function shortPubOf(key: string): string {
  const npub = npubOf(key);
  return npub === key ? key : `${npub.slice(0, 10)}…${npub.slice(-4)}`;
}
