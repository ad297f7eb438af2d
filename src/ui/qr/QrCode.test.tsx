// @vitest-environment happy-dom
import { cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { QrCode } from './QrCode.tsx';
import { readDrawnCode } from './read-drawn-code.ts';

afterEach(cleanup);

// Covers a mixed address, capitals with digits, text beyond ASCII and a text of 1200 characters.
// The title shows at most 40 characters of each.
test.each([
  'ethereum:0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed@137?value=1e18',
  'ONLY CAPITALS 123',
  'ナンセンス 1杯',
  'dadu2:'.padEnd(1200, 'aB3_-'),
])('a scanner reads %.40s', (value) => {
  render(<QrCode value={value} />);
  expect(readDrawnCode(screen.getByRole('img', { name: `QR code for ${value}` }))).toBe(value);
});

// An empty text skips the encoder and draws an empty path. With 4000 characters the encoder
// throws, which `encodeModules` turns into null and `QrCode` into the message.
test('an empty text gives an empty plate, and a text that is too long gives a message', () => {
  const { rerender } = render(<QrCode value="" accessibilityLabel="Code" />);
  expect(screen.getByRole('img').textContent).toBe('');
  rerender(<QrCode value={'x'.repeat(4000)} accessibilityLabel="Code" />);
  expect(screen.getByRole('img').textContent).toBe('This text is too long for a QR code.');
});
