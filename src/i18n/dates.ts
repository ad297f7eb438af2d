import { perLanguage } from './translate.ts';

/** What calendars reach. */
const MOST_MS = 8.64e15;

/** Day and time, written as the app's language does, with 24 hours; a dash for what is no time. */
export const showTime = (atMs: number): string =>
  Math.abs(atMs) <= MOST_MS ? timeFormat().format(atMs) : '–';

const timeFormat = perLanguage(
  (language) =>
    new Intl.DateTimeFormat(language, {
      dateStyle: 'medium',
      timeStyle: 'short',
      hourCycle: 'h23',
    }),
);
