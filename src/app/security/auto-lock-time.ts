import { en } from '../../core/text.ts';

/** The app locks after so many seconds in the background or without a touch. -1 means never. */
export const AUTO_LOCK_PRESETS = [
  { label: en('Immediately'), sec: 0 },
  { label: en('1 min'), sec: 60 },
  { label: en('5 min'), sec: 300 },
  { label: en('15 min'), sec: 900 },
  { label: en('Never'), sec: -1 },
] as const;

const MOST_MINUTES = 1440;

/** The minutes of a custom time. Null for a preset. */
export function customMinutes(autoLockSec: number): number | null {
  const isPreset = AUTO_LOCK_PRESETS.some(({ sec }) => sec === autoLockSec);
  return autoLockSec > 0 && !isPreset ? Math.round(autoLockSec / 60) : null;
}

/** Removes everything from the typed text that can't be part of a number of minutes. */
export const keepDigits = (text: string): string => text.replace(/[^0-9]/g, '').slice(0, 4);

/** The seconds for a typed number of minutes. Null if it isn't a valid time. */
export function parseMinutes(text: string): number | null {
  const minutes = Math.min(Number(text), MOST_MINUTES);
  return minutes >= 1 ? minutes * 60 : null;
}
