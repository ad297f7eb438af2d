/** The dot in the middle of a row, column or diagonal, by its two ends. */
// biome-ignore format: a line of the grid both ways.
const PATTERN_MIDPOINTS: Readonly<Record<string, number>> = {
  '0-2': 1, '2-0': 1, '3-5': 4, '5-3': 4, '6-8': 7, '8-6': 7,
  '0-6': 3, '6-0': 3, '1-7': 4, '7-1': 4, '2-8': 5, '8-2': 5,
  '0-8': 4, '8-0': 4, '2-6': 4, '6-2': 4,
};

/**
 * Adds a dot to a pattern on the 3 by 3 grid, whose dots are numbered row by row. If the line passes over a
 * dot in the middle, that one is added first. A dot that is already in the pattern changes nothing.
 */
export function extendPattern(path: readonly number[], cell: number): readonly number[] {
  if (path.includes(cell)) return path;
  const middle = PATTERN_MIDPOINTS[`${path.at(-1)}-${cell}`];
  return middle === undefined || path.includes(middle) ? [...path, cell] : [...path, middle, cell];
}
