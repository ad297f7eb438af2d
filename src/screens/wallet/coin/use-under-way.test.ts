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

test.each<[string, HistoryEntry[], number, string[]]>([
  ['not listed yet', [{ txid: 'c' }], 1, []],
  ['listed while it waits: one row', [{ txid: 'b', isPending: true }], 0, []],
  ['the explorer has seen it land first', [{ txid: 'a' }], 0, ['so1']],
  ['TON: found by its message', [{ txid: 'c', messageId: 'B' }], 0, ['so1']],
])('%s', (_, entries, rows, expectedIds) => {
  const { unlisted, landedIds } = compareWithHistory([payment], entries, []);
  expect([unlisted.length, landedIds]).toEqual([rows, expectedIds]);
});

test.each<[string, UnderWay['end'], number[], number]>([
  ['on its way, and the history has yet to come', undefined, [1], 1],
  ['landed: most likely the history lists it', 'landed', [1], 0],
  ['landed, and only another chain is awaited', 'landed', [10], 1],
])('%s', (_, end, awaitedChains, rows) => {
  const { unlisted } = compareWithHistory([{ ...payment, end }], [], awaitedChains);
  expect(unlisted).toHaveLength(rows);
});
