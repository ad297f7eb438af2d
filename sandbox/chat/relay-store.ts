import { type Filter, matchFilter } from 'nostr-tools/filter';
import { isAddressableKind, isEphemeralKind, isReplaceableKind } from 'nostr-tools/kinds';
import type { NostrEvent } from 'nostr-tools/pure';

/** What relays give of one filter at most, whatever it asks for. */
const MOST_PER_FILTER = 500;

/** A relay's events. Of replaceable ones only the newest of its address stays. */
export function createRelayStore() {
  const events = new Map<string, NostrEvent>();
  /** The ids of replaceable events by their address. */
  const newest = new Map<string, string>();
  /** The newest first; null after a change. */
  let sorted: readonly NostrEvent[] | null = null;

  return {
    all: (): NostrEvent[] => [...events.values()],
    has: (id: string): boolean => events.has(id),
    clear(): void {
      events.clear();
      newest.clear();
      sorted = null;
    },
    /** Whatever it forgets can come again. */
    forget(isGone: (event: NostrEvent) => boolean): void {
      for (const event of [...events.values()]) if (isGone(event)) events.delete(event.id);
      sorted = null;
    },

    /** False for an event that a newer one has already replaced. */
    add(event: NostrEvent): boolean {
      if (isEphemeralKind(event.kind)) return true;
      const address = addressOf(event);
      const former = address && events.get(newest.get(address) ?? '');
      if (former && !isNewer(event, former)) return false;
      if (former) events.delete(former.id);
      if (address) newest.set(address, event.id);
      events.set(event.id, event);
      sorted = null;
      return true;
    },

    /** The newest first, and no event twice. */
    find(filters: readonly Filter[]): NostrEvent[] {
      sorted ??= [...events.values()].sort((a, b) => (isNewer(a, b) ? -1 : 1));
      const all = sorted;
      const found = filters.flatMap((filter) => {
        const limit = Math.min(filter.limit ?? MOST_PER_FILTER, MOST_PER_FILTER);
        const { since = 0, until = Number.POSITIVE_INFINITY } = filter;
        return all
          .slice(countNewer(all, until), countNewer(all, since - 1))
          .filter((event) => matchFilter(filter, event))
          .slice(0, limit);
      });
      return [...new Set(found)].sort((a, b) => (isNewer(a, b) ? -1 : 1));
    },
  };
}

/**
 * How many events are dated after this second: a relay may hold thousands, and be asked for a hundred
 * spans.
 */
function countNewer(sorted: readonly NostrEvent[], second: number): number {
  let [low, high] = [0, sorted.length];
  while (low < high) {
    const middle = (low + high) >> 1;
    if ((sorted[middle]?.created_at ?? 0) > second) low = middle + 1;
    else high = middle;
  }
  return low;
}

/** Of two from the same second the one with the lower id counts as the newer. */
const isNewer = (a: NostrEvent, b: NostrEvent): boolean =>
  a.created_at === b.created_at ? a.id < b.id : a.created_at > b.created_at;

function addressOf({ kind, pubkey, tags }: NostrEvent): string | null {
  if (isReplaceableKind(kind)) return `${kind}:${pubkey}`;
  if (!isAddressableKind(kind)) return null;
  return `${kind}:${pubkey}:${tags.find(([name]) => name === 'd')?.[1] ?? ''}`;
}
