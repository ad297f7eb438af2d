// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { pressBack } from '../../platform/back.ts';
import { getContentHeight, SheetShell } from './SheetShell.tsx';

afterEach(cleanup);

// A percentage applies to the height above the keyboard: 800 - 300 leaves 500, and 88% of it is
// 440. An overlap of 700 would leave 100, so the minimum of 200 counts and gives 176. Half of 801
// is 400.5, rounded to 401. A height in pixels is returned as it is, even if the backdrop's height
// is 0.
test.each([
  { maxHeight: '88%', backdrop: 800, overlap: 0, height: 704 },
  { maxHeight: '88%', backdrop: 800, overlap: 300, height: 440 },
  { maxHeight: '88%', backdrop: 800, overlap: 700, height: 176 },
  { maxHeight: '50%', backdrop: 801, overlap: 0, height: 401 },
  { maxHeight: '88%', backdrop: 0, overlap: 0, height: undefined },
  { maxHeight: 320, backdrop: 0, overlap: 0, height: 320 },
] as const)('$maxHeight of $backdrop above a keyboard of $overlap is $height', (row) => {
  expect(getContentHeight(row.maxHeight, row.backdrop, row.overlap)).toBe(row.height);
});

function openSheet() {
  const onClose = vi.fn();
  render(
    <SheetShell visible onClose={onClose} accessibilityLabel="Close wallets sheet">
      <Text>Wallets</Text>
    </SheetShell>,
  );
  return onClose;
}

test('the backdrop and the back button close the sheet, a tap inside does not', () => {
  const onClose = openSheet();
  fireEvent.click(screen.getByText('Wallets'));
  expect(onClose).not.toHaveBeenCalled();
  fireEvent.click(screen.getByRole('button', { name: 'Close wallets sheet' }));
  expect(onClose).toHaveBeenCalledTimes(1);
  // The mock doesn't hide the sheet, so it is still open after the first call and can take the
  // back button too.
  expect(pressBack()).toBe(true);
  expect(onClose).toHaveBeenCalledTimes(2);
});

test('a hidden sheet neither shows its content nor takes the back button', () => {
  render(
    <SheetShell visible={false} onClose={() => {}}>
      <Text>Wallets</Text>
    </SheetShell>,
  );
  expect(screen.queryByText('Wallets')).toBeNull();
  expect(pressBack()).toBe(false);
});

test.each([
  // The drag's distance counts from the point where the sheet took it over, here 10 below the first touch.
  { way: 'a short drag', x: 100, y: 395, closes: 0 },
  { way: 'a long drag', x: 100, y: 405, closes: 1 },
  { way: 'a drag to the side', x: 300, y: 450, closes: 0 },
  { way: 'a drag upwards', x: 100, y: 100, closes: 0 },
])('$way', ({ x, y, closes }) => {
  const onClose = openSheet();
  const touch = (fire: typeof fireEvent.touchStart, clientX: number, clientY: number) => {
    const target = screen.getByText('Wallets');
    const point = { identifier: 0, target, clientX, clientY, pageX: clientX, pageY: clientY };
    // A lifted finger is no longer among the current touches, only among the changed ones.
    const isEnd = fire === fireEvent.touchEnd;
    fire(target, { touches: isEnd ? [] : [point], changedTouches: [point] });
  };
  touch(fireEvent.touchStart, 100, 300);
  // This first move decides whether the sheet takes the drag over. Straight down it goes by 10,
  // more than the 8 needed, so ending at 395 makes a distance of 85 and ending at 405 makes 95, on
  // either side of the limit of 90. To the side it goes 20 across and 10 down, so the sheet leaves
  // it alone.
  touch(fireEvent.touchMove, 100 + Math.sign(x - 100) * 20, 300 + Math.sign(y - 300) * 10);
  touch(fireEvent.touchMove, x, y);
  touch(fireEvent.touchEnd, x, y);
  expect(onClose).toHaveBeenCalledTimes(closes);
});
