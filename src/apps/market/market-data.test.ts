/*
 * Checks the way from a link or a list entry to a payment: recognising links, converting amounts,
 * reading the service's answer, choosing the asset and send form, and parsing the lists. Most
 * tests are tables of inputs and results, with null for input that must be refused. The tests that
 * load something replace the HTTP client, so the real fetch functions run against made-up
 * responses. Wallet tokens and the HTTP client are shared state, and a test that changes them
 * affects those after it.
 */
import { expect, test, vi } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import { settings } from '../../settings.ts';
import { getSendAssets } from '../../wallet/assets.ts';
import { addCustomToken } from '../../wallet/custom-tokens.ts';
import { roundUp, toAmountString } from './decimal.ts';
import { fetchCatalog, parseCatalog, parseDirectory, parseServices } from './lists.ts';
import { fetchCheckoutManifest, parseCheckoutBody } from './manifest.ts';
import { assetForPayCode, sendRouteFor } from './pay-asset.ts';
import { findCheckoutLink, normalizeCheckoutUrl } from './payment-link.ts';

const { payOrigin } = settings;
const host = new URL(payOrigin).host;

// Several refused texts only resemble the pay service. In the one with "@", the familiar name is
// merely the user part and the host is evil.test. "%2e%2e" is an encoded "..", which URL parsing
// resolves as a step up. A bare path may not carry a query, though a full link may.
test.each<[string, string | null]>([
  [`${payOrigin}/checkout/abc`, `${payOrigin}/checkout/abc`],
  [`  ${host}/invoice/a%20b/  `, `${payOrigin}/invoice/a%20b/`],
  ['checkout/abc', `${payOrigin}/checkout/abc`],
  ['/id/A_b-1+2/3', `${payOrigin}/id/A_b-1+2/3`],
  [`${payOrigin}/checkout/abc?x=1#y`, `${payOrigin}/checkout/abc?x=1#y`],
  ['https://pay.dadu.localhost/checkout/abc', 'https://pay.dadu.localhost/checkout/abc'],
  [`HTTP://${host}/checkout/abc`, null],
  [`http://evil.${host}/checkout/abc`, null],
  [`http://${host}.evil.test/checkout/abc`, null],
  ['http://pay.dadu.localhost@evil.test/checkout/abc', null],
  [`${payOrigin}/checkout/`, null],
  [`${payOrigin}/account/abc`, null],
  ['checkout/%2e%2e/x', null],
  [`${payOrigin}/checkout/%2e%2e/x`, null],
  ['checkout/abc?x=1', null],
  ['checkout/a b', null],
  ['http://', null],
  ['', null],
])('the text %j leads to the payment page %s', (text, url) => {
  expect(normalizeCheckoutUrl(text)?.url ?? null).toBe(url);
});

// The search must skip a host without a path, leave out the query and the sentence's full stop,
// and, unlike the normalizing above, ignore a path without a host.
test.each([
  [`${payOrigin}/checkout/abc?agent=1`, `${host}/checkout/abc`],
  [`Pay at ${host}, that is ${host}/id/7.`, `${host}/id/7`],
  ['checkout/abc', null],
  [`${payOrigin}/transfer/st_1`, null],
])('in the scanned text %j the payment link %s is found', (text, link) => {
  expect(findCheckoutLink(text)).toBe(link);
});

// The number 1.5e21 becomes the text "1.5e+21". Its digits are "15" and the decimal point moves to
// place 22, so zeros fill it up to 22 digits. In "12.5E-3" the point lands at -1, which puts one
// zero before "125" and gives "0.0125". An exponent may have only two digits, so "1e999" is
// refused.
test.each<[unknown, string | null]>([
  ['1.50', '1.5'],
  ['1.234567890123456789', '1.234567890123456789'],
  ['0.0000001', '0.0000001'],
  [0.0000001, '0.0000001'],
  [1.5e21, '1500000000000000000000'],
  ['2e3', '2000'],
  ['12.5E-3', '0.0125'],
  ['007', '7'],
  ['.5', '0.5'],
  ['5.', '5'],
  ['0x10', null],
  ['-5', null],
  [' 5', null],
  ['.', null],
  ['1e999', null],
  [Number.NaN, null],
  [null, null],
])('the amount %j is %s', (value, amount) => {
  expect(toAmountString(value)).toBe(amount);
});

