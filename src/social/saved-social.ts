/*
 * Turns the social state into JSON text and back, and decides when a new text is due. On the way
 * out, subscribeSavedSocial watches the store and calls its listener, which can fetch the text
 * from socialToJson. On the way in, hydrateSocial parses the text, checks it field by field with
 * the small read functions and replaces the whole state. Both directions share `stored`, the state
 * object that counts as saved; a change is noticed by comparing object identity, so the state must
 * be replaced and not mutated in place.
 */
import { readEvent } from '../core/nostr/events.ts';
import type { Tag } from '../core/nostr/public-event.ts';
import { nowSec } from '../core/now-sec.ts';
import { fieldsOf, isRecord, parseJson } from '../core/parse.ts';
import { getAppState, subscribeAppState } from '../platform/app-state.ts';
import {
  emptySocialState,
  type FeedName,
  MAX_FEED_WINDOW,
  MAX_FOLLOWERS,
  MAX_FOLLOWS,
  MAX_NOTIFICATIONS,
  MAX_REPOST_FEED,
  MAX_TOMBSTONES,
  MAX_ZAP_SERVERS,
  NOTIFICATION_KINDS,
  type OwnVersion,
  type RefusedNote,
  type RepostRow,
  type SocialNote,
  type SocialNotification,
  type StoredProfile,
  type StoredReaction,
  type StoredRelayList,
  type StoredZap,
  type Tombstone,
} from './social-state.ts';
import { getSocialState, replaceSocial, subscribeSocial } from './social-store.ts';

/**
 * Changes within this time are saved together, because the first one sets the timer and later ones
 * don't move it.
 */
const SOON_MS = 2000;
/**
 * Counted from the last save, not from the change.
 */
const PAUSE_MS = 120_000;

/** Fields that the user changes himself, or that his next change builds on. They are saved soon. */
const USERS_OWN = [
  'owner',
  'followTags',
  'profileText',
  'heldVersions',
  'refused',
  'notifySeen',
  'zapServers',
  'handle',
  'wizardDone',
  'isOwnKnown',
] as const;

/** The state that was saved last. */
let stored = getSocialState();

/** Maps are written as objects, in the same order. */
export const socialToJson = (): string =>
  JSON.stringify(getSocialState(), (_, value) =>
    value instanceof Map ? Object.fromEntries(value) : value,
  );

/**
 * Calls the listener when the state should be saved: soon after a change by the user, and when he leaves
 * the app. Events of others arrive all the time and can be requested again, and the text is large; so they
 * cause a save only every two minutes.
 */
export function subscribeSavedSocial(listener: () => void): () => void {
  // At most one timer is pending. The two infinite start values mean "nothing is planned" and
  // "nothing was written yet", so even the first event of others is saved after SOON_MS.
  let timer: ReturnType<typeof setTimeout> | undefined;
  let dueAt = Number.POSITIVE_INFINITY;
  let writtenAt = Number.NEGATIVE_INFINITY;

  function stopWaiting(): void {
    clearTimeout(timer);
    dueAt = Number.POSITIVE_INFINITY;
  }

  // Called by the timer and when the app is left. It clears the timer first, so a save on leaving
  // isn't followed by a second one for the same change. `stored` moves on before the listener
  // runs, so changes made from then on count as new.
  function tell(): void {
    stopWaiting();
    if (getSocialState() === stored) return;
    stored = getSocialState();
    writtenAt = performance.now();
    listener();
  }

  // Plans a save, or brings a planned one forward, but never delays it. Example: after a save at
  // 10 s, an event of others at 15 s is due at 130 s. If the user changes his profile at 20 s, the
  // timer is replaced by one for 22 s.
  function takeChange(): void {
    const state = getSocialState();
    if (state === stored) return;
    const soon = performance.now() + SOON_MS;
    // Compares by reference, so a field in USERS_OWN counts as changed as soon as it holds a new
    // object, even one with equal content.
    const isUsers = USERS_OWN.some((field) => state[field] !== stored[field]);
    const next = isUsers ? soon : Math.max(soon, writtenAt + PAUSE_MS);
    if (next >= dueAt) return;
    clearTimeout(timer);
    dueAt = next;
    timer = setTimeout(tell, next - performance.now());
  }

  // Unsubscribing comes before stopWaiting, so no late change can start a new timer. A save that
  // is still pending at the end is cancelled, not carried out.
  const ends = [
    subscribeSocial(takeChange),
    subscribeAppState(() => getAppState() !== 'active' && tell()),
    stopWaiting,
  ];
  return () => {
    for (const end of ends) end();
  };
}

