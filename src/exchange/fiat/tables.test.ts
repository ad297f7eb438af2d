/*
 * Table tests for the pure functions behind the fiat forms: the address checks, the merging of
 * offers and the choice and wording of refusals. Nothing is simulated here; each case passes plain
 * values in the shape of a service's answer, often malformed, and compares the result.
 */
import { expect, test } from 'vitest';
import { fiatWalletFormatOk, sellRefundOk } from './addresses.ts';
import { flattenFiatOffers, mapFiatError, mostHelpful } from './offers.ts';

const EVM = `0x${'aB'.repeat(20)}`;
const BITCOIN = 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu';
const SOLANA = 'HAgk14JpMQLgt6rVgv7cBQFJWFto5Dqxi472uT3DKpqk';
const XRP = 'rHsMGQEkVNJmpGWs8XUBoTBiAAbwxZN5v3';
const TRON = 'TUEZSdKsoDHQMeZwihtdoBiN46zxhGWYdH';
const ANY = 'x'.repeat(20);

// Purchase and refund have separate rules, so a row may expect two different results: ETHBASE
// accepts the 20 letters of ANY for a purchase but not for a refund, and REVIV does the reverse.
// The last row is one letter shorter than ANY and fails both.
test.each([
  ['REVIV', ` ${EVM} `, true, true],
  ['REVIV', ANY, false, true],
  ['USDT', EVM.replace('0x', '0X'), false, false],
  ['ETHBASE', EVM, true, true],
  ['ETHBASE', ANY, true, false],
  ['BTC', BITCOIN, true, true],
  ['BTC', '3J98t1WpEZ73CNmQviecrnyiWrnqRhWNLy', true, true],
  ['BTC', BITCOIN.toUpperCase(), false, false],
  ['SOL', SOLANA, true, true],
  ['SOL', SOLANA.replace('H', '0'), false, false],
  ['XRP', XRP, true, true],
  ['XRP', TRON, false, false],
  ['USDTRX', TRON, true, true],
  ['USDTRX', EVM, true, false],
  ['USDCXLM', ANY, true, true],
  ['DOGE', ANY.slice(1), false, false],
])(
  '%s at the address %s: valid for a purchase: %s, valid for a refund: %s',
  (ticker, address, isBought, isRefunded) => {
    expect(fiatWalletFormatOk(ticker, address)).toBe(isBought);
    expect(sellRefundOk(ticker, address)).toBe(isRefunded);
  },
);

/**
 * The amount and the labels are unknown, so that a case can pass invalid ones.
 */
const offer = (method: string, amountExpectedTo: unknown, labels: unknown = []) => ({
  ...{ method, methodName: method, fee: '1', amountExpectedTo, metaData: { labels } },
});

test('offers are sorted by the amount received, and equal ones keep their order', () => {
  const entries = [
    { providerCode: 'one', paymentMethodOffer: [offer('card', '9.5'), offer('odd', 'soon')] },
    // This offer looks the same as the first one, so the user couldn't choose between them.
    { providerCode: 'one', paymentMethodOffer: [offer('card', '9')] },
    { providerCode: 'no', errorType: 'country', paymentMethodOffer: [offer('card', '99')] },
    {
      paymentMethodOffer: [offer('bank', 10, ['optimal']), offer('pay', '9.50'), null, { fee: 1 }],
    },
    { providerCode: 'none', paymentMethodOffer: 'none' },
    null,
  ];
  // By amount the order is bank 10, card 9.5, pay 9.50, card 9, odd. The tie between card and pay
  // is settled by their order in the input. The second card has the key "one:card" again and is
  // dropped, while "soon" is no number and goes last. The entry with an errorType is skipped in
  // spite of its 99.
  const offers = flattenFiatOffers(entries);
  expect(offers.map(({ providerCode, method }) => `${providerCode}:${method}`)).toEqual([
    ':bank',
    'one:card',
    ':pay',
    'one:odd',
  ]);
  expect(offers.map(({ optimal }) => optimal)).toEqual([true, false, false, false]);
});

test('a provider’s name loses control characters and extra length, and offers with invalid amounts are dropped', () => {
  const name = `\u202eCard${'!'.repeat(900)}`;
  // Only the first offer has a valid amount. The others have 41 digits where 40 are allowed, a
  // number above 1e21, and a hidden direction mark inside the digits. They are dropped, not just
  // sorted last.
  const offers = [
    { ...offer('card', '1'), methodName: name },
    offer('bank', '9'.repeat(41)),
    offer('bank', 1e300),
    offer('pay', '9\u202e0'),
  ];
  const [card, ...others] = flattenFiatOffers([{ paymentMethodOffer: offers }]);
  expect(others).toEqual([]);
  // The direction mark goes first, then the text is cut to 200 characters: 4 for "Card" and 196
  // exclamation marks.
  expect(card?.methodName).toMatch(/^Card!{196}$/);
});

const limits = (cause: string, value?: unknown) => ({
  ...{ errorType: 'limits', errorDetails: [{ cause, value }] },
});

// Status 429 is explained before the entry is looked at. A limit without a value can't fill the
// text and gets the general one. The type "constructor" must get it too: a lookup in a plain
// object would find an inherited function there, but a Map doesn't.
test.each([
  [null, 429, 'Too many requests. Wait a moment and retry.'],
  [null, 500, 'No quote for that coin/amount/region. Try another.'],
  [{ errorType: 'validation', errorDetails: [{ cause: 'state' }] }, 0, 'Select a valid US state.'],
  [{ errorType: 'validation' }, 0, 'Check the amount, region, and wallet.'],
  [limits('min', 20), 0, 'Minimum amount is 20.'],
  [limits('max', '5000'), 0, 'Maximum amount is 5000.'],
  [limits('max'), 0, 'Quote unavailable. Try a different amount or method.'],
  [{ errorType: 'country' }, 0, 'No provider serves that country yet.'],
  [{ errorType: 'constructor' }, 0, 'Quote unavailable. Try a different amount or method.'],
])('the refusal %j with status %i is explained as "%s"', (entry, status, text) => {
  expect(mapFiatError(entry, status)).toBe(text);
});

// The first limit decides whether minimums or maximums are compared. In the second case that is a
// minimum, so the maximum of 99 is ignored and 9 beats 50. Values are compared as numbers, even if
// one is a string.
test.each([
  [
    'the highest maximum',
    [limits('max', 2000), limits('max', '20000')],
    'Maximum amount is 20000.',
  ],
  [
    'the lowest minimum',
    [limits('min', 50), limits('min', 9), limits('max', 99)],
    'Minimum amount is 9.',
  ],
  [
    'the one that the user can resolve',
    [{ errorType: 'country' }, limits('max', 5)],
    'Maximum amount is 5.',
  ],
  [
    'the first one if none of them can be resolved',
    [null, { errorType: 'country' }],
    'No provider serves that country yet.',
  ],
])('of several refusals the form shows %s', (_, entries, text) => {
  expect(mapFiatError(mostHelpful(entries))).toBe(text);
});
