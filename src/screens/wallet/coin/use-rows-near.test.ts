/*
 * Checks that `extend` joins overlapping ranges, as [0, 60] and [40, 100] give [0, 100], but drops
 * the drawn rows after a jump, so that the gap between isn't drawn.
 */
import { expect, test } from 'vitest';
import { extend } from './use-rows-near.ts';

test.each([
  ['if the visible rows are already drawn, nothing changes', [0, 60], [20, 60], [0, 60]],
  ['after scrolling down a little, rows are added at the end', [0, 60], [40, 100], [0, 100]],
  ['after scrolling up a little, rows are added at the start', [200, 260], [180, 240], [180, 260]],
  ['after a long jump, only the rows there are drawn', [0, 60], [500, 560], [500, 560]],
])('%s', (_, drawn, near, expected) => {
  const rows = ([first = 0, end = 0]: readonly number[]) => ({ first, end });
  expect(extend(rows(drawn), rows(near))).toEqual(rows(expected));
});
