// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { ThemeProvider } from '../../../ui/theme.tsx';
import type { EtransferRow } from '../answers.ts';
import { TransferRow } from './TransferRow.tsx';

/**
 * The basis of all cases, each of which overrides only the fields that it is about. The expiry has
 * a time so that the tests can tell that a date is found in it.
 */
const transfer: EtransferRow = {
  ...{ claim_token: 'st_1', app_ref: 'a', amount: '5', asset: 'usdc_base', status: 'open' },
  ...{ recipient_email: 'bob@example.com', expiry: '2030-01-02 03:04:05' },
  ...{ destination: '', release_hash: '' },
};

/**
 * Leaving out `code` stands for a phone that doesn't know the claim code. The returned spy
 * receives the actions of the row.
 */
function draw(changes: Partial<EtransferRow>, code?: string) {
  const onAct = vi.fn();
  render(
    <ThemeProvider>
      <TransferRow
        row={{ ...transfer, ...changes }}
        code={code}
        isUnknown={false}
        isActing={false}
        onAct={onAct}
        onReissue={() => {}}
      />
    </ThemeProvider>,
  );
  return onAct;
}

/**
 * The `queryAll` form gives an empty array where `getAll` would throw, which the delivered
 * transfer needs. The titles come in document order, so the order of the buttons is tested too.
 */
const buttons = () => screen.queryAllByRole('button').map((button) => button.textContent);
const SEND_ON = 'Send to another email';

// Without this, the buttons of one case would still be in the document and be counted in the next.
afterEach(cleanup);

test.each<[string, Partial<EtransferRow>, string | undefined, string[]]>([
  ['an open transfer', {}, 'ABCDEFGH', ['Cancel', SEND_ON, 'Resend email']],
  ['a gift in a chat', { recipient_email: '' }, 'ABCDEFGH', ['Cancel', SEND_ON]],
  ['a transfer that needs a top-up', { status: 'insufficient' }, 'ABCDEFGH', ['Cancel', SEND_ON]],
  [
    'another phone’s transfer that needs a top-up',
    { status: 'insufficient' },
    undefined,
    ['Cancel'],
  ],
  ['a delivered transfer', { status: 'delivered' }, 'ABCDEFGH', []],
])('shows the right buttons for %s', (_, changes, code, actions) => {
  draw(changes, code);
  expect(buttons()).toEqual(actions);
  // True for the first two cases only: they keep the status 'open' and have more than one button.
  // The 'insufficient' and 'delivered' cases must show no date.
  expect(screen.queryByText(/Expires 2030-01-02/) !== null).toBe(
    actions.length > 1 && !changes.status,
  );
});

test('a transfer that another phone may have paid is cancelled only after a question', () => {
  const onAct = draw({ status: 'insufficient' });
  fireEvent.click(screen.getByRole('button', { name: 'Cancel' }));
  expect(onAct).not.toHaveBeenCalled();
  screen.getByText(/^Another phone of yours may have paid/);
  // A string name must match in full, so 'Cancel transfer' finds the question's button and not the
  // row's 'Cancel'.
  fireEvent.click(screen.getByRole('button', { name: 'Cancel transfer' }));
  expect(onAct).toHaveBeenCalledExactlyOnceWith('etransfer-cancel');
});