/** Restores the saved state. Damaged entries are dropped, and all others kept. */
export function hydrateSocial(text: string | null): void {
  const saved = parseJson(text);
  // Without a record of notes the text isn't used at all, and the current state stays as it is.
  if (!isRecord(saved) || !isRecord(saved.notes)) return;
  const now = nowSec();
  // A date in the future, from a clock that was wrong, would hide all events until then.
  const readDate = (date: unknown) => (isNumber(date) ? Math.min(date, now) : 0);
  // Read before the rest, because the feed orders below keep only ids that have a note here.
  const notes = readMap(saved.notes, readNote);
  const readOrder = (feed: FeedName) =>
    readList(isRecord(saved.feedOrder) ? saved.feedOrder[feed] : null, readText, MAX_FEED_WINDOW);
  const readRows = (feed: FeedName) =>
    readList(isRecord(saved.repostFeed) ? saved.repostFeed[feed] : null, readRow, MAX_REPOST_FEED);

  // Starts from the empty state, so a field that isn't listed gets its default. `stored` is set
  // before the store is replaced, so that restoring doesn't look like a change to be saved. The
  // inner maps of reactions, reposts and zaps go through `filled`, which removes notes without any
  // valid entry. A damaged cursor becomes 0 instead of being dropped, because readDate has no null
  // result. isOwnKnown needs the list of follow tags too: without it, an empty list would pass for
  // the user's real one.
  stored = {
    ...emptySocialState(readText(saved.owner)),
    notes,
    feedOrder: {
      square: readOrder('square').filter((id) => notes.has(id)),
      following: readOrder('following').filter((id) => notes.has(id)),
    },
    profiles: readMap(saved.profiles, readProfile),
    relayLists: readMap(saved.relayLists, readRelayList),
    follows: readList(saved.follows, readText, MAX_FOLLOWS),
    followTags: readList(saved.followTags, readTag),
    profileText: readText(saved.profileText),
    followsAt: readDate(saved.followsAt),
    heldVersions: readMap(saved.heldVersions, readVersion),
    reactions: readMap(saved.reactions, (entries) => filled(readMap(entries, readReaction))),
    reposts: readMap(saved.reposts, (entries) => filled(readMap(entries, readNumber))),
    zaps: readMap(saved.zaps, (entries) => filled(readMap(entries, readZap))),
    repostFeed: { square: readRows('square'), following: readRows('following') },
    deleted: readList(saved.deleted, readTombstone, MAX_TOMBSTONES),
    refused: readMap(saved.refused, readRefused),
    notifications: readList(saved.notifications, readNotification, MAX_NOTIFICATIONS),
    followers: readList(saved.followers, readText, MAX_FOLLOWERS),
    notifySeen: readDate(saved.notifySeen),
    cursors: readMap(saved.cursors, readDate),
    zapServers: readList(saved.zapServers, readText, MAX_ZAP_SERVERS),
    handle: readText(saved.handle),
    wizardDone: saved.wizardDone === true,
    isOwnKnown: saved.isOwnKnown === true && Array.isArray(saved.followTags),
  };
  replaceSocial(stored);
}

/**
 * Like the other readers here, it returns null if a required field is damaged, and the caller then
 * drops the entry. Damaged optional fields only become null or an empty list. Unknown feed names
 * are removed, but the note stays even if no feed is left.
 */
function readNote(saved: unknown): SocialNote | null {
  if (!isRecord(saved) || !Array.isArray(saved.feeds)) return null;
  const { id, pubkey, at, text, root, reply, mentions, tags, feeds } = saved;
  if (!isText(id) || !isText(pubkey) || !isNumber(at) || !isText(text)) return null;
  return {
    id,
    pubkey,
    at,
    text,
    root: readText(root),
    reply: readText(reply),
    mentions: readList(mentions, readText),
    tags: readList(tags, readText),
    feeds: feeds.filter((feed) => feed === 'square' || feed === 'following'),
  };
}

function readProfile(saved: unknown): StoredProfile | null {
  if (!isRecord(saved) || !isText(saved.pubkey) || !isNumber(saved.at)) return null;
  return {
    pubkey: saved.pubkey,
    at: saved.at,
    name: readText(saved.name),
    displayName: readText(saved.displayName),
    about: readText(saved.about),
    picture: readText(saved.picture),
    nip05: readText(saved.nip05),
    lud16: readText(saved.lud16),
  };
}

/**
 * Only the date is required; a missing list is read as empty.
 */
