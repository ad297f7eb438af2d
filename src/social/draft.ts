import type { SocialState } from './social-state.ts';

/** A state that a run of events changes. Each map is copied once, however many events change it. */
export type Draft = { -readonly [Field in keyof SocialState]: SocialState[Field] } & {
  /** In seconds. */
  readonly now: number;
  readonly copies: WeakSet<object>;
};

export const startDraft = (state: SocialState, now: number): Draft => ({
  ...state,
  now,
  copies: new WeakSet(),
});

/** The same state comes back when nothing of it has changed. */
export function endDraft({ now, copies, ...next }: Draft, before: SocialState): SocialState {
  const fields = Object.keys(next) as (keyof SocialState)[];
  return fields.every((field) => next[field] === before[field]) ? before : next;
}

/** The map with this entry, for the draft to hold in the place of the one before. */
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

/** Without the entries that came first, as many as there are too many; some of them may be kept. */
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

/** The same list when nothing of it goes. */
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
