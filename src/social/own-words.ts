import { getEventQueue, getTakenEvents } from '../core/nostr/event-queue.ts';
import type { NostrEvent } from '../core/nostr/events.ts';
import { nowSec } from '../core/now-sec.ts';
import {
  DELETE_KIND,
  FOLLOWS_KIND,
  firstETag,
  idsOf,
  NOTE_KIND,
  PROFILE_KIND,
  REACTION_KIND,
  RELAYS_KIND,
  REPOST_KIND,
} from './parse-social.ts';
import {
  MAX_REFUSED,
  type OwnVersion,
  type RefusedNote,
  type SocialState,
} from './social-state.ts';
import { getSocialState, replaceSocial } from './social-store.ts';
import { takeEvents, withoutNote } from './take-events.ts';

const MOST_OWN_VERSIONS = 50;

/** The state of one of the user's notes: whether relays have taken, refused or deleted it. */
type NoteFate =
  { readonly kind: 'waiting' | 'sent' | 'deleting' } | ({ readonly kind: 'refused' } & RefusedNote);

export function noteFate(id: string): NoteFate {
  const refused = getSocialState().refused.get(id);
  if (refused) return { kind: 'refused', ...refused };
  const queue = getEventQueue();
  if (queue.has(id)) return { kind: 'waiting' };
  const isDeletion = ({ event }: { readonly event: NostrEvent }) =>
    event.kind === DELETE_KIND && idsOf(event, 'e').includes(id);
  return { kind: [...queue.values()].some(isDeletion) ? 'deleting' : 'sent' };
}

/** Removes the machine-readable prefix of a relay's reason, such as "blocked: " (NIP-01). */
export const shownReason = (reason: string): string => reason.replace(/^[a-z-]+: */, '') || reason;

/**
 * The kind and tags that tell which events replace each other: follow lists, profiles, reactions to the
 * same note.
 */
type Place = Pick<NostrEvent, 'kind' | 'tags'>;

/**
 * Keeps the current follow list, profile or reaction before the user's event of this date replaces it. It
 * is restored if the relays refuse that event.
 */
export function keepHeldVersion(place: Place, date = Number.POSITIVE_INFINITY): void {
  const state = getSocialState();
  const key = keyOf(place);
  const version = shownVersion(state, place);
  if (state.heldVersions.has(key) || version.created_at >= date) return;
  const heldVersions = new Map(state.heldVersions).set(key, version);
  replaceSocial({ ...state, heldVersions });
}

/** Records that this phone has made this version, which a relay may get although its OK is lost. */
export function noteOwnVersion(event: NostrEvent): void {
  const state = getSocialState();
  const key = keyOf(event);
  const held = state.heldVersions.get(key);
  if (!held) return;
  const own = [...(held.own ?? []), event.id].slice(-MOST_OWN_VERSIONS);
  replaceSocial({ ...state, heldVersions: new Map(state.heldVersions).set(key, { ...held, own }) });
}

/** A relay has this event of the user's, so it is the version to restore after a refusal. */
export function noteHeldVersion(event: NostrEvent): void {
  const { pubkey, created_at, tags, content } = event;
  const state = getSocialState();
  const key = keyOf(event);
  const known = state.heldVersions.get(key);
  if (pubkey !== state.owner || !known || created_at < known.created_at) return;
  const heldVersions = new Map(state.heldVersions).set(key, {
    ...known,
    created_at,
    tags,
    content,
  });
  if (created_at >= shownVersion(state, event).created_at) heldVersions.delete(key);
  replaceSocial({ ...state, heldVersions });
}

/**
 * Undoes one of the user's events that every relay has refused. A note stays visible and is marked as
 * refused. Returns true if the relays must be asked for the user's earlier events.
 */
