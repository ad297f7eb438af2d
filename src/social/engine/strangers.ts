import type { SocialState } from '../social-state.ts';

const MOST_NOTES = 300;

/** Who is seen in the feed or has done something towards the user, and has no name here yet. */
export function strangersIn({
  notes,
  repostFeed,
  notifications,
  profiles,
  follows,
}: SocialState): string[] {
  const known = new Set([...profiles.keys(), ...follows]);
  const seen = [
    ...[...notes.values()].slice(-MOST_NOTES).map(({ pubkey }) => pubkey),
    ...repostFeed.square.map(({ by }) => by),
    ...notifications.map(({ actor }) => actor),
  ];
  return [...new Set(seen)].filter((key) => !known.has(key));
}
