/*
 * Checks the rounding down around each unit's limit, and that a future note counts as new.
 */
import { expect, test } from 'vitest';
import { noteAgeLabel } from './note-age.ts';

test.each([
  [-500, '0s'],
  [59.9, '59s'],
  [60, '1m'],
  [3599, '59m'],
  [3600, '1h'],
  [86_399, '23h'],
  [86_400, '1d'],
])('an age of %s seconds is shown as %s', (age, label) => {
  expect(noteAgeLabel(1000, 1000 + age)).toBe(label);
});
