import { expect, test } from 'vitest';
import { extend } from './use-rows-near.ts';

test.each([
  ['within what is drawn', [0, 60], [20, 60], [0, 60]],
  ['a little further down', [0, 60], [40, 100], [0, 100]],
  ['a little further up', [200, 260], [180, 240], [180, 260]],
  ['far away', [0, 60], [500, 560], [500, 560]],
])('%s', (_, drawn, near, expected) => {
  const rows = ([first = 0, end = 0]: readonly number[]) => ({ first, end });
  expect(extend(rows(drawn), rows(near))).toEqual(rows(expected));
});
