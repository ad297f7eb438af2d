import type { SocialState } from '../social-state.ts';

const MOST_NOTES = 300;

/** People in the feed or in the notifications whom the user doesn't follow. */
export function strangersIn({
  owner,
  notes,
  repostFeed,
  notifications,
  follows,
}: SocialState): ReadonlySet<string> {
  const seen = new Set([
    ...[...notes.values()].slice(-MOST_NOTES).map(({ pubkey }) => pubkey),
    ...repostFeed.square.map(({ by }) => by),
    ...notifications.map(({ actor }) => actor),
  ]);
  for (const key of [owner, ...follows]) if (key) seen.delete(key);
  return seen;
}
