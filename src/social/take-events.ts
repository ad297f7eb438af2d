import type { NostrEvent } from '../core/nostr/events.ts';
import { capEntries } from './cap-entries.ts';
import { type Draft, drop, dropFirst, endDraft, put, startDraft, without } from './draft.ts';
import { notificationOf } from './notification-of.ts';
import {
  DELETE_KIND,
  FOLLOWS_KIND,
  NOTE_KIND,
  type ParsedNote,
  PROFILE_KIND,
  parseDelete,
  parseFollows,
  parseNote,
  parseProfile,
  parseReaction,
  parseRelayList,
  parseRepost,
  parseZap,
  REACTION_KIND,
  RELAYS_KIND,
  REPOST_KIND,
  ZAP_KIND,
} from './parse-social.ts';
import {
  type FeedName,
  MAX_FEED_WINDOW,
  MAX_FOLLOWERS,
  MAX_NOTES,
  MAX_NOTIFICATIONS,
  MAX_PROFILES,
  MAX_REACTION_ENTRIES,
  MAX_RELAY_LISTS,
  MAX_REPOST_ENTRIES,
  MAX_REPOST_FEED,
  MAX_TOMBSTONES,
  MAX_ZAP_ENTRIES,
  type SocialNote,
  type SocialNotification,
  type SocialState,
  type Tombstone,
} from './social-state.ts';

const FURTHEST_AHEAD_SEC = 15 * 60;

/**
 * Puts events into the state, in their order. `feed` is the feed through which they came, or null. Their
 * ids and signatures must have been checked. Returns the same object if nothing changes.
 */
export function takeEvents(
  state: SocialState,
  events: readonly NostrEvent[],
  feed: FeedName | null,
  now: number,
): SocialState {
  const draft = startDraft(state, now);
  for (const event of events) {
    takeEvent(draft, { ...event, created_at: dateOf(event.created_at, now) }, feed);
  }
  evictProfiles(draft);
  const { reactions, reposts, owner } = draft;
  if (reactions !== state.reactions) {
    draft.reactions = capEntries(reactions, ({ a }) => a, MAX_REACTION_ENTRIES, owner);
  }
  if (reposts !== state.reposts) {
    draft.reposts = capEntries(reposts, (at) => at, MAX_REPOST_ENTRIES, owner);
  }
  return endDraft(draft, state);
}

/** Like `takeEvents`, for events that name the owner. They also become notifications. */
export function takeNotices(
  state: SocialState,
  events: readonly NostrEvent[],
  now: number,
): SocialState {
  const { owner } = state;
  if (!owner) return state;
  const taken = takeEvents(state, events, null, now);
  const draft = startDraft(taken, now);
  const isOwnNote = (id: string) => draft.notes.get(id)?.pubkey === owner;
  for (const event of events) {
    if (event.pubkey === owner) continue;
    const created_at = Math.min(dateOf(event.created_at, now), now);
    const notice = notificationOf({ ...event, created_at }, owner, isOwnNote);
    if (notice) addNotification(draft, notice);
  }
  return endDraft(draft, taken);
}

/** Removes a note with its reactions, reposts and zaps. */
export function withoutNote(state: SocialState, id: string): SocialState {
  const draft = startDraft(state, 0);
  dropNote(draft, id);
  draft.refused = drop(draft, draft.refused, id);
  return endDraft(draft, state);
}

function takeEvent(draft: Draft, event: NostrEvent, feed: FeedName | null): void {
  switch (event.kind) {
    case DELETE_KIND:
      takeDeletion(draft, event);
      break;
    case NOTE_KIND:
      takeNote(draft, event, feed);
      break;
    case REACTION_KIND:
      takeReaction(draft, event);
      break;
    case REPOST_KIND:
      takeRepost(draft, event, feed);
      break;
    case ZAP_KIND:
      takeZap(draft, event);
      break;
    case PROFILE_KIND:
      takeProfile(draft, event);
      break;
    case FOLLOWS_KIND:
      takeFollows(draft, event);
      break;
    case RELAYS_KIND:
      takeRelayList(draft, event);
  }
}

/** Only the author can delete a note. If the note is unknown, the request is kept until the note arrives. */
function takeDeletion(draft: Draft, event: NostrEvent): void {
  const { pubkey } = event;
  for (const id of parseDelete(event)?.targets ?? []) {
    const note = draft.notes.get(id);
    if (note && note.pubkey !== pubkey) continue;
    if (note) {
      dropNote(draft, id);
      const keep = (feed: FeedName) =>
        without(draft.repostFeed[feed], ({ target }) => target === id);
      draft.repostFeed = { square: keep('square'), following: keep('following') };
    }
    if (draft.deleted.some((other) => other.id === id && other.by === pubkey)) continue;
    draft.deleted = capDeleted([...draft.deleted, { id, by: pubkey }], draft.owner);
  }
}

