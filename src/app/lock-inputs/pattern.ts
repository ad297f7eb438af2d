/** The cell of the 3 by 3 grid at a point, numbered row by row. Null outside the grid. */
export function cellAt(x: number, y: number, size: number): number | null {
  const column = Math.floor((3 * x) / size);
  const row = Math.floor((3 * y) / size);
  const isInside = column >= 0 && column < 3 && row >= 0 && row < 3;
  return isInside ? 3 * row + column : null;
}

/** Patterns are stored and compared in this form. */
export const patternText = (path: readonly number[]): string => JSON.stringify(path);
