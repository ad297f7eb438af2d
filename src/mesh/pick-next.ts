/**
 * What one exchange takes of all that waits. The first ones come first; where more wait than it takes,
 * the next exchange goes on behind them, so that nothing waits for ever.
 */
export function pickNext<T>(waiting: readonly T[], most: number, turn: number): readonly T[] {
  if (waiting.length <= most) return waiting;
  const start = (turn * most) % waiting.length;
  return [...waiting.slice(start), ...waiting.slice(0, start)].slice(0, most);
}
