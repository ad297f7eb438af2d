/**
 * The path with one more cell of the 3 by 3 grid, numbered row by row. A dot in the middle between two
 * joined ones belongs to the path too; a cell that is in it already adds nothing.
 */
export function extendPattern(path: readonly number[], cell: number): readonly number[] {
  if (path.includes(cell)) return path;
  const last = path.at(-1);
  if (last === undefined) return [cell];
  const rows = Math.floor(last / 3) + Math.floor(cell / 3);
  const columns = (last % 3) + (cell % 3);
  const middle = rows % 2 === 0 && columns % 2 === 0 ? (rows / 2) * 3 + columns / 2 : cell;
  return middle === cell || path.includes(middle) ? [...path, cell] : [...path, middle, cell];
}
