/**
 * Resolves when it is the caller's turn. Turns come in the order of the calls, with a minimum gap between
 * them.
 */
export type Pace = (gapMs: number) => Promise<void>;

/**
 * A rate limiter for a service that takes few requests a second. Each call names the gap to the turn before
 * it.
 */
export function createPace(): Pace {
  let lastTurn = Promise.resolve();
  let lastStartMs = 0;
  return (gapMs) => {
    lastTurn = lastTurn.then(async () => {
      const waitMs = lastStartMs + gapMs - Date.now();
      // If the clock was set back, nobody waits longer than the gap.
      if (waitMs > 0) await pause(Math.min(waitMs, gapMs));
      lastStartMs = Date.now();
    });
    return lastTurn;
  };
}

export const pause = (ms: number): Promise<void> =>
  new Promise((resolve) => setTimeout(resolve, ms));
