/*
 * Checks how `splitLuckyDraw` divides an amount and how `shareAmountString` writes a share. The
 * tables use chosen bytes, so the expected shares can be worked out by hand; the 500 rounds with
 * pseudo-random weights check only count, sum and bounds.
 */
import { expect, test } from 'vitest';
import { mulberry32 } from '../../core/mulberry32.ts';
import { shareAmountString, splitLuckyDraw } from './lucky-draw.ts';

/** A random source that returns these bytes, and then zeros. */
const draw =
  (...bytes: number[]) =>
  async (count: number) =>
    Uint8Array.from({ length: count }, (_, at) => bytes[at] ?? 0);

/**
 * Shows the byte order: each weight is four bytes, highest first, plus 1. The first is 0x00010203
 * + 1 = 66,052 of 404,496,424, which gives 1632 of 10,000,000.
 */
const COUNTING = Array.from({ length: 16 }, (_, at) => at);

// Four bytes of 255 make the weight 2^32, four zeros make 1. In the last row 15 is thus drawn as
// 8, 0, 7, then becomes 3, 5, 7 and finally 5, 5, 5.
test.each([
  [1_000_000n, 3, draw(), {}, [333_333n, 333_333n, 333_334n]],
  [10_000_000n, 4, draw(...COUNTING), {}, [1632n, 1_667_210n, 3_332_789n, 4_998_369n]],
  [2n, 2, draw(255, 255, 255, 255), {}, [1n, 1n]],
  [
    250_000_000n,
    3,
    draw(255, 255, 255, 255),
    { maxShareBase: 100_000_000n },
    [100_000_000n, 75_000_000n, 75_000_000n],
  ],
  // Raising the second share makes the first one smaller than the minimum, so it is raised, too.
  [15n, 3, draw(255, 255, 255, 255, 0, 0, 0, 0, 220), { minShareBase: 5n }, [5n, 5n, 5n]],
])('splits %s base units into %s shares', async (amount, count, random, limits, shares) => {
  expect(await splitLuckyDraw(amount, count, random, limits)).toEqual(shares);
});

// A count of 2.5 has to be refused before it reaches `BigInt`, which throws an error of its own
// for fractions.
test.each([
  [100n, 1, {}, 'share count out of range'],
  [100n, 11, {}, 'share count out of range'],
  [100n, 2.5, {}, 'share count out of range'],
  [0n, 2, {}, 'amount too small to split'],
  [9n, 2, { minShareBase: 5n }, 'amount too small to split'],
  [201n, 2, { maxShareBase: 100n }, 'amount too large for the per-share cap'],
])('refuses to split %s base units into %s shares', async (amount, count, limits, reason) => {
  await expect(splitLuckyDraw(amount, count, draw(), limits)).rejects.toThrow(reason);
});

test('a random source that returns too few bytes is refused', async () => {
  // Nine shares need 4 * 9 = 36 bytes, so 35 is just too few.
  const give = (length: number) => splitLuckyDraw(100n, 9, async () => new Uint8Array(length));
  await expect(give(35)).rejects.toThrow('rng produced too few bytes');
  expect(await give(36)).toHaveLength(9);
});

test('with random weights the sum stays exact, and no share is empty or over the cap', async () => {
  const next = mulberry32(7);
  const random = async (count: number) =>
    // Half of the bytes are 0, which makes the weights very uneven.
    Uint8Array.from({ length: count }, () => (next() < 0.5 ? 0 : next() * 256));
  for (let round = 0; round < 500; round += 1) {
    const count = 2 + Math.floor(next() * 9);
    const maxShareBase = 1n + BigInt(Math.floor(next() * 10 ** (next() * 9)));
    const spread = BigInt(Math.floor(next() * 1000));
    // A spread of 0 gives the smallest amount, 1 per share, and 999 gives the largest, the cap for
    // each share. The amount therefore stays within the limits and is never refused.
    const amount = BigInt(count) + ((maxShareBase - 1n) * BigInt(count) * spread) / 999n;
    const shares = await splitLuckyDraw(amount, count, random, { maxShareBase });
    expect(shares).toHaveLength(count);
    expect(shares.reduce((sum, share) => sum + share)).toBe(amount);
    expect(shares.filter((share) => share < 1n || share > maxShareBase)).toEqual([]);
  }
});

// Zeros are padded in front, so 5 becomes 0000005 and then 0.000005. A fraction of zeros is
// dropped, but other trailing zeros stay.
test.each([
  [1_500_000n, 6, '1.500000'],
  [2_000_000n, 6, '2'],
  [5n, 6, '0.000005'],
  [123_456_789_012_345_678_901n, 18, '123.456789012345678901'],
])('a share of %s base units with %s decimals is written as %s', (base, decimals, text) => {
  expect(shareAmountString(base, decimals)).toBe(text);
});
