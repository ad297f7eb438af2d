import type { SocialState } from './social-state.ts';

/** A state that is changed by a batch of events. Each map is copied only once, at its first change. */
export type Draft = { -readonly [Field in keyof SocialState]: SocialState[Field] } & {
  /** The current time, in seconds. */
  readonly now: number;
  readonly copies: WeakSet<object>;
};

export const startDraft = (state: SocialState, now: number): Draft => ({
  ...state,
  now,
  copies: new WeakSet(),
});

/** Returns the changed state, or the former object if nothing has changed. */
export function endDraft({ now, copies, ...next }: Draft, before: SocialState): SocialState {
  const fields = Object.keys(next) as (keyof SocialState)[];
  return fields.every((field) => next[field] === before[field]) ? before : next;
}

/** Returns the map with this entry. The caller puts it into the draft. */
export function put<Value>(
  draft: Draft,
  map: ReadonlyMap<string, Value> | undefined,
  key: string,
  value: Value,
): Map<string, Value> {
  return copyOf(draft, map).set(key, value);
}

export function drop<Value>(
  draft: Draft,
  map: ReadonlyMap<string, Value>,
  key: string,
): ReadonlyMap<string, Value> {
  if (!map.has(key)) return map;
  const copy = copyOf(draft, map);
  copy.delete(key);
  return copy;
}

/** Drops the oldest entries if there are more than `most`, except those with a key in `kept`. */
export function dropFirst<Value>(
  draft: Draft,
  map: ReadonlyMap<string, Value>,
  most: number,
  kept: readonly (string | null)[] = [],
): ReadonlyMap<string, Value> {
  if (map.size <= most) return map;
  const keptKeys = new Set(kept);
  const others = [...map.keys()].filter((key) => !keptKeys.has(key));
  return others.slice(0, map.size - most).reduce((rest, key) => drop(draft, rest, key), map);
}

/** Filters a list, but returns the same object if nothing is removed. */
export function without<Item>(
  list: readonly Item[],
  isGone: (item: Item) => boolean,
): readonly Item[] {
  return list.some(isGone) ? list.filter((item) => !isGone(item)) : list;
}

function copyOf<Value>(
  { copies }: Draft,
  map: ReadonlyMap<string, Value> | undefined,
): Map<string, Value> {
  if (map && copies.has(map)) return map as Map<string, Value>;
  const copy = new Map(map);
  copies.add(copy);
  return copy;
}
