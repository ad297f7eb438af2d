// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { pressBack } from '../../platform/back.ts';
import { ScanQR } from './ScanQR.tsx';

/**
 * All letters have one case, so the address needs no checksum to be valid.
 */
const ADDRESS = `0x${'ab'.repeat(20)}`;
/**
 * These tests run on the real clock, for which this invoice is long past its expiry.
 */
const EXPIRED =
  'lnbc2500u1pvjluezsp5zyg3zyg3zyg3zyg3zyg3zyg3zyg3zyg3zyg3zyg3zyg3zyg3zygspp5qqqsyqcyq5rqwzqfqqqsyqcyq5rqwzqfqqqsyqcyq5rqwzqfqypqdq5xysxxatsyp3k7enxv4jsxqzpu9qrsgquk0rl77nj30yxdy8j9vdx85fkpmdla2087ne0xh8nhedh8w27kyke0lp53ut353s06fv3qfegext0eh0ymjpf39tuven09sam30g4vgpfna3rh';

/** The simulated phone has no camera, so the test types the code's text. */
async function enter(text: string): Promise<void> {
  // The text box isn't there while the camera is still being checked, so this line has to wait for
  // it. The button comes with the box and can be looked up at once.
  fireEvent.change(await screen.findByRole('textbox'), { target: { value: text } });
  fireEvent.click(screen.getByRole('button', { name: 'Continue' }));
}

afterEach(cleanup);

test('finds the recipient of a payment', async () => {
  const onScan = vi.fn();
  render(<ScanQR onScan={onScan} onClose={() => {}} />);
  expect(await screen.findByText('No camera was found.')).toBeTruthy();
  await enter('something else');
  expect(screen.getByRole('alert').textContent).toContain("isn't the code");
  // Without `onLightning`, an invoice is not even parsed as one. It is tried as an address and
  // refused like any other wrong text.
  await enter(EXPIRED);
  expect(onScan).not.toHaveBeenCalled();
  // The leading space is trimmed, and "1e3" becomes "1" with three zeros.
  await enter(` ethereum:${ADDRESS}@137?value=1e3`);
  expect(onScan.mock.calls).toEqual([[ADDRESS, '1000', 137]]);
  expect(screen.queryByRole('alert')).toBeNull();
});

test('reports why an invoice cannot be paid', async () => {
  const [onScan, onLightning] = [vi.fn(), vi.fn()];
  render(<ScanQR onScan={onScan} onLightning={onLightning} onClose={() => {}} />);
  await enter(EXPIRED);
  // The scanner counts this text as taken, so it is not tried as an address afterwards.
  expect(onLightning.mock.calls).toEqual([['', 0, 'Lightning invoice expired', EXPIRED]]);
  // An address is no invoice, so it falls through to `onScan` although `onLightning` is set.
  await enter(ADDRESS);
  expect(onScan.mock.calls).toEqual([[ADDRESS, undefined, undefined]]);
});

test('with a matcher of the caller, only matching codes are accepted', async () => {
  const onScan = vi.fn();
  const match = (text: string) => text.startsWith('mine:') && { found: text.slice(5) };
  render(<ScanQR hint="Point at it" match={match} onScan={onScan} onClose={() => {}} />);
  await enter(ADDRESS);
  expect(screen.queryByText(/address/)).toBeNull();
  expect(onScan).not.toHaveBeenCalled();
  await enter('mine:7');
  expect(onScan.mock.calls).toEqual([[{ found: '7' }]]);
});

test('closes with its button and the back button, never by itself', async () => {
  const onClose = vi.fn();
  render(<ScanQR onScan={() => {}} onClose={onClose} />);
  // An accepted code must leave the scanner open, because closing it is up to the parent.
  await enter(ADDRESS);
  expect(onClose).not.toHaveBeenCalled();
  fireEvent.click(screen.getByRole('button', { name: 'Close QR scanner' }));
  // The mocked `onClose` doesn't unmount the scanner, so the back button still reaches it after
  // the click. That makes two calls.
  pressBack();
  expect(onClose).toHaveBeenCalledTimes(2);
});
