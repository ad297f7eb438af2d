// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { replaceHttpClient } from '../../../../platform/http.ts';
import { UtxoSendRoute } from './UtxoSendRoute.tsx';

/**
 * Serves as the sender and, with one letter changed, as the mistyped recipient.
 */
const CASH = 'qpm2qsznhks23z7629mms6s4cwef74vcwvy22gdx6a';
/**
 * Solana has an account here, so its refusal below can't come from a missing one.
 */
const accounts = { 'bitcoin-cash': CASH, solana: 'somebody' };
replaceHttpClient(() => Promise.reject(new Error('no network')));
afterEach(cleanup);

const open = (coinId: string, address?: string) =>
  render(<UtxoSendRoute coinId={coinId} accounts={accounts} address={address} onBack={() => {}} />);

test('the form pays from the default account, or from the one in the route', () => {
  open('bitcoin-cash');
  screen.getByText('BCH · Bitcoin Cash · qpm2qs…2gdx6a');
  // Without this the first form would stay in the document beside the second, as afterEach runs
  // only once the test is over.
  cleanup();
  open('litecoin', 'ltc1qw508d6qejxtdg4y5r3zarvary0c5xw7kgmn4n9');
  screen.getByText('LTC · Litecoin · ltc1qw…gmn4n9');
});

test.each(['solana', 'dogecoin', 'nocoin'])(
  'there is no form for %s, because this route doesn’t support it',
  (coinId) => {
    open(coinId);
    screen.getByText('This coin is not available on this device.');
  },
);

test('a mistyped address is refused without the network, before the approval', async () => {
  open('bitcoin-cash');
  const type = (name: string, value: string) =>
    fireEvent.change(screen.getByRole('textbox', { name }), { target: { value } });
  // Turns "hks" into "hkz": the length and the alphabet still fit, so only the checksum can reveal
  // the mistake.
  type('Recipient address', CASH.replace('hks', 'hkz'));
  // A filled amount rules out an empty one as the reason for the disabled button.
  type('Amount to send', '0.1');
  // Waits longer than the library's default of one second.
  await screen.findByText('Enter a valid Bitcoin Cash address.', {}, { timeout: 3000 });
  const review = screen.getByRole('button', { name: 'Review' });
  expect(review.getAttribute('aria-disabled')).toBe('true');
});
