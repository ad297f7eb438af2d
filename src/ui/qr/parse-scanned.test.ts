/*
 * Tests how the text of a scanned code becomes a payment: addresses and payment links, amounts in
 * wei, Lightning invoices, and invoices inside a Bitcoin link. Most cases are tables of a text and
 * its expected result, where null means that the text is of another kind. A damaged or expired
 * invoice throws instead. Tests that depend on an invoice's age set the clock relative to its
 * creation time.
 */
import { afterEach, expect, test, vi } from 'vitest';
import {
  eip681ValueToWei,
  parseScannedEvm,
  parseScannedLightning,
  takeLightningPart,
} from './parse-scanned.ts';

// This address is an example of EIP-55.
const ADDRESS = '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed';
const LOWER = ADDRESS.toLowerCase();

test.each([
  [LOWER, { address: LOWER }],
  [` ${ADDRESS}\n`, { address: ADDRESS }],
  [`ethereum:${ADDRESS}`, { address: ADDRESS }],
  [`ethereum:${LOWER}@0`, { address: LOWER }],
  [
    `ethereum:${ADDRESS}@137?value=2.5e18`,
    { address: ADDRESS, chainId: 137, amountBaseWei: '2500000000000000000' },
  ],
  [`ethereum:${LOWER}?gas=1&value=0`, { address: LOWER, amountBaseWei: '0' }],
  [`ethereum:${LOWER}?value=1.5`, { address: LOWER }],
  [`ethereum:${LOWER}?a=1?value=7`, { address: LOWER }],
  // The link calls a function, so its address is a token contract.
  [`ethereum:${LOWER}/transfer?address=${LOWER}&uint256=1`, null],
  [`ethereum:${LOWER}@137/transfer?address=${LOWER}&uint256=1`, null],
  [`ethereum:${LOWER}@0x89/transfer`, null],
  // A longer text isn't an address, even if it begins with 40 digits.
  [`ethereum:${LOWER}00`, null],
  [`${LOWER}00`, null],
  [ADDRESS.replace('5aA', '5AA'), null],
  [`pay ${LOWER}`, null],
  ['', null],
])('an EVM code: %s', (text, result) => {
  expect(parseScannedEvm(text)).toEqual(result);
});

// In "1.230e2" the digits "1230" lose one place, which is a zero, so "123" is left. "1.23E1" would
// lose the 3, a fraction of a wei, and gives null. The exponent may be 78 at most.
test.each([
  ['0.0', '0'],
  ['007', '7'],
  ['1.230e2', '123'],
  ['1.23E1', null],
  ['0.05e1', null],
  ['1e78', `1${'0'.repeat(78)}`],
  ['1e79', null],
  ['-1', null],
  ['1e-3', null],
  ['.5e1', null],
  [' 1', null],
  ['0x10', null],
])('the amount "%s" in a link is %s wei', (value, wei) => {
  expect(eip681ValueToWei(value)).toBe(wei);
});

// An example of BOLT #11: a coffee for 2500 millionths of a bitcoin, to be paid within a minute.
const COFFEE =
  'lnbc2500u1pvjluezsp5zyg3zyg3zyg3zyg3zyg3zyg3zyg3zyg3zyg3zyg3zyg3zyg3zygspp5qqqsyqcyq5rqwzqfqqqsyqcyq5rqwzqfqqqsyqcyq5rqwzqfqypqdq5xysxxatsyp3k7enxv4jsxqzpu9qrsgquk0rl77nj30yxdy8j9vdx85fkpmdla2087ne0xh8nhedh8w27kyke0lp53ut353s06fv3qfegext0eh0ymjpf39tuven09sam30g4vgpfna3rh';
/**
 * The creation time of the invoice in seconds. It is valid for 60 seconds from then.
 */
const COFFEE_SEC = 1496314658;

afterEach(() => vi.useRealTimers());

test.each([
  COFFEE,
  ` lightning:${COFFEE}`,
  COFFEE.toUpperCase(),
  `LIGHTNING:${COFFEE.toUpperCase()}`,
])('an invoice: %s', (text) => {
  // Of the 60 seconds, 20 have passed, so 40 are left. The extra 999 ms show that the current time
  // is rounded down.
  vi.useFakeTimers({ now: (COFFEE_SEC + 20) * 1000 + 999 });
  // All four spellings give the same invoice, in small letters and without the prefix. 2500
  // millionths of a bitcoin are 250,000 satoshis, or 250,000,000 thousandths of one.
  expect(parseScannedLightning(text)).toEqual({
    bolt11: COFFEE,
    msat: 250_000_000,
    description: '1 cup coffee',
    expirySec: 40,
    paymentHash: '0001020304050607080900010203040506070809000102030405060708090102',
  });
});

test('an expired or damaged invoice throws with the reason', () => {
  // Exactly 60 seconds after its creation, no time is left, and that already counts as expired.
  vi.useFakeTimers({ now: (COFFEE_SEC + 60) * 1000 });
  expect(() => parseScannedLightning(COFFEE)).toThrow('Lightning invoice expired');
  expect(() => parseScannedLightning(COFFEE.replace('coffee', '').slice(0, -1))).toThrow(
    'Invalid Lightning invoice: a part is missing or mistyped',
  );
});

// None of these match the pattern for an invoice, so the decoder isn't called and nothing is
// thrown. The doubled invoice fails because of the space in its middle.
test.each(['', ADDRESS, COFFEE.replace('lnbc', 'lntb'), `${COFFEE} `.repeat(2), `pay:${COFFEE}`])(
  'no invoice: %s',
  (text) => {
    expect(parseScannedLightning(text)).toBeNull();
  },
);

// Each "1" could be the separator, and the "!" at the end makes the match fail, which is the worst
// case for backtracking.
test('a long text does not hold the page up', { timeout: 1000 }, () => {
  expect(parseScannedLightning(`lnbc${'1'.repeat(100_000)}!`)).toBeNull();
});

// The name of the field is found in capitals too, and the invoice keeps its case. Without such a
// field, the whole text comes back.
test.each([
  [`bitcoin:bc1qab?amount=0.001&lightning=${COFFEE}`, COFFEE],
  [`BITCOIN:BC1QAB?LIGHTNING=${COFFEE.toUpperCase()}`, COFFEE.toUpperCase()],
  ['bitcoin:bc1qab?amount=0.001', 'bitcoin:bc1qab?amount=0.001'],
  [COFFEE, COFFEE],
])('finds the invoice in a code for both networks: %s', (text, invoice) => {
  expect(takeLightningPart(text)).toBe(invoice);
});
