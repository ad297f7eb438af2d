/*
 * Builds the filter lists that the feed reader, the look-ups and the people pulls pass to
 * `subscribeNamed`. Nothing is remembered between calls: callers supply the keys and cursors.
 * Where a cursor is used, 0 leads to a first request with a limit, and a positive one to a `since`
 * shortly before it. Long author lists are split over several filters, and an event needs to match
 * only one of them.
 */
import type { RelayFilter } from '../../core/nostr/relay-subscriptions.ts';
import {
  DELETE_KIND,
  FOLLOWS_KIND,
  NOTE_KIND,
  PROFILE_KIND,
  REACTION_KIND,
  RELAYS_KIND,
  REPOST_KIND,
  ZAP_KIND,
} from '../parse-social.ts';

const SQUARE_WINDOW = 50;
const SQUARE_REACTIONS = 250;
const FIRST_LIMIT = 100;
const TAG_LIMIT = 100;
const AUTHOR_CHUNK = 256;
/** A relay may receive an event some time after the event's date. */
const OVERLAP_SEC = 60;

const TO_NOTES = [DELETE_KIND, REPOST_KIND, REACTION_KIND, ZAP_KIND];
const ABOUT_NOTES = [NOTE_KIND, ...TO_NOTES];

type Filters = readonly RelayFilter[];

/** The first request has separate limits, because a busy feed has many reactions for each note. */
export const squareFilters = (cursor: number): Filters =>
  cursor > 0
    ? [{ kinds: ABOUT_NOTES, since: since(cursor) }]
    : [
        { kinds: [NOTE_KIND], limit: SQUARE_WINDOW },
        { kinds: TO_NOTES, limit: SQUARE_REACTIONS },
      ];

/** For people who were just followed, older notes are requested, too. */
export const followingFilters = (
  known: readonly string[],
  added: readonly string[],
  cursor: number,
): Filters => {
  // Zaps are missing because a zap receipt is signed by the recipient's wallet service, not by the
  // followed person.
  const kinds = [NOTE_KIND, DELETE_KIND, REPOST_KIND, REACTION_KIND];
  return [
    ...chunk(known).map((authors) => ({ kinds, authors, ...newerThan(cursor) })),
    ...chunk(added).map((authors) => ({ kinds, authors, limit: FIRST_LIMIT })),
  ];
};

export const notifyFilters = (owner: string, cursor: number): Filters => [
  {
    kinds: [NOTE_KIND, FOLLOWS_KIND, REPOST_KIND, REACTION_KIND, ZAP_KIND],
    '#p': [owner],
    ...newerThan(cursor),
  },
];

/** The user's own events, which he may have published on another phone. */
export const selfFilters = (owner: string, noteId: string | null = null): Filters => [
  { kinds: [PROFILE_KIND, FOLLOWS_KIND, RELAYS_KIND], authors: [owner] },
  { kinds: [NOTE_KIND], authors: [owner], limit: FIRST_LIMIT },
  { kinds: [DELETE_KIND], authors: [owner], limit: FIRST_LIMIT },
  ...(noteId ? [{ kinds: [REPOST_KIND, REACTION_KIND], authors: [owner], '#e': [noteId] }] : []),
];

/**
 * Without keys there is no filter, so the `Infinity` that `PeoplePull` computes when nobody is
 * known never reaches a relay.
 */
export const peopleFilters = (
  keys: readonly string[],
  kinds: readonly number[],
  sinceSec?: number,
): Filters =>
  chunk(keys).map((authors) => ({
    kinds,
    authors,
    ...(sinceSec !== undefined && { since: sinceSec }),
  }));

/**
 * The first note needs its own filter, because `#e` finds only events that refer to it.
 */
export const threadFilters = (root: string, noteIds: readonly string[]): Filters => [
  { ids: [root] },
  { kinds: ABOUT_NOTES, '#e': noteIds },
];

export const tagFilters = (tag: string): Filters => [
  { kinds: [NOTE_KIND], '#t': [tag], limit: TAG_LIMIT },
];

const newerThan = (cursor: number) =>
  cursor > 0 ? { since: since(cursor) } : { limit: FIRST_LIMIT };

/**
 * A cursor of 1000 gives 940, and 30 gives 0 instead of a negative time.
 */
const since = (cursor: number): number => Math.max(0, cursor - OVERLAP_SEC);

/**
 * 600 keys give chunks of 256, 256 and 88.
 */
const chunk = (keys: readonly string[]): string[][] =>
  Array.from({ length: Math.ceil(keys.length / AUTHOR_CHUNK) }, (_, at) =>
    keys.slice(at * AUTHOR_CHUNK, (at + 1) * AUTHOR_CHUNK),
  );
