// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { Text } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { PatternGrid } from './PatternGrid.tsx';
import { PinPad } from './PinPad.tsx';
import { PinStars } from './PinStars.tsx';

beforeEach(() => vi.useFakeTimers());
// The components are unmounted first, so that a pending submission is cleared on the same fake
// clock that started it.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

type OwnerProps = { readonly lengthTarget: number; readonly onSubmit: (pin: string) => void };

/**
 * Plays the lock screen's part: it holds the digits and disables the pad during an attempt. "Try"
 * switches the busy state, so pressing it twice is an attempt that starts, fails and leaves the
 * digits.
 */
function Owner(props: OwnerProps) {
  const [value, setValue] = useState('');
  const [isBusy, setIsBusy] = useState(false);
  return (
    <>
      <PinPad value={value} onChange={setValue} disabled={isBusy} {...props} />
      <Text accessibilityRole="button" onPress={() => setIsBusy(!isBusy)}>
        Try
      </Text>
      <Text accessibilityRole="button" onPress={() => setValue('')}>
        Clear
      </Text>
    </>
  );
}

function openPinPad(lengthTarget: number) {
  const onSubmit = vi.fn();
  render(<Owner lengthTarget={lengthTarget} onSubmit={onSubmit} />);
  return {
    onSubmit,
    press(...keys: string[]) {
      // The button is looked up anew for each key, and fireEvent lets React render in between, so
      // each press sees the value that the previous one left.
      for (const key of keys) fireEvent.click(screen.getByRole('button', { name: key }));
    },
    wait: (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms)),
  };
}

const SIX = ['1', '2', '3', '4', '5', '6'];

test('a full PIN submits itself once, and again only after it was cleared', async () => {
  const { onSubmit, press, wait } = openPinPad(6);
  press(...SIX);
  // The delay is 190 ms: nothing may happen after 189, and the call must come with the next one.
  await wait(189);
  expect(onSubmit).not.toHaveBeenCalled();
  await wait(1);
  expect(onSubmit.mock.calls).toEqual([['123456']]);

  // The entry becomes 12345 and then 123457. It is full again, but its length was already
  // submitted, so even a long wait does nothing until "Unlock" is pressed.
  press('Delete digit', '7');
  await wait(1000);
  expect(onSubmit).toHaveBeenCalledOnce();
  press('Unlock');
  expect(onSubmit).toHaveBeenLastCalledWith('123457');

  // Emptying the value from outside forgets the submitted length, so the same digits submit
  // themselves once more.
  press('Clear', ...SIX);
  await wait(190);
  expect(onSubmit).toHaveBeenCalledTimes(3);
});

test('if a failed attempt leaves the digits, the next digit starts a new entry', async () => {
  const { onSubmit, press, wait } = openPinPad(6);
  press(...SIX);
  await wait(190);
  press('Try', 'Try', 'Unlock');
  expect(onSubmit.mock.calls).toEqual([['123456'], ['123456']]);
  // The 6 replaces the old digits instead of following them, and the entry counts as new: it
  // submits itself after the delay.
  press('Try', 'Try', ...SIX.toReversed());
  await wait(190);
  expect(onSubmit).toHaveBeenLastCalledWith('654321');

  // A user who deletes a digit wants to correct the old entry.
  press('Try', 'Try', 'Delete digit', '7', 'Unlock');
  // 654321 loses its last digit and gets a 7. Since this is a correction, it needs the go key.
  expect(onSubmit).toHaveBeenLastCalledWith('654327');
});

test('another digit right after a full PIN cancels its submission', async () => {
  const { onSubmit, press, wait } = openPinPad(6);
  press(...SIX);
  await wait(100);
  // The 7 cancels the timer, the 8 fills the pad's limit of eight digits, and the 9 is dropped.
  press('7', '8', '9');
  await wait(1000);
  expect(onSubmit).not.toHaveBeenCalled();
  expect(screen.getByLabelText('8 digits entered of 6')).toBeTruthy();
});

test('a real keyboard works as soon as the pad is there', async () => {
  const { onSubmit } = openPinPad(4);
  const type = (key: string) => fireEvent.keyDown(document.activeElement as Element, { key });
  // The x is ignored, and the first Enter comes at three digits, too few to submit. The 4 starts
  // the delay and the 5 cancels it. After Backspace, 1234 is full but its length is already
  // recorded, so only the last Enter submits.
  for (const key of ['1', '2', '3', 'x', 'Enter', '4', '5', 'Backspace', '0', 'Enter']) type(key);
  expect(onSubmit.mock.calls).toEqual([['12340']]);
});

test.each([
  ['', 0, '0 digits entered', 1],
  ['123', 0, '3 digits entered', 3],
  ['123', 6, '3 digits entered of 6', 6],
  ['123', 12, '3 digits entered of 8', 8],
])('the dots for the digits "%s" of a PIN with %i digits', (value, target, label, dots) => {
  // Without a target there is a dot for each digit, but at least one. With a target the row has
  // its full length from the start, up to eight dots.
  render(<PinStars value={value} target={target} />);
  expect(screen.getByLabelText(label).children).toHaveLength(dots);
});

const CELL = 100;

function openGrid() {
  const onComplete = vi.fn();
  render(<PatternGrid size={3 * CELL} onComplete={onComplete} />);
  const grid = screen.getByLabelText('Pattern');
  // The middle of a cell. Cell 5 is at x 250 and y 150. The numbers -9 and 11 give y -250 and 350,
  // above and below the grid of 300.
  const at = (cell: number) => ({
    clientX: (cell % 3) * CELL + CELL / 2,
    clientY: Math.floor(cell / 3) * CELL + CELL / 2,
    buttons: 1,
  });
  return { onComplete, grid, at };
}

test.each([
  ['a dot that the line crosses is added', [0, 8], [0, 4, 8]],
  ['a crossed dot that is already in the pattern isn’t added again', [4, 0, 8], [4, 0, 8]],
  ['a dot that is touched twice counts once', [0, 1, 0, 3], [0, 1, 3]],
  ['touches outside the grid are ignored', [6, -9, 11, 7], [6, 7]],
])('drawing a pattern: %s', (_, [first = 0, ...others], path) => {
  const { onComplete, grid, at } = openGrid();
  fireEvent.mouseDown(grid, at(first));
  for (const cell of others) fireEvent.mouseMove(grid, at(cell));
  fireEvent.mouseUp(grid, at(others.at(-1) ?? first));
  // One call for the whole drawing, made on release and not for each cell.
  expect(onComplete.mock.calls).toEqual([[path]]);
});

test('a pattern can also be typed, and each drawing starts empty', () => {
  const { onComplete, grid } = openGrid();
  // Keys count from 1 and cells from 0. From 1 to 9 the line crosses the middle, which adds cell
  // 4. After Enter, the 2 starts a new path.
  for (const key of ['1', '9', 'Enter', '2', '5', 'Enter']) fireEvent.keyDown(grid, { key });
  expect(onComplete.mock.calls).toEqual([[[0, 4, 8]], [[1, 4]]]);
});
