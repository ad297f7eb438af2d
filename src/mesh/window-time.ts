import { useEffect, useState } from 'react';
import { pokeIdle } from '../core/idle-clock.ts';
import { keepAwake } from '../platform/keep-awake.ts';

/** How long a window to other phones stays open. */
export const WINDOW_MS = 600_000;

/**
 * The time left of a window in ms, which begins once it is running. An open window counts as use: without
 * a touch, the phone would sleep and the wallet lock in the middle.
 */
export function useWindowTime(isRunning: boolean): number {
  const [leftMs, setLeftMs] = useState(WINDOW_MS);
  useEffect(() => {
    if (!isRunning) return;
    const letSleep = keepAwake();
    // The phone's clock may be set meanwhile.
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

/** "09:59" */
export function clockText(ms: number): string {
  const digits = (value: number) => String(Math.floor(value)).padStart(2, '0');
  return `${digits(ms / 60_000)}:${digits((ms % 60_000) / 1000)}`;
}
