/*
 * Checks when the wallet locks by itself: after time away, during an errand, when idle, and after
 * a long stay in a web app. With fake timers, setSystemTime moves the clock alone, while
 * advanceTimersByTime also runs the intervals. The auto-lock module keeps its state from one test
 * to the next, so the order of the tests matters.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { pokeIdle } from '../core/idle-clock.ts';
import { onErrand, reportAppState } from '../platform/app-state.ts';
import { type DaduVaultLock, FALLBACK_LOCK_CONFIG } from '../platform/vault-lock.ts';
import {
  leaveForeground,
  refreshAutoLock,
  returnToForeground,
  watchFrame,
  watchIdle,
} from './auto-lock.ts';

const setTime = (autoLockSec: number) =>
  refreshAutoLock({
    getLockConfig: async () => ({ ...FALLBACK_LOCK_CONFIG, autoLockSec }),
  } as DaduVaultLock);

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

// Reaching the limit is enough: 299 s away keeps the wallet open, 300 s locks it. In the last row
// the clock is set back by an hour, which counts as 3600 s.
test.each([
  [300, 299, false],
  [300, 300, true],
  [0, 0, true],
  [-1, 86_400, false],
  [300, -3600, true],
])('auto-lock after %i s, away for %i s: lock %s', async (autoLockSec, awaySec, isLocked) => {
  await setTime(autoLockSec);
  expect(leaveForeground()).toBe(autoLockSec === 0);
  vi.setSystemTime(Date.now() + awaySec * 1000);
  expect(returnToForeground()).toBe(isLocked);
});

test.each([
  [0, 119, false],
  [0, 120, true],
  [60, 60, true],
])('auto-lock after %i s, photo for %i s: lock %s', async (autoLockSec, awaySec, isLocked) => {
  await setTime(autoLockSec);
  // This promise never settles, so the errand is still going on when the user returns.
  void onErrand(new Promise(() => {}));
  expect(leaveForeground()).toBe(false);
  // The clock moves but no timer runs, as on a sleeping phone.
  vi.setSystemTime(Date.now() + awaySec * 1000);
  expect(returnToForeground()).toBe(isLocked);
});

test('a system prompt doesn’t count as leaving the app, even if leaving locks at once', async () => {
  await setTime(0);
  expect(returnToForeground()).toBe(false);
});

test('if leaving locks at once, a session that opens after the user has left is locked, too', async () => {
  const lock = vi.fn();
  reportAppState('background');
  // The auto-lock time is still 0 from the test before, so watchIdle locks as soon as it is called
  // in the background.
  const stop = watchIdle(lock);
  expect(lock).toHaveBeenCalledTimes(1);
  // The store has to change for the watcher to look again. The step to 60 locks nothing, and the
  // step back to 0 locks a second time.
  await setTime(60);
  await setTime(0);
  expect(lock).toHaveBeenCalledTimes(2);
  stop();
  reportAppState('active');
});

test('the wallet locks after the idle time, which a touch or a new setting starts anew', async () => {
  await setTime(60);
  const lock = vi.fn();
  pokeIdle();
  const stop = watchIdle(lock);
  vi.advanceTimersByTime(50_000);
  pokeIdle();
  // 109 s have passed in total, but just 59 s since the last touch.
  vi.advanceTimersByTime(59_000);
  expect(lock).not.toHaveBeenCalled();
  await setTime(-1);
  vi.advanceTimersByTime(600_000);
  expect(lock).not.toHaveBeenCalled();
  await setTime(60);
  // The last touch is now 660 s ago, so the first tick of the new timer locks.
  vi.advanceTimersByTime(1000);
  expect(lock).toHaveBeenCalledTimes(1);
  pokeIdle();
  // The last touch now lies an hour in the future, and this distance counts as idle time.
  vi.setSystemTime(Date.now() - 3_600_000);
  vi.advanceTimersByTime(1000);
  expect(lock).toHaveBeenCalledTimes(2);
  stop();
  vi.advanceTimersByTime(5000);
  expect(lock).toHaveBeenCalledTimes(2);
});

test('the wallet locks after 15 minutes in a web app, even if it is in use, but not without auto-lock', async () => {
  const lock = vi.fn();
  const stop = watchIdle(lock);
  for (const [autoLockSec, count] of [
    [-1, 0],
    [60, 1],
  ] as const) {
    await setTime(autoLockSec);
    // A web app that has been closed again leaves nothing behind: the 900 s count from the next
    // call.
    watchFrame()();
    const leave = watchFrame();
    for (let sec = 0; sec < 899; sec += 1) {
      // A touch in each second rules out the idle limit, so just the time in the web app can lock
      // the wallet.
      pokeIdle();
      vi.advanceTimersByTime(1000);
    }
    expect(lock).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1000);
    expect(lock).toHaveBeenCalledTimes(count);
    leave();
    // The wallet would lock again at this tick if leaving the web app didn't clear its start time.
    vi.advanceTimersByTime(1000);
    expect(lock).toHaveBeenCalledTimes(count);
  }
  stop();
});
