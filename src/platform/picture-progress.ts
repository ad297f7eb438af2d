/** A load has failed when nothing has arrived for this time. */
const SILENCE_SEC = 20;

/** Counts the parts of all pictures that have arrived. */
let arrivals = 0;

export function noteArrival(): void {
  arrivals += 1;
}

/**
 * Calls back when no picture has received anything for 20 seconds, until the returned function is called.
 * Pictures share the connection, so on a slow one some wait while others load.
 */
export function onSilence(listener: () => void): () => void {
  let [seen, silentSec] = [arrivals, 0];
  // Counting seconds, instead of comparing times, leaves out the time while the phone sleeps.
  const timer = setInterval(() => {
    silentSec = seen === arrivals ? silentSec + 1 : 0;
    seen = arrivals;
    if (silentSec === SILENCE_SEC) listener();
  }, 1000);
  return () => clearInterval(timer);
}

/**
 * The longest time that a picture may load if the app can't count its bytes: the time that the largest file
 * takes at 1 Mbit/s.
 */
export const loadLimitMs = (mostBytes: number): number => mostBytes / 125;
