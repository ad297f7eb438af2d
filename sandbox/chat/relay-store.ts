import { nip77 } from 'nostr-tools';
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

  return {
    all: (): NostrEvent[] => [...events.values()],
    has: (id: string): boolean => events.has(id),
    clear(): void {
      events.clear();
      newest.clear();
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
      return true;
    },

    /** The newest first, and no event twice. */
    find(filters: readonly Filter[]): NostrEvent[] {
      const sorted = [...events.values()].sort((a, b) => (isNewer(a, b) ? -1 : 1));
      const found = filters.flatMap((filter) => {
        const limit = Math.min(filter.limit ?? MOST_PER_FILTER, MOST_PER_FILTER);
        return sorted.filter((event) => matchFilter(filter, event)).slice(0, limit);
      });
      return [...new Set(found)].sort((a, b) => (isNewer(a, b) ? -1 : 1));
    },
  };
}

export type RelayStore = ReturnType<typeof createRelayStore>;

/** For one client: answers when he compares what he has with what the relay holds (NIP-77). */
export function createComparisons(store: RelayStore) {
  const open = new Map<unknown, nip77.Negentropy>();

  /** Null when there is nothing to say. */
  return function answer([type, id, ...rest]: readonly unknown[]): readonly unknown[] | null {
    if (type === 'NEG-CLOSE') open.delete(id);
    if (type === 'NEG-OPEN') {
      const storage = new nip77.NegentropyStorageVector();
      const found = store.all().filter((event) => matchFilter(rest[0] as Filter, event));
      for (const event of found) storage.insert(event.created_at, event.id);
      storage.seal();
      open.set(id, new nip77.Negentropy(storage));
    }
    const comparison = type === 'NEG-CLOSE' ? undefined : open.get(id);
    return comparison
      ? ['NEG-MSG', id, comparison.reconcile(String(rest.at(-1))) ?? '61']
      : type === 'NEG-MSG'
        ? ['NEG-ERR', id, 'closed: unknown subscription']
        : null;
  };
}

/** Of two from the same second the one with the lower id counts as the newer. */
const isNewer = (a: NostrEvent, b: NostrEvent): boolean =>
  a.created_at === b.created_at ? a.id < b.id : a.created_at > b.created_at;

function addressOf({ kind, pubkey, tags }: NostrEvent): string | null {
  if (isReplaceableKind(kind)) return `${kind}:${pubkey}`;
  if (!isAddressableKind(kind)) return null;
  return `${kind}:${pubkey}:${tags.find(([name]) => name === 'd')?.[1] ?? ''}`;
}
