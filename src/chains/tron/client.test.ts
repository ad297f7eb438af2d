/*
 * Feeds the Tron client canned HTTP answers and checks what it makes of them: a value, a fallback,
 * or an error that must not pass for an empty account or a lost payment. The replaced HTTP client
 * is shared state, so each test installs its own answer before it calls the client. Where nodes or
 * endpoints have to disagree, the replacement chooses its answer by URL.
 */
import { expect, test } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import { settings } from '../../settings.ts';
import {
  broadcastTrx,
  findTrxTransaction,
  getTrxAccount,
  getTrxActivity,
  getTrxEnergyPrice,
  getTrxResources,
  isTrxTransactionOver,
} from './client.ts';

const ME = 'TJRabPrwbZy45sbavfcjinPJC18kjpRTv8';

/** Sets the same answer for all nodes. */
const answer = (value: object) => replaceHttpClient(async () => Response.json(value));

// The price is whatever follows the last colon, here 210. A missing history and a node error both
// end in the fallback of 420.
test.each([
  [{ prices: '0:100,1634961600000:420,1756454400000:210' }, 210n],
  [{}, 420n],
  [{ Error: 'busy' }, 420n],
])('the energy price of %j is %s', async (prices, price) => {
  answer(prices);
  expect(await getTrxEnergyPrice()).toBe(price);
});

// An address alone marks the account as open, even with no balance. Only the bare `{}` means
// unopened.
test.each([
  [
    { address: ME, balance: 5 },
    { balance: 5n, isOpen: true },
  ],
  [{ data: [{ address: ME, balance: 5 }] }, { balance: 5n, isOpen: true }],
  [{ address: ME }, { balance: 0n, isOpen: true }],
  [{}, { balance: 0n, isOpen: false }],
])('the account %j is read', async (account, expected) => {
  answer(account);
  expect(await getTrxAccount(ME)).toEqual(expected);
});

// `{ balance: 5 }` fails because it names no address and isn't empty either. Resources never throw
// for these answers: they become 0, which makes the fee estimate higher, not lower.
test.each([
  [{ Error: 'busy' }],
  [{ message: 'Too many requests, please slow down' }],
  [{ success: false, error: 'limit' }],
  [{ balance: 5 }],
  [{ success: false, data: [] }],
])("an error doesn't count as an empty account: %j", async (trouble) => {
  answer(trouble);
  await expect(getTrxAccount(ME)).rejects.toThrow();
  expect(await getTrxResources(ME)).toEqual({ bandwidth: 0n, energy: 0n });
});

test('resources used beyond the limit count as 0, not as negative', async () => {
  answer({ freeNetLimit: 600, freeNetUsed: 450, EnergyLimit: 10, EnergyUsed: 12 });
  expect(await getTrxResources(ME)).toEqual({ bandwidth: 150n, energy: 0n });
});

// The hex digits 57 72 6f 6e 67 spell "Wrong", so both forms of the message must read the same.
// Without a message the parentheses are left out.
test.each([
  [{ code: 'SIGERROR', message: 'Wrong' }, 'SIGERROR (Wrong)'],
  [{ code: 'SIGERROR', message: '57726f6e67' }, 'SIGERROR (Wrong)'],
  [{ code: 'TAPOS_ERROR' }, 'TAPOS_ERROR'],
  [{}, 'unknown'],
])('the refusal %j is reported as "%s"', async (refusal, words) => {
  answer(refusal);
  await expect(broadcastTrx({}, '')).rejects.toThrow(`Tron broadcast failed: ${words}`);
});

test('a transaction that is missing on one node but mined on another counts as landed', async () => {
  // The first node's `{}` means that it doesn't know the transaction. One node that does is
  // enough, because reporting it as lost could lead to a second payment.
  replaceHttpClient(async (url) =>
    Response.json(url.startsWith(settings.tronApi[0] ?? '') ? {} : { id: 'a' }),
  );
  expect(await findTrxTransaction('a')).toBe('landed');
});

// With an expiry of 1000 ms and a margin of 120,000 ms, the final block must have a time of at
// least 121,000. At 120,999 the transaction isn't even looked up.
test.each([
  ['nodes may still find it', 120_999, {}, false],
  ['it is in no block of its time', 121_000, {}, true],
  ['it is in one', 121_000, { id: 'a' }, false],
])('whether a transaction has expired: %s', async (_, timestamp, info, isOver) => {
  const block = { block_header: { raw_data: { timestamp } } };
  replaceHttpClient(async (url) => Response.json(url.endsWith('/getnowblock') ? block : info));
  expect(await isTrxTransactionOver('a', 1000)).toBe(isOver);
});

test.each([
  { Error: 'busy' },
  // An error from a gateway.
  { error: 'busy' },
])(
  'a broken node and one that is behind can’t prove together that a transaction has expired: %j',
  async (words) => {
    // The first node has a late enough block but no usable word on the transaction; the others
    // don't know the transaction but show no block. Joining the two halves would give a false
    // "expired", and the user might pay again.
    replaceHttpClient(async (url) => {
      if (!url.startsWith(settings.tronApi[0] ?? '')) return Response.json({});
      const block = { block_header: { raw_data: { timestamp: 121_000 } } };
      return Response.json(url.endsWith('/getnowblock') ? block : words);
    });
    await expect(isTrxTransactionOver('a', 1000)).rejects.toThrow();
  },
);

test('if the explorer requires a key, the history comes from a node', async () => {
  // TronGrid returns addresses in hex.
  const own = '415cbdd86a2fa8dc4bddd8a8f69dba48572eec07fb';
  const transfer = (txID: string, type: string, owner_address: string) => ({
    txID,
    block_timestamp: 1_798_810_283_000,
    ret: [{ contractRet: 'SUCCESS', fee: 0 }],
    raw_data: { contract: [{ type, parameter: { value: { amount: 7, owner_address } } }] },
  });
  // Only the first two are TRX transfers. The third moves another asset, and the last has no
  // `raw_data`, so no contract type.
  const data = [
    transfer('a', 'TransferContract', own),
    transfer('b', 'TransferContract', `41${'0'.repeat(40)}`),
    transfer('c', 'TransferAssetContract', own),
    { internal_tx_id: 'd', tx_id: 'e' },
  ];
  // The 401 makes the explorer fail, which sends `getTrxActivity` on to the node's history.
  replaceHttpClient(async (url) =>
    url.includes('/v1/accounts/')
      ? Response.json({ success: true, data })
      : Response.json({ message: 'API key required' }, { status: 401 }),
  );
  const row = { amount: 7n, timeSec: 1_798_810_283 };
  expect(await getTrxActivity(ME)).toEqual([
    { txid: 'a', direction: 'out', ...row },
    { txid: 'b', direction: 'in', ...row },
  ]);
});

test('the history only contains payments of TRX, and no older tokens', async () => {
  const contractData = { owner_address: ME, to_address: 'you', amount: 7 };
  answer({
    data: [
      { hash: 'a', timestamp: 1_798_810_283_026, contractData },
      { hash: 'b', contractData: { ...contractData, owner_address: 'you' } },
      { hash: 'c', contractData: { ...contractData, asset_name: '1002000' } },
      { hash: 'd', contractData: { owner_address: ME, data: 'a9059cbb' } },
    ],
  });
  // Milliseconds are rounded down to whole seconds, and a row without a timestamp has no
  // `timeSec`.
  expect(await getTrxActivity(ME)).toEqual([
    { txid: 'a', direction: 'out', amount: 7n, timeSec: 1_798_810_283 },
    { txid: 'b', direction: 'in', amount: 7n },
  ]);
});
