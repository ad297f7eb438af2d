import { en } from '../../core/text.ts';

/** Seconds in the background or without a touch after which the app locks; -1 is never. */
export const AUTO_LOCK_PRESETS = [
  { label: en('Immediately'), sec: 0 },
  { label: en('1 min'), sec: 60 },
  { label: en('5 min'), sec: 300 },
  { label: en('15 min'), sec: 900 },
  { label: en('Never'), sec: -1 },
] as const;

const MOST_MINUTES = 1440;

/** The minutes of a time that is none of the presets; null for a preset. */
export function customMinutes(autoLockSec: number): number | null {
  const isPreset = AUTO_LOCK_PRESETS.some(({ sec }) => sec === autoLockSec);
  return autoLockSec > 0 && !isPreset ? Math.round(autoLockSec / 60) : null;
}

/** What the user typed, without all that is no digit of a number of minutes. */
export const keepDigits = (text: string): string => text.replace(/[^0-9]/g, '').slice(0, 4);

/** The seconds that a typed number of minutes stands for; null when it is no time. */
export function parseMinutes(text: string): number | null {
  const minutes = Math.min(Number(text), MOST_MINUTES);
  return minutes >= 1 ? minutes * 60 : null;
}
