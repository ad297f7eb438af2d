/*
 * Turns events into typed records, with one parser for each kind that is handled. A parser checks
 * the kind, reads ids and keys through `idsOf`, which drops malformed ones, and adds the common
 * fields with `headOf`. Notes and reactions that are too long are rejected as a whole, whereas
 * lists and profile fields are cut to their maximum. The parsers share no state, so they can be
 * called in any order.
 */
import { cutText } from '../core/format/cut-text.ts';
import { bolt11AmountMsat } from '../core/format/sats.ts';
import { isHexId, type NostrEvent, parseEvent } from '../core/nostr/events.ts';
import { TAG_WORD, toTagName } from '../core/nostr/public-event.ts';
import { parseJson } from '../core/parse.ts';
import { MAX_FOLLOWS, type SocialNote, type SocialProfile } from './social-state.ts';

/**
 * An event doesn't tell in which feeds it was found, so `feeds` has to be added by whoever stores
 * the note.
 */
export type ParsedNote = Omit<SocialNote, 'feeds'>;

type Parsed = { readonly id: string; readonly pubkey: string; readonly at: number };

/** An empty emoji means that the reaction was removed. */
export type SocialReaction = Parsed & { readonly target: string; readonly emoji: string };
export type SocialRepost = Parsed & { readonly target: string; readonly inner: ParsedNote | null };
export type FollowList = Parsed & { readonly follows: readonly string[] };
export type RelayList = Parsed & {
  readonly read: readonly string[];
  readonly write: readonly string[];
};
export type DeleteRequest = Parsed & { readonly targets: readonly string[] };
export type ZapReceipt = {
  readonly id: string;
  /** The key that signed the receipt. */
  readonly server: string;
  /**
   * The key in the "P" tag, or the server's key if the receipt has no valid one.
   */
  readonly sender: string;
  readonly at: number;
  /** The zapped note; null if the zap was for a person. */
  readonly target: string | null;
  readonly recipient: string;
  /** The amount in millisatoshis; null if the invoice has none. */
  readonly msat: number | null;
};

export const PROFILE_KIND = 0;
export const NOTE_KIND = 1;
export const FOLLOWS_KIND = 3;
export const DELETE_KIND = 5;
export const REPOST_KIND = 6;
export const REACTION_KIND = 7;
export const ZAP_KIND = 9735;
export const RELAYS_KIND = 10_002;

/**
 * Like the limit for reactions, this counts UTF-16 code units, so an emoji may use up two or more.
 */
const MAX_NOTE_TEXT = 2000;
const MAX_REACTION = 16;
const MAX_MENTIONS = 64;
const MAX_HASHTAGS = 8;
const MAX_TARGETS = 64;
const MAX_RELAYS = 50;

/**
 * Anchored at both ends, so that a value such as "a-b" is rejected and not accepted for the "a" it
 * begins with.
 */
const WHOLE_TAG = new RegExp(`^${TAG_WORD}$`, 'u');
const RELAY_URL = /^wss:\/\/[a-z0-9-]+(\.[a-z0-9-]+)+(:\d+)?\/?$/i;

// Each parser returns null for events of other kinds and for invalid events.

