import type { ActivityItem } from './activity-item.ts';

/**
 * Merges the parts into one entry for each transaction, newest first. A token transfer replaces the native
 * row of the same transaction, because it says more than the call that made it.
 */
export function mergeActivity(parts: Iterable<readonly ActivityItem[]>): readonly ActivityItem[] {
  const byHash = new Map<string, ActivityItem>();
  for (const items of parts) {
    for (const item of items) {
      const taken = byHash.get(item.hash);
      if (!taken || taken.kind === 'native') byHash.set(item.hash, item);
    }
  }
  return [...byHash.values()].sort((a, b) => b.timeStamp - a.timeStamp);
}