// For 1.2345671 the first six decimals give 1234567 units, and one more makes 1.234568. The same
// step carries 0.9999999 over to 1. A price that already fits is returned unchanged.
test.each([
  ['1.2345671', 6, '1.234568'],
  ['0.9999999', 6, '1'],
  ['1.5', 0, '2'],
  ['1.23', 6, '1.23'],
])('a price of %s is rounded up to %i decimals', (price, decimals, amount) => {
  expect(roundUp(price, decimals)).toBe(amount);
});

/**
 * The zeros in the amount and the capitals in the asset code must be gone in the manifest, while
 * the recipient's capitals must stay.
 */
const response = {
  transaction_id: 7,
  amount: '5.00',
  cryptocurrency: 'USDC_BASE',
  pay_to: '0xShop',
  currency: 'USD',
};

test('an unpaid checkout is read from the service itself, whatever the link says', async () => {
  const asked: string[] = [];
  // The replaced client reads this variable at each request, so changing it later changes the next
  // answer.
  let status = 402;
  replaceHttpClient(async (url, init) => {
    asked.push(`${init?.method ?? 'GET'} ${url}`);
    return new Response(JSON.stringify({ success: true, response }), { status });
  });
  const link = 'https://pay.dadu.localhost/checkout/abc?agent=0&b=%20c#d';
  expect(await fetchCheckoutManifest(link)).toEqual({
    transactionId: 7,
    amount: '5',
    assetCode: 'usdc_base',
    network: '',
    currency: 'USD',
    payTo: '0xShop',
    sourceUrl: link,
  });
  // `agent=0` from the link is overwritten in its place, the space is sent as "+", and the part
  // after "#" isn't sent. The manifest's `sourceUrl` still has the link as it was.
  expect(asked).toEqual([`GET ${payOrigin}/checkout/abc?agent=1&b=+c`]);
  // The body is still a valid answer, so this shows that only status 402 lets an error's body be
  // read.
  status = 410;
  expect(await fetchCheckoutManifest(link)).toBeNull();
});

// Each of the four required fields is damaged in turn while the others stay valid. The transaction
// id is refused as a text even though it holds a number.
test.each([
  ['no JSON', '<html>'],
  ['a text in the field "success"', JSON.stringify({ success: 'true', response })],
  ...Object.entries({
    transaction_id: '7',
    amount: '',
    cryptocurrency: '',
    pay_to: '',
  }).map(([field, value]) => [
    `${field} ${JSON.stringify(value)}`,
    JSON.stringify({ success: true, response: { ...response, [field]: value } }),
  ]),
])('an answer with %s is refused', (_, body) => {
  expect(parseCheckoutBody(body ?? '', '')).toBeNull();
});

/** The form that each pay code opens, with the asset if it is a token. */
const PAY_CODES = `
  usdc_base send 8453 USDC, usdc_pol send 137 USDC, usdt_arb send 42161 USDT, usdc_arb send 42161 USDC,
  eth_base send 8453 ETH, eth_arb send 42161 ETH, eth_op send 10 ETH, reviv_base send 8453 REVIV,
  usdc_arc send 5042 USDC, btc btc-send 0 BTC, ltc ltc-send 0 LTC, doge doge-send 0 DOGE,
  bch utxo-send 0 BCH, xrp account-send 0 XRP, trx account-send 0 TRX, xlm account-send 0 XLM,
  algo account-send 0 ALGO, xtz account-send 0 XTZ, dot account-send 0 DOT, ton account-send 0 TON,
  sol sol-send 0 SOL, ETH send 1 ETH, xmr none 0 XMR`;

// Each row splits at its spaces into code, form, chain and symbol.
test.each(PAY_CODES.split(',').map((row) => row.trim().split(' ')))(
  '%s opens %s on chain %s for %s',
  (code = '', kind, chainId, symbol) => {
    const asset = assetForPayCode(code);
    expect(asset).toMatchObject({ chainId: Number(chainId), symbol });
    const payment = { recipient: 'shop', amount: '0.5' };
    const route = asset && sendRouteFor(asset, payment);
    // "none" stands for an asset that has no send form, as with xmr: the asset is found, but the
    // route is missing.
    expect(route?.kind ?? 'none').toBe(kind);
    // The shop's address must be the recipient, never the paying account.
    if (route) expect(route).toMatchObject(payment);
    expect(route ?? {}).not.toHaveProperty('address');
  },
);

