/*
 * Sends TON payments on a simulated ledger, some straight through `coin` and some through the
 * app's outbox, and checks what arrives, what waits and what the history shows. The tests take
 * app, ledger, coin and draft from one shared `phone`, so whatever a test overrides on the ledger
 * is put back before it ends. `received()` is compared with a value taken earlier, which shows
 * whether money moved.
 */
import { expect, test } from 'vitest';
import { Refusal } from '../../../sandbox/host.ts';
import type { createTon } from '../../../sandbox/ledgers/ton.ts';
import type { Exchange } from '../../../sandbox/server.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { waitUntil } from '../engine/test-app.ts';
import { testAccountCoin } from './test-account-coin.ts';

const FRIEND = 'UQCD39VS5jcptHL8vMjEXrzGaRcCVYto7HUn4bpAOg8xqEBI';
const phone = testAccountCoin({
  family: 'ton',
  ledger: ({ ton }) => ton,
  friend: FRIEND,
  amount: 1_500_000_000n,
});

test('a payment to an exchange that needs a comment is refused before the approval', async () => {
  const { ledger, coin, draft } = phone;
  await hurry(coin.checkRecipient(draft));
  // The same draft has just passed, so the refusal can only come from this listing.
  ledger.listed.add(FRIEND);
  await expect(hurry(coin.checkRecipient(draft))).rejects.toThrow('needs a memo');
  ledger.listed.clear();
});

test('while it is unknown whether a comment is needed, a queued payment waits for the user', async () => {
  const { app, ledger, coin, draft, received } = phone;
  const directory = ledger.hosts.at(-1);
  directory?.behave({ status: 429 });
  const before = received();
  // An unknown need for a comment is a caution that the user may accept, while a known need
  // rejects.
  expect(await hurry(coin.checkRecipient(draft))).toEqual([
    expect.stringContaining('Nobody could tell'),
  ]);
  app.enqueue(draft);
  await waitUntil(() => app.getOutbox()[0]?.status === 'parked');
  expect(app.getOutbox()[0]?.lastError).toContain('nothing was sent');
  expect(received()).toBe(before);
  // The user has read the warning on the approval sheet.
  await hurry(app.payNow(draft, { reviewed: 10_000_000n }));
  await waitUntil(() => received() > before);
  // The directory has to recover before the retry, which would otherwise meet the same doubt
  // again.
  directory?.behave('normal');
  app.retryAll();
  await waitUntil(() => app.getOutbox().length === 0);
});

test('the history has the id under which a payment was sent, and works without times', async () => {
  const { coin, ledger, draft } = phone;
  const id = await hurry(coin.send(9n, FRIEND));
  await passTime(3000);
  const [row] = await hurry(coin.getActivity());
  expect(row).toMatchObject({ messageId: id, amount: 9n, timeSec: expect.any(Number) });
  const message = { source: FRIEND, destination: draft.fromAddress, value: '5', body_hash: '' };
  // The transaction has no time, and its row must come out without one instead of failing. The
  // destination is the own address, so the direction is 'in', and the value '5' becomes 5n.
  const bare = { transaction_id: { hash: 'a' }, in_msg: message, out_msgs: [] };
  ledger.answerOwn(0, '/getTransactions', new Refusal(200, { ok: true, result: [bare] }));
  expect(await hurry(coin.getActivity())).toEqual([{ txid: 'a', direction: 'in', amount: 5n }]);
  ledger.answerOwn(0, '/getTransactions', null);
});

test('the history goes back to transactions that only archives store', async () => {
  const { coin, ledger } = phone;
  const ton = ledger as ReturnType<typeof createTon>;
  await hurry(coin.send(9n, FRIEND));
  await passTime(3000);
  const rows = await hurry(coin.getActivity());
  // One past the last payment, so the rows read before can only come back from an archive.
  ton.oldestStored = ton.payments.length + 1;
  expect(await hurry(coin.getActivity())).toEqual(rows);
  ton.oldestStored = 0;
});

test('a bounceable address without a contract keeps the money that it gets', async () => {
  const { coin, received } = phone;
  const before = received();
  // This is the account of `FRIEND` in its bounceable spelling. `canBounce` finds no active
  // contract there, so the payment is signed without bounce and the 7n stay.
  await hurry(coin.send(7n, 'EQCD39VS5jcptHL8vMjEXrzGaRcCVYto7HUn4bpAOg8xqB2N'));
  await passTime(3000);
  expect(received() - before).toBe(7n);
});

test('one server answers with an old sequence number and an old list: no payment has expired', async () => {
  const { app, ledger, coin, draft } = phone;
  await hurry(coin.send(9n, FRIEND));
  await passTime(3000);
  const result = { seqno: 0, last_transaction_id: { lt: '0' } };
  ledger.answerOwn(0, '/getWalletInformation', new Refusal(200, { ok: true, result }));
  ledger.findLate(240);
  // Collects each error on the way, because a later one would hide it from a check at the end.
  const told = new Set<string>();
  app.subscribeOutbox(() => told.add(app.getOutbox()[0]?.lastError ?? ''));
  ledger.onNextSend('break-off');
  await hurry(app.payNow(draft));
  // A message is valid for 60 seconds, and `isOver` adds 15 for lag, so 180 seconds are well past
  // its expiry. Only the comparison of the list's age with the newest known transaction then keeps
  // it from counting as expired.
  await passTime(180_000);
  ledger.answerOwn(0, '/getWalletInformation', null);
  ledger.findLate(0);
  await waitUntil(() => app.outboxToJson().includes('"end":"landed"'));
  expect([...told].filter((text) => text.startsWith('Nothing was sent'))).toEqual([]);
});

test('a payment is found behind hundreds of later ones, even if answers are slow', async () => {
  const { app, ledger, draft } = phone;
  // The ledger stands still until the gifts are in, so that the payment is older than all 600.
  ledger.isMoving = false;
  await hurry(app.payNow({ ...draft, amountBase: '7' }, { purpose: 'rent' }));
  const gift = { from: FRIEND, to: draft.fromAddress, amount: 1n, fee: 0n };
  for (let at = 0; at < 600; at += 1) ledger.take({ ...gift, id: `gift ${at}` }, {} as Exchange);
  ledger.behave({ delayMs: 3000 });
  ledger.isMoving = true;
  // With 3 seconds per answer, this leaves time for about 40 answers in a row.
  await passTime(120_000);
  ledger.behave('normal');
  expect(await hurry(app.findPayment('rent'))).toMatchObject({ fate: 'landed' });
});
