/*
 * Drives TRX and USDT payments through a simulated Tron ledger and checks their fees, the refusal
 * of altered transactions and the meaning of a node's answers. The ledger is caught in `tron` when
 * `testAccountCoin` picks it, and `beforeEach` then sets the same start for each test: no free
 * points, unaltered records and 900 TRX. The hook also makes `usdt` for the same address, so both
 * coins pay their fees from one account. The tests of node answers at the end replace the HTTP
 * client and call `tronFamily.broadcast` directly.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { holding, type TronRecord } from '../../../sandbox/ledgers/tron.ts';
import type { Services } from '../../../sandbox/services.ts';
import { transferParameter } from '../../chains/tron/codec.ts';
import { getSendAssets } from '../../wallet/assets.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { waitUntil } from '../engine/test-app.ts';
import type { AccountCoin } from './account-coin.ts';
import { testAccountCoin } from './test-account-coin.ts';

const FRIEND = 'TJRabPrwbZy45sbavfcjinPJC18kjpRTv8';
const STRANGER = 'TPL66VK2gCXNCD7EJg9pgJRfqcRazjhUZY';
const USDT = getSendAssets().find(({ key }) => key === 'tron-usdt') as SendAsset;
const CONTRACT = USDT.contract as string;

/**
 * Gives the tests the Tron ledger's own members, such as `freePoints` and `write`. It is set when
 * the `ledger` callback runs and must not be read before.
 */
let tron: Services['tron'];
const phone = testAccountCoin({
  family: 'tron',
  ledger: (services) => {
    tron = services.tron;
    return tron;
  },
  friend: FRIEND,
  amount: 25_000_000n,
});
let usdt: AccountCoin;

beforeEach(async () => {
  tron.freePoints = 0;
  // Undoes the altering function that an earlier test may have left.
  tron.write = (record) => record;
  tron.setBalance(phone.coin.address, 900_000_000n);
  const { accountCoinFor } = await import('./account-coin.ts');
  usdt = accountCoinFor(USDT, phone.coin.address) as AccountCoin;
});

test('after a lost answer the payment is found before it is in a block', async () => {
  // Nothing lands while the ledger stands still, and the broken-off answer says nothing, so 'sent'
  // can only come from looking up the id.
  tron.isMoving = false;
  tron.onNextSend('break-off');
  expect(await hurry(phone.app.payNow(phone.draft))).toMatchObject({ kind: 'sent' });
});

test('a payment that expired before it landed is signed again', async () => {
  const { app, draft, received } = phone;
  tron.onNextSend('swallow');
  app.enqueue(draft);
  await waitUntil(() => app.getOutbox().length === 0);
  // While the nodes are gone the same bytes can't be sent again. The clock then jumps by 90
  // seconds, so the transaction has expired when they return.
  tron.behave('gone');
  await passTime(20_000);
  vi.setSystemTime(Date.now() + 90_000);
  tron.behave('normal');
  await waitUntil(() => app.getOutbox()[0]?.status === 'parked');
  app.retryAll();
  await waitUntil(() => app.getOutbox().length === 0);
  await passTime(3000);
  // Exactly one amount: the payment that was swallowed must not arrive besides the one signed
  // later.
  expect(received()).toBe(BigInt(draft.amountBase));
});

test('TRX for the own address is refused before the approval, as nodes refuse it; tokens are not', async () => {
  const draft = { ...phone.draft, to: phone.coin.address };
  const reason = 'the address that it comes from';
  await expect(phone.coin.checkRecipient(draft)).rejects.toThrow(reason);
  // `refusesSelf` is set for the whole family, yet a draft with the token passes without any
  // caution.
  expect(await usdt.checkRecipient({ ...draft, asset: USDT })).toEqual([]);
});

// A transfer needs 300 points: with 300 it is free, with 299 it costs the full 300_000 sun. The
// charge for a new account replaces that fee and isn't added to it, and even 600 free points don't
// lower it.
test.each<[string, number, string, bigint]>([
  ['enough free bandwidth', 300, FRIEND, 0n],
  ['too little free bandwidth', 299, FRIEND, 300_000n],
  ['a recipient without an account', 600, STRANGER, 1_100_000n],
])('the fee with %s', async (_, freePoints, to, feeBase) => {
  const { ledger, coin } = phone;
  tron.freePoints = freePoints;
  // Points used before would lower the bandwidth, and the first case has none to spare.
  tron.usedPoints.clear();
  // A payment in another test may have opened this account, and then the charge of 1_100_000 sun
  // would not apply.
  ledger.close(STRANGER);
  const { balance } = ledger.account(coin.address);
  expect(await hurry(coin.quote(to))).toEqual({ feeBase, maxBase: balance - feeBase });
});

test('the whole balance can be sent', async () => {
  const { ledger, coin } = phone;
  ledger.close(STRANGER);
  // The new account costs 1_100_000 sun, so 898_900_000 of the 900_000_000 can be sent. A quote
  // that is too low would leave a rest, and one that is too high could not be paid.
  const { maxBase } = await hurry(coin.quote(STRANGER));
  await hurry(coin.send(maxBase, STRANGER));
  await passTime(3000);
  expect(ledger.account(STRANGER).balance).toBe(maxBase);
  expect(ledger.account(coin.address).balance).toBe(0n);
});

