import { expect, test } from 'vitest';
import { availableBaseFor, type EtransferHold } from './holds.ts';

const USDC = '0x833589fCD6eDb6E08f4c7C32D4f71b54bdA02913';
const hold = (amount: string, asset = 'usdc_base', status = 'open'): EtransferHold => ({
  app_ref: 'vr-1',
  asset,
  status,
  amount,
});

test.each<[string, readonly EtransferHold[], string | null, string | null]>([
  ['no transfers', [], '20000000', '20000000'],
  ['an unknown balance', [hold('1')], null, null],
  ['one transfer', [hold('12.5')], '20000000', '7500000'],
  ['more than there is', [hold('12.5'), hold('12.5', 'usdc_base', 'locked')], '20000000', '0'],
  ['one that is over', [hold('12.5', 'usdc_base', 'cancelled')], '20000000', '20000000'],
  ['other assets', [hold('1', 'eth_base'), hold('1', 'usdc_arb')], '20000000', '20000000'],
  ['a key that is no asset', [hold('1', '__proto__')], '20000000', '20000000'],
  ['an amount for people', [hold('1,000.5')], '2000000000', '999500000'],
  ['too many digits', [hold('12.3456789')], '20000000', '7654322'],
  ['no amount', [hold('1.2.3')], '20000000', '20000000'],
])('%s', (_, rows, balance, available) => {
  expect(availableBaseFor(rows, 8453, USDC, balance)).toBe(available);
});

test("a chain's coin is held for itself alone", () => {
  const rows = [hold('0.5', 'eth_base')];
  expect(availableBaseFor(rows, 8453, undefined, String(10n ** 18n))).toBe(String(10n ** 18n / 2n));
  expect(availableBaseFor(rows, 42161, undefined, '7')).toBe('7');
});
