import { perLanguage } from '../i18n/translate.ts';

/** Hours and minutes if the date is today, otherwise month and day in the order of the language. */
export function timeLabel(atSec: number, now = new Date()): string {
  const time = new Date(atSec * 1000);
  if (time.toDateString() !== now.toDateString()) return dayFormat().format(time);
  return `${twoDigits(time.getHours())}:${twoDigits(time.getMinutes())}`;
}

const dayFormat = perLanguage(
  (language) => new Intl.DateTimeFormat(language, { month: 'short', day: 'numeric' }),
);

const twoDigits = (value: number): string => String(value).padStart(2, '0');
