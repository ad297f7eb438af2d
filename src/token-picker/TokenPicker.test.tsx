// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { replaceHttpClient } from '../platform/http.ts';
import { TokenPicker } from './TokenPicker.tsx';

/**
 * The number 2 as a 32-byte word, the form in which a contract call returns an integer: `0x`, 63
 * zeros and a 2.
 */
const WORD_2 = `0x${'2'.padStart(64, '0')}`;
/**
 * The URLs requested in the current test, in order.
 */
let requested: string[];

/** In these tests the token lists are empty, and every contract is a token with 2 decimals. */
beforeEach(() => {
  requested = [];
  replaceHttpClient(async (url, init) => {
    requested.push(url);
    // A POST is taken for a JSON-RPC call and answered with the number 2. Other requests get an
    // empty list.
    return Response.json(init?.method === 'POST' ? { jsonrpc: '2.0', id: 1, result: WORD_2 } : []);
  });
});
// Unmounts the picker, since `screen` searches the whole document and would also find the rows of
// the test before.
afterEach(cleanup);

/**
 * These mocks are shared by the tests, so their calls are cleared after each one. Otherwise
 * `toHaveBeenCalledOnce` would count earlier tests.
 */
const sheet = { visible: true, onClose: vi.fn(), onSelect: vi.fn() };
afterEach(() => vi.clearAllMocks());

const search = (text: string) =>
  fireEvent.change(screen.getByPlaceholderText('Search'), { target: { value: text } });
/** The names of the rows, without the sheet's close button. */
const rows = () => screen.getAllByRole('button').map((row) => row.getAttribute('aria-label'));
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));

test('searching for a chain lists its assets in groups, and the search is empty when the picker opens again', () => {
  const { rerender } = render(<TokenPicker {...sheet} />);
  search(' POLYgon ');
  // Index 0 is the sheet's close button, so the first asset is at 1. The spaces and the mixed case
  // of the search text must not matter.
  expect(rows()[1]).toBe('POL, Polygon');
  // The description names the chain, because the same name occurs on several chains.
  screen.getByRole('button', { name: 'REVIV, REVIV', description: 'Polygon' });
  // The first heading is the title of the sheet. POL stands above the stablecoins without a
  // heading of its own.
  expect(screen.getAllByRole('heading').map((each) => each.textContent)).toEqual([
    'Select asset',
    'STABLECOINS',
  ]);
  press('POL, Polygon');
  expect(sheet.onSelect.mock.lastCall?.[0]).toMatchObject({ key: 'native-137' });
  expect(sheet.onClose).toHaveBeenCalledOnce();

  rerender(<TokenPicker {...sheet} visible={false} />);
  expect(screen.queryByRole('button')).toBeNull();
  rerender(<TokenPicker {...sheet} />);
  // Hiding the picker unmounted the list, and its search text went with it.
  expect(screen.getByPlaceholderText<HTMLInputElement>('Search').value).toBe('');
});

function typeContract(end: string): string {
  // Pads to the 40 hex digits of an address, so "a2" becomes `0x`, 38 zeros and "a2".
  const contract = `0x${end.padStart(40, '0')}`;
  const field = screen.getByLabelText('Custom token contract address');
  fireEvent.change(field, { target: { value: contract } });
  return contract;
}

/** Opens the form for adding a token, which stands at the end of the list. */
function openForm(): void {
  // With no items left, the line for adding is among the 12 that the list draws first.
  search('no such token');
  press('Add custom token');
}

/** Adds an Ethereum token by its contract address. */
async function addToken(end: string): Promise<string> {
  openForm();
  const contract = typeContract(end);
  press('Check');
  await screen.findByText('TOKEN · 2 decimals · Ethereum');
  // The button's new action follows its new label in a later render.
  await act(async () => {});
  press('Add');
  // The title of the form disappears only after the token was handed over, so callers can check
  // the mocks at once.
  await waitFor(() => expect(screen.queryByText('Custom Token (ERC-20)')).toBeNull());
  return contract;
}

test('a caller’s own list is shown alone, and no token can be added to it', () => {
  const items = [{ key: 'usd', symbol: 'USD', name: 'US Dollar', rate: 1 }];
  render(<TokenPicker {...sheet} title="Display currency" items={items} />);
  expect(rows()).toEqual(['Close Display currency sheet', 'USD, US Dollar']);
  // A caller's own items must not cause a request for token lists.
  expect(requested).toEqual([]);
  search('franc');
  screen.getByText('Nothing found');
});

test('a token that was added is selected at once, unless the filter refuses it', async () => {
  const { rerender } = render(<TokenPicker {...sheet} />);
  const contract = await addToken('a2');
  expect(sheet.onSelect.mock.lastCall?.[0]).toMatchObject({ contract, symbol: 'TOKEN' });
  expect(sheet.onClose).not.toHaveBeenCalled();

  rerender(<TokenPicker {...sheet} filter={(asset) => asset.chainId === 10} />);
  await addToken('a3');
  // The count is still one, from the first token: the second is on Ethereum, and the filter
  // accepts only chain 10.
  expect(sheet.onSelect).toHaveBeenCalledOnce();
  expect(sheet.onClose).toHaveBeenCalledOnce();
});

test('the result of a token check counts only for the checked chain and contract', async () => {
  render(<TokenPicker {...sheet} />);
  openForm();
  typeContract('a4');
  press('Check');
  // This answer is for a chain that is no longer selected.
  press('Base chain');
  // Real time, so that a late answer could arrive. `queryByText` doesn't wait, and without the
  // pause the check would pass too early.
  await new Promise((resolve) => setTimeout(resolve, 900));
  expect(screen.queryByText(/decimals/)).toBeNull();
  press('Check');
  await screen.findByText('TOKEN · 2 decimals · Base');
  typeContract('a5');
  // The found token belonged to the address ending in "a4", so the button must no longer offer to
  // add it.
  expect(screen.queryByRole('button', { name: 'Add' })).toBeNull();
});

test('a token that is in the list can’t be added again, unless the filter hides it', async () => {
  const usdc = '0xa0b86991c6218b36c1d19d4a2e9eb0ce3606eb48';
  const check = () => {
    openForm();
    const field = screen.getByLabelText('Custom token contract address');
    fireEvent.change(field, { target: { value: usdc } });
    press('Check');
  };
  const { rerender } = render(<TokenPicker {...sheet} />);
  check();
  expect((await screen.findByRole('alert')).textContent).toContain('already in your list');
  // The new `key` mounts a fresh picker. Without it the form would still be open, and `openForm`
  // needs the list.
  rerender(<TokenPicker {...sheet} key="other" filter={({ chainId }) => chainId === 10} />);
  check();
  // The 6 can't come from the fake client, which answers 2 for every contract, so the app must
  // know this token already.
  await screen.findByText('USDC · 6 decimals · Ethereum');
});
