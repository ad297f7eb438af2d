/*
 * Exercises XRP payments, from the checks before approval to the verdict on a server's answer. The
 * first four tests share one simulated phone and ledger, so each puts back the ledger switches and
 * the clock that it changes. The other tests skip the outbox and give `xrpFamily.broadcast` canned
 * HTTP answers.
 */
import { expect, test, vi } from 'vitest';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { waitUntil } from '../engine/test-app.ts';
import { testAccountCoin } from './test-account-coin.ts';

const FRIEND = 'rPT1Sjq2YGrBMTttX4GZHjKu9dyfzbpAYe';
const NEWCOMER = 'rrrrrrrrrrrrrrrrrrrrrhoLvTp';
/**
 * Amounts are in drops, a millionth of an XRP, so this is 25 XRP.
 */
const phone = testAccountCoin({
  family: 'ripple',
  ledger: ({ xrp }) => xrp,
  friend: FRIEND,
  amount: 25_000_000n,
});

test('payments that the ledger or the recipient would refuse are refused before the approval', async () => {
  const { ledger, coin, draft } = phone;
  ledger.close(NEWCOMER);
  const check = (to: string, amountBase: string) =>
    hurry(coin.checkRecipient({ ...draft, to, amountBase }));
  // A first payment has to cover the reserve of an account that owns nothing: 999999 drops is one
  // short, 1000000 is just enough.
  await expect(check(NEWCOMER, '999999')).rejects.toThrow('must be at least 1 XRP');
  await check(NEWCOMER, '1000000');
  await expect(check(coin.address, '1000000')).rejects.toThrow('the address that it comes from');
  ledger.shared.add(FRIEND);
  await expect(check(FRIEND, '1000000')).rejects.toThrow('needs a destination tag');
  await expect(hurry(coin.send(1n, FRIEND))).rejects.toThrow('needs a destination tag');
  // The later tests pay this same friend, and would be refused if the tag were still required.
  ledger.shared.delete(FRIEND);
});

test('a payment that expired before it landed is signed again with the same nonce', async () => {
  const { ledger, app, draft, received } = phone;
  const place = ledger.account(draft.fromAddress).next;
  ledger.onNextSend('swallow');
  app.enqueue(draft);
  await waitUntil(() => app.getOutbox().length === 0);
  ledger.behave('gone');
  // `isOver` reports "expired" only if the ledger is past the payment's last one, 20 after
  // signing, while the sequence number is still free.
  await passTime(25_000);
  ledger.behave('normal');
  await waitUntil(() => app.getOutbox()[0]?.status === 'parked');
  app.retryAll();
  await waitUntil(() => app.getOutbox().length === 0);
  await passTime(3000);
  expect(received()).toBe(BigInt(draft.amountBase));
  // Just one sequence number is used up: if `place` is 7, the next is 8.
  expect(ledger.account(draft.fromAddress).next).toBe(place + 1n);
});

test("several payments in a row don't wait for each other, and all arrive", async () => {
  const { ledger, app, draft, received } = phone;
  ledger.isMoving = false;
  for (const amountBase of ['5', '7', '9']) await hurry(app.payNow({ ...draft, amountBase }));
  ledger.isMoving = true;
  await passTime(3000);
  expect(received()).toBe(21n);
});

test("a payment that waits for another one doesn't block the chain, and gives up in time", async () => {
  const { ledger, app, draft } = phone;
  ledger.onNextSend('swallow');
  await hurry(app.payNow({ ...draft, amountBase: '7' }));
  // The handler is attached at once, because a rejection during the waits below would otherwise
  // count as unhandled and fail the run.
  const next = app.payNow({ ...draft, amountBase: '5' }).catch(() => {});
  await passTime(5000);
  const hourMs = 60 * 60_000;
  // With the clock an hour back, a deadline compared with `Date.now()` would come an hour late.
  // The waiting payment must still end within a minute.
  vi.setSystemTime(Date.now() - hourMs);
  const before = Date.now();
  await hurry(app.withSigningLock(() => {}, 'ripple'));
  expect(Date.now() - before).toBeLessThan(5000);
  await hurry(next);
  expect(Date.now() - before).toBeLessThan(60_000);
  vi.setSystemTime(Date.now() + hourMs);
});

/**
 * These are flags in the server's answer, unlike the client's `NOT_KEPT`, a code suffix that
 * `judge` looks for.
 */
const NOT_KEPT = { applied: false, broadcast: false, kept: false, queued: false };

// The code alone doesn't decide: `tecUNFUNDED_PAYMENT` is refused with every flag false, but
// unanswered once `broadcast` is true, as it may still land.
test.each([
  ['telCAN_NOT_QUEUE_FULL', NOT_KEPT, 'refused'],
  ['tecUNFUNDED_PAYMENT', NOT_KEPT, 'refused'],
  ['tecUNFUNDED_PAYMENT', { ...NOT_KEPT, broadcast: true }, 'unanswered'],
  ['tefPAST_SEQ', NOT_KEPT, 'used'],
  ['terQUEUED', { ...NOT_KEPT, queued: true }, 'taken'],
])('if a server answers %s with %j, the payment counts as %s', async (result, state, kind) => {
  const [{ xrpFamily }, { replaceHttpClient }] = await Promise.all([
    import('./xrp.ts'),
    import('../../platform/http.ts'),
  ]);
  const answer = { status: 'success', engine_result: result, ...state, tx_json: { hash: 'A' } };
  replaceHttpClient(async () => Response.json({ result: answer }));
  const signed = { txid: JSON.stringify([result, state]), raw: '', slots: [] };
  expect(await hurry(xrpFamily.broadcast(signed, 0))).toMatchObject({ kind });
});

test('a busy server has not taken the payment, so the next server gets it', async () => {
  const [{ xrpFamily }, { replaceHttpClient }] = await Promise.all([
    import('./xrp.ts'),
    import('../../platform/http.ts'),
  ]);
  const answers = [
    { status: 'error', error: 'tooBusy', error_message: 'The server is too busy to help you now.' },
    { status: 'success', engine_result: 'tesSUCCESS', tx_json: { hash: 'A' } },
  ];
  // Each request takes the next answer. Both arrive with HTTP status 200, so only the body shows
  // that the first server was busy, and "taken" proves that a second request was made.
  replaceHttpClient(async () => Response.json({ result: answers.shift() }));
  const answer = await hurry(xrpFamily.broadcast({ txid: 'busy', raw: '', slots: [] }, 0));
  expect(answer.kind).toBe('taken');
});
