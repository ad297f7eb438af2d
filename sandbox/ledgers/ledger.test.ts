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
    ledger.take({ id: `${id}`, from, to: 'cyd', amount: 1n, fee: 0n }, {} as Exchange);
  }
  ledger.drop('0');
  vi.setSystemTime(Date.now() + 5000);
  expect(ledger.payments.map(({ state }) => state)).toEqual(states);
  if (firstNumber !== undefined) expect(ledger.account('ann').next).toBe(next);
});
