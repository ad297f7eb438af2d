/*
 * Turns an age in milliseconds into a text key, with the number as a placeholder from two units
 * up.
 */
import { en } from '../../core/text.ts';

/** A text for `t`, and its placeholders. */
export type LabelKey = {
  readonly key: string;
  readonly params?: Readonly<Record<string, string>>;
};

const MINUTE_MS = 60_000;

/** The age as text. */
export function ageLabel(ageMs: number): LabelKey {
  // Each unit is rounded down from the smaller one: 7,199,999 ms are 119 minutes, so 1 hour. A
  // negative age counts as less than a minute.
  const minutes = Math.floor(ageMs / MINUTE_MS);
  if (minutes < 1) return { key: en('less than a minute ago') };
  if (minutes === 1) return { key: en('a minute ago') };
  if (minutes < 60) return { key: en('{n} minutes ago'), params: { n: String(minutes) } };
  const hours = Math.floor(minutes / 60);
  if (hours === 1) return { key: en('an hour ago') };
  if (hours < 24) return { key: en('{n} hours ago'), params: { n: String(hours) } };
  const days = Math.floor(hours / 24);
  if (days === 1) return { key: en('a day ago') };
  return { key: en('{n} days ago'), params: { n: String(days) } };
}
