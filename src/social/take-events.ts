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
 * Takes events in, in their order, as they came through a feed or, with null, by another way. Their ids and
 * signatures were checked. The same state comes back when they change nothing.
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

/** Like `takeEvents`, for what names the owner: he is told of it. */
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

/** Without this note, and what others said of it. */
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

/** Only the note's author can delete it. While it isn't here, who asked is kept. */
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

/** The owner's own stay longest: relays may still tell what he has deleted, and anybody can ask for deletions. */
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
  // One that was taken back stays, as an empty one: another relay may still tell the former.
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
  const before = draft.zaps.get(note.id);
  const known = before?.get(zap.id);
  // Older versions of the app didn't keep who signed it.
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

/** An old list of the owner's, as a relay that was away for long may hold it, would undo what came later. */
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

/** Of somebody's follow list every change comes; he begins to follow only once. */
function addNotification(draft: Draft, notice: SocialNotification): void {
  const { id, kind, actor } = notice;
  if (draft.notifications.some((other) => other.id === id)) return;
  if (kind === 'follow') {
    if (draft.followers.includes(actor)) return;
    draft.followers = [...draft.followers, actor].slice(-MAX_FOLLOWERS);
  }
  draft.notifications = [...draft.notifications, notice].slice(-MAX_NOTIFICATIONS);
}

/** The note as it is stored, or null when its author has deleted it. What others said of it goes. */
function admit(draft: Draft, note: ParsedNote): SocialNote | null {
  const requests = draft.deleted.filter(({ id }) => id === note.id);
  if (requests.some(({ by }) => by === note.pubkey)) return null;
  if (requests.length > 0) draft.deleted = without(draft.deleted, ({ id }) => id === note.id);
  return { ...note, feeds: [] };
}

/** By date: relays tell the newest first, and the oldest go when there are too many. */
function pushFeed(draft: Draft, feed: FeedName, id: string): void {
  const order = without(draft.feedOrder[feed], (other) => other === id);
  const writtenAt = (other: string) => draft.notes.get(other)?.at ?? 0;
  const before = order.findLastIndex((other) => writtenAt(other) <= writtenAt(id)) + 1;
  const next = [...order.slice(0, before), id, ...order.slice(before)];
  draft.feedOrder = { ...draft.feedOrder, [feed]: next.slice(-MAX_FEED_WINDOW) };
}

/**
 * The notes stored first go, but strangers' before all others: a lively hour must not empty the feed of followed
 * people, nor make the user deaf to what is said to his own notes.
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

/** Strangers come and go by the hundred: whoever is followed or has a note here stays known by name. */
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
 * Whoever dates his events ahead, by more than clocks differ, would lead the feed for as long. In JSON a number can
 * be infinite, too.
 */
const dateOf = (at: number, now: number): number =>
  Math.max(0, at > now + FURTHEST_AHEAD_SEC ? now : at);

const isSame = (a: object, b: object): boolean => JSON.stringify(a) === JSON.stringify(b);
