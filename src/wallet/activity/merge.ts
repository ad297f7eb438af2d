import type { ActivityItem } from './activity-item.ts';

/**
 * One entry for each transaction, newest first: a transfer of a token says more than the call that made
 * it. The parts come in the order in which that counts, native rows before token rows.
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