/** The fields that a dishonest node changes in the transaction that it builds. */
type Fields = Record<string, unknown>;
/**
 * Returns a function for `tron.write` that copies the record and overrides the given fields in
 * each contract's value. The type and all other fields stay as the node built them.
 */
const other = (changes: Fields) => (record: TronRecord) => ({
  ...record,
  contract: record.contract.map(({ type, parameter }) => ({
    type,
    parameter: { ...parameter, value: { ...parameter.value, ...changes } },
  })) as unknown as TronRecord['contract'],
});

// Each case differs from the request in one respect. The amount is a single sun above the
// 2_000_000 asked for, and the fee limit a single sun above `TOKEN_FEE_LIMIT`, which `checkBuilt`
// compares separately.
test.each<[string, 'TRX' | 'USDT', (record: TronRecord) => TronRecord]>([
  ['another recipient', 'TRX', other({ to_address: STRANGER })],
  ['more TRX', 'TRX', other({ amount: 2_000_001 })],
  ['a memo, which costs TRX', 'TRX', (record) => ({ ...record, data: 'ff' })],
  ['another token', 'USDT', other({ contract_address: STRANGER })],
  ['another call', 'USDT', other({ data: `095ea7b3${transferParameter(STRANGER, 2_000_000n)}` })],
  ['TRX for the contract', 'USDT', other({ call_value: 1 })],
  ['a higher fee limit', 'USDT', (record) => ({ ...record, fee_limit: 100_000_001 })],
])('nothing is signed if the node prepares a transaction with %s', async (_, symbol, write) => {
  const { ledger, coin } = phone;
  const count = ledger.payments.length;
  tron.write = write;
  const payment = (symbol === 'TRX' ? coin : usdt).send(2_000_000n, FRIEND);
  await expect(hurry(payment)).rejects.toThrow('another payment than yours');
  // The error alone would not prove that nothing reached the ledger.
  expect(ledger.payments).toHaveLength(count);
});

test('USDT arrives, and its fee is paid in TRX', async () => {
  const { ledger, coin } = phone;
  ledger.setBalance(holding(CONTRACT, FRIEND), 0n);
  const { feeBase, feeNote } = await hurry(usdt.quote(FRIEND));
  // Without free points the fee includes 350_000 sun for bandwidth, so about 13.03 of the 13.38
  // TRX are for energy.
  expect(feeNote).toBe('up to 13.38 TRX energy burn');
  const before = ledger.account(coin.address).balance;
  const id = await hurry(usdt.send(2_000_000n, FRIEND));
  await passTime(3000);
  expect(ledger.account(holding(CONTRACT, FRIEND)).balance).toBe(2_000_000n);
  const paid = before - ledger.account(coin.address).balance;
  expect(paid).toBeGreaterThan(0n);
  // The quote is an upper bound, so the ledger may charge less.
  expect(paid).toBeLessThanOrEqual(feeBase);
  const row = { txid: id, amount: 2_000_000n, direction: 'out' };
  expect(await hurry(usdt.getActivity())).toMatchObject([row]);
  // In the TRX history the same row would read as 2 TRX sent.
  expect(await hurry(coin.getActivity())).not.toContainEqual(expect.objectContaining(row));
});

test("USDT isn't sent if there is too little TRX for its fee", async () => {
  const { ledger, coin } = phone;
  const { feeBase } = await hurry(usdt.quote(FRIEND));
  // One sun below the fee is refused already at the quote, while a balance equal to the fee is
  // enough, because the amount itself is paid in USDT.
  ledger.setBalance(coin.address, feeBase - 1n);
  await expect(hurry(usdt.quote(FRIEND))).rejects.toThrow(
    'Insufficient funds for the network fee.',
  );
  ledger.setBalance(coin.address, feeBase);
  const id = await hurry(usdt.send(1n, FRIEND));
  await passTime(3000);
  expect(ledger.payment(id)).toMatchObject({ state: 'landed' });
});

test.each([
  // Nodes also give the first answer for payments that they took. Only a lookup can tell.
  ['DUP_TRANSACTION_ERROR', 'used'],
  ['NOT_ENOUGH_EFFECTIVE_CONNECTION', 'unanswered'],
  ['TAPOS_ERROR', 'refused'],
  ['CONTRACT_VALIDATE_ERROR', 'refused'],
])('the node’s answer %s counts as %s', async (code, kind) => {
  const [{ tronFamily }, { replaceHttpClient }] = await Promise.all([
    import('./tron.ts'),
    import('../../platform/http.ts'),
  ]);
  replaceHttpClient(async () => Response.json({ code }));
  // The payment can be blank, since the replaced client answers without looking at the request.
  const answer = await hurry(tronFamily.broadcast({ txid: '', raw: '', slots: [] }, 0));
  expect(answer.kind).toBe(kind);
});

test.each(['SERVER_BUSY', 'BLOCK_UNSOLIDIFIED'])(
  'after %s the next node is asked',
  async (code) => {
    const [{ tronFamily }, { replaceHttpClient }] = await Promise.all([
      import('./tron.ts'),
      import('../../platform/http.ts'),
    ]);
    // The first request gets the code and the second gets success, so 'taken' shows that the
    // payment was offered again.
    const answers = [{ code }, { result: true }];
    replaceHttpClient(async () => Response.json(answers.shift()));
    const answer = await hurry(tronFamily.broadcast({ txid: code, raw: '', slots: [] }, 0));
    expect(answer.kind).toBe('taken');
  },
);
