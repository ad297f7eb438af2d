import { pause } from '../../core/pace.ts';

/** Every batch is rendered and stored, and twenty a second are enough. */
const MOMENT_MS = 50;

/** Bundles items that arrive within a short time. Each call resolves when its item has been processed. */
export function gather<T>(handOn: (items: readonly T[]) => void): (item: T) => Promise<void> {
  let items: T[] = [];
  let next: Promise<void> | null = null;

  async function handOnSoon(): Promise<void> {
    await pause(MOMENT_MS);
    const all = items;
    items = [];
    next = null;
    handOn(all);
  }

  return (item) => {
    items.push(item);
    next ??= handOnSoon();
    return next;
  };
}
