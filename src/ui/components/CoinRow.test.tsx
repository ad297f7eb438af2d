// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { describeAsset } from './asset-row.ts';
import { CoinRow, type CoinRowAsset } from './CoinRow.tsx';

// The last two cases below expect the same button name, so a row left mounted would make
// `getByRole` find two and throw.
afterEach(cleanup);

/**
 * With 6 decimals, the balance 1234567890123 reads 1,234,567.890123. Each case overrides only what
 * it tests.
 */
const USDC: CoinRowAsset = {
  symbol: 'USDC',
  name: 'USD Coin',
  chainLabel: 'Base',
  family: 'evm',
  chainId: 8453,
  decimals: 6,
  balance: '1234567890123',
  stale: false,
};

// A balance of '0' is known and reads as 0, while null reads as unavailable, even when the row is
// also stale.
test.each([
  { change: {}, texts: '1,234,567.890123', label: 'balance 1,234,567.890123' },
  {
    change: { stale: true },
    texts: '1,234,567.890123last known',
    label: 'last known balance 1,234,567.890123, offline',
  },
  { change: { balance: '0' }, texts: '0', label: 'balance 0' },
  { change: { balance: null }, texts: 'Unavailable', label: 'unavailable' },
  { change: { balance: null, stale: true }, texts: 'Unavailable', label: 'unavailable' },
])('$change reads "$label"', ({ change, texts, label }) => {
  const onPress = vi.fn();
  render(<CoinRow asset={{ ...USDC, ...change }} onPress={onPress} />);
  const row = screen.getByRole('button', { name: `USDC, USD Coin, Base, ${label}` });
  // `textContent` joins neighbouring texts without a space, hence "890123last known" in the stale
  // case.
  expect(row.textContent).toBe(`USDCUSD Coin · Base${texts}`);
  fireEvent.click(row);
  expect(onPress).toHaveBeenCalledOnce();
});

// The line leaves out what the reader already sees: a name equal to the symbol, or a chain that
// the name equals or contains.
test.each([
  { symbol: 'ETH', name: 'Ether', chainLabel: 'Base', line: 'Ether · Base' },
  { symbol: 'ETH', name: 'Ethereum', chainLabel: 'Ethereum', line: 'Ethereum' },
  { symbol: 'USDT', name: 'USDT', chainLabel: 'Polygon', line: 'Polygon' },
  { symbol: 'ETH', name: 'Ether (Base)', chainLabel: 'Base', line: 'Ether (Base)' },
])('the line below $symbol is "$line"', ({ line, ...names }) => {
  expect(describeAsset(names)).toBe(line);
});
