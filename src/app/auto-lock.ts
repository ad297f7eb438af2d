import { idleState } from '../core/idle-clock.ts';
import { msSince } from '../core/ms-since.ts';
import { createStore } from '../core/store.ts';
import { ERRAND_MS, getAppState, isOnErrand } from '../platform/app-state.ts';
import { type DaduVaultLock, vaultLock } from '../platform/vault-lock.ts';
import { readLockConfig } from './lock-config.ts';

const FALLBACK_SEC = 300;
const TICK_MS = 1000;
/** After this time with a web app on top, the wallet is locked, even if the user is still using the app. */
const FRAME_LIMIT_SEC = 900;

/** The auto-lock time in seconds. -1 means never, 0 means as soon as the app leaves the foreground. */
const autoLockSec = createStore(FALLBACK_SEC);

/** Reads the auto-lock time from the vault lock. */
export async function refreshAutoLock(lock: DaduVaultLock | null = vaultLock): Promise<void> {
  const config = lock && (await readLockConfig(lock));
  if (config) autoLockSec.set(config.autoLockSec);
}

/** Locks an open session after the idle time. Call the returned function when the session ends. */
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
    // The user may have left the app before the session opened or before the time was known.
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

/** Call this when a web app comes to the top, and the returned function when it no longer is. */
export function watchFrame(): () => void {
  frameSince = Date.now();
  return () => {
    frameSince = null;
  };
}

let leftAt: number | null = null;

/** Notes when the app left the foreground. True if that must lock the wallet at once. */
export function leaveForeground(): boolean {
  leftAt ??= Date.now();
  return autoLockSec.get() === 0 && !isOnErrand();
}

/** True if the app was away for too long. It compares clock times, as timers of a hidden app run slowly. */
export function returnToForeground(): boolean {
  const since = leftAt;
  const limitSec = autoLockSec.get();
  leftAt = null;
  void refreshAutoLock();
  // The app never left the foreground: the system only showed a prompt, for example for a fingerprint.
  if (since === null || limitSec < 0) return false;
  const isExpectedBack = limitSec === 0 && isOnErrand();
  return secondsSince(since) >= (isExpectedBack ? ERRAND_MS / 1000 : limitSec);
}

/** Counts a clock change in either direction, so that setting the clock back doesn't keep the wallet open. */
const secondsSince = (timeMs: number): number => msSince(timeMs) / 1000;
