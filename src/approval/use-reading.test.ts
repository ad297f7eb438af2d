// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import type { LayoutChangeEvent } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { useReading } from './use-reading.ts';

// The clock must be fake before the hook is rendered, or its rest timer would run in real time.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const pass = (ms: number) => act(() => vi.advanceTimersByTime(ms));

test.each([
  ["content that doesn't fit", 1000, false],
  ['content that fits', 500, true],
])(
  'if the layout is reported late, only content that fits counts as read: %s',
  (_, content, hasFinished) => {
    const options = { isSettled: true, isRestClear: false, slack: 0 };
    const { result } = renderHook(() => useReading(options));
    // This is longer than the rest of 600 ms, yet nothing counts as read, because the hook starts
    // its timer only once both sizes are known.
    pass(3000);
    const { props } = result.current;
    act(() => {
      props.onLayout({ nativeEvent: { layout: { height: 500 } } } as LayoutChangeEvent);
      props.onContentSizeChange(300, content);
    });
    // Covers the 600 ms, the two frames after them and the last timer.
    pass(2000);
    expect(result.current.hasFinished).toBe(hasFinished);
    // Content that the user unfolds later needn't be read.
    act(() => result.current.props.onContentSizeChange(300, 2000));
    // Content that fitted has been marked as read, so the new height of 2000 is ignored. Content
    // that didn't fit is still being read.
    expect(result.current.hasFinished).toBe(hasFinished);
  },
);

test("buttons of different heights don't replace each other forever", () => {
  const options = { isSettled: true, isRestClear: false, slack: 0 };
  const { result } = renderHook(() => useReading(options));
  // 490 lies between the two view heights below: the end is in view at 500, but not at 480.
  act(() => result.current.props.onContentSizeChange(300, 490));
  let changes = 0;
  for (let frame = 0; frame < 100; frame += 1) {
    const { hasFinished, props } = result.current;
    // "Approve" needs two lines, and "Read on" only one.
    const height = hasFinished ? 480 : 500;
    act(() => props.onLayout({ nativeEvent: { layout: { height } } } as LayoutChangeEvent));
    pass(16);
    if (result.current.hasFinished !== hasFinished) changes += 1;
  }
  // The button changes eight times: three rounds of "Read on" and back make six, then it turns to
  // "Read on" once more. With the returns used up, the next fit leads to "finished", which ignores
  // view heights until the rest is over and "Approve" stays.
  expect(changes).toBeLessThan(10);
  expect(result.current.hasFinished).toBe(true);
});

test('repeated presses of "Read on" reach "Approve", but the press at the end of the text approves nothing', () => {
  const options = { isSettled: true, isRestClear: false, slack: 0 };
  const { result } = renderHook(() => useReading(options));
  const layout = { nativeEvent: { layout: { height: 500 } } } as LayoutChangeEvent;
  act(() => {
    result.current.props.onLayout(layout);
    result.current.props.onContentSizeChange(300, 900);
  });
  expect(result.current.isReading).toBe(true);
  act(() => result.current.hearTouch());
  // A press of "Read on" would scroll this far: 0 + 500 × 0.8 = 400. As 400 + 500 = 900, the end
  // is just in view.
  const nativeEvent = { contentOffset: { y: 400 } };
  act(() => result.current.props.onScroll({ nativeEvent } as never));
  // Neither flag is set in the "finished" state: nothing is left to read, but approval has to
  // wait.
  expect(result.current).toMatchObject({ isReading: false, hasFinished: false });
  // Four steps make 800 ms, enough for the rest of 600 ms and the frames after it.
  for (let presses = 0; presses < 4; presses += 1) pass(200);
  expect(result.current.hasFinished).toBe(true);
  // The finger has been on the button since it read "Read on".
  expect(result.current.isTapLate()).toBe(true);
  // A touch that begins now finds the progress "rested", so its tap counts.
  act(() => result.current.hearTouch());
  expect(result.current.isTapLate()).toBe(false);
});
