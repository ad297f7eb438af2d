import type { SoftKind } from '../wallet-core.ts';

/** Wrong entries since the last right one, by kind, and when the last of them was made. */
export type Attempts = Readonly<Record<SoftKind, number>> & { readonly lastAtMs: number };

export const NO_ATTEMPTS: Attempts = { pin: 0, pattern: 0, lastAtMs: 0 };

/** How long the entry after so many wrong ones has to wait; the last value holds for all further ones. */
const WAITS_SEC = [0, 0, 0, 0, 0, 30, 60, 300, 900, 3600];

/** Both kinds count together: whoever may guess at two entries gets no more guesses. */
export const countWrong = ({ pin, pattern }: Attempts): number => pin + pattern;

export function waitMs(attempts: Attempts, nowMs: number): number {
  const wait = 1000 * (WAITS_SEC[Math.min(countWrong(attempts), WAITS_SEC.length - 1)] ?? 0);
  // A clock that was set back makes nobody wait longer than the full time.
  return Math.max(0, Math.min(wait, attempts.lastAtMs + wait - nowMs));
}
