// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import type { LayoutChangeEvent } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { useReading } from './use-reading.ts';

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
    pass(3000);
    const { props } = result.current;
    act(() => {
      props.onLayout({ nativeEvent: { layout: { height: 500 } } } as LayoutChangeEvent);
      props.onContentSizeChange(300, content);
    });
    pass(2000);
    expect(result.current.hasFinished).toBe(hasFinished);
    // Content that the user unfolds later needn't be read.
    act(() => result.current.props.onContentSizeChange(300, 2000));
    expect(result.current.hasFinished).toBe(hasFinished);
  },
);

test("buttons of different heights don't replace each other forever", () => {
  const options = { isSettled: true, isRestClear: false, slack: 0 };
  const { result } = renderHook(() => useReading(options));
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
  expect(changes).toBeLessThan(10);
  expect(result.current.hasFinished).toBe(true);
});
