/*
 * Runs the shared account-coin tests on a simulated Stellar ledger, then adds cases about fee
 * bids, required memos and sequence numbers. The tests share one `phone` object that is refilled
 * before each of them, so its fields have to be read inside a test. A typical case disturbs the
 * ledger or one of its hosts, pays through the app, waits until the outbox entry is parked or
 * gone, and compares what the friend received. Tests that raise the lowest fee set it back to 100
 * at their end.
 */
import { expect, test } from 'vitest';
import type { createStellar } from '../../../sandbox/ledgers/stellar.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { waitUntil } from '../engine/test-app.ts';
import { testAccountCoin } from './test-account-coin.ts';

const FRIEND = 'GA7QYNF7SOWQ3GLR2BGMZEHXAVIRZA4KVWLTJJFC7MGXUA74P7UJVSGZ';
/**
 * `isAgeless` leaves out the shared tests about expiry, since a payment here stays valid as long
 * as its sequence number is free. The amount is 2.5 XLM, counted in stroops.
 */
const phone = testAccountCoin({
  family: 'stellar',
  isAgeless: true,
  ledger: ({ stellar }) => stellar,
  friend: FRIEND,
  amount: 25_000_000n,
});

test('when ledgers are full, a payment offers a higher fee and arrives', async () => {
  const stellar = phone.ledger as ReturnType<typeof createStellar>;
  const { coin, received } = phone;
  const before = received();
  expect(await hurry(coin.quote())).toMatchObject({ feeBase: 100n });
  stellar.lowestFee = 5000n;
  // The offer is twice the lowest fee here, 2 * 5000, so it still gets in if the floor rises a
  // little more before the payment is sent.
  expect(await hurry(coin.quote())).toMatchObject({ feeBase: 10_000n });
  await hurry(coin.send(7n, FRIEND));
  expect(received() - before).toBe(7n);
  stellar.lowestFee = 100n;
});

test('fees rise after a payment was lost: "Retry" offers a higher fee with the same nonce', async () => {
  const stellar = phone.ledger as ReturnType<typeof createStellar>;
  const { app, draft, coin, received } = phone;
  const place = stellar.account(coin.address).next;
  stellar.onNextSend('swallow');
  await hurry(app.payNow(draft));
  // Raised only after `payNow`, so the stored signature bids 100. `isFresh` compares that with the
  // new fee and finds it too low, which makes a new signature necessary.
  stellar.lowestFee = 5000n;
  await waitUntil(() => app.getOutbox()[0]?.status === 'parked');
  app.retryAll();
  await waitUntil(() => app.getOutbox().length === 0);
  expect(received()).toBe(BigInt(draft.amountBase));
  // Exactly one sequence number is used up. Two separate payments would have ended at `place +
  // 2n`.
  expect(stellar.account(coin.address).next).toBe(place + 1n);
  stellar.lowestFee = 100n;
});

test('the memo directory is silent: "Retry" sends a payment again that the user approved all the same', async () => {
  const { app, draft, ledger, received } = phone;
  const stellar = ledger as ReturnType<typeof createStellar>;
  const directory = ledger.hosts.at(-1);
  directory?.behave({ status: 429 });
  ledger.onNextSend('swallow');
  // The user approved a fee of 100. The later offer is more than twice that, which would stop a
  // new payment as "changed", but must not stop one that was already approved.
  await hurry(app.payNow(draft, { reviewed: 100n }));
  stellar.lowestFee = 5000n;
  await waitUntil(() => app.getOutbox()[0]?.status === 'parked');
  app.retryAll();
  await waitUntil(() => app.getOutbox().length === 0);
  expect(received()).toBe(BigInt(draft.amountBase));
  directory?.behave('normal');
  stellar.lowestFee = 100n;
});

test.each([150n, 5000n])(
  'fees rise to %s while a payment waits in full ledgers: retries pay once',
  async (fee) => {
    const stellar = phone.ledger as ReturnType<typeof createStellar>;
    const { app, draft, received } = phone;
    // No ledger closes from here on, so the payment can't land and its entry gets parked.
    stellar.isMoving = false;
    app.enqueue(draft);
    await waitUntil(() => app.getOutbox()[0]?.status === 'parked');
    stellar.lowestFee = fee;
    app.retryAll();
    await waitUntil(() => app.getOutbox()[0]?.status === 'parked');
    // An old and a new envelope may both be waiting now. They carry the same sequence number, so
    // only one of them can land.
    stellar.isMoving = true;
    await waitUntil(() => app.getOutbox().length === 0);
    // An empty outbox alone doesn't rule out a second payment. These five seconds give it time to
    // show up in `received()`.
    await passTime(5000);
    expect(received()).toBe(BigInt(draft.amountBase));
    stellar.lowestFee = 100n;
  },
);

test("accounts that aren't open yet, or that need a memo, are refused before the approval", async () => {
  const { ledger, coin, draft } = phone;
  const check = () => hurry(coin.checkRecipient(draft));
  ledger.shared.add(FRIEND);
  await expect(check()).rejects.toThrow('needs a memo');
  ledger.shared.delete(FRIEND);
  // The two marks are set one at a time, so a check that ignores one of them can't hide behind the
  // other.
  ledger.listed.add(FRIEND);
  await expect(check()).rejects.toThrow('needs a memo');
  ledger.listed.delete(FRIEND);
  // With both marks gone the check passes, which shows that the next refusal comes from the closed
  // account alone.
  await check();
  ledger.close(FRIEND);
  await expect(check()).rejects.toThrow("doesn't exist yet");
  ledger.setBalance(FRIEND, 1n);
  ledger.close(coin.address);
  // A sender without an account has an empty history, which is no error. A quote does fail,
  // because there is no sequence number to build on.
  expect(await hurry(coin.getActivity())).toEqual([]);
  await expect(hurry(coin.quote())).rejects.toThrow('not funded yet');
  ledger.setBalance(coin.address, 10_000_000_000n);
});

/** Signs a hand-off without checking the recipient. */
async function handOver(): Promise<void> {
  const [{ signHardSend }, { warmForEntry }] = await Promise.all([
    import('../hand-off/sign-hard-send.ts'),
    import('../hand-off/hand-offs.ts'),
  ]);
  await hurry(warmForEntry(phone.draft));
  await hurry(signHardSend(phone.draft));
}

test("a hand-off without a required memo isn't sent, and blocks no other payment", async () => {
  const { app, ledger, coin, draft, received } = phone;
  ledger.listed.add(FRIEND);
  await handOver();
  // This one goes to the sender's own address, so `received()` counts the hand-off alone and has
  // to stay at zero.
  const next = { ...draft, to: coin.address, amountBase: '9' };
  expect(await hurry(app.payNow(next))).toMatchObject({ kind: 'sent' });
  await waitUntil(() => app.getOutbox()[0]?.status === 'parked');
  expect(app.getOutbox()[0]?.lastError).toContain('needs a memo');
  expect(received()).toBe(0n);
  ledger.listed.delete(FRIEND);
});

test('a hand-off waits while the memo directory is silent, and is sent afterwards', async () => {
  const { app, ledger, draft, received } = phone;
  const directory = ledger.hosts.at(-1);
  directory?.behave({ status: 429 });
  await handOver();
  // Long enough for the app to try again. A hand-off that went out without an answer from the
  // directory would show up as received.
  await passTime(20_000);
  expect(received()).toBe(0n);
  directory?.behave('normal');
  await waitUntil(() => app.getOutbox().length === 0);
  await passTime(3000);
  expect(received()).toBe(BigInt(draft.amountBase));
});
