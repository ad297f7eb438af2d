/*
 * Checks how a displayed balance is derived while outgoing payments may or may not be in the
 * balance that a node reports. `judgeBalance` turns each raw balance into a reading, using the
 * previous reading and the lookup given to `setLeaving`. `takeOff` then subtracts the payments
 * that this reading doesn't count yet. The order of reads matters, because each reading is the
 * starting point for the next.
 */
import { expect, test } from 'vitest';
import { judgeBalance, type Leaving, type Reading, setLeaving, takeOff } from './leaving.ts';

/**
 * Each payment costs its amount plus a fee of 1, so 10 takes 11 off the balance and 20 takes 21.
 */
const payment = (id: string, amountBase: string, landedAt?: number): Leaving => ({
  id,
  family: 'evm',
  from: '0x1',
  isFromDefault: true,
  takes: [{ key: 'tea', amountBase, feeBase: '1' }],
  ...(landedAt !== undefined && { landedAt }),
});

/** `arrived` is the network's answer about each payment. */
async function readAll(
  balances: readonly (readonly [balance: string, arrived: string])[],
  payments: readonly Leaving[],
): Promise<readonly string[]> {
  // The empty `counts` says that no payment is in the balance of 100 yet. Without `counts`, that
  // would be unknown.
  let last: Reading = { balance: '100', counts: [] };
  const shown: string[] = [];
  for (const [balance, arrived] of balances) {
    // Null means that the network can't tell, which differs from false for a payment that hasn't
    // landed. Ids are single letters, so 'ab' reports both payments as landed.
    setLeaving(payments, async (id) => (arrived === '?' ? null : arrived.includes(id)));
    last = await judgeBalance(balance, 'tea', last, payments);
    shown.push(takeOff(last, 'tea', payments).balance);
  }
  return shown;
}

const now = Date.now();

// Both payments together cost 32, so 100 becomes 68 whether the node's balance includes none, one
// or both of them.
test.each<[string, Leaving[], [string, string][], string[]]>([
  [
    'a payment is subtracted until the balance reflects it',
    [payment('a', '10')],
    [
      ['100', ''],
      ['89', 'a'],
    ],
    ['89', '89'],
  ],
  [
    'an old balance from a node that is behind changes nothing',
    [payment('a', '10')],
    [
      ['89', 'a'],
      ['100', 'a'],
      ['89', 'a'],
    ],
    ['89', '89', '89'],
  ],
  [
    'money that arrives meanwhile is added',
    [payment('a', '10')],
    [
      ['150', ''],
      ['139', 'a'],
    ],
    ['139', '139'],
  ],
  [
    'of two payments, only the landed one is in the balance',
    [payment('a', '10'), payment('b', '20')],
    [
      ['89', 'a'],
      ['68', 'ab'],
    ],
    ['68', '68'],
  ],
  [
    'the balance is newer than the payment lookups, and then older',
    [payment('a', '10'), payment('b', '20')],
    [
      ['68', ''],
      ['89', 'ab'],
      ['100', 'ab'],
      ['68', 'a'],
    ],
    ['68', '68', '68', '68'],
  ],
  [
    'no node knows the payment, but a lower balance shows that it has landed',
    [payment('a', '10')],
    [
      ['130', '?'],
      ['119', '?'],
    ],
    ['119', '119'],
  ],
  [
    'a payment that landed long ago isn’t subtracted, whatever the balance is',
    [payment('a', '10', now - 600_000)],
    [['100', '']],
    ['100'],
  ],
  [
    'the same holds if the clock was set back since the payment landed',
    [payment('a', '10', now + 600_000)],
    [['100', '']],
    ['100'],
  ],
])('%s', async (_, payments, balances, expected) => {
  expect(await readAll(balances, payments)).toEqual(expected);
});

test.each([
  ['a', '90'],
  ['', '79'],
])(
  'a balance stored by an older version: the network is asked which payments have landed (%j)',
  async (arrived, left) => {
    // The stored 90 has no `counts`. If the payment has landed, 90 already includes it; otherwise
    // 90 - 11 leaves 79.
    const payments = [payment('a', '10')];
    setLeaving(payments, async (id) => arrived.includes(id));
    const reading = await judgeBalance('90', 'tea', { balance: '90' }, payments);
    expect(takeOff(reading, 'tea', payments).balance).toBe(left);
  },
);

test('a balance stored by an older version already includes the payments that had landed by then', () => {
  // Only the second payment is open: 100 - 21 leaves 79, while `pending` shows its amount without
  // the fee.
  const left = takeOff({ balance: '100' }, 'tea', [payment('a', '10', now), payment('b', '20')]);
  expect(left).toEqual({ balance: '79', pending: '20' });
});
