/** Who is silent for so long gets company. */
const SILENCE_MS = 2000;

/**
 * The answer of the first source that gives one; else the last failure. The next source is asked as soon
 * as one fails, and beside one that is silent: nobody waits for a slow one while another could answer.
 */
export function firstGood<T>(
  sources: readonly (() => Promise<T>)[],
  /** Hears of each source that was not waited for. */
  onLeft: (index: number) => void = () => {},
): Promise<T> {
  let next = 0;
  let failures = 0;
  return new Promise((resolve, reject) => {
    function askNext(): void {
      const index = next;
      const ask = sources[index];
      if (!ask) return;
      next += 1;
      let isWaitedFor = true;
      function leave(): void {
        if (!isWaitedFor) return;
        isWaitedFor = false;
        onLeft(index);
        askNext();
      }
      const timer = setTimeout(leave, SILENCE_MS);
      ask()
        .finally(() => clearTimeout(timer))
        .then(
          (answer) => {
            next = sources.length;
            resolve(answer);
          },
          (error) => {
            failures += 1;
            if (failures === sources.length) reject(error);
            leave();
          },
        );
    }
    askNext();
  });
}
