import { expect, test } from 'vitest';
import { takeDecimalKey } from './take-decimal-key.ts';

test('a German phone whose app speaks English has a comma on its keypad', () => {
  expect(takeDecimalKey('0', '0,', 'en', 'de')).toBe('0.');
  expect(takeDecimalKey('0', '0,', 'en', 'en')).toBe('0,');
});
