/*
 * Holds one transfer's payment pending, then lets it fail, to check that `takeBack` makes its
 * request only after `inTurn` has freed the transfer.
 */
import { expect, test, vi } from 'vitest';
import { hydrateOutbox, hydrateTombstones } from '../../../outbox/engine/outbox.ts';
import { inTurn, takeBack } from './transfer-payment.ts';

test('taking back a transfer waits until a running payment has ended', async () => {
  hydrateOutbox(null);
  hydrateTombstones(null);
  let refuse = () => {};
  const payment = new Promise((_, reject) => {
    refuse = () => reject(new Error('refused'));
  });
  const paying = inTurn('ref', () => payment).catch(() => 'refused');
  const request = vi.fn(async () => 'sent on');
  const sentOn = takeBack('ref', request);
  // `takeBack` looks every 200 ms, so at 50 ms it is still in its first pause.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(request).not.toHaveBeenCalled();
  refuse();
  expect(await paying).toBe('refused');
  expect(await sentOn).toBe('sent on');
  expect(request).toHaveBeenCalledOnce();
});