/**
 * Keeps the owner's deletions longest. Otherwise strangers could push them out with their own, and his
 * notes return.
 */
function capDeleted(deleted: readonly Tombstone[], owner: string | null): readonly Tombstone[] {
  if (deleted.length <= MAX_TOMBSTONES) return deleted;
  const oldest = deleted.findIndex(({ by }) => by !== owner);
  return deleted.toSpliced(Math.max(0, oldest), 1);
}

function takeNote(draft: Draft, event: NostrEvent, feed: FeedName | null): void {
  const note = parseNote(event);
  const stored = note && (draft.notes.get(note.id) ?? admit(draft, note));
  if (!stored) return;
  const feeds = new Set(stored.feeds);
  if (feed) feeds.add(feed);
  if (draft.follows.includes(note.pubkey)) feeds.add('following');
  const isNew = !draft.notes.has(note.id);
  if (!isNew && feeds.size === stored.feeds.length) return;
  draft.notes = put(draft, draft.notes, note.id, { ...stored, feeds: [...feeds] });
  if (feed === 'square') pushFeed(draft, 'square', note.id);
  if (feeds.has('following')) pushFeed(draft, 'following', note.id);
  if (isNew) evictNotes(draft);
}

function takeReaction(draft: Draft, event: NostrEvent): void {
  const reaction = parseReaction(event);
  if (!reaction || !draft.notes.has(reaction.target)) return;
  const { target, pubkey, emoji, at } = reaction;
  const before = draft.reactions.get(target);
  const former = before?.get(pubkey);
  if (former && (at < former.a || (at === former.a && emoji === former.e))) return;
  // A removed reaction stays as an empty entry. Otherwise another relay could bring the former one back.
  const entries = put(draft, before, pubkey, { e: emoji, a: at });
  draft.reactions = put(draft, draft.reactions, target, entries);
}

function takeRepost(draft: Draft, event: NostrEvent, feed: FeedName | null): void {
  const repost = parseRepost(event);
  if (!repost) return;
  const { id, pubkey, target, inner, at } = repost;
  if (inner && !draft.notes.has(inner.id)) {
    const note = admit(draft, { ...inner, at: dateOf(inner.at, draft.now) });
    if (note) {
      draft.notes = put(draft, draft.notes, note.id, note);
      evictNotes(draft);
    }
  }
  if (!draft.notes.has(target)) return;
  const before = draft.reposts.get(target);
  const isNewer = at > (before?.get(pubkey) ?? -Infinity);
  if (isNewer) {
    draft.reposts = put(draft, draft.reposts, target, put(draft, before, pubkey, at));
  }
  const rows = feed ? draft.repostFeed[feed] : [];
  const isNewRow = feed !== null && rows.every((row) => row.id !== id);
  if (isNewRow) {
    const next = [...rows, { id, by: pubkey, target, at }].slice(-MAX_REPOST_FEED);
    draft.repostFeed = { ...draft.repostFeed, [feed]: next };
  }
}

function takeZap(draft: Draft, event: NostrEvent): void {
  const zap = parseZap(event);
  const note = draft.notes.get(zap?.target ?? '');
  if (!zap || !note) return;
  const isOwn = note.pubkey === draft.owner;
  // The server of the user's Lightning address also signs the receipts of its other customers.
  if (isOwn && zap.recipient !== draft.owner) return;
  const before = draft.zaps.get(note.id);
  const known = before?.get(zap.id);
  // Older versions of the app didn't store the server of a zap, so the receipt is read again.
  if (known && (known.s !== undefined || !isOwn)) return;
  const entry = { m: zap.msat ?? 0, ...(isOwn && { s: zap.server }) };
  const entries = dropFirst(draft, put(draft, before, zap.id, entry), MAX_ZAP_ENTRIES);
  draft.zaps = put(draft, draft.zaps, note.id, entries);
}

function takeProfile(draft: Draft, event: NostrEvent): void {
  const parsed = parseProfile(event);
  if (!parsed) return;
  const { id, ...profile } = parsed;
  const { pubkey, at } = profile;
  const former = draft.profiles.get(pubkey);
  if (former && at < former.at) return;
  if (pubkey === draft.owner) draft.profileText = event.content;
  if (former && isSame(former, profile)) return;
  draft.profiles = put(draft, draft.profiles, pubkey, profile);
}

