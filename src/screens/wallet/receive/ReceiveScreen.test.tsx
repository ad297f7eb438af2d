// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { readDrawnCode } from '../../../ui/qr/read-drawn-code.ts';
import { ToastHost } from '../../../ui/toast.tsx';
import { ReceiveScreen } from './ReceiveScreen.tsx';

const ADDRESS = '0x52908400098527886e0f7030069857d2e4169ee7';
/**
 * The same address with its EIP-55 capitals. Codes for "ethereum" hold this form, while other coin
 * ids show the address as it was passed in.
 */
const CHECKED = '0x52908400098527886E0F7030069857D2E4169EE7';

// The copy test below switches to fake timers, which would otherwise stay on for the test after
// it, where findByText has to wait.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const press = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }));
const readCode = () => readDrawnCode(screen.getByRole('img', { name: /^QR code/ }));
const typeAmount = (value: string) =>
  fireEvent.change(screen.getByRole('textbox'), { target: { value } });

test('the QR code contains the requested amount until the request is cleared', () => {
  render(<ReceiveScreen address={ADDRESS} />);
  expect(readCode()).toBe(CHECKED);

  press('Request a specific amount');
  typeAmount('1.5');
  // 1.5 ETH is 1.5 × 10^18 wei. The code already follows the typing here, before "Set" is pressed.
  expect(readCode()).toBe(`ethereum:${CHECKED}?value=1500000000000000000`);
  press('Set requested amount');
  expect(screen.queryByRole('textbox')).toBeNull();
  screen.getByText('Asks for 1.5 ETH');
  press('Clear requested amount');
  expect(readCode()).toBe(CHECKED);

  press('Request a specific amount');
  // This text encodes to null, so "Set" empties the amount and brings back the button, and the
  // field opens empty the next time.
  typeAmount('much');
  press('Set requested amount');
  press('Request a specific amount');
  expect(screen.getByRole<HTMLInputElement>('textbox').value).toBe('');
});

test('no amount can be requested for a token, because the request would be for ether', () => {
  render(<ReceiveScreen address={ADDRESS} coinId="usdc-eth" symbol="USDC" />);
  // This id gets neither a URI scheme nor an explorer, so the address keeps its small letters and
  // no link is drawn.
  expect(readCode()).toBe(ADDRESS);
  expect(screen.queryByRole('button', { name: 'Request a specific amount' })).toBeNull();
  expect(screen.queryByRole('link')).toBeNull();
});

test('only the address is copied, even if an amount is requested', async () => {
  vi.useFakeTimers();
  const writeText = vi.spyOn(navigator.clipboard, 'writeText').mockResolvedValue();
  render(<ReceiveScreen address={ADDRESS} />);
  press('Request a specific amount');
  typeAmount('2');
  // The async act lets the clipboard's promise settle before the test looks for "Copied".
  await act(async () => press('Copy receive address'));
  expect(writeText).toHaveBeenCalledExactlyOnceWith(ADDRESS);
  screen.getByText('Copied');
  act(() => vi.advanceTimersByTime(1500));
  expect(screen.queryByText('Copied')).toBeNull();
});

test('if the browser can’t share the address, it is copied', async () => {
  const writeText = vi.spyOn(navigator.clipboard, 'writeText').mockResolvedValue();
  render(
    <>
      <ReceiveScreen address={ADDRESS} />
      <ToastHost />
    </>,
  );
  press('Share receive address');
  // The toast appears only after asynchronous steps, so the test waits for it before it checks the
  // clipboard.
  await screen.findByText('Nothing here can share this, so it was copied');
  expect(writeText).toHaveBeenLastCalledWith(ADDRESS);
});
