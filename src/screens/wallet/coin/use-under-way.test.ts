import { expect, test } from 'vitest';
import type { UnderWay } from '../../../outbox/engine/under-way.ts';
import type { HistoryEntry } from './coin-family.ts';
import { split } from './use-under-way.ts';

/** Sent again with a higher fee. */
const payment = {
  id: 'so1',
  txid: 'B',
  txids: ['A', 'B'],
  end: undefined,
  payment: { asset: { chainId: 1 } },
} as unknown as UnderWay;

test.each<[string, HistoryEntry[], number, string]>([
  ['not listed yet', [{ txid: 'c' }], 1, ''],
  ['listed while it waits: one row', [{ txid: 'b', isPending: true }], 0, ''],
  ['the explorer has seen it land first', [{ txid: 'a' }], 0, 'so1'],
  ['TON: found by its message', [{ txid: 'c', messageId: 'B' }], 0, 'so1'],
])('%s', (_, entries, rows, landed) => {
  const { unlisted, ...rest } = split([payment], entries, []);
  expect([unlisted.length, rest.landed]).toEqual([rows, landed]);
});

test.each<[string, UnderWay['end'], number[], number]>([
  ['on its way, and the history has yet to come', undefined, [1], 1],
  ['landed: most likely the history lists it', 'landed', [1], 0],
  ['landed, and only another chain is awaited', 'landed', [10], 1],
])('%s', (_, end, awaitedChains, rows) => {
  expect(split([{ ...payment, end }], [], awaitedChains).unlisted).toHaveLength(rows);
});
