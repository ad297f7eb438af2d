/*
 * Checks the labels against a fixed now, noon on 7 March 2026: a minute before midnight is already
 * another day, and the same date a year earlier isn't today.
 */
import { afterEach, expect, test } from 'vitest';
import { setLanguage } from '../i18n/translate.ts';
import { timeLabel } from './time-label.ts';

afterEach(() => setLanguage('en'));

test.each([
  [new Date(2026, 2, 7, 9, 5), '09:05'],
  [new Date(2026, 2, 7, 0, 0), '00:00'],
  [new Date(2026, 2, 6, 23, 59), 'Mar 6'],
  [new Date(2025, 2, 7, 12, 0), 'Mar 7'],
  [new Date(2025, 2, 7, 12, 0), '7. März', 'de'],
])('%s is shown as %s', (time, label, language = 'en') => {
  setLanguage(language);
  expect(timeLabel(time.getTime() / 1000, new Date(2026, 2, 7, 12, 0))).toBe(label);
});
