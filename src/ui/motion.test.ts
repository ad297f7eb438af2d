// @vitest-environment happy-dom
import { act, cleanup, renderHook } from '@testing-library/react';
import type { View } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

/**
 * Hoisted above the imports, so that `matchMedia` is already stubbed when the modules that may ask
 * for it are loaded. The same list object is returned for each query, so a test can switch reduced
 * motion through `matches`.
 */
const query = vi.hoisted(() => {
  const list = { matches: false, addEventListener: vi.fn(), removeEventListener: vi.fn() };
  vi.stubGlobal('matchMedia', () => list);
  return list;
});

const { play, useShimmer } = await import('./motion.ts');

const cancel = vi.fn();
/**
 * Takes the place of the element's own `animate` and records the calls. All views share it and
 * `cancel`, so the counts cover the whole test.
 */
const animate = vi.fn((_frames: unknown, _timing: { duration: number }) => ({
  finished: Promise.resolve(),
  cancel,
}));

function makeView(): View {
  const element = document.createElement('div');
  Object.assign(element, { animate });
  return element as unknown as View;
}

beforeEach(() => {
  vi.clearAllMocks();
  query.matches = false;
});
afterEach(cleanup);

test('a shimmer runs while its component is mounted', () => {
  const { rerender, unmount } = renderHook(
    ({ travel }) => {
      // The ref is filled during rendering, because the effect that starts the loop reads it right
      // afterwards.
      const band = useShimmer(travel);
      band.current ??= makeView();
    },
    { initialProps: { travel: 220 } },
  );
  expect(animate).toHaveBeenCalledTimes(1);
  rerender({ travel: 100 });
  // A new `travel` makes the effect run again: its cleanup cancels the first loop, then a second
  // one starts.
  expect([animate.mock.calls.length, cancel.mock.calls.length]).toEqual([2, 1]);
  unmount();
  expect(cancel).toHaveBeenCalledTimes(2);
});

test('with reduced motion, loops don’t run and other animations end at once', () => {
  query.matches = true;
  const view = makeView();
  play(view, [{ translateX: 0 }, { translateX: 50 }], { durationMs: 1200, loops: true });
  act(() => void renderHook(() => (useShimmer(220).current = view)));
  expect(animate).not.toHaveBeenCalled();
  // Without `loops`, `play` reduces the frames to the last one with a duration of 0, so the view
  // must stand at 50 pixels at once.
  play(view, [{ translateX: 0 }, { translateX: 50 }], { durationMs: 260 });
  expect((view as unknown as HTMLElement).style.transform).toBe('translateX(50px)');
  // This also holds if `animate` wasn't called at all. It rules out a call that takes time.
  expect(animate.mock.calls.every(([, { duration }]) => duration === 0)).toBe(true);
});
