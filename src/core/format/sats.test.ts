/*
 * Checks, with tables of examples, how an amount is read from the start of an invoice and how
 * millisatoshis are shown as satoshis.
 */
import { expect, test } from 'vitest';
import { bolt11AmountMsat, satsLabel } from './sats.ts';

// One p is a tenth of a millisatoshi: 5p is 0.5 and rounds to 1, while 1p gives 0 and not null,
// because the amount is compared with 0 before it is rounded.
test.each([
  ['lnbc2500u1pvjluez', 250_000_000],
  ['lnbc10u1pvjluez', 1_000_000],
  ['lnbc1500n1pvjluez', 150_000],
  ['lnbc20m1pvjluez', 2_000_000_000],
  ['lnbc9678785340p1pvjluez', 967_878_534],
  ['lnbc1p1pvjluez', 0],
  ['lnbc5p1pvjluez', 1],
  ['lnbc21pvjluez', null],
  ['lnbc1pvjluez', null],
  ['lnbc0u1pvjluez', null],
  ['LNBC10U1PVJLUEZ', null],
  ['lntb10u1pvjluez', null],
  ['lnbc10x1pvjluez', null],
  ['lnbc00000000000000010u1pvjluez', null],
  ['', null],
])('the amount of the invoice %s is %s msat', (invoice, msat) => {
  expect(bolt11AmountMsat(invoice)).toBe(msat);
});

test.each([
  [0, '0'],
  [999, '1.0'],
  [1450, '1.5'],
  [1500, '1.5'],
  [21_000, '21'],
  [1_234_567, '1,234.6'],
  [1_500_000, '1,500'],
  [1_234_567_891_000, '1,234,567,891'],
])('%i msat is shown as "%s"', (msat, label) => {
  expect(satsLabel(msat)).toBe(label);
});
