/**
 * How long ago a moment was, in ms. If the clock was set back, the moment lies in the future; the
 * difference then counts as time that has passed, because old data would otherwise look fresh until the
 * clock catches up.
 */
export const msSince = (timeMs: number): number => Math.abs(Date.now() - timeMs);
