/** After this time without an answer the next source is asked as well. */
const SILENCE_MS = 2000;

/**
 * The first successful answer of several sources; if all fail, the last error. The next source is asked as
 * soon as one fails, or while one is silent, so that a slow source delays nobody.
 */
export function firstGood<T>(
  sources: readonly (() => Promise<T>)[],
  /** Called with the index of each source that fails or is silent for too long. */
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