/** Ignores old follow lists of the owner, because a relay that was offline for long may still send them. */
function takeFollows(draft: Draft, event: NostrEvent): void {
  const { pubkey, created_at: at } = event;
  const { follows } = parseFollows(event) ?? {};
  if (!follows || pubkey !== draft.owner || at < draft.followsAt) return;
  draft.followsAt = at;
  if (!isSame(event.tags, draft.followTags)) draft.followTags = event.tags;
  if (!isSame(follows, draft.follows)) draft.follows = follows;
}

function takeRelayList(draft: Draft, event: NostrEvent): void {
  const parsed = parseRelayList(event);
  if (!parsed) return;
  const { pubkey, read, write, at } = parsed;
  const former = draft.relayLists.get(pubkey);
  const list = { read, write, at };
  if (former && (at < former.at || isSame(former, list))) return;
  const lists = put(draft, draft.relayLists, pubkey, list);
  draft.relayLists = dropFirst(draft, lists, MAX_RELAY_LISTS, [draft.owner]);
}

/** A follow list arrives again with each change, but "followed you" is shown only once for each person. */
function addNotification(draft: Draft, notice: SocialNotification): void {
  const { id, kind, actor } = notice;
  if (draft.notifications.some((other) => other.id === id)) return;
  if (kind === 'follow') {
    if (draft.followers.includes(actor)) return;
    draft.followers = [...draft.followers, actor].slice(-MAX_FOLLOWERS);
  }
  draft.notifications = [...draft.notifications, notice].slice(-MAX_NOTIFICATIONS);
}

/**
 * Returns the note for the store, or null if its author has deleted it. Deletion requests by others are
 * dropped.
 */
function admit(draft: Draft, note: ParsedNote): SocialNote | null {
  const requests = draft.deleted.filter(({ id }) => id === note.id);
  if (requests.some(({ by }) => by === note.pubkey)) return null;
  if (requests.length > 0) draft.deleted = without(draft.deleted, ({ id }) => id === note.id);
  return { ...note, feeds: [] };
}

/**
 * Inserts by date, because relays send the newest events first. If the feed is too long, the oldest notes
 * go.
 */
function pushFeed(draft: Draft, feed: FeedName, id: string): void {
  const order = without(draft.feedOrder[feed], (other) => other === id);
  const writtenAt = (other: string) => draft.notes.get(other)?.at ?? 0;
  const before = order.findLastIndex((other) => writtenAt(other) <= writtenAt(id)) + 1;
  const next = [...order.slice(0, before), id, ...order.slice(before)];
  draft.feedOrder = { ...draft.feedOrder, [feed]: next.slice(-MAX_FEED_WINDOW) };
}

/**
 * Drops the notes that were stored first, beginning with those of strangers. Otherwise a busy hour would
 * empty the feed of followed people, and drop the user's own notes with the reactions to them.
 */
function evictNotes(draft: Draft): void {
  if (draft.notes.size <= MAX_NOTES) return;
  const followed = new Set(draft.feedOrder.following);
  const isStrangers = ({ id, pubkey }: SocialNote) => pubkey !== draft.owner && !followed.has(id);
  for (const isNext of [isStrangers, () => true]) {
    for (const note of draft.notes.values()) {
      if (draft.notes.size <= MAX_NOTES) return;
      if (isNext(note)) dropNote(draft, note.id);
    }
  }
}

/**
 * Keeps the profiles of followed people and of authors whose notes are stored, because strangers come by
 * the hundred.
 */
function evictProfiles(draft: Draft): void {
  if (draft.profiles.size <= MAX_PROFILES) return;
  const authors = [...draft.notes.values()].map(({ pubkey }) => pubkey);
  const kept = [draft.owner, ...draft.follows.slice(0, MAX_PROFILES / 2), ...authors];
  draft.profiles = dropFirst(draft, draft.profiles, MAX_PROFILES, kept);
}

function dropNote(draft: Draft, id: string): void {
  draft.notes = drop(draft, draft.notes, id);
  draft.reactions = drop(draft, draft.reactions, id);
  draft.reposts = drop(draft, draft.reposts, id);
  draft.zaps = drop(draft, draft.zaps, id);
  const keep = (feed: FeedName) => without(draft.feedOrder[feed], (other) => other === id);
  draft.feedOrder = { square: keep('square'), following: keep('following') };
}

/**
 * Corrects dates in the future. An event with such a date would stay at the top of the feed. In JSON a
 * number can also be infinite.
 */
const dateOf = (at: number, now: number): number =>
  Math.max(0, at > now + FURTHEST_AHEAD_SEC ? now : at);

const isSame = (a: object, b: object): boolean => JSON.stringify(a) === JSON.stringify(b);