export function parseNote(event: NostrEvent): ParsedNote | null {
  if (event.kind !== NOTE_KIND || event.content.length > MAX_NOTE_TEXT) return null;
  // Without the "#" and in the form of `toTagName`, different spellings of a hashtag become equal,
  // so `distinct` can merge them. This must happen before the test against `WHOLE_TAG`, which
  // expects no "#".
  const hashtags = valuesOf(event, 't').map((value) => toTagName(value.replace(/^#/, '')));
  return {
    ...headOf(event),
    text: event.content,
    ...findPlace(event),
    mentions: distinct(idsOf(event, 'p'), MAX_MENTIONS),
    tags: distinct(
      hashtags.filter((tag) => WHOLE_TAG.test(tag)),
      MAX_HASHTAGS,
    ),
  };
}

export function parseReaction(event: NostrEvent): SocialReaction | null {
  // The last "e" tag is the note (NIP-25). Earlier ones may name its thread.
  const target = idsOf(event, 'e').at(-1);
  if (event.kind !== REACTION_KIND || !target || event.content.length > MAX_REACTION) return null;
  return { ...headOf(event), target, emoji: event.content };
}

/** Doesn't check the signature of the note inside the repost. The caller must do that. */
export function parseRepost(event: NostrEvent): SocialRepost | null {
  // A repost belongs to its first valid "e" tag, unlike a reaction, which belongs to its last.
  const target = firstETag(event);
  if (event.kind !== REPOST_KIND || !target) return null;
  const inner = parseEvent(event.content);
  // `inner` is null if the content is no event or no valid note. The repost still counts, as
  // `target` is known.
  return { ...headOf(event), target, inner: inner && parseNote(inner) };
}

export function parseZap(event: NostrEvent): ZapReceipt | null {
  const [recipient] = idsOf(event, 'p');
  // Only invoices that start with "lnbc" count. If there are several, the last one is used.
  const invoice = valuesOf(event, 'bolt11')
    .filter((value) => value.startsWith('lnbc'))
    .at(-1);
  if (event.kind !== ZAP_KIND || !recipient || !invoice) return null;
  const { id, pubkey: server, at } = headOf(event);
  const sender = idsOf(event, 'P')[0] ?? server;
  const msat = bolt11AmountMsat(invoice);
  return { id, server, sender, at, target: firstETag(event), recipient, msat };
}

export function parseProfile(event: NostrEvent): SocialProfile | null {
  // For another kind this is `false`, which the type check on the next line turns into null like
  // broken JSON.
  const content = event.kind === PROFILE_KIND && parseJson(event.content);
  if (typeof content !== 'object' || content === null) return null;
  // Holds only the object's own fields, so a name that the JSON lacks can't be found on a
  // prototype. A field of a wrong type is read as null and doesn't spoil the others.
  const fields = new Map<string, unknown>(Object.entries(content));
  const read = (name: string, most: number): string | null => {
    const value = fields.get(name);
    return typeof value === 'string' ? cutText(value, most) : null;
  };
  const picture = read('picture', 256);
  return {
    ...headOf(event),
    name: read('name', 64),
    displayName: read('display_name', 64),
    about: read('about', 280),
    picture: picture?.startsWith('https://') ? picture : null,
    nip05: read('nip05', 64),
    lud16: read('lud16', 96),
  };
}

export const parseFollows = (event: NostrEvent): FollowList | null =>
  event.kind === FOLLOWS_KIND
    ? { ...headOf(event), follows: distinct(idsOf(event, 'p'), MAX_FOLLOWS) }
    : null;

export function parseRelayList(event: NostrEvent): RelayList | null {
  if (event.kind !== RELAYS_KIND) return null;
  const relays = event.tags.filter(([name, url]) => name === 'r' && url && RELAY_URL.test(url));
  // Takes the marker to leave out, not the one to keep, so that relays without a marker get into
  // both lists. The maximum applies to each list after this filter.
  const listFor = (other: string): string[] =>
    relays
      .filter(([, , marker]) => marker !== other)
      .map(([, url = '']) => url)
      .slice(0, MAX_RELAYS);
  return { ...headOf(event), read: listFor('write'), write: listFor('read') };
}

export function parseDelete(event: NostrEvent): DeleteRequest | null {
  const targets = distinct(idsOf(event, 'e'), MAX_TARGETS);
  if (event.kind !== DELETE_KIND || targets.length === 0) return null;
  return { ...headOf(event), targets };
}

export const firstETag = (event: NostrEvent): string | null => idsOf(event, 'e')[0] ?? null;

/** The valid ids or keys in all tags with this name. */
export const idsOf = (event: NostrEvent, name: string): string[] =>
  valuesOf(event, name).filter(isHexId);

/**
 * Tags that have a name but no value are left out. An empty value is kept, so callers must check
 * the values themselves.
 */
const valuesOf = ({ tags }: NostrEvent, name: string): string[] =>
  tags.flatMap(([tag, value]) => (tag === name && value !== undefined ? [value] : []));

/** Finds a note's place in its thread. The position of the tags only counts if none has a marker (NIP-10). */
function findPlace(event: NostrEvent): Pick<ParsedNote, 'root' | 'reply'> {
  const tags = event.tags.filter(([name, id]) => name === 'e' && isHexId(id));
  const marked = (wanted: string) => tags.find(([, , , marker]) => marker === wanted)?.[1] ?? null;
  const root = marked('root');
  const reply = marked('reply');
  // A note with only a root marker answers the root itself, so root C alone gives C for both. With
  // only a reply marker the root stays unknown.
  if (root || reply) return { root, reply: reply ?? root };
  return { root: tags[0]?.[1] ?? null, reply: tags.at(-1)?.[1] ?? null };
}

const headOf = ({ id, pubkey, created_at }: NostrEvent): Parsed => ({ id, pubkey, at: created_at });

/**
 * A `Set` keeps the order of first appearance, so the earliest values survive the cut. Duplicates
 * go first and don't use up the maximum.
 */
const distinct = (texts: readonly string[], most: number): string[] =>
  [...new Set(texts)].slice(0, most);
