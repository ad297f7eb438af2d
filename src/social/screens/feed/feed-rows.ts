import { followingFeedRows, repostFeedRows, squareFeed } from '../../read-social.ts';
import type { FeedName, RepostRow, SocialNote } from '../../social-state.ts';
import { getSocialState } from '../../social-store.ts';

/** A row of the feed: a note itself, or a repost of it. */
export type FeedRow = {
  readonly key: string;
  readonly note: SocialNote;
  readonly repost?: RepostRow;
};

/**
 * The most reposts that are shown for one note. Otherwise a spammer with a hundred keys could fill the feed
 * with it.
 */
const MOST_REPOSTS = 3;

/** The rows of a feed, the newest notes first. Each repost is beside its note. */
export function feedRows(feed: FeedName): FeedRow[] {
  const { notes } = getSocialState();
  const own = (feed === 'square' ? squareFeed() : followingFeedRows()).map((note) => ({
    key: note.id,
    note,
  }));
  const reposted = latestOfEach(repostFeedRows(feed)).flatMap((repost) => {
    const note = notes.get(repost.target);
    return note ? [{ key: `repost ${repost.id}`, note, repost }] : [];
  });
  return [...own, ...reposted].sort((a, b) => b.note.at - a.note.at);
}

function latestOfEach(reposts: readonly RepostRow[]): RepostRow[] {
  const counts = new Map<string, number>();
  const isLate = ({ target }: RepostRow) => {
    const count = (counts.get(target) ?? 0) + 1;
    counts.set(target, count);
    return count <= MOST_REPOSTS;
  };
  return reposts.toReversed().filter(isLate).toReversed();
}
