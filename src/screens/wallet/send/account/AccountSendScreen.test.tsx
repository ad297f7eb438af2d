// @vitest-environment happy-dom
import { cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { nativeAssetForFamily } from '../../../../wallet/assets.ts';
import type { Family, SendAsset } from '../../../../wallet/send-asset.ts';
import { AccountSendScreen } from './AccountSendScreen.tsx';

// Removes the first notice before the second case renders its own.
afterEach(cleanup);

// Each reason is matched only at its start. The address is not a real one, so the notice has to
// appear without a usable address, and the missing text field shows that no form was drawn.
test.each<[Family, RegExp]>([
  ['sui', /^Sui sending ships in an upcoming build/],
  ['monero', /^Sending and balances live in the Dadu App XMR companion app/],
])(
  'for %s, which the app can’t send, the screen shows a notice instead of a form',
  (family, reason) => {
    const asset = nativeAssetForFamily(family) as SendAsset;
    render(<AccountSendScreen asset={asset} address="somebody" onBack={() => {}} />);
    screen.getByText(reason);
    expect(screen.queryByRole('textbox')).toBeNull();
  },
);
