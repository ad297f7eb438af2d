import { useEffect } from 'react';
import { isOnline } from '../core/connectivity.ts';
import { idleState } from '../core/idle-clock.ts';
import { msSince } from '../core/ms-since.ts';
import { getAppState } from '../platform/app-state.ts';
import { useLatest } from './use-latest.ts';

/** A user who hasn't touched the phone for this time is probably not looking at it. */
const AWAY_MS = 5 * 60_000;

/** Repeats an action while the screen is open, unless the app is hidden, offline or untouched. */
export function useWhileSeen(action: () => void, everyMs: number): void {
  const act = useLatest(action);
  useEffect(() => {
    const timer = setInterval(() => isSeen() && act(), everyMs);
    return () => clearInterval(timer);
  }, [act, everyMs]);
}

const isSeen = (): boolean =>
  getAppState() === 'active' && isOnline() && msSince(idleState.lastTouch) < AWAY_MS;
