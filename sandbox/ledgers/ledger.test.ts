/*
 * Checks two traits of the ledger: which payments are lost along with a dropped one, and when a
 * host finds a payment that its balances already count. Only `Date` is faked, and blocks are
 * computed from it on reading, so moving the clock by 5000 ms yields five blocks at once.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { Exchange } from '../server.ts';
import { Ledger } from './ledger.ts';

afterEach(() => void vi.useRealTimers());

test.each([
  [
    'uses sequence numbers: the sender’s next payment is lost, too',
    7n,
    ['dropped', 'dropped', 'landed'],
  ],
  [
    'has no sequence numbers: the sender’s next payment lands',
    undefined,
    ['dropped', 'landed', 'landed'],
  ],
])('a payment is lost on a chain that %s', (_, firstNumber, states) => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const terms = { playAmount: 100n, firstHeight: 1 };
  const ledger = new Ledger(firstNumber === undefined ? terms : { ...terms, firstNumber });
  const next = ledger.account('ann').next;
  for (const [id, from] of ['ann', 'ann', 'bob'].entries()) {
    // The ledger uses the exchange only as an object to remember, so an empty one will do.
    ledger.take({ id: `${id}`, from, to: 'cyd', amount: 1n, fee: 0n }, {} as Exchange);
  }
  ledger.drop('0');
  vi.setSystemTime(Date.now() + 5000);
  expect(ledger.payments.map(({ state }) => state)).toEqual(states);
  // Lost payments use up no sequence numbers, so the sender's next payment starts again at the
  // same one.
  if (firstNumber !== undefined) expect(ledger.account('ann').next).toBe(next);
});

test('a host finds a transaction later than its balances count it', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const ledger = new Ledger({ playAmount: 100n, firstHeight: 1 });
  const answers: (readonly [number, string])[] = [];
  for (const address of ['http://late/', 'http://fresh/']) {
    ledger.open(address, (_, exchange, seen) => {
      const found = seen.found(exchange).map(({ state }) => state);
      answers.push([Number(seen.account('ann').balance), found.join()]);
    });
  }
  const ask = async () => {
    for (const host of ['late', 'fresh']) await askHost(ledger, host);
    return answers.splice(0);
  };
  // Opens the account with its 100. A payment that lands before an account is first read would not
  // be subtracted from it.
  ledger.account('ann');
  ledger.findLate(30, 0);
  ledger.take({ id: 'a', from: 'ann', to: 'bob', amount: 1n, fee: 0n }, {} as Exchange);
  expect(await ask()).toEqual([
    [100, 'waiting'],
    [100, 'waiting'],
  ]);
  vi.setSystemTime(Date.now() + 5000);
  expect(await ask()).toEqual([
    [99, ''],
    [99, 'landed'],
  ]);
  // 35 seconds have now passed since the payment was taken in round h. It landed in h+1, and the
  // late host shows blocks up to h+5; after 5 seconds that limit was h-25.
  vi.setSystemTime(Date.now() + 30_000);
  expect(await ask()).toEqual([
    [99, 'landed'],
    [99, 'landed'],
  ]);
});

/**
 * Builds a new exchange for each call, because the ledger remembers by exchange which host was
 * asked. The response has just enough methods for a handler to finish.
 */
function askHost(ledger: Ledger, host: string): unknown {
  const response = { setHeader() {}, writeHead: () => response, end() {} };
  const request = { headers: {}, method: 'GET' };
  const url = new URL(`http://${host}/`);
  return ledger.handlers[host]?.({ url, body: '', request, response } as unknown as Exchange);
}
