/**
 * How long ago that was. After the clock was set back nobody knows: a jump counts as time that has passed, or
 * whatever is old would be new until the clock has caught up.
 */
export const msSince = (timeMs: number): number => Math.abs(Date.now() - timeMs);
