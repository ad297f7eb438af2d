/*
 * Runs the Algorand client against a fake HTTP client that answers by host, one value for the
 * nodes and one for the indexer. The tests check how the two sources combine into a transaction's
 * fate, and how account and history answers are read. Error objects that arrive with status 200
 * must be told apart from real answers.
 */
import { expect, test } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import { settings } from '../../settings.ts';
import { findAlgoTransaction, getAlgoAccount, getAlgoActivity } from './client.ts';

const ME = 'GD64YIY3TWGDMCNPP553DZPPR6LDUSFQOIJVFDPPXWEG3FVOJCCDBBHU5A';

/** Sets the answers of the nodes and the indexer. Null means that they don't know the transaction. */
const answer = (node: object | null, indexer: object | null = null) =>
  replaceHttpClient(async (url) => {
    const value = url.startsWith(settings.algorandHistoryApi) ? indexer : node;
    return value ? Response.json(value) : Response.json({ message: 'no' }, { status: 404 });
  });

// A round means landed, and an empty pool error without a round means waiting. With "overspend"
// neither holds, so the indexer decides, and its 404 gives null.
test.each([
  [{ 'confirmed-round': 7, 'pool-error': '' }, null, 'landed'],
  [{ 'pool-error': '' }, null, 'waiting'],
  [{ 'pool-error': 'overspend' }, null, null],
  // Nodes forget old transactions.
  [null, { transaction: { id: 'ID' } }, 'landed'],
  [null, null, null],
])('a transaction that nodes know as %j and the indexer as %j: %s', async (node, old, fate) => {
  answer(node, old);
  expect(await findAlgoTransaction('ID')).toBe(fate);
});

test("an error from a gateway doesn't count as a transaction", async () => {
  // It has neither a text in "pool-error" nor a transaction with the requested id, so both sources
  // must throw. Null would wrongly say that the transaction is unknown.
  const words = { id: 1, error: { message: 'busy' } };
  answer(words, words);
  await expect(findAlgoTransaction('ID')).rejects.toThrow('no transaction');
  // The nodes' 404 lets the search go on to the indexer.
  answer(null, words);
  await expect(findAlgoTransaction('ID')).rejects.toThrow('no transaction');
});

test('an empty account is accepted, but not an error from a gateway', async () => {
  answer({ address: ME, amount: 0 });
  // The answer has no "min-balance", so the default of 100,000 microAlgos applies.
  expect(await getAlgoAccount(ME)).toEqual({ amount: 0n, minBalance: 100_000n });
  answer({ message: 'Too many requests' });
  await expect(getAlgoAccount(ME)).rejects.toThrow();
});

test('the history only contains payments', async () => {
  const payment = { sender: 'you', 'tx-type': 'pay', 'payment-transaction': { amount: 7 } };
  answer(null, {
    transactions: [
      { ...payment, id: 'A', 'round-time': 1_798_810_283 },
      { ...payment, id: 'B', sender: ME, 'round-time': 0 },
      { ...payment, id: 'C', 'tx-type': 'axfer' },
    ],
  });
  // C is dropped for its type. B was sent by the account itself, so it goes out, and its time of 0
  // is left out.
  expect(await getAlgoActivity(ME)).toEqual([
    { txid: 'A', direction: 'in', amount: 7n, timeSec: 1_798_810_283 },
    { txid: 'B', direction: 'out', amount: 7n },
  ]);
});
