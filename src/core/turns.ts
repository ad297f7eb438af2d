import { createPace } from './pace.ts';

/**
 * What the user looks at goes first, then what he has asked for, where a long read lets the others pass,
 * and last what nobody waits for.
 */
export type Urgency = 'shown' | 'asked' | 'long' | 'sweep';

const ORDER: readonly Urgency[] = ['shown', 'asked', 'long', 'sweep'];

type Job = {
  readonly rank: number;
  readonly isWanted: () => boolean;
  readonly go: () => void;
  readonly drop: (reason: Error) => void;
};

/** Gives turns whose starts lie apart; the more urgent ones overtake the others. */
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
   * Rejects when nobody wants the turn any more once it comes. Who has to ask again after his turn doesn't
   * wait behind all those that came after him.
   */
  return (urgency: Urgency, isWanted: () => boolean = () => true, isAgain = false): Promise<void> =>
    new Promise((go, drop) => {
      const job = { rank: ORDER.indexOf(urgency), isWanted, go, drop };
      const next = waiting.findIndex(({ rank }) => rank > job.rank - (isAgain ? 1 : 0));
      waiting.splice(next < 0 ? waiting.length : next, 0, job);
      void takeTurn(gapMs).then(startNext);
    });
}
