import { settings } from '../../settings.ts';
import { nowSec } from '../now-sec.ts';
import { isRecord, parseJson } from '../parse.ts';
import type { ChatCrypto } from './chat-signer.ts';
import type { NostrEvent } from './events.ts';
import { HANDLE_MENTION, mentionTarget } from './mention.ts';
import { signEvent } from './sign.ts';

export type Tag = readonly string[];

/** Where an answer stands. An answer to the thread's first note names that one twice. */
export type ReplyRef = {
  readonly root: string;
  readonly parent: string;
  readonly parentAuthor: string;
};

/** A note that somebody reacts to or reposts. */
export type NoteRef = { readonly id: string; readonly author: string };

/** A profile as its owner wrote it. */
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
  /** Absent when a person is zapped. */
  readonly noteId?: string;
  readonly amountMsat: number;
  /** In bech32, upper case. */
  readonly lnurl: string;
  readonly relays: readonly string[];
};

export const MAX_FOLLOWS = 512;
const MOST_HASHTAGS = 4;
const MOST_MENTIONS = 8;
const MOST_ZAP_RELAYS = 4;

/** The word of a hashtag, as a regular expression: letters of all languages, with their marks. */
export const TAG_WORD = '[\\p{L}\\p{M}\\p{N}_]{1,32}';
const HASHTAG = new RegExp(`(?<=^|\\s)#(${TAG_WORD})`, 'gu');
const MENTION = new RegExp(
  `(?<=^|\\s)(?:(?:@npub1|nostr:npub1|nostr:nprofile1)[qpzry9x8gf2tvdw0s3jn54khce6mua7l]{20,}|${HANDLE_MENTION})`,
  'g',
);

/** An event that everybody may read; null while the user's key can't sign. */
export const signPublicEvent = (
  crypto: ChatCrypto,
  kind: number,
  content: string,
  tags: readonly Tag[],
  created_at = nowSec(),
): Promise<NostrEvent | null> =>
  signEvent(crypto, { created_at, kind, tags, content }).catch(() => null);

/** The marks of NIP-10 for an answer, then whom and what the text names. */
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

/** Where others find the user: his notes on the public feed's relay, what is for him on the chat's, too. */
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
 * The published profile with these texts in the place of its own; whatever else others wrote there stays. An
 * empty text removes what it names; only the name may be empty.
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

/** Relays compare letter by letter, and keyboards write "ü" in two ways. */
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
