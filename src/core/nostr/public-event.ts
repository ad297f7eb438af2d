import { settings } from '../../settings.ts';
import { nowSec } from '../now-sec.ts';
import { isRecord, parseJson } from '../parse.ts';
import type { ChatCrypto } from './chat-signer.ts';
import type { NostrEvent } from './events.ts';
import { HANDLE_MENTION, mentionTarget } from './mention.ts';
import { signEvent } from './sign.ts';

export type Tag = readonly string[];

/**
 * The place of a reply in its thread. For a direct reply to the thread's first note, root and parent are
 * the same.
 */
export type ReplyRef = {
  readonly root: string;
  readonly parent: string;
  readonly parentAuthor: string;
};

/** The note that a reaction or repost refers to. */
export type NoteRef = { readonly id: string; readonly author: string };

/** The fields of a profile that the user can edit. */
export type ProfileInput = {
  readonly name?: string;
  readonly displayName?: string;
  readonly about?: string;
  readonly picture?: string;
  readonly nip05?: string;
  readonly lud16?: string;
};

export type ZapRequestSpec = {
  readonly recipientPub: string;
  /** Absent when the zap goes to a person, not to a note. */
  readonly noteId?: string;
  readonly amountMsat: number;
  /** The server's URL in bech32, in upper case. */
  readonly lnurl: string;
  readonly relays: readonly string[];
};

export const MAX_FOLLOWS = 512;
const MOST_HASHTAGS = 4;
const MOST_MENTIONS = 8;
const MOST_ZAP_RELAYS = 4;

/** Regular expression for the word of a hashtag: letters of all languages with their combining marks. */
export const TAG_WORD = '[\\p{L}\\p{M}\\p{N}_]{1,32}';
const HASHTAG = new RegExp(`(?<=^|\\s)#(${TAG_WORD})`, 'gu');
const MENTION = new RegExp(
  `(?<=^|\\s)(?:(?:@npub1|nostr:npub1|nostr:nprofile1)[qpzry9x8gf2tvdw0s3jn54khce6mua7l]{20,}|${HANDLE_MENTION})`,
  'g',
);

/** Signs a public event. Returns null if the user's key can't sign now. */
export const signPublicEvent = (
  crypto: ChatCrypto,
  kind: number,
  content: string,
  tags: readonly Tag[],
  created_at = nowSec(),
): Promise<NostrEvent | null> =>
  signEvent(crypto, { created_at, kind, tags, content }).catch(() => null);

/** The tags of a note: its place in the thread (NIP-10), then the mentioned people and the hashtags. */
export function noteTags(text: string, reply?: ReplyRef): Tag[] {
  const position = reply
    ? [
        ['e', reply.root, '', 'root'],
        ['e', reply.parent, '', 'reply'],
        ['p', reply.parentAuthor],
      ]
    : [];
  return [...position, ...mentionsOf(text), ...hashtagsOf(text)];
}

export const reactionTags = (noteId: string, author: string): Tag[] => [
  ['e', noteId],
  ['p', author],
];

export const repostTags = reactionTags;

/**
 * The user's relay list (NIP-65): his notes are on the public feed's relay, and he reads the chat's relay,
 * too.
 */
export const relayListTags = (): Tag[] => [
  ['r', settings.socialRelays[0] ?? ''],
  ['r', settings.relays[0] ?? '', 'read'],
];

export const zapRequestTags = (spec: ZapRequestSpec): Tag[] => [
  ['relays', ...spec.relays.slice(0, MOST_ZAP_RELAYS)],
  ['amount', String(Math.max(1, Math.floor(spec.amountMsat)))],
  ['lnurl', spec.lnurl],
  ['p', spec.recipientPub],
  ...(spec.noteId
    ? [
        ['e', spec.noteId],
        ['k', '1'],
      ]
    : []),
];

/**
 * The published profile with the changed fields. Fields that other apps wrote stay. An empty text removes its
 * field, except for the name, which may be empty.
 */
export function profileContent(input: ProfileInput, published: string | null = null): string {
  const fields = parseJson(published);
  const { name, displayName, about, picture, nip05, lud16 } = input;
  const changes = { name, display_name: displayName, about, picture, nip05, lud16 };
  const given = Object.entries(changes)
    .filter(([, text]) => text !== undefined)
    .map(([key, text]) => [key, key === 'name' ? text : text || undefined]);
  return JSON.stringify({ ...(isRecord(fields) && fields), ...Object.fromEntries(given) });
}

/** Normalizes a hashtag. Relays compare byte by byte, but keyboards encode "ü" in two ways. */
export const toTagName = (word: string): string => word.toLowerCase().normalize('NFC');

export const hashtagsOf = (text = ''): Tag[] =>
  distinct([...text.matchAll(HASHTAG)].map(([, word = '']) => toTagName(word)))
    .slice(0, MOST_HASHTAGS)
    .map((word) => ['t', word]);

export const mentionsOf = (text = ''): Tag[] =>
  distinct([...text.matchAll(MENTION)].flatMap(([mention]) => mentionTarget(mention) ?? []))
    .slice(0, MOST_MENTIONS)
    .map((key) => ['p', key]);

const distinct = (texts: readonly string[]): string[] => [...new Set(texts)];
