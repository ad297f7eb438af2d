import { useEffect, useState } from 'react';
import { pokeIdle } from '../core/idle-clock.ts';
import { keepAwake } from '../platform/keep-awake.ts';

/** How long a window for exchanges with other phones stays open. */
export const WINDOW_MS = 600_000;

/**
 * The time left in ms. It runs while `isRunning` is true. An open window counts as user activity: otherwise
 * the screen would turn off and the wallet would lock during the exchange.
 */
export function useWindowTime(isRunning: boolean): number {
  const [leftMs, setLeftMs] = useState(WINDOW_MS);
  useEffect(() => {
    if (!isRunning) return;
    const letSleep = keepAwake();
    // Uses the monotonic clock, because the user may change the phone's time.
    const endsAt = performance.now() + WINDOW_MS;
    const timer = setInterval(() => {
      pokeIdle();
      const seconds = Math.round((endsAt - performance.now()) / 1000);
      setLeftMs(Math.max(0, seconds * 1000));
    }, 1000);
    return () => {
      clearInterval(timer);
      letSleep();
    };
  }, [isRunning]);
  return leftMs;
}

/** The time as text, such as "09:59". */
export function clockText(ms: number): string {
  const digits = (value: number) => String(Math.floor(value)).padStart(2, '0');
  return `${digits(ms / 60_000)}:${digits((ms % 60_000) / 1000)}`;
}
