/*
 * Checks lnurl.ts with fixed values: address to URL, URL to bech32 and back, and a server's answer
 * to its limits. The answer tests start from one valid answer and change a single field, so a
 * refusal can be traced to that field.
 */
import { expect, test } from 'vitest';
import { lnurlDecode, lnurlEncode, lnurlpUrlOf, parseLnurlPay } from './lnurl.ts';

const URL = 'https://example.com/.well-known/lnurlp/alice';
const LNURL = 'LNURL1DP68GURN8GHJ7ETCV9KHQMR99E3K7MF09EMK2MRV944KUMMHDCHKCMN4WFK8QTMPD35KXEG9SAEVQ';

test('a Lightning address becomes the URL of its server, also in bech32', () => {
  expect(lnurlpUrlOf(' Alice@Example.com ')).toBe(URL);
  expect(lnurlEncode(URL)).toBe(LNURL);
  expect(lnurlDecode(LNURL)).toBe(URL);
  // The first text is valid bech32 but holds an http URL; the second isn't bech32 at all. Both
  // give null instead of an exception.
  expect(lnurlDecode(lnurlEncode('http://example.com'))).toBeNull();
  expect(lnurlDecode(URL)).toBeNull();
});

test.each(['', 'alice', 'alice@localhost', '@example.com', 'a b@example.com', 'a@b.c/d'])(
  '"%s" is not a Lightning address',
  (text) => expect(lnurlpUrlOf(text)).toBeNull(),
);

const SERVER = {
  tag: 'payRequest',
  callback: 'https://example.com/pay',
  minSendable: '1000',
  maxSendable: 5000,
  allowsNostr: true,
  nostrPubkey: 'ab'.repeat(32),
};

test('reads the limits of a server', () => {
  const { tag, allowsNostr, ...known } = SERVER;
  expect(parseLnurlPay(SERVER)).toEqual({ ...known, minSendable: 1000, metadata: '' });
});

test.each([
  { status: 'ERROR' },
  { tag: 'withdrawRequest' },
  { allowsNostr: 'true' },
  { callback: 'http://example.com/pay' },
  { nostrPubkey: 'AB'.repeat(32) },
  { minSendable: 0 },
  { minSendable: undefined },
  { maxSendable: 999 },
  { maxSendable: 'Infinity' },
])('refuses a server’s answer with %j', (fault) => {
  // A missing limit becomes NaN and "Infinity" becomes a real Infinity, so both must fail the
  // range check.
  expect(parseLnurlPay({ ...SERVER, ...fault })).toBeNull();
});
