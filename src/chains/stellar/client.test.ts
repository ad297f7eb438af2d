/*
 * Runs the Stellar client against canned HTTP answers, with the network replaced before a call.
 * Most tests set one answer for the chain proxy and one for the public server through a shared
 * helper, then check which of the two the result came from. The others install a client of their
 * own, to serve an HTML page or a series of pages. A recurring rule is that an unclear answer must
 * reject, and must not pass for an empty account or a failed payment.
 */
import { expect, test } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import {
  findXlmTransaction,
  getXlmAccount,
  getXlmActivity,
  getXlmBalance,
  getXlmSender,
  isXlmSequenceTaken,
  submitXlmEnvelope,
} from './client.ts';

const ME = 'GA7QYNF7SOWQ3GLR2BGMZEHXAVIRZA4KVWLTJJFC7MGXUA74P7UJVSGZ';
/**
 * The row of another asset comes first, so the code has to search for the native row and can't
 * take the first one.
 */
const ACCOUNT = {
  sequence: '205000000000000001',
  subentry_count: 3,
  num_sponsoring: 1,
  num_sponsored: 2,
  balances: [
    { balance: '900.0000000', asset_type: 'credit_alphanum4' },
    { balance: '12.0000001', selling_liabilities: '2.0000000', asset_type: 'native' },
  ],
};

/** Sets the answers of the chain proxy and the public server. Null means status 404. */
function answer(proxy: object | null, server: object | null, status = 200): void {
  // Only the proxy's path contains "/xlm/". The status applies to both services, but a null value
  // gives 404 with a JSON body, which the public server's reader takes as a missing account.
  replaceHttpClient(async (url) => {
    const value = url.includes('/xlm/') ? proxy : server;
    return value ? Response.json(value, { status }) : new Response('{}', { status: 404 });
  });
}

test('the proxy is asked first, and the public server if its answer is invalid', async () => {
  const own = { balanceStroops: 30_000_000, sequence: '7', entries: 2 };
  answer(own, null);
  const account = { balanceStroops: 30_000_000n, sequence: '7', sponsoredEntries: 2 };
  expect(await getXlmAccount(ME)).toEqual(account);
  // "Unfunded" is a valid answer and ends the search, although the public server would return an
  // account here.
  answer({ unfunded: true }, ACCOUNT);
  expect(await getXlmAccount(ME)).toBeNull();
  // A sequence number of this size loses its last digits as a JavaScript number.
  answer({ ...own, sequence: 2.05e17 }, ACCOUNT);
  expect((await getXlmAccount(ME))?.sequence).toBe('205000000000000001');
  answer(null, null);
  expect(await getXlmAccount(ME)).toBeNull();
});

test('if the proxy is behind, the newer sequence number counts', async () => {
  const old = { balanceStroops: 30_000_000, sequence: '7', entries: 2 };
  // Both services answer, and the sequence numbers are compared as integers, so 205000000000000001
  // wins over 7 whatever the order of the answers.
  answer(old, ACCOUNT);
  expect((await getXlmSender(ME))?.sequence).toBe('205000000000000001');
  answer(old, null);
  expect((await getXlmSender(ME))?.sequence).toBe('7');
  answer(null, null);
  expect(await getXlmSender(ME)).toBeNull();
});

test('an HTML page with status 404 doesn’t mean that the account is missing', async () => {
  replaceHttpClient(async () => new Response('<html>404</html>', { status: 404 }));
  await expect(getXlmBalance(ME)).rejects.toThrow('HTTP 404');
});

test('the reserve for two entries can’t be spent', async () => {
  // 12.0000001 lumens less 2 on offer are 100,000,001 stroops. The entries are 3 + 1 - 2 = 2, so
  // the reserve is (2 + 2) * 5,000,000, which leaves 80,000,001.
  answer(null, ACCOUNT);
  expect(await getXlmBalance(ME)).toBe(80_000_001n);
  answer(null, { ...ACCOUNT, balances: [] });
  await expect(getXlmBalance(ME)).rejects.toThrow('without lumens');
});

test('the history only contains lumens, including the payment that opened the account', async () => {
  const payment = { transaction_hash: 'b', from: 'you', asset_type: 'native', amount: '2.5' };
  const records = [
    { id: '3', ...payment, created_at: '2026-01-02T03:04:05Z' },
    { id: '2', ...payment, asset_type: 'credit_alphanum12' },
    { id: '1', type: 'create_account', funder: ME, starting_balance: '1.0000000' },
  ];
  // The last record has no transaction hash and no date, so its id becomes the txid and the time
  // is left out.
  answer(null, { _embedded: { records } });
  expect(await getXlmActivity(ME)).toEqual([
    { txid: 'b', direction: 'in', amount: 25_000_000n, timeSec: 1_767_323_045 },
    { txid: '1', direction: 'out', amount: 10_000_000n },
  ]);
});

test("an error from a gateway doesn't mean that a payment failed", async () => {
  answer(null, { id: 1, error: { message: 'busy' } });
  await expect(findXlmTransaction('ab')).rejects.toThrow('no transaction');
  answer(null, { successful: false });
  expect(await findXlmTransaction('ab')).toBe('failed');
});

const OWN = { source_account: ME, source_account_sequence: '205000000000000001', hash: 'b' };
/**
 * The paging token becomes the cursor of the next page if a page has no transaction sent by the
 * account.
 */
const OTHERS = { source_account: 'G', source_account_sequence: '9', paging_token: '7' };

// The account has already reached the sequence number in all these cases, so only the list
// decides. "old" stands for a rejection. In the last case the list contains the transaction "a"
// itself, so nothing else has taken its number.
test.each([
  ['another transaction has used it', [[OWN]], 'true'],
  ['many others have paid the account since', [[OTHERS], [OTHERS, OWN]], 'true'],
  ['the list ends before it', [[{ ...OWN, source_account_sequence: '205000000000000000' }]], 'old'],
  ['the list is empty', [[]], 'old'],
  ['the lookup is older than the list', [[{ ...OWN, hash: 'a' }]], 'old'],
])('a sequence number is used, and %s', async (_, pages, outcome) => {
  // The pages are taken from a copy, because shift() would empty the table's own array.
  const left = [...pages];
  replaceHttpClient(async (url) =>
    Response.json(
      url.includes('/transactions') ? { _embedded: { records: left.shift() } } : ACCOUNT,
    ),
  );
  const result = isXlmSequenceTaken(ME, 205_000_000_000_000_001n, 'a');
  expect(String(await result.catch(() => 'old'))).toBe(outcome);
  // An empty rest proves that the search went on to the second page where there is one.
  expect(left).toEqual([]);
});

test("a refusal contains the network's codes, and a time-out isn't a refusal", async () => {
  const result_codes = { transaction: 'tx_failed', operations: ['op_underfunded'] };
  answer(null, { extras: { result_codes } }, 400);
  const refusal = { code: 'tx_failed', message: expect.stringContaining('op_underfunded') };
  await expect(submitXlmEnvelope('')).rejects.toMatchObject(refusal);
  // Without result codes the payment may still reach a ledger, so the HTTP error is passed on
  // unchanged.
  answer(null, { title: 'Timeout' }, 504);
  await expect(submitXlmEnvelope('')).rejects.toMatchObject({ name: 'HttpError' });
});
