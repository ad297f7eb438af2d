/*
 * Checks how compareWithHistory treats one resent payment against the history's entries and
 * against chains whose history is still loading. The first table varies the entries while no chain
 * is awaited. The second leaves the history empty and varies the payment's end and the awaited
 * chains.
 */
import { expect, test } from 'vitest';
import type { UnderWay } from '../../../outbox/engine/under-way.ts';
import type { HistoryEntry } from './coin-family.ts';
import { compareWithHistory } from './use-under-way.ts';

/** A payment that was sent again with a higher fee. */
const payment = {
  id: 'so1',
  txid: 'B',
  txids: ['A', 'B'],
  end: undefined,
  payment: { asset: { chainId: 1 } },
} as unknown as UnderWay;

// The entries' txids are in lower case and the payment's in upper case, so a match also needs the
// comparison to ignore case. The mined entry matches the earlier id A, not the current txid B.
test.each<[string, HistoryEntry[], number, string[]]>([
  ['a payment that the history lacks has its own row', [{ txid: 'c' }], 1, []],
  [
    'a pending payment that the history lists has no second row',
    [{ txid: 'b', isPending: true }],
    0,
    [],
  ],
  ['a payment that the history lists as mined counts as landed', [{ txid: 'a' }], 0, ['so1']],
  ['on TON, a payment is found by its message id', [{ txid: 'c', messageId: 'B' }], 0, ['so1']],
])('%s', (_, entries, rows, expectedIds) => {
  const { unlisted, landedIds } = compareWithHistory([payment], entries, []);
  expect([unlisted.length, landedIds]).toEqual([rows, expectedIds]);
});

// Without entries no payment is found, so the row goes away just when the payment has an end and
// its chain, 1, is awaited.
test.each<[string, UnderWay['end'], number[], number]>([
  ['while the history loads, a pending payment has its own row', undefined, [1], 1],
  ['while the history loads, a landed payment has no row', 'landed', [1], 0],
  [
    'if only another chain’s history is loading, a landed payment has its own row',
    'landed',
    [10],
    1,
  ],
])('%s', (_, end, awaitedChains, rows) => {
  const { unlisted } = compareWithHistory([{ ...payment, end }], [], awaitedChains);
  expect(unlisted).toHaveLength(rows);
});
