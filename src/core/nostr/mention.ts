import { pubkeyForHandle } from './nip05.ts';
import { readPersonKey } from './person-key.ts';

/** "@" and a name of the directory, as a regular expression. The end of a sentence is no part of it. */
export const HANDLE_MENTION = '@[A-Za-z0-9._-]{0,31}[A-Za-z0-9_]';

/**
 * The key that a mention names: "@npub1…", "nostr:" and a key as other programs write it (NIP-27), or "@" and a handle
 * of the chat service's directory.
 */
export function mentionTarget(mention: string): string | null {
  const name = mention.replace(/^@/, '');
  return isKeyMention(mention) ? readPersonKey(name) : pubkeyForHandle(name);
}

export const isKeyMention = (mention: string): boolean => /^(@npub1|nostr:)/.test(mention);
