// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { ToastHost } from '../../ui/toast.tsx';
import type { SignedPacket } from '../hand-off/packet.ts';
import { addRelayPacket, clearRelay, getRelayQueue } from '../relay/relay-queue.ts';
import { RelaySheet } from './RelaySheet.tsx';

/**
 * Each digit gives a different txid, so the packets of two digits are two different payments.
 */
const packetOf = (digit: string): SignedPacket => ({
  v: 1,
  fam: 'evm',
  chainId: 137,
  raw: digit.repeat(40),
  txid: digit.repeat(64),
});

// The queue lives in a module and outlasts the rendered sheet. Without clearRelay the payments of
// one test would still be there in the next.
afterEach(() => {
  cleanup();
  clearRelay();
});

/**
 * ToastHost is rendered too, as the tests read the toasts. The mock onClose removes nothing, so
 * the buttons can be pressed again after the sheet has asked to close.
 */
function open(packet: SignedPacket) {
  const onClose = vi.fn();
  render(
    <>
      <RelaySheet packet={packet} onClose={onClose} />
      <ToastHost />
    </>,
  );
  return onClose;
}

const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));

test('the same payment is stored only once', async () => {
  const onClose = open(packetOf('a'));
  screen.getByText('Network: chain 137');
  press('Keep for later');
  await screen.findByText(/^Kept for relaying/);
  press('Keep for later');
  await screen.findByText('Already holding this payment.');
  expect(getRelayQueue()).toHaveLength(1);
  // Both the stored payment and the duplicate close the sheet.
  expect(onClose).toHaveBeenCalledTimes(2);
});

test('if the queue is full, the sheet stays open and does not claim to have stored the payment', async () => {
  // Ten different payments fill the queue, so `a` would be the eleventh.
  for (const digit of '0123456789') addRelayPacket(packetOf(digit));
  const onClose = open(packetOf('a'));
  for (const name of ['Keep for later', 'Broadcast now']) {
    press(name);
    await screen.findByText('The send queue is full.');
  }
  expect(onClose).not.toHaveBeenCalled();
});
