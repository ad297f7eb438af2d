// @vitest-environment happy-dom
import { act, cleanup, renderHook } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { idleState } from '../core/idle-clock.ts';
import { clockText, useWindowTime } from './window-time.ts';

afterEach(() => {
  // Unmounts while the fake timers are still in place, so that the hook clears its interval on the
  // clock that created it.
  cleanup();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('an open window counts as user activity for ten minutes, and keeps the screen on', async () => {
  vi.useFakeTimers();
  const screenLock = { released: false, release: async () => (screenLock.released = true) };
  vi.stubGlobal('navigator', { wakeLock: { request: async () => screenLock } });
  const { result, unmount } = renderHook(() => useWindowTime(true));
  expect(clockText(result.current)).toBe('10:00');
  await act(() => vi.advanceTimersByTimeAsync(541_000));
  // 600 seconds less 541 leaves 59.
  expect(clockText(result.current)).toBe('00:59');
  expect(Date.now() - idleState.lastTouch).toBeLessThanOrEqual(1000);
  await act(() => vi.advanceTimersByTimeAsync(70_000));
  expect(result.current).toBe(0);
  // 611 seconds have passed, yet the lock is held: reaching zero doesn't release it, only the
  // hook's cleanup does.
  expect(screenLock.released).toBe(false);
  unmount();
  // Moves no time, but lets the asynchronous release finish.
  await vi.advanceTimersByTimeAsync(0);
  expect(screenLock.released).toBe(true);
});
