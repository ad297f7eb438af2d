import { perLanguage } from './translate.ts';

/** The largest time that a JavaScript date can hold, in ms. */
const MOST_MS = 8.64e15;

/** Formats date and time in the app's language, with a 24-hour clock. An invalid time gives a dash. */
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
