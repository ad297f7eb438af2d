/*
 * Runs `createPace` on fake timers and records when each turn starts, to check order, gaps and a
 * clock change.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createPace } from './pace.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("turns come in order with a gap, and a clock that is set back doesn't block them", async () => {
  const takeTurn = createPace();
  const start = performance.now();
  const turns: [name: string, atMs: number][] = [];
  const take = async (name: string, gapMs: number) => {
    await takeTurn(gapMs);
    turns.push([name, performance.now() - start]);
  };
  void take('first', 1000);
  void take('second', 1000);
  void take('third', 300);
  await vi.advanceTimersByTimeAsync(1300);
  // Only `Date` jumps back, not `performance.now`. Uncapped, the fourth turn would wait 3,601,000
  // ms; capped at its gap, it starts at 1300 + 1000 = 2300.
  vi.setSystemTime(Date.now() - 3_600_000);
  void take('fourth', 1000);
  await vi.advanceTimersByTimeAsync(5000);
  expect(turns).toEqual([
    ['first', 0],
    ['second', 1000],
    ['third', 1300],
    ['fourth', 2300],
  ]);
});
