// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { enqueueIntent } from '../../../outbox/engine/enqueue.ts';
import {
  clearOutbox,
  getOutbox,
  hydrateOutbox,
  hydrateTombstones,
} from '../../../outbox/engine/outbox.ts';
import { getSendAssets } from '../../../wallet/assets.ts';
import { addWallet, clearWalletRegistry } from '../../../wallet/registry.ts';

import { ManageWalletCard } from './ManageWalletCard.tsx';

// The outbox and the registry outlive a single render, so both are emptied after a test. The card
// is unmounted first and can't redraw while they change.
afterEach(() => {
  cleanup();
  clearOutbox();
  clearWalletRegistry();
});

test('the user is warned that removing a wallet discards its queued payments', () => {
  // The accounts 0 and 1 get the addresses 0x11…1 and 0x22…2, so that their payments can be told
  // apart.
  const [payer, other] = [0, 1].map((account) =>
    addWallet({
      coinId: 'ethereum',
      label: null,
      address: `0x${String(account + 1).repeat(40)}`,
      derivationPath: `m/44'/60'/${account}'/0/0`,
    }),
  );
  const asset = getSendAssets().find(({ family, native }) => family === 'evm' && native);
  if (!payer || !other || !asset) throw new Error('no wallet to pay from');
  hydrateOutbox(null);
  hydrateTombstones(null);
  enqueueIntent({ asset, fromAddress: payer.address, to: other.address, amountBase: '1' });

  // The only payment goes from `payer` to `other`. The warning must show for the sender and not
  // for the recipient.
  const { rerender } = render(<ManageWalletCard wallet={payer} onClose={() => {}} />);
  screen.getByText('Its queued sends will not be sent.');
  rerender(<ManageWalletCard wallet={other} onClose={() => {}} />);
  expect(screen.queryByText('Its queued sends will not be sent.')).toBeNull();

  // Matches the start only, because the button's name also contains the note about the queued
  // payments, which varies.
  const remove = () => fireEvent.click(screen.getByRole('button', { name: /^Remove from app/ }));
  // The card shows `other` at this point, so the payment from `payer` has to survive.
  remove();
  expect(getOutbox()).toHaveLength(1);
  rerender(<ManageWalletCard wallet={payer} onClose={() => {}} />);
  const signed = [{ txid: 'ab'.repeat(32), raw: '', slots: ['4'] }];
  // Loads the same payment again as a parked one with a signature, which has to change the
  // warning.
  hydrateOutbox(JSON.stringify([{ ...getOutbox()[0], status: 'parked', signed }]));
  // The new key mounts a fresh card, which reads the reloaded outbox.
  rerender(<ManageWalletCard key="again" wallet={payer} onClose={() => {}} />);
  screen.getByText(/signed ones may still go through/);
  remove();
  expect(getOutbox()).toEqual([]);
});
