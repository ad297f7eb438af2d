/*
 * Checks that the phone's language alone can turn a typed comma into a point.
 */
import { expect, test } from 'vitest';
import { takeDecimalKey } from './take-decimal-key.ts';

test("a typed comma becomes a point on a German phone, also if the app's language is English", () => {
  expect(takeDecimalKey('0', '0,', 'en', 'de')).toBe('0.');
  expect(takeDecimalKey('0', '0,', 'en', 'en')).toBe('0,');
});
