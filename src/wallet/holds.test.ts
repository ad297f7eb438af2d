/*
 * Checks how much of a balance is left after open transfers have reserved their part. Transfers
 * state amounts as decimal text, while balances are whole numbers in the smallest unit, so the
 * cases also cover the conversion between them. The last test sets the shared list of leaving
 * payments, which can cancel a reservation, and empties it at the end.
 */
import { expect, test } from 'vitest';
import { availableBaseFor, type EtransferHold, purposeOfTransfer } from './holds.ts';
import { setLeaving } from './leaving.ts';

const USDC = '0x833589fCD6eDb6E08f4c7C32D4f71b54bdA02913';
const hold = (amount: string, asset = 'usdc_base', status = 'open'): EtransferHold => ({
  app_ref: 'vr-1',
  asset,
  status,
  amount,
});

// USDC has six decimals: 12.5 becomes 12500000, which leaves 7500000 of 20000000. Digits beyond
// the sixth are dropped and not rounded, so 12.3456789 reserves 12345678 and leaves 7654322.
test.each<[string, readonly EtransferHold[], string | null, string | null]>([
  ['without transfers, everything is available', [], '20000000', '20000000'],
  ['an unknown balance stays unknown', [hold('1')], null, null],
  ['a transfer reduces the available balance', [hold('12.5')], '20000000', '7500000'],
  [
    'transfers above the balance leave 0',
    [hold('12.5'), hold('12.5', 'usdc_base', 'locked')],
    '20000000',
    '0',
  ],
  [
    'an ended transfer doesn’t count',
    [hold('12.5', 'usdc_base', 'cancelled')],
    '20000000',
    '20000000',
  ],
  [
    'transfers of other assets don’t count',
    [hold('1', 'eth_base'), hold('1', 'usdc_arb')],
    '20000000',
    '20000000',
  ],
  ['an unknown asset key is ignored', [hold('1', '__proto__')], '20000000', '20000000'],
  ['an amount may have a thousands separator', [hold('1,000.5')], '2000000000', '999500000'],
  ['extra decimal places are cut off', [hold('12.3456789')], '20000000', '7654322'],
  ['an invalid amount is ignored', [hold('1.2.3')], '20000000', '20000000'],
])('%s', (_, rows, balance, available) => {
  expect(availableBaseFor(rows, 8453, USDC, balance)).toBe(available);
});

test("money held in a chain's coin doesn't reduce the coin of another chain", () => {
  const rows = [hold('0.5', 'eth_base')];
  // Without a contract, the chain's own coin is meant. Half an ETH on Base is reserved there,
  // while the 7 wei on Arbitrum stay untouched.
  expect(availableBaseFor(rows, 8453, undefined, String(10n ** 18n))).toBe(String(10n ** 18n / 2n));
  expect(availableBaseFor(rows, 42161, undefined, '7')).toBe('7');
});

test('a transfer whose payment is signed reserves nothing: the payment is already off the balance', () => {
  const payment = { id: 'p1', family: 'evm', from: '0x1', isFromDefault: true, takes: [] } as const;
  const available = () => availableBaseFor([hold('12.5')], 8453, USDC, '20000000');
  // This payment belongs to another transfer, so the hold for vr-1 still reserves its 12.5 USDC.
  setLeaving([{ ...payment, purpose: purposeOfTransfer('vr-2') }], async () => null);
  expect(available()).toBe('7500000');
  // Now the purpose matches the hold's reference. Reserving the amount as well would subtract the
  // same money twice.
  setLeaving([{ ...payment, purpose: purposeOfTransfer('vr-1') }], async () => null);
  expect(available()).toBe('20000000');
  setLeaving([], async () => null);
});
