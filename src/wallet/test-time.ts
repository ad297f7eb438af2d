import { vi } from 'vitest';

const STEP_MS = 20;

/** Stops the clock. From now on it moves only in `hurry` and `passTime`. */
export const stopTime = (): void =>
  void vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });

/** Runs the clock fast until the work is done. Requests to the sandbox still take their real time. */
export async function hurry<T>(work: Promise<T>): Promise<T> {
  let isDone = false;
  const end = () => {
    isDone = true;
  };
  work.then(end, end);
  while (!isDone) await passTime(STEP_MS);
  return work;
}

export async function passTime(ms: number): Promise<void> {
  for (let left = ms; left > 0; left -= STEP_MS) {
    await new Promise((resolve) => setImmediate(resolve));
    await vi.advanceTimersByTimeAsync(Math.min(left, STEP_MS));
  }
}
