// @vitest-environment happy-dom
import { act, cleanup, renderHook } from '@testing-library/react';
import { Dimensions } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { setKeyboardHeight } from '../platform/keyboard.ts';
import { useKbPad, useKeyboardOverlap } from './keyboard-hooks.ts';

/**
 * Holds the listener that was last registered through `Dimensions.addEventListener`. It does
 * nothing until a hook has subscribed.
 */
let hearWindow = () => {};

function setWindowHeight(height: number): void {
  window.innerHeight = height;
  hearWindow();
}

// The keyboard height lives in a module and outlasts a test, so it is set back to 0 before a hook
// reads it as its first state.
beforeEach(() => {
  vi.spyOn(Dimensions, 'addEventListener').mockImplementation((_, listener) => {
    hearWindow = listener as () => void;
    return { remove: () => {} } as ReturnType<typeof Dimensions.addEventListener>;
  });
  setKeyboardHeight(0);
});

// Unmounts the hooks first, while the mock of `Dimensions` is still in place, and then drops the
// listener of the last test.
afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
  hearWindow = () => {};
});

// The window counts as shrunk from a loss of 200 or 12% of the full height, whichever is larger.
// At 800 the limit is 200, so a loss of 240 gives 0 and a loss of 199 keeps the overlap. At 2400
// the limit is 288, so 250 is too little and exactly 288 is enough.
test.each([
  { full: 800, shrunk: 560, keyboard: 240, overlap: 0 },
  { full: 800, shrunk: 800, keyboard: 300, overlap: 300 },
  { full: 800, shrunk: 601, keyboard: 300, overlap: 300 },
  { full: 2400, shrunk: 2150, keyboard: 250, overlap: 250 },
  { full: 2400, shrunk: 2112, keyboard: 288, overlap: 0 },
])('a keyboard of $keyboard covers $overlap if the window shrinks from $full to $shrunk', (row) => {
  window.innerHeight = row.full;
  const { result } = renderHook(useKeyboardOverlap);
  window.innerHeight = row.shrunk;
  act(() => setKeyboardHeight(row.keyboard));
  expect(result.current).toBe(row.overlap);
  act(() => setKeyboardHeight(0));
  expect(result.current).toBe(0);
});

// The new width makes 390 the full height. Measured against the old 800, the loss would be 410,
// which would pass for a shrunk window and give 0 instead of 250.
test('a phone turned while the keyboard is shown keeps room for it', () => {
  Object.assign(window, { innerWidth: 390, innerHeight: 800 });
  const { result } = renderHook(useKeyboardOverlap);
  act(() => setKeyboardHeight(300));
  window.innerWidth = 800;
  act(() => setWindowHeight(390));
  act(() => setKeyboardHeight(250));
  expect(result.current).toBe(250);
});

test('a sheet that opens above a shown keyboard makes room for it', () => {
  act(() => setKeyboardHeight(300));
  expect(renderHook(useKeyboardOverlap).result.current).toBe(300);
});

test.each([
  { keyboard: 300, pad: 200 },
  { keyboard: 80, pad: 0 },
])('a form gets $pad more space for a keyboard of $keyboard', ({ keyboard, pad }) => {
  window.innerHeight = 800;
  const { result } = renderHook(useKbPad);
  // The view ends at 100 + 600 = 700, which leaves a gap of 100 in a window of 800. A keyboard of
  // 300 therefore needs 200 more, and one of 80 fits into the gap.
  result.current.ref({ measure: (answer) => answer(0, 0, 390, 600, 0, 100) });
  act(() => {
    result.current.onLayout();
    setKeyboardHeight(keyboard);
  });
  expect(result.current.pad).toBe(pad);
});

// The layout changes the stored gap from 0 to 100, but the gap is kept in a ref, and a redraw
// follows only if a keyboard is shown.
test('a screen that opens without a keyboard renders once', () => {
  const draw = vi.fn(useKbPad);
  const { result } = renderHook(draw);
  result.current.ref({ measure: (answer) => answer(0, 0, 390, 600, 0, 100) });
  act(() => result.current.onLayout());
  expect(draw).toHaveBeenCalledTimes(1);
});
