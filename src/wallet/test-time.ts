import { vi } from 'vitest';

const STEP_MS = 20;

/** From now on time stands still, except in `hurry` and `passTime`. */
export const stopTime = (): void =>
  void vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });

/** Lets time fly until the work is done, while answers take their real way through the machine. */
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
