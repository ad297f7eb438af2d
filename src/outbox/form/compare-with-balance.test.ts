/*
 * Checks which amounts the form accepts, refuses or only doubts, given a balance, reserved
 * e-transfers and queued payments. The first table feeds typed amounts to compareWithBalance. The
 * second one runs the path of "MAX" offline, through listQueued and mostBeside, and feeds the
 * result back in to make sure that the filled-in amount never raises a warning.
 */
import { expect, test } from 'vitest';
import { formatAmount } from '../../core/format/amount.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import type { Payment } from '../engine/payment.ts';
import { compareWithBalance } from './compare-with-balance.ts';
import { listQueued, mostBeside } from './queued-payments.ts';

/**
 * Has 6 decimals like the token, so 70000000 base units are 70 of either asset.
 */
const COIN = { key: 'coin', native: true, family: 'evm', chainId: 8453, decimals: 6 } as SendAsset;
const USDC: SendAsset = {
  ...{ ...COIN, key: 'usdc', native: false },
  contract: '0x833589fcd6edb6e08f4c7c32d4f71b54bda02913',
};

/**
 * The sender is written "0xa" here and "0xA" in the funds, so the tests also need addresses to
 * match regardless of case.
 */
const queue = (asset: SendAsset, amountBase: string) =>
  ({
    ...{ kind: 'intent', status: 'queued', family: 'evm', fromAddress: '0xa' },
    ...{ asset, amountBase },
  }) as Payment;

/** Of the sender's 100 USDC, an e-transfer reserves 10, and a queued payment sends 20. */
const FUNDS = {
  asset: USDC,
  address: '0xA',
  sender: { balance: '100000000', isLastKnown: false, decimals: 6 },
  holds: [{ app_ref: 'vr-1', asset: 'usdc_base', status: 'open', amount: '10' }],
  payments: [queue(USDC, '20000000'), queue(COIN, '70000000')],
};
/**
 * The same money, but from an earlier reading: nothing is refused any more, and 100 - 10 - 20 = 70
 * is the point from which an amount is doubtful.
 */
const OFFLINE = { ...FUNDS, sender: { ...FUNDS.sender, isLastKnown: true } };
const UNKNOWN = { balance: null, isLastKnown: false, decimals: 6 };

const FINE = { isAmount: true, isCovered: true, isAboveLastKnown: false };
const TOO_MUCH = { ...FINE, isCovered: false };
const DOUBTFUL = { ...FINE, isAboveLastKnown: true };
/**
 * A field without a usable amount is neither too much nor doubtful; it just isn't an amount.
 */
const EMPTY = { ...FINE, isAmount: false };

// Online the limit is 100 - 10 = 90, and the queued 20 don't lower it. Offline they do, while the
// 70 queued in the coin don't count for the token. In the last case 1 with 8 decimals is 100000000
// base units, more than the 90000000 available, though with the asset's own 6 decimals it would be
// just 1000000.
test.each([
  ['online, all that e-transfers leave can be sent', '90', FUNDS, FINE],
  ['online, more is refused', '90.000001', FUNDS, TOO_MUCH],
  [
    'another wallet holds nothing back',
    '100',
    { ...FUNDS, pathOverride: "m/44'/60'/0'/0/1" },
    FINE,
  ],
  ['offline, queued payments of the same asset count', '70', OFFLINE, FINE],
  ['offline, more is only doubtful', '70.000001', OFFLINE, DOUBTFUL],
  ['offline, more than the last known balance is not refused', '101', OFFLINE, DOUBTFUL],
  ['an unknown balance sets no limit', '1000000', { ...FUNDS, sender: UNKNOWN }, FINE],
  ['an empty field is no error', '', OFFLINE, EMPTY],
  ['0 is no amount', '0', { ...FUNDS, sender: { ...FUNDS.sender, balance: '0' } }, EMPTY],
  [
    'the decimals that the contract confirmed count',
    '1',
    { ...FUNDS, sender: { ...FUNDS.sender, decimals: 8 } },
    TOO_MUCH,
  ],
])('%s', (_, amount, funds, expected) => {
  expect(compareWithBalance(amount, funds)).toMatchObject(expected);
});

// The token has 90 after the e-transfer and 70 after the queued 20. The coin has 100, of which 70
// are queued and three fees of 5 are needed, two for the queued payments and one for the new one:
// 100 - 70 - 15 = 15.
test.each([
  ['a token, whose fee is paid in coins', USDC, 0n, '70'],
  ['a coin, which also pays the fees of both queued payments', COIN, 5_000_000n, '15'],
])('offline, "MAX" fills in an amount without a warning: %s', (_, asset, fee, expected) => {
  const funds = { ...OFFLINE, asset };
  const available = compareWithBalance('', funds).available ?? '';
  // Called without an asset, so it lists the queued payments of both: the token's payment also
  // costs a fee in the coin.
  const queued = listQueued(funds.payments, funds.address);
  const most = mostBeside(queued, { asset }, available, String(BigInt(available) - fee));
  const amount = formatAmount(most, asset.decimals);
  expect(amount).toBe(expected);
  // Formatting and parsing the amount again must not push it over the limit, not even by one base
  // unit.
  expect(compareWithBalance(amount, funds)).toMatchObject(FINE);
});
