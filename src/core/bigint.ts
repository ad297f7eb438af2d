/**
 * `Math.max` and `Math.min` throw for bigints, so these compare directly.
 */
export const larger = (a: bigint, b: bigint): bigint => (a > b ? a : b);
export const smaller = (a: bigint, b: bigint): bigint => (a < b ? a : b);
