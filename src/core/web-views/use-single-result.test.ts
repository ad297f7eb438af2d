// @vitest-environment happy-dom
import { renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { useSingleResult } from './use-single-result.ts';

// The hook's time limit is a `setTimeout`, so the fake clock must be in place before `start`
// renders it.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * Passes the callback and the limit as props, so that `rerender` can swap either. `late` is a new
 * array on each render, which must not restart the timer.
 */
function start(limitMs: number | null) {
  const onResult = vi.fn<(text: string) => void>();
  const hook = renderHook(
    (props) =>
      useSingleResult<[string]>(props.onResult, { limitMs: props.limitMs, late: ['late'] }),
    { initialProps: { onResult, limitMs } },
  );
  return { ...hook, onResult };
}

test('only the first result is delivered, and the time limit adds none', () => {
  const { result, onResult } = start(1000);
  expect([result.current('one'), result.current('two')]).toEqual([true, false]);
  // Goes past the limit of 1000 ms: the timer still fires, but finds that a result was already
  // delivered.
  vi.advanceTimersByTime(5000);
  expect(onResult.mock.calls).toEqual([['one']]);
});

test('the time limit starts with `limitMs`, and the newest callback gets the result', () => {
  const { rerender, onResult } = start(null);
  vi.advanceTimersByTime(5000);
  const newest = vi.fn<(text: string) => void>();
  rerender({ onResult, limitMs: 1000 });
  vi.advanceTimersByTime(999);
  // The same `limitMs` keeps the running timer. A restart at 999 ms would leave `newest` without
  // its call one millisecond later.
  rerender({ onResult: newest, limitMs: 1000 });
  expect(newest).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(newest.mock.calls).toEqual([['late']]);
  expect(onResult).not.toHaveBeenCalled();
});

test('an unmounted component delivers no result', () => {
  const { result, unmount, onResult } = start(1000);
  unmount();
  expect(result.current('one')).toBe(false);
  vi.advanceTimersByTime(5000);
  expect(onResult).not.toHaveBeenCalled();
});
