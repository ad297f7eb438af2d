import { type Filter, matchFilter } from 'nostr-tools/filter';
import { isAddressableKind, isEphemeralKind, isReplaceableKind } from 'nostr-tools/kinds';
import type { NostrEvent } from 'nostr-tools/pure';

/** The most events that relays return per filter, even if it asks for more. */
const MOST_PER_FILTER = 500;

/** A relay's events. Of replaceable events, only the newest version is kept. */
export function createRelayStore() {
  const events = new Map<string, NostrEvent>();
  /** The id of each replaceable event's newest version, by the event's address (NIP-01). */
  const newest = new Map<string, string>();
  /** All events, newest first; null after a change. */
  let sorted: readonly NostrEvent[] | null = null;

  return {
    all: (): NostrEvent[] => [...events.values()],
    has: (id: string): boolean => events.has(id),
    clear(): void {
      events.clear();
      newest.clear();
      sorted = null;
    },
    /** Deletes events. The relay accepts them again later. */
    forget(isGone: (event: NostrEvent) => boolean): void {
      for (const event of [...events.values()]) if (isGone(event)) events.delete(event.id);
      sorted = null;
    },

    /** Adds an event. False if the relay has a newer version of it. */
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

    /** The matching events, newest first and without duplicates. */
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
 * How many events are newer than this second. It uses a binary search, because a relay may hold thousands
 * of events and get a hundred time ranges in one request.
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

/** Compares two events by date. Of the same second, the one with the lower id counts as newer (NIP-01). */
const isNewer = (a: NostrEvent, b: NostrEvent): boolean =>
  a.created_at === b.created_at ? a.id < b.id : a.created_at > b.created_at;

function addressOf({ kind, pubkey, tags }: NostrEvent): string | null {
  if (isReplaceableKind(kind)) return `${kind}:${pubkey}`;
  if (!isAddressableKind(kind)) return null;
  return `${kind}:${pubkey}:${tags.find(([name]) => name === 'd')?.[1] ?? ''}`;
}
