// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { settings } from '../../settings.ts';
import { buildPageStart } from './page-start.ts';

const { payOrigin } = settings;
const SHOP = 'http://sell.dadu.localhost:4600/sell';
/**
 * Has a quote, a backslash and a closing tag, which would break a script that inserted the address
 * without escaping. The last test expects it back unchanged.
 */
const ADDRESS = '0x"\\</script>';

type Call = { readonly id: string; readonly method: string; readonly params: unknown[] };
type Page = {
  ethereum: {
    chainId: string;
    request(call: { method: unknown; params?: unknown }): Promise<unknown>;
    on(event: string, handler: (value: unknown) => void): unknown;
    removeListener(event: string, handler: (value: unknown) => void): unknown;
  };
  solana: { connect(): Promise<{ publicKey: { toBytes(): string } }> };
  __daduResolve(id: unknown, reply?: object): void;
  __daduEmit(event: string, value: unknown): void;
  ZUZ_DADU?: { address(): string };
};

/** A simulated page at this address, in which the app's script has run. */
function open(url: string, post = (text: string) => void calls.push(JSON.parse(text))): Page {
  // Stands in for `window`. The provider creates its event from the global `Event`, but the test
  // keeps the constructor here as well.
  const page = { Event } as unknown as Page;
  const script = buildPageStart({
    chainIdHex: '0x1',
    nonce: 'a'.repeat(32),
    scheme: 'dark',
    daduEvmAddress: ADDRESS,
  });
  // The parameters hide the globals of the same names, so each test can choose the address and
  // catch the messages.
  const run = new Function('postToApp', 'location', 'window', `'use strict';${script}`);
  run(post, new URL(url), page);
  // The script must do nothing the second time. If it replaced the first wallet, the calls would
  // be recorded with this other method and the tests would fail.
  run(() => post('{"method":"from a second run"}'), new URL(url), page);
  return page;
}

let calls: Call[];
beforeEach(() => {
  calls = [];
  // Lets the five minutes of the timeout pass at once.
  vi.useFakeTimers();
});
afterEach(() => vi.useRealTimers());

test('each call gets its own answer, in whatever order the answers arrive', async () => {
  const { ethereum, __daduResolve: answer } = open(SHOP);
  const all = ['a', 'b', 'c', 'd'].map((method) => ethereum.request({ method }));
  expect(calls.map(({ id, method, params }) => [id, method, params])).toEqual([
    ['1', 'a', []],
    ['2', 'b', []],
    ['3', 'c', []],
    ['4', 'd', []],
  ]);
  // The answers come as 3, 2, 1, and the fourth call gets none. A missing reply resolves to
  // undefined, and an error wins over a result in the same reply.
  answer('3', { result: 3 });
  answer('2');
  answer('1', { error: 'no', result: 1 });
  // A call is forgotten once settled, so a second answer changes nothing, and neither does an
  // unknown id.
  answer('1', { result: 'late' });
  answer('9', { result: 'nobody asked' });
  // Exactly the provider's limit, so the call still waiting is rejected.
  vi.advanceTimersByTime(300_000);
  expect(await Promise.allSettled(all)).toEqual([
    { status: 'rejected', reason: new Error('no') },
    { status: 'fulfilled', value: undefined },
    { status: 'fulfilled', value: 3 },
    { status: 'rejected', reason: new Error('Dadu: request timed out') },
  ]);
});

test('a request that can’t be written as JSON fails at once', async () => {
  const { ethereum } = open(SHOP);
  const params: unknown[] = [];
  // An array that contains itself makes `stringify` throw before anything is posted.
  params.push(params);
  const failure = new Error('Dadu bridge unavailable');
  await expect(ethereum.request({ method: 'a', params })).rejects.toEqual(failure);
});

test('events reach all remaining listeners, even if one of them throws', () => {
  const { ethereum, __daduEmit: emit } = open(SHOP);
  const [gone, left] = [vi.fn(), vi.fn()];
  ethereum.on('chainChanged', gone);
  // Registered between the other two, so that its error comes before `left` has its turn.
  ethereum.on('chainChanged', () => {
    throw new Error('of the page');
  });
  ethereum.on('chainChanged', left);
  expect(ethereum.removeListener('chainChanged', gone)).toBe(ethereum);
  emit('chainChanged', '0x89');
  // An event without listeners must not throw.
  emit('connect', null);
  expect([gone.mock.calls, left.mock.calls]).toEqual([[], [['0x89']]]);
});

test('the Solana wallet sends its requests in the same way', async () => {
  const { solana, __daduResolve: answer } = open(SHOP);
  // Not awaited yet: the request is posted synchronously, but the promise settles only after the
  // answer below.
  const connected = solana.connect();
  expect(calls).toMatchObject([{ method: 'sol_connect' }]);
  answer('1', { result: 'So1' });
  expect((await connected).publicKey.toBytes()).toBe('So1');
});

// The refused pages have a foreign host, a host that ends in the same letters without the dot
// before them, and the right host with the wrong protocol. The address needs more than the wallet
// does: the exact origin of the pay service.
test.each([
  ['http://evil.test/', false, false],
  ['http://baddadu.localhost:4600/', false, false],
  ['https://sell.dadu.localhost/', false, false],
  [SHOP, true, false],
  [`${payOrigin}/account`, true, true],
])('the page %s gets a wallet: %s, and its address: %s', (url, hasWallet, hasAddress) => {
  const page = open(url);
  expect('ethereum' in page).toBe(hasWallet);
  expect(page.ZUZ_DADU?.address()).toBe(hasAddress ? ADDRESS : undefined);
});
