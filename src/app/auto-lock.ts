import { idleState } from '../core/idle-clock.ts';
import { msSince } from '../core/ms-since.ts';
import { createStore } from '../core/store.ts';
import { ERRAND_MS, getAppState, isOnErrand } from '../platform/app-state.ts';
import { type DaduVaultLock, vaultLock } from '../platform/vault-lock.ts';
import { readLockConfig } from './lock-config.ts';

const FALLBACK_SEC = 300;
const TICK_MS = 1000;
/** So long a web app may stay on top, whatever the user does in it. */
const FRAME_LIMIT_SEC = 900;

/** The user's auto-lock time: -1 never, 0 on leaving the foreground, else seconds without a touch. */
const autoLockSec = createStore(FALLBACK_SEC);

/** Takes the time over from the vault lock: at the start, when a session opens, and after a change in the settings. */
export async function refreshAutoLock(lock: DaduVaultLock | null = vaultLock): Promise<void> {
  const config = lock && (await readLockConfig(lock));
  if (config) autoLockSec.set(config.autoLockSec);
}

/** Locks an open session when its time is up. Call the result when the session ends. */
export function watchIdle(lock: () => void): () => void {
  let timer: ReturnType<typeof setInterval> | undefined;

  function tick(): void {
    const isIdle = secondsSince(idleState.lastTouch) >= autoLockSec.get();
    const isLongInFrame = frameSince !== null && secondsSince(frameSince) >= FRAME_LIMIT_SEC;
    if (isIdle || isLongInFrame) lock();
  }
  function follow(): void {
    clearInterval(timer);
    const sec = autoLockSec.get();
    if (sec > 0) timer = setInterval(tick, TICK_MS);
    // The session opened, or its time became known, after the user had left.
    if (sec === 0 && getAppState() === 'background') lock();
  }

  const unsubscribe = autoLockSec.subscribe(follow);
  follow();
  return () => {
    unsubscribe();
    clearInterval(timer);
  };
}

let frameSince: number | null = null;

/** A web app has come to the top. Call the result when something else has. */
export function watchFrame(): () => void {
  frameSince = Date.now();
  return () => {
    frameSince = null;
  };
}

let leftAt: number | null = null;

/** True when leaving the foreground must lock the wallet. */
export function leaveForeground(): boolean {
  leftAt ??= Date.now();
  return autoLockSec.get() === 0 && !isOnErrand();
}

/** True when the app was away for too long. Clock times count: timers of a hidden app are slowed down. */
export function returnToForeground(): boolean {
  const since = leftAt;
  const limitSec = autoLockSec.get();
  leftAt = null;
  void refreshAutoLock();
  // Without a leave it was a question of the system's own, such as one for the fingerprint.
  if (since === null || limitSec < 0) return false;
  const isExpectedBack = limitSec === 0 && isOnErrand();
  return secondsSince(since) >= (isExpectedBack ? ERRAND_MS / 1000 : limitSec);
}

/** A clock that was set back must keep no wallet open, so a jump counts in both directions. */
const secondsSince = (timeMs: number): number => msSince(timeMs) / 1000;
