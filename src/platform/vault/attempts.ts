import type { SoftKind } from '../wallet-core.ts';

/** The wrong entries of each kind since the last right one, and the time of the last attempt. */
export type Attempts = Readonly<Record<SoftKind, number>> & { readonly lastAtMs: number };

export const NO_ATTEMPTS: Attempts = { pin: 0, pattern: 0, lastAtMs: 0 };

/** The waiting time, by the number of wrong entries in a row. The last value holds for all further ones. */
const WAITS_SEC = [0, 0, 0, 0, 0, 30, 60, 300, 900, 3600];

/** PINs and patterns count together, so that a thief who can try both gets no additional guesses. */
export const countWrong = ({ pin, pattern }: Attempts): number => pin + pattern;

export function waitMs(attempts: Attempts, nowMs: number): number {
  const wait = 1000 * (WAITS_SEC[Math.min(countWrong(attempts), WAITS_SEC.length - 1)] ?? 0);
  // If the clock was set back, the wait is at most its full length.
  return Math.max(0, Math.min(wait, attempts.lastAtMs + wait - nowMs));
}
