// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import type { AddressRow } from '../../wallet/wallet-rows.ts';
import { WalletAddressSheet } from './WalletAddressSheet.tsx';

// Unmounts the sheet, so that the second test doesn't find the buttons of the first.
afterEach(cleanup);

/**
 * Without a label the row is named by the coin symbol, here BTC.
 */
const ROW: AddressRow = {
  id: 'w1',
  label: null,
  address: 'bc1qexample',
  shortAddress: 'bc1qex…xample',
  balanceText: '1,200.5',
  isUnread: false,
  stale: true,
  watchOnly: false,
  isCurrent: false,
};
/**
 * The second row is stale too, but has no amount to mark, so it reads as Unavailable.
 */
const ROWS = [ROW, { ...ROW, id: 'w2', label: 'Savings', balanceText: null, isCurrent: true }];

/**
 * All callbacks write to one list, which makes their order testable. Each test empties it with
 * splice(0).
 */
const calls: string[] = [];
/**
 * Spreading false adds nothing, so onEdit is then absent altogether.
 */
const open = (canEdit: boolean) =>
  render(
    <WalletAddressSheet
      visible
      title="Choose a wallet"
      coinSymbol="BTC"
      rows={ROWS}
      onSelect={({ id }) => calls.push(`select ${id}`)}
      onClose={() => calls.push('close')}
      {...(canEdit && { onEdit: ({ id }: AddressRow) => calls.push(`edit ${id}`) })}
    />,
  );

test('each wallet has a label for screen readers, and the selected one is returned before the sheet closes', () => {
  open(false);
  expect(screen.queryByRole('button', { name: 'Rename wallet' })).toBeNull();
  // Only the row with a saved balance is marked.
  expect(screen.getAllByText('last known')).toHaveLength(1);
  const savings = screen.getByRole('button', { name: 'Savings, bc1qex…xample, Unavailable' });
  expect(savings.getAttribute('aria-pressed')).toBe('true');
  fireEvent.click(screen.getByRole('button', { name: 'BTC, bc1qex…xample, 1,200.5' }));
  expect(calls.splice(0)).toEqual(['select w1', 'close']);
});

test('wallets can be renamed only if the caller supports it', () => {
  open(true);
  screen.getByRole('button', { name: 'BTC, bc1qex…xample, 1,200.5, pencil renames' });
  // Index 1 is the pencil of the second row. The exact list below also proves that renaming
  // neither selects the wallet nor closes the sheet.
  fireEvent.click(screen.getAllByRole('button', { name: 'Rename wallet' })[1] as HTMLElement);
  expect(calls.splice(0)).toEqual(['edit w2']);
});
