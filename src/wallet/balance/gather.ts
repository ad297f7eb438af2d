import { pause } from '../../core/pace.ts';

/** Twenty pictures of a list a second are plenty, and each change is drawn and stored. */
const MOMENT_MS = 50;

/** Hands on together what comes in at the same moment. Each call settles once its item was handed on. */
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
