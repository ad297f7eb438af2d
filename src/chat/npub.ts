import { parseHex } from '../core/bytes.ts';
import { bech32Encode } from '../core/nostr/bech32.ts';

/** Anything that is no hex, as a group's key, stays as it is. */
export function npubOf(key: string): string {
  const bytes = parseHex(key);
  return bytes ? bech32Encode('npub', bytes) : key;
}

/** How somebody without a name is called, everywhere: as his key begins and ends. */
export function shortPubOf(key: string): string {
  const npub = npubOf(key);
  return npub === key ? key : `${npub.slice(0, 10)}…${npub.slice(-4)}`;
}
