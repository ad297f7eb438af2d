import { msSince } from '../../core/ms-since.ts';
import { comeInTime } from '../come-in-time.ts';

/** Explorers take some seconds for a new block: one behind is usual. */
const USUAL_LAG = 1;
/** Who doesn't tell its newest block within this time keeps nobody waiting. */
const LIMIT_MS = 3000;

/**
 * The explorers but for those that stand still: their newest blocks are compared with each other. One that
 * doesn't tell its own isn't left out for that.
 */
export function watchExplorers<Explorer>(
  explorers: readonly Explorer[],
  readHeight: (explorer: Explorer) => Promise<number>,
  /** For so long an answer holds. */
  freshMs: number,
): () => Promise<readonly Explorer[]> {
  let latest = Promise.resolve(explorers);
  let readAt = 0;

  async function findCurrent(): Promise<readonly Explorer[]> {
    const heights = await comeInTime(explorers.map(readHeight), LIMIT_MS);
    const known = heights.filter((height) => height !== undefined).sort((a, b) => b - a);
    // Where there are more than two, none can make all others seem old by itself.
    const newest = known[known.length > 2 ? 1 : 0] ?? 0;
    return explorers.filter((_, at) => (heights[at] ?? newest) >= newest - USUAL_LAG);
  }

  return () => {
    if (explorers.length > 1 && msSince(readAt) >= freshMs) {
      readAt = Date.now();
      latest = findCurrent().catch(() => explorers);
    }
    return latest;
  };
}

export function readHeight(value: unknown): number {
  const height = Number(value);
  if (Number.isSafeInteger(height) && height > 0) return height;
  throw new Error('explorer answer without a height');
}
