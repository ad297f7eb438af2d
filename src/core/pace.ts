/** Gives turns whose starts lie apart, in the order in which they were asked for. */
export type Pace = (gapMs: number) => Promise<void>;

/** For a service that takes only so many requests a second; each turn names its distance to the last. */
export function createPace(): Pace {
  let lastTurn = Promise.resolve();
  let lastStartMs = 0;
  return (gapMs) => {
    lastTurn = lastTurn.then(async () => {
      const waitMs = lastStartMs + gapMs - Date.now();
      // A clock that was set back must not hold anybody up for longer than the gap.
      if (waitMs > 0) await pause(Math.min(waitMs, gapMs));
      lastStartMs = Date.now();
    });
    return lastTurn;
  };
}

export const pause = (ms: number): Promise<void> =>
  new Promise((resolve) => setTimeout(resolve, ms));
