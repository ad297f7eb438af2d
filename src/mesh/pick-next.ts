/**
 * Chooses the texts for one exchange. If more are waiting than fit, the next turn continues after them
 * (round robin), so that every text gets its turn.
 */
export function pickNext<T>(waiting: readonly T[], most: number, turn: number): readonly T[] {
  if (waiting.length <= most) return waiting;
  const start = (turn * most) % waiting.length;
  return [...waiting.slice(start), ...waiting.slice(0, start)].slice(0, most);
}
