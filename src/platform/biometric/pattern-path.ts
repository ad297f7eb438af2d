/** The cell between the two ends of a row, a column or a diagonal. */
// biome-ignore format: a line of the grid both ways.
const PATTERN_MIDPOINTS: Readonly<Record<string, number>> = {
  '0-2': 1, '2-0': 1, '3-5': 4, '5-3': 4, '6-8': 7, '8-6': 7,
  '0-6': 3, '6-0': 3, '1-7': 4, '7-1': 4, '2-8': 5, '8-2': 5,
  '0-8': 4, '8-0': 4, '2-6': 4, '6-2': 4,
};

/**
 * The path with one more cell of the 3 by 3 grid, numbered row by row. A dot in the middle between two
 * joined ones belongs to the path too; a cell that is in it already adds nothing.
 */
export function extendPattern(path: readonly number[], cell: number): readonly number[] {
  if (path.includes(cell)) return path;
  const middle = PATTERN_MIDPOINTS[`${path.at(-1)}-${cell}`];
  return middle === undefined || path.includes(middle) ? [...path, cell] : [...path, middle, cell];
}