export function withdraw(event: NostrEvent, reason: string): boolean {
  const state = getSocialState();
  if (event.pubkey !== state.owner) return false;
  switch (event.kind) {
    case NOTE_KIND: {
      const refused = [...state.refused, [event.id, { event, reason }] as const];
      replaceSocial({ ...state, refused: new Map(refused.slice(-MAX_REFUSED)) });
      return false;
    }
    case REPOST_KIND: {
      const keep = (feed: 'square' | 'following') =>
        state.repostFeed[feed].filter(({ id }) => id !== event.id);
      const repostFeed = { square: keep('square'), following: keep('following') };
      const isThis = (at: number) => at === event.created_at;
      replaceSocial({ ...state, repostFeed, reposts: withoutOwn(state.reposts, event, isThis) });
      return true;
    }
    case REACTION_KIND:
    case FOLLOWS_KIND:
    case PROFILE_KIND: {
      const shown = shownVersion(state, event);
      // A later version, which includes this change, is still on its way.
      if (event.created_at < shown.created_at) return false;
      const key = keyOf(event);
      // Date 0, so that any version from a relay replaces this one.
      const unknown = event.kind === REACTION_KIND ? { content: '' } : shown;
      const held = state.heldVersions.get(key) ?? { ...unknown, created_at: 0 };
      const heldVersions = new Map(state.heldVersions);
      heldVersions.delete(key);
      const bare = { ...withoutVersion(state, event), heldVersions };
      replaceSocial(takeEvents(bare, [{ ...event, ...held }], null, nowSec()));
      return true;
    }
    case RELAYS_KIND: {
      const relayLists = new Map(state.relayLists);
      relayLists.delete(event.pubkey);
      replaceSocial({ ...state, relayLists });
      return false;
    }
    default:
      return false;
  }
}

/**
 * The ids of the user's earlier events that needn't be sent any more, because this event replaces or
 * deletes them.
 */
export function listReplaced({ kind, pubkey, tags }: NostrEvent): string[] {
  const targets = tags.flatMap(([name, id]) => (name === 'e' && id ? id : []));
  const isReplaced = (event: NostrEvent): boolean => {
    if (event.pubkey !== pubkey) return false;
    if (kind === DELETE_KIND) return targets.includes(event.id);
    if (event.kind !== kind) return false;
    if (kind === REACTION_KIND) return targets.includes(firstETag(event) ?? '');
    return kind === PROFILE_KIND || kind === FOLLOWS_KIND;
  };
  return [...getEventQueue().values(), ...getTakenEvents().values()].flatMap(({ event }) =>
    isReplaced(event) ? event.id : [],
  );
}

/** Removes the mark "refused" from a note, because a relay has taken it after all. */
export function unmarkNote(id: string): void {
  const state = getSocialState();
  if (!state.refused.has(id)) return;
  const refused = new Map(state.refused);
  refused.delete(id);
  replaceSocial({ ...state, refused });
}

export const forgetNote = (id: string): void => replaceSocial(withoutNote(getSocialState(), id));

const keyOf = ({ kind, tags }: Place): string =>
  kind === REACTION_KIND ? `${kind} ${reactionTarget(tags)}` : String(kind);

/** The user's follow list, profile or reaction that the app shows now. */
function shownVersion(state: SocialState, { kind, tags }: Place): OwnVersion {
  const { owner, profiles, profileText, followTags, followsAt, reactions } = state;
  const ownKey = owner ?? '';
  if (kind === FOLLOWS_KIND) return { created_at: followsAt, tags: followTags, content: '' };
  if (kind === REACTION_KIND) {
    const { a = 0, e = '' } = reactions.get(reactionTarget(tags))?.get(ownKey) ?? {};
    return { created_at: a, tags, content: e };
  }
  return { created_at: profiles.get(ownKey)?.at ?? 0, tags: [], content: profileText ?? '' };
}

function withoutVersion(state: SocialState, event: NostrEvent): SocialState {
  const { kind, pubkey } = event;
  if (kind === FOLLOWS_KIND) return { ...state, follows: [], followTags: [], followsAt: 0 };
  if (kind === REACTION_KIND) {
    return { ...state, reactions: withoutOwn(state.reactions, event, () => true) };
  }
  const profiles = new Map(state.profiles);
  profiles.delete(pubkey);
  return { ...state, profiles, profileText: null };
}

/** The id of the note that a reaction is for: the last "e" tag (NIP-25). */
const reactionTarget = (tags: NostrEvent['tags']): string =>
  tags.findLast(([name]) => name === 'e')?.[1] ?? '';

type ByNote<Entry> = ReadonlyMap<string, ReadonlyMap<string, Entry>>;

function withoutOwn<Entry>(
  byNote: ByNote<Entry>,
  event: NostrEvent,
  isThis: (entry: Entry) => boolean,
): ByNote<Entry> {
  // The user's own reactions and reposts have only one "e" tag.
  const target = firstETag(event) ?? '';
  const entries = new Map(byNote.get(target));
  const own = entries.get(event.pubkey);
  if (own === undefined || !isThis(own)) return byNote;
  entries.delete(event.pubkey);
  const next = new Map(byNote).set(target, entries);
  if (entries.size === 0) next.delete(target);
  return next;
}
