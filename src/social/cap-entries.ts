import { MAX_REACTORS_PER_TARGET } from './social-state.ts';

type ByNote<Entry> = ReadonlyMap<string, ReadonlyMap<string, Entry>>;
type Placed<Entry> = { readonly note: string; readonly actor: string; readonly entry: Entry };

/**
 * Keeps the newest reactions or reposts of each note, and of all notes together. The owner's entries are
 * kept first, so that he can still take back his reaction to a popular note.
 */
export function capEntries<Entry>(
  byNote: ByNote<Entry>,
  dateOf: (entry: Entry) => number,
  most: number,
  owner: string | null,
): ByNote<Entry> {
  const newestFirst = (a: Placed<Entry>, b: Placed<Entry>) =>
    Number(b.actor === owner) - Number(a.actor === owner) || dateOf(b.entry) - dateOf(a.entry);
  const placed = [...byNote].map(([note, entries]) =>
    [...entries].map(([actor, entry]) => ({ note, actor, entry })),
  );
  const perNote = placed.map((list) =>
    list.length > MAX_REACTORS_PER_TARGET
      ? list.toSorted(newestFirst).slice(0, MAX_REACTORS_PER_TARGET)
      : list,
  );
  const all = perNote.flat();
  const kept = all.length > most ? all.toSorted(newestFirst).slice(0, most) : all;
  if (kept.length === placed.flat().length) return byNote;

  const next = new Map<string, Map<string, Entry>>();
  for (const { note, actor, entry } of kept) {
    next.set(note, (next.get(note) ?? new Map<string, Entry>()).set(actor, entry));
  }
  // An unchanged note keeps its map, so that React doesn't draw its card again.
  return new Map(
    [...next].map(([note, entries]) => {
      const before = byNote.get(note);
      return [note, before?.size === entries.size ? before : entries];
    }),
  );
}
