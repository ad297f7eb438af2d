import { isNip05Loaded, NIP05_DOMAIN, pubkeyForHandle, reloadNip05 } from '../core/nostr/nip05.ts';
import { readPersonKey } from '../core/nostr/person-key.ts';
import { en } from '../core/text.ts';
import { isPubkey } from './chat-state.ts';

/** Reads the public key from a typed or scanned text: 64 hex digits, an npub or an nprofile (NIP-19). */
export function normalizePeer(text: string): string | null {
  const trimmed = text.trim();
  const hex = trimmed.toLowerCase();
  return isPubkey(hex) ? hex : readPersonKey(trimmed);
}

type PeerSearch =
  | { readonly pubkey: string; readonly handle: string | null }
  /** Why nobody was found, in English. */
  | { readonly error: string };

/** Like `normalizePeer`, but it also looks up handles in the chat service's directory. */
export async function findPeer(text: string): Promise<PeerSearch> {
  const pubkey = normalizePeer(text);
  if (pubkey) return { pubkey, handle: null };
  const handle = bareHandle(text);
  if (handle) {
    // The person may have registered his handle after the directory was loaded.
    if (!pubkeyForHandle(handle)) await reloadNip05();
    const owner = pubkeyForHandle(handle);
    if (owner) return { pubkey: owner, handle };
    if (!isNip05Loaded())
      return { error: en('Handles can’t be looked up right now. Try again later.') };
  }
  return { error: en('That does not look like a npub or a public key.') };
}

/** The handle without the domain; null if the text is no handle of this directory. */
function bareHandle(text: string): string | null {
  const trimmed = text.trim();
  const end = `@${NIP05_DOMAIN}`;
  const name = trimmed.toLowerCase().endsWith(end) ? trimmed.slice(0, -end.length) : trimmed;
  return NIP05_DOMAIN && /^[\w.-]+$/.test(name) && !/^n(pub|profile)1/i.test(name) ? name : null;
}
