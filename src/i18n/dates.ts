import { perLanguage } from './translate.ts';

/** Day and time, written as the app's language does. */
export const showTime = (atMs: number): string => timeFormat().format(atMs);

const timeFormat = perLanguage(
  (language) => new Intl.DateTimeFormat(language, { dateStyle: 'medium', timeStyle: 'short' }),
);
