import { shownEmoji } from './reaction-emoji.ts';
import type { FeedName, RepostRow, SocialNote, StoredZap } from './social-state.ts';
import { getSocialState } from './social-store.ts';

/** How often a note got one emoji. */
export type ReactionCount = {
  readonly emoji: string;
  readonly count: number;
  readonly mine: boolean;
};

// These functions read the current state for the screens. Each call returns a new list.

/** The notes of the public feed, the newest last. */
export const squareFeed = (): SocialNote[] => feedNotes('square');
/** Notes of people who were unfollowed are hidden at once. */
export function followingFeedRows(): SocialNote[] {
  const follows = new Set(getSocialState().follows);
  return feedNotes('following').filter(({ pubkey }) => follows.has(pubkey));
}

export function repostFeedRows(feed: FeedName): RepostRow[] {
  const { repostFeed, notes, follows } = getSocialState();
  const isWanted = ({ by }: RepostRow) => feed === 'square' || follows.includes(by);
  return repostFeed[feed].filter((row) => notes.has(row.target) && isWanted(row));
}

/** Direct replies to a note, the oldest first. */
export const repliesOf = (noteId: string): SocialNote[] =>
  [...getSocialState().notes.values()]
    .filter(({ reply }) => reply === noteId)
    .sort((a, b) => a.at - b.at);

/** The reactions to a note, the most frequent emoji first. */
export function reactionsOf(noteId: string, ownKey: string | null): ReactionCount[] {
  const entries = getSocialState().reactions.get(noteId) ?? new Map();
  const mine = myReaction(noteId, ownKey);
  const counts = new Map<string, number>();
  for (const { e } of entries.values()) {
    if (e === '') continue;
    const emoji = shownEmoji(e);
    counts.set(emoji, (counts.get(emoji) ?? 0) + 1);
  }
  return [...counts]
    .map(([emoji, count]) => ({ emoji, count, mine: emoji === mine }))
    .sort((a, b) => b.count - a.count || (a.emoji < b.emoji ? -1 : 1));
}

export function myReaction(noteId: string, ownKey: string | null): string | null {
  const own = getSocialState()
    .reactions.get(noteId)
    ?.get(ownKey ?? '');
  return own?.e ? shownEmoji(own.e) : null;
}

export const iReposted = (noteId: string, ownKey: string | null): boolean =>
  getSocialState()
    .reposts.get(noteId)
    ?.has(ownKey ?? '') ?? false;

export const repostCountOf = (noteId: string): number =>
  getSocialState().reposts.get(noteId)?.size ?? 0;

export const zapCount = (noteId: string): number => zapsOf(noteId).length;

export const zapTotalMsat = (noteId: string): number =>
  zapsOf(noteId).reduce((sum, { m }) => sum + m, 0);

/**
 * For the user's own notes, only receipts signed by his own servers count, because anybody can publish a
 * receipt.
 */
function zapsOf(noteId: string): readonly StoredZap[] {
  const { zaps, notes, owner, zapServers } = getSocialState();
  const told = [...(zaps.get(noteId)?.values() ?? [])];
  if (notes.get(noteId)?.pubkey !== owner) return told;
  return told.filter(({ s }) => s !== undefined && zapServers.includes(s));
}

export function unseenNotificationCount(): number {
  const { notifications, notifySeen } = getSocialState();
  return notifications.filter(({ at }) => at > notifySeen).length;
}

function feedNotes(feed: FeedName): SocialNote[] {
  const { feedOrder, notes } = getSocialState();
  return feedOrder[feed].flatMap((id) => notes.get(id) ?? []);
}
