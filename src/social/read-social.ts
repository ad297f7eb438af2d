import { shownEmoji } from './reaction-emoji.ts';
import type { FeedName, RepostRow, SocialNote, StoredZap } from './social-state.ts';
import { getSocialState } from './social-store.ts';

/** One emoji under a note. */
export type ReactionCount = {
  readonly emoji: string;
  readonly count: number;
  readonly mine: boolean;
};

// What the screens ask of the state as it is now. Lists are made anew at each call.

/** The latest change last, as in the other feeds. */
export const squareFeed = (): SocialNote[] => feedNotes('square');
/** Whoever is no longer followed is gone at once. */
export function followingFeedRows(): SocialNote[] {
  const follows = new Set(getSocialState().follows);
  return feedNotes('following').filter(({ pubkey }) => follows.has(pubkey));
}

export function repostFeedRows(feed: FeedName): RepostRow[] {
  const { repostFeed, notes, follows } = getSocialState();
  const isWanted = ({ by }: RepostRow) => feed === 'square' || follows.includes(by);
  return repostFeed[feed].filter((row) => notes.has(row.target) && isWanted(row));
}

/** The oldest first. */
export const repliesOf = (noteId: string): SocialNote[] =>
  [...getSocialState().notes.values()]
    .filter(({ reply }) => reply === noteId)
    .sort((a, b) => a.at - b.at);

/** The most frequent first. */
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

/** Anybody can publish a receipt: for zaps of the user's own notes one of his own servers has to vouch. */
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
