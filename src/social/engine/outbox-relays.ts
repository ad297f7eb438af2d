import type { SocialState } from '../social-state.ts';

const MAX_OUTBOX_RELAYS = 3;

/** The relays on which most of the followed people publish, without the relays that are used anyway. */
export function chooseOutboxRelays(
  { follows, relayLists }: Pick<SocialState, 'follows' | 'relayLists'>,
  askedAnyway: readonly string[],
): string[] {
  const counts = new Map<string, number>();
  for (const author of follows) {
    const urls = new Set(relayLists.get(author)?.write.map(tidyUrl));
    for (const url of urls) counts.set(url, (counts.get(url) ?? 0) + 1);
  }
  return [...counts]
    .filter(([url]) => !askedAnyway.includes(url))
    .sort(([a, countA], [b, countB]) => countB - countA || (a < b ? -1 : 1))
    .slice(0, MAX_OUTBOX_RELAYS)
    .map(([url]) => url);
}

/** Normalizes a relay URL, because the same relay is written in several ways. */
const tidyUrl = (url: string): string => url.toLowerCase().replace(/\/$/, '');