test.each([
  ['usdt_pol', 137, '0xc2132d05d31c914a87c6611c10748aeb04b58e8f'],
  ['cbbtc_base', 8453, '0xcbb7c0000ab88b473b1f5afd9ef808440eed33bf'],
  ['usdt_bsc', 56, '0x55d398326f99059ff775485246999027b3197955'],
])('%s needs a token that the user has added', (code, chainId, contract) => {
  // Leaves the contract out of the list, so that the first check doesn't depend on which tokens
  // the wallet already has.
  const without = getSendAssets().filter((asset) => asset.contract !== contract);
  expect(assetForPayCode(code, without)).toBeNull();
  // The symbol "X" doesn't resemble the pay code, so the token can only be found by its chain and
  // contract.
  addCustomToken({ chainId, contract, symbol: 'X', name: 'X', decimals: 6 });
  expect(assetForPayCode(code)).toMatchObject({ chainId, contract });
});

// Every plain object inherits a property named "constructor", so a careless lookup by key would
// find something for it.
test.each(['reviv', 'sui', 'constructor', ''])('the pay code %j has no asset', (code) => {
  expect(assetForPayCode(code)).toBeNull();
});

const listing = { id: '1', title: 'Tea', url: 'checkout/1' };
/**
 * The spaces around the contact must be trimmed, the number 5 must become a text, and the missing
 * title must be replaced by the id.
 */
const service = { id: '1', contact: ' a@b.test ', currency: 'usdc_base', price: 5 };

test('damaged entries of the lists are dropped, and the others kept', () => {
  const list = (...items: unknown[]) => ({ response: { items } });
  expect(
    parseCatalog(
      list(
        null,
        listing,
        { ...listing, title: '', slug: 'tea', price: 2.5, currency: 7 },
        { ...listing, id: '' },
        { ...listing, url: 'https://evil.test/checkout/1' },
      ),
    ).map(({ title, price, currency }) => [title, price, currency]),
  ).toEqual([
    ['Tea', '', ''],
    ['tea', '2.5', ''],
  ]);
  // Only the first two prices are plain decimals. With the unchanged service in front, three
  // entries remain.
  const prices = ['5.00', '12', '.5', '5.', '-5', '1e3'];
  // These keep the valid price 5, so each would appear as an additional entry if its other field
  // weren't checked.
  const others = [{ contact: 'nobody' }, { currency: 'USDC_BASE' }, { currency: 'constructor' }];
  const items = [...prices.map((price) => ({ price })), ...others];
  expect(parseServices(list(service, ...items.map((item) => ({ ...service, ...item }))))).toEqual(
    ['5', '5.00', '12'].map((price) => ({
      ...{ id: '1', title: '1', price, currency: 'usdc_base', contact: 'a@b.test', provider: '' },
    })),
  );
  const tellers = [
    { handle: 'ann', display_name: '', coins_json: '["BTC",7,"Eth"]', online: '1' },
    { handle: 'bob', display_name: 'Bob', coins_json: '[', online: '0' },
    { handle: '' },
  ];
  expect(parseDirectory({ tellers })).toMatchObject([
    { name: 'ann', coins: ['btc', 'eth'], online: true, city: '' },
    { name: 'Bob', coins: [], online: false },
  ]);
  // Each parser must accept these wrong shapes without throwing.
  for (const answer of [null, [], {}, { response: [] }, { tellers: {} }]) {
    expect([parseCatalog(answer), parseServices(answer), parseDirectory(answer)].flat()).toEqual(
      [],
    );
  }
});

test('a list that can’t be loaded is empty', async () => {
  vi.useFakeTimers();
  replaceHttpClient(async () => new Response('', { status: 500 }));
  // The promise isn't awaited yet, because the fake clock must first be moved on while the request
  // and its retry are running.
  const list = fetchCatalog();
  await vi.runAllTimersAsync();
  expect(await list).toEqual([]);
  // Later tests in this file would otherwise run on the fake clock.
  vi.useRealTimers();
});
