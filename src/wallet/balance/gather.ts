/** Hands on together what comes in at the same moment. Each call settles once its item was handed on. */
export function gather<T>(handOn: (items: readonly T[]) => void): (item: T) => Promise<void> {
  let items: T[] = [];
  let next: Promise<void> | null = null;
  return (item) => {
    items.push(item);
    next ??= Promise.resolve().then(() => {
      const all = items;
      items = [];
      next = null;
      handOn(all);
    });
    return next;
  };
}
