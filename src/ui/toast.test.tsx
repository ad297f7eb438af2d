// @vitest-environment happy-dom
import { act, cleanup, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { setKeyboardHeight } from '../platform/keyboard.ts';
import { leaveToast, ToastHost, toast } from './toast.tsx';

/**
 * Advances the clock inside `act`, so that React has applied the changes before the test looks at
 * the page.
 */
const pass = (timeMs: number) => act(() => vi.advanceTimersByTimeAsync(timeMs));

/**
 * The animation runs on the bar, the parent of the text, so the opacity must be read there.
 */
function opacityOf(text: string): string {
  const bar = screen.getByText(text).parentElement as HTMLElement;
  return getComputedStyle(bar).opacity;
}

beforeEach(() => vi.useFakeTimers());
// The current toast lives outside the components and would reach the next test. A host is mounted
// to remove it, which takes 2600 + 240 = 2840 ms, less than the 3000 here.
afterEach(async () => {
  render(<ToastHost />);
  await pass(3000);
  cleanup();
  vi.useRealTimers();
});

test('a newer toast replaces the current one and stays for its full time', async () => {
  render(<ToastHost />);
  act(() => toast('First'));
  await pass(1000);
  act(() => toast('Second'));
  expect(screen.queryByText('First')).toBeNull();

  // The 2600 ms count from the second toast, because the first one's timers are cancelled when it
  // is replaced. The fade-out starts in the next millisecond, and 240 ms later the text is gone.
  await pass(2599);
  expect(opacityOf('Second')).toBe('1');
  await pass(1);
  expect(opacityOf('Second')).toBe('0');
  await pass(240);
  expect(screen.queryByText('Second')).toBeNull();
});

test('the same text twice is announced twice', async () => {
  render(<ToastHost />);
  // The live region must remain the same element while the toast inside it is replaced, so that
  // the new text is announced as a change.
  const region = screen.getByRole('status');
  act(() => toast('Address copied', 'ok'));
  const first = screen.getByText('Address copied');
  await pass(2000);
  act(() => toast('Address copied', 'ok'));
  expect(screen.getByText('Address copied')).not.toBe(first);
  expect(screen.getByRole('status')).toBe(region);
  // This is 4000 ms after the first toast but only 2000 ms after the second, so the bar must still
  // be visible.
  await pass(2000);
  expect(opacityOf('Address copied')).toBe('1');
});

test('a toast stands above the keyboard', () => {
  render(<ToastHost />);
  act(() => setKeyboardHeight(300));
  act(() => toast('Not a key', 'error'));
  expect(getComputedStyle(screen.getByRole('alert')).bottom).toBe('300px');
  // The keyboard's height outlives the component, so it is reset for the next tests.
  act(() => setKeyboardHeight(null));
});

test('a toast disappears with its screen, unless it has just appeared', async () => {
  render(<ToastHost />);
  act(() => toast('Sent'));
  act(leaveToast);
  // A toast is removed only if it is older than 1000 ms, so exactly 1000 would not be enough.
  await pass(1001);
  // Throws if the toast is gone, so this line is a check as well.
  screen.getByText('Sent');
  act(leaveToast);
  expect(screen.queryByText('Sent')).toBeNull();
});

test('a toast that stays when the screen changes moves off the text field of the new screen', async () => {
  // The simulated page has no layout, so the test supplies the positions itself.
  const place = (element: Element, top: number, bottom: number) =>
    vi
      .spyOn(element, 'getBoundingClientRect')
      .mockReturnValue(new DOMRect(0, top, 100, bottom - top));
  render(<ToastHost />);
  act(() => toast('Contact saved'));
  const bar = screen.getByText('Contact saved').parentElement as HTMLElement;
  place(bar, 700, 740);
  render(<input />);
  place(screen.getByRole('textbox'), 730, 770);
  act(leaveToast);
  // The toast keeps 12 pixels above the field: its lower edge must move from 740 to 730 - 12 =
  // 718, which is 22 pixels.
  expect(getComputedStyle(bar).marginBottom).toBe('22px');

  // The screen arrives from below, so the field wasn't in its place yet.
  place(bar, 678, 718);
  // The bar is now measured with its rise of 22. To end at 720 - 12 = 708 it needs 10 more, so 32
  // in all.
  place(screen.getByRole('textbox'), 720, 760);
  // Long enough for the second measurement, which follows once the movements are over.
  await pass(300);
  expect(getComputedStyle(bar).marginBottom).toBe('32px');
});

test('an error is announced as an alert', () => {
  render(<ToastHost />);
  act(() => toast('Not sent', 'error'));
  expect(screen.getByRole('alert').textContent).toBe('Not sent');
});

test('a toast waits for a host, and a toast that was shown does not come back', async () => {
  toast('While locked');
  // Without a host no timers run, so the toast doesn't use up its time while it waits.
  await pass(10_000);
  const { unmount } = render(<ToastHost />);
  expect(opacityOf('While locked')).toBe('1');
  // After the stay of 2600 ms and the fade of 240 ms the store is empty, so the next host finds
  // nothing to show.
  await pass(2840);
  unmount();
  render(<ToastHost />);
  expect(screen.queryByText('While locked')).toBeNull();
});
