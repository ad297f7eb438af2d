import { getEventQueue } from '../core/nostr/event-queue.ts';
import type { NostrEvent } from '../core/nostr/events.ts';
import {
  DELETE_KIND,
  FOLLOWS_KIND,
  firstETag,
  idsOf,
  NOTE_KIND,
  PROFILE_KIND,
  REACTION_KIND,
  REPOST_KIND,
} from './parse-social.ts';
import { MAX_REFUSED, type RefusedNote, type StoredReaction } from './social-state.ts';
import { getSocialState, replaceSocial } from './social-store.ts';
import { withoutNote } from './take-events.ts';

/** What became of a note of the user's. */
export type NoteFate =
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

/** Relays put a word for programs before their reason (NIP-01). */
export const shownReason = (reason: string): string => reason.replace(/^[a-z-]+: */, '') || reason;

/**
 * No relay takes this event: what the phone shows as done isn't. A note stays, marked. True when relays
 * have to tell what the user had published before.
 */
export function takeBack(event: NostrEvent, reason: string): boolean {
  const state = getSocialState();
  if (event.pubkey !== state.owner) return false;
  switch (event.kind) {
    case NOTE_KIND: {
      const refused = [...state.refused, [event.id, { event, reason }] as const];
      replaceSocial({ ...state, refused: new Map(refused.slice(-MAX_REFUSED)) });
      return false;
    }
    case REACTION_KIND: {
      const isThis = ({ a }: StoredReaction) => a === event.created_at;
      replaceSocial({ ...state, reactions: withoutOwn(state.reactions, event, isThis) });
      return true;
    }
    case REPOST_KIND: {
      const keep = (feed: 'square' | 'following') =>
        state.repostFeed[feed].filter(({ id }) => id !== event.id);
      const repostFeed = { square: keep('square'), following: keep('following') };
      const isThis = (at: number) => at === event.created_at;
      replaceSocial({ ...state, repostFeed, reposts: withoutOwn(state.reposts, event, isThis) });
      return true;
    }
    case FOLLOWS_KIND:
      // A later list is on its way, and holds this one's change.
      if (event.created_at < state.followsAt) return false;
      replaceSocial({ ...state, follows: [], followTags: [], followsAt: 0, isOwnKnown: false });
      return true;
    case PROFILE_KIND: {
      const profiles = new Map(state.profiles);
      profiles.delete(event.pubkey);
      replaceSocial({ ...state, profiles, profileText: null, isOwnKnown: false });
      return true;
    }
    default:
      return false;
  }
}

/** A relay has taken the note after all. */
export function unmarkNote(id: string): void {
  const state = getSocialState();
  if (!state.refused.has(id)) return;
  const refused = new Map(state.refused);
  refused.delete(id);
  replaceSocial({ ...state, refused });
}

export const forgetNote = (id: string): void => replaceSocial(withoutNote(getSocialState(), id));

type ByNote<Entry> = ReadonlyMap<string, ReadonlyMap<string, Entry>>;

function withoutOwn<Entry>(
  byNote: ByNote<Entry>,
  event: NostrEvent,
  isThis: (entry: Entry) => boolean,
): ByNote<Entry> {
  // A reaction names its note last, a repost first; the user's own name one.
  const target = firstETag(event) ?? '';
  const entries = new Map(byNote.get(target));
  const own = entries.get(event.pubkey);
  if (own === undefined || !isThis(own)) return byNote;
  entries.delete(event.pubkey);
  const next = new Map(byNote).set(target, entries);
  if (entries.size === 0) next.delete(target);
  return next;
}
