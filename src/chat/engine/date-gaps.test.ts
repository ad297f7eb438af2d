/*
 * Checks how a relay's answer is split into seconds that are complete and spans to request again.
 */
import { expect, test } from 'vitest';
import { readAnswer, SPAN_LIMIT } from './date-gaps.ts';

test('a full answer may lack wraps of its oldest second, so that second is requested again', () => {
  const dates = Array.from({ length: SPAN_LIMIT }, (_, at) => 1000 - at);
  const oldest = 1001 - SPAN_LIMIT;
  expect(readAnswer({ since: 1, until: 1000 }, dates)).toEqual({
    whole: dates.slice(0, -1),
    left: [{ since: 1, until: oldest }],
  });
  // With 24 dates, one below the limit, nothing can have been cut off, so even the oldest second
  // counts as complete.
  const rest = dates.slice(1);
  expect(readAnswer({ since: 1, until: 1000 }, rest)).toEqual({ whole: rest, left: [] });
  const equal = dates.map(() => 1000);
  expect(readAnswer({ since: 1, until: 1000 }, equal)).toEqual({
    whole: [],
    left: [
      { since: 1000, until: 1000 },
      { since: 1, until: 999 },
    ],
  });
});
