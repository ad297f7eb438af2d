import { createPace } from './pace.ts';

/**
 * The order of priority: data on the screen, then data that the user has asked for, then parts of a long
 * read, which lets the others pass, and last background work.
 */
export type Urgency = 'shown' | 'asked' | 'long' | 'sweep';

const ORDER: readonly Urgency[] = ['shown', 'asked', 'long', 'sweep'];

type Job = {
  readonly rank: number;
  readonly isWanted: () => boolean;
  readonly go: () => void;
  readonly drop: (reason: Error) => void;
};

/** Hands out turns with a minimum gap between them. Urgent requests overtake the others. */
export function createTurns(gapMs: number) {
  const takeTurn = createPace();
  const waiting: Job[] = [];

  function startNext(): void {
    const job = waiting.shift();
    if (job?.isWanted() !== false) {
      job?.go();
    } else {
      job.drop(new Error('not wanted any more'));
      startNext();
    }
  }

  /**
   * Resolves when it is the caller's turn, and rejects if `isWanted` is false by then. A retry (`isAgain`)
   * comes before all waiting callers of the same urgency.
   */
  return (urgency: Urgency, isWanted: () => boolean = () => true, isAgain = false): Promise<void> =>
    new Promise((go, drop) => {
      const job = { rank: ORDER.indexOf(urgency), isWanted, go, drop };
      const next = waiting.findIndex(({ rank }) => rank > job.rank - (isAgain ? 1 : 0));
      waiting.splice(next < 0 ? waiting.length : next, 0, job);
      void takeTurn(gapMs).then(startNext);
    });
}
