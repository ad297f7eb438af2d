import { expect, test } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import {
  findXrpTransaction,
  getXrpAccount,
  getXrpActivity,
  getXrpFeeDrops,
  getXrpReserveDrops,
  submitXrpBlob,
} from './client.ts';

const ME = 'rPT1Sjq2YGrBMTttX4GZHjKu9dyfzbpAYe';

/** All servers give the same result. */
const answer = (result: object) =>
  replaceHttpClient(async () => Response.json({ result: { status: 'success', ...result } }));

test.each([
  ['5', 10n],
  ['12', 12n],
  ['250000', 100_000n],
  [undefined, 12n],
])('a fee of %s drops is taken for %s', async (open_ledger_fee, fee) => {
  answer({ drops: { open_ledger_fee } });
  expect(await getXrpFeeDrops()).toBe(fee);
});

test.each([
  [10, 2, 3, 16_000_000n],
  // As numbers, 1.1 times a million is a bit more than that.
  [1.1, 0.2, 1, 1_300_000n],
])('a reserve of %s and %s for each of %s things', async (base, each, count, reserve) => {
  answer({ info: { validated_ledger: { reserve_base_xrp: base, reserve_inc_xrp: each } } });
  expect(await getXrpReserveDrops(count)).toBe(reserve);
});

test('history has what moved XRP, and no other currency', async () => {
  const entry = (tx: object, delivered_amount: unknown) => ({ tx, meta: { delivered_amount } });
  answer({
    transactions: [
      entry({ hash: 'A', date: 1, Account: 'you', Destination: ME }, '7'),
      entry({ hash: 'B', Account: ME, Destination: 'you' }, '8'),
      entry({ hash: 'C', Account: 'you', Destination: ME }, { currency: 'USD', value: '9' }),
      entry({ hash: 'D', Account: ME }, undefined),
    ],
  });
  expect(await getXrpActivity(ME)).toEqual([
    { txid: 'A', direction: 'in', amount: 7n, timeSec: 946_684_801 },
    { txid: 'B', direction: 'out', amount: 8n },
  ]);
});

test('a server that has no answer now is no proof that there is no such account', async () => {
  answer({ status: 'error', error: 'noNetwork' });
  await expect(getXrpAccount(ME)).rejects.toThrow();
  answer({ status: 'error', error: 'actNotFound' });
  expect(await getXrpAccount(ME)).toMatchObject({ funded: false, balanceDrops: '0' });
});

test('a transaction is missing only where all ledgers were searched that could have it', async () => {
  const missing = { status: 'error', error: 'txnNotFound' };
  answer({ ...missing, searched_all: true });
  expect(await findXrpTransaction('a', { min_ledger: 1, max_ledger: 2 })).toBeNull();
  answer({ ...missing, searched_all: false });
  await expect(findXrpTransaction('a', { min_ledger: 1, max_ledger: 2 })).rejects.toThrow();
});

test('a refusal names the result of the engine', async () => {
  answer({ engine_result: 'temBAD_FEE', tx_json: { hash: 'A' } });
  await expect(submitXrpBlob('00')).rejects.toMatchObject({ code: 'temBAD_FEE' });
  answer({ tx_json: { hash: 'A' } });
  await expect(submitXrpBlob('00')).rejects.toThrow('rejected the transaction: no engine result');
});