const readRelayList = (saved: unknown): StoredRelayList | null =>
  isRecord(saved) && isNumber(saved.at)
    ? { read: readList(saved.read, readText), write: readList(saved.write, readText), at: saved.at }
    : null;

/**
 * An `e` without characters is accepted too; reactionsOf and myReaction skip such entries.
 */
const readReaction = (saved: unknown): StoredReaction | null =>
  isRecord(saved) && isText(saved.e) && isNumber(saved.a) ? { e: saved.e, a: saved.a } : null;

function readZap(saved: unknown): StoredZap | null {
  // Older versions of the app stored only the amount of a zap.
  if (isNumber(saved)) return { m: saved };
  if (!isRecord(saved) || !isNumber(saved.m)) return null;
  // `s` is left out if it isn't text. zapsOf then doesn't count the zap on the user's own notes,
  // but still does on notes of others.
  return { m: saved.m, ...(isText(saved.s) && { s: saved.s }) };
}

function readRow(saved: unknown): RepostRow | null {
  if (!isRecord(saved)) return null;
  const { id, by, target, at } = saved;
  return isText(id) && isText(by) && isText(target) && isNumber(at) ? { id, by, target, at } : null;
}

/**
 * One item that isn't text rejects the whole tag, because the items of a Nostr tag have their
 * meaning by position and a gap would shift them.
 */
const readTag = (saved: unknown): Tag | null =>
  Array.isArray(saved) && saved.every(isText) ? saved : null;

/**
 * A damaged tag is dropped alone, and the rest of the version is kept.
 */
const readVersion = (saved: unknown): OwnVersion | null =>
  isRecord(saved) && isNumber(saved.created_at) && isText(saved.content)
    ? {
        created_at: saved.created_at,
        tags: readList(saved.tags, readTag),
        content: saved.content,
        own: readList(saved.own, readText),
      }
    : null;

const readTombstone = (saved: unknown): Tombstone | null =>
  isRecord(saved) && isText(saved.id) && isText(saved.by) ? { id: saved.id, by: saved.by } : null;

/**
 * The event has to pass readEvent again; a missing reason doesn't reject the note.
 */
function readRefused(saved: unknown): RefusedNote | null {
  if (!isRecord(saved)) return null;
  const event = readEvent(saved.event);
  return event && { event, reason: readText(saved.reason) ?? '' };
}

function readNotification(saved: unknown): SocialNotification | null {
  if (!isRecord(saved)) return null;
  const { id, actor, at, target, emoji, excerpt, msat } = saved;
  // Looking the kind up in the list gives it its exact type. An unknown kind gives undefined, and
  // the notification is dropped below.
  const kind = NOTIFICATION_KINDS.find((known) => known === saved.kind);
  if (!isText(id) || !isText(actor) || !isNumber(at) || !kind) return null;
  return {
    id,
    actor,
    at,
    kind,
    target: readText(target),
    emoji: readText(emoji),
    excerpt: readText(excerpt),
    msat: readNumber(msat),
    server: readText(saved.server),
  };
}

/**
 * The inverse of what socialToJson does with maps. `read` may itself call readMap, as for
 * reactions, where notes contain entries by key. Only null drops an entry, so 0 and empty text are
 * kept.
 */
function readMap<Value>(
  saved: unknown,
  read: (value: unknown) => Value | null,
): Map<string, Value> {
  const map = new Map<string, Value>();
  for (const [key, item] of Object.entries(fieldsOf(saved))) {
    const value = read(item);
    if (value !== null) map.set(key, value);
  }
  return map;
}

/** If the list is too long, its last entries are kept. */
const readList = <Item>(
  saved: unknown,
  read: (item: unknown) => Item | null,
  most = Number.POSITIVE_INFINITY,
): Item[] =>
  (Array.isArray(saved) ? saved : [])
    .map((item) => read(item))
    .filter((item) => item !== null)
    .slice(-most);

/**
 * Turns an empty map into null, which the outer readMap drops. Example: a note whose only zap is
 * damaged gets no entry in `zaps`.
 */
const filled = <Value>(map: Map<string, Value>) => (map.size > 0 ? map : null);

const isText = (value: unknown): value is string => typeof value === 'string';
const isNumber = (value: unknown): value is number => typeof value === 'number';
/**
 * For optional fields: a wrong type becomes null here, while required fields are tested with
 * isText and reject the entry.
 */
const readText = (value: unknown): string | null => (isText(value) ? value : null);
const readNumber = (value: unknown): number | null => (isNumber(value) ? value : null);
