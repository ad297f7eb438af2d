/** Caches a function's result for each object. Use it only for objects that never change. */
export function remember<Key extends object, Value>(work: (key: Key) => Value) {
  const known = new WeakMap<Key, { readonly value: Value }>();
  return (key: Key): Value => {
    let entry = known.get(key);
    if (!entry) {
      entry = { value: work(key) };
      known.set(key, entry);
    }
    return entry.value;
  };
}
