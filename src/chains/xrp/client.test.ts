/*
 * Checks how the XRP client turns server answers into fees, reserves, history rows, transaction
 * states and errors, without a network. Each test sets a result through the replaced HTTP client,
 * which serves it until the next one is set. The fields of that result are spread last, so a test
 * can turn the default success into an error.
 */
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

/** Sets the same result for all servers. */
const answer = (result: object) =>
  replaceHttpClient(async () => Response.json({ result: { status: 'success', ...result } }));

// The fee is kept between 10 and 100,000 drops. A missing fee becomes NaN, which BigInt refuses,
// so the fallback of 12 applies.
test.each([
  ['5', 10n],
  ['12', 12n],
  ['250000', 100_000n],
  [undefined, 12n],
])('a fee of %s drops becomes %s', async (open_ledger_fee, fee) => {
  answer({ drops: { open_ledger_fee } });
  expect(await getXrpFeeDrops()).toBe(fee);
});

// The first row is 10 + 2 × 3 = 16 XRP. Neither result equals the fallback of 1,000,000 drops, so
// a swallowed error would show.
test.each([
  [10, 2, 3, 16_000_000n],
  // In floating-point arithmetic, 1.1 times a million is slightly more than 1,100,000.
  [1.1, 0.2, 1, 1_300_000n],
])('a reserve of %s XRP and %s XRP for each of %s objects', async (base, each, count, reserve) => {
  answer({ info: { validated_ledger: { reserve_base_xrp: base, reserve_inc_xrp: each } } });
  expect(await getXrpReserveDrops(count)).toBe(reserve);
});

test('the history only contains own payments of XRP', async () => {
  const entry = (tx: object, delivered_amount: unknown, TransactionResult = 'tesSUCCESS') => ({
    tx,
    meta: { delivered_amount, TransactionResult },
  });
  answer({
    transactions: [
      entry({ hash: 'A', date: 1, Account: 'you', Destination: ME }, '7'),
      entry({ hash: 'B', Account: ME, Destination: 'you' }, '8'),
      entry({ hash: 'C', Account: 'you', Destination: ME }, { currency: 'USD', value: '9' }),
      entry({ hash: 'D', Account: ME }, undefined),
      // Somebody's payment to somebody else has used the account's offer on the exchange.
      entry({ hash: 'E', Account: 'you', Destination: 'he' }, '9'),
      entry({ hash: 'F', Account: ME, Destination: 'you' }, '9', 'tecPATH_DRY'),
    ],
  });
  // A's time is 1 + 946,684,800 seconds, and B has no date. C drops out for its currency, D for
  // its missing amount, F for its result.
  expect(await getXrpActivity(ME)).toEqual([
    { txid: 'A', direction: 'in', amount: 7n, timeSec: 946_684_801 },
    { txid: 'B', direction: 'out', amount: 8n },
  ]);
});

test('an error of a busy server doesn’t mean that the account is missing', async () => {
  answer({ status: 'error', error: 'noNetwork' });
  await expect(getXrpAccount(ME)).rejects.toThrow();
  answer({ status: 'error', error: 'actNotFound' });
  expect(await getXrpAccount(ME)).toMatchObject({ funded: false, balanceDrops: '0' });
});

test('a transaction only counts as missing if the server has all ledgers of the range', async () => {
  const missing = { status: 'error', error: 'txnNotFound' };
  answer({ ...missing, searched_all: true });
  expect(await findXrpTransaction('a', { min_ledger: 1, max_ledger: 2 })).toBeNull();
  // The error's code is now notSearched instead of txnNotFound, so it is thrown on and not read as
  // null.
  answer({ ...missing, searched_all: false });
  await expect(findXrpTransaction('a', { min_ledger: 1, max_ledger: 2 })).rejects.toThrow();
});

test('a refusal contains the engine’s result', async () => {
  answer({ engine_result: 'temBAD_FEE', tx_json: { hash: 'A' } });
  // The code has no NOT_KEPT suffix: that needs four flags that are false, and here they are
  // absent.
  await expect(submitXrpBlob('00')).rejects.toMatchObject({ code: 'temBAD_FEE' });
  answer({ tx_json: { hash: 'A' } });
  await expect(submitXrpBlob('00')).rejects.toThrow('rejected the transaction: no engine result');
});
