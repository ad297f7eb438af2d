import { expect, test } from 'vitest';
import type { UnderWay } from '../../../outbox/engine/under-way.ts';
import type { HistoryEntry } from './coin-family.ts';
import { split } from './use-under-way.ts';

/** Sent again with a higher fee. */
const payment = { id: 'so1', txid: 'B', txids: ['A', 'B'], end: undefined } as unknown as UnderWay;

test.each<[string, HistoryEntry[], number, string]>([
  ['not listed yet', [{ txid: 'c' }], 1, ''],
  ['listed while it waits: one row', [{ txid: 'b', isPending: true }], 0, ''],
  ['the explorer has seen it land first', [{ txid: 'a' }], 0, 'so1'],
  ['TON: found by its message', [{ txid: 'c', messageId: 'B' }], 0, 'so1'],
])('%s', (_, entries, rows, landed) => {
  const { unlisted, ...rest } = split([payment], entries);
  expect([unlisted.length, rest.landed]).toEqual([rows, landed]);
});
