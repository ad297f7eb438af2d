import { pubkeyForHandle } from './nip05.ts';
import { readPersonKey } from './person-key.ts';

/** Regular expression for "@" and a handle. A full stop after the handle doesn't belong to it. */
export const HANDLE_MENTION = '@[A-Za-z0-9._-]{0,31}[A-Za-z0-9_]';

/**
 * The public key behind a mention. A mention is "@npub1…", "nostr:" and a key (NIP-27), or "@" and a handle
 * from the chat service's directory (NIP-05).
 */
export function mentionTarget(mention: string): string | null {
  const name = mention.replace(/^@/, '');
  return isKeyMention(mention) ? readPersonKey(name) : pubkeyForHandle(name);
}

export const isKeyMention = (mention: string): boolean => /^(@npub1|nostr:)/.test(mention);
