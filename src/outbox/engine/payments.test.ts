/*
 * Runs the outbox against a simulated chain, breaks the network, the disk or the session at a
 * chosen moment, and then checks which transactions reached the payee. A test queues a draft or
 * pays at once, unlocks, and waits until the payment has left the outbox or is parked for the
 * user. A fault has to be set before the step that it should hit, because unlocking starts the
 * queue by itself. `app`, `chain()` and `disk` are shared with the test phone, and a restart keeps
 * what the chain and the disk hold.
 */
import { expect, test } from 'vitest';
import { hurry, passTime } from '../../wallet/test-time.ts';
import {
  draftTo,
  ETH,
  owner,
  payElsewhere,
  paymentsTo,
  startApp,
  type TestApp,
  waitUntil,
} from './test-app.ts';
import {
  app,
  chain,
  disk,
  firstError,
  isEmpty,
  isParked,
  restart,
  to,
  world,
} from './test-phone.ts';
import { LOCKED_MEANWHILE } from './trouble-texts.ts';

/**
 * Lower case carries no checksum, so the case that uses this address fails at the decimals and not
 * at the address.
 */
const USDC = '0xa0b86991c6218b36c1d19d4a2e9eb0ce3606eb48';

/** The chain takes the payment but doesn't answer, and later all nodes have forgotten the payment. */
async function sendInVain() {
  // Mining stays off after the return. A caller that needs a block turns it on again or calls
  // `mine()`.
  chain().isMining = false;
  chain().onNextSend('vanish');
  app.enqueue(draftTo(to));
  await app.unlock();
  await waitUntil(isParked);
  const [lost] = paymentsTo(chain(), to);
  if (!lost) throw new Error('nothing was sent');
  // The order matters: the payment is parked, then the nodes lose it, and only then do they answer
  // again. If they answered earlier, a lookup could still find the transaction.
  chain().drop(lost.hash);
  chain().behave('normal');
  return lost;
}

test('queued payments in a coin and in a token are sent automatically, each once', async () => {
  const usdc = chain().token('USDC');
  const token = { ...ETH, key: 'usdc', symbol: 'USDC', decimals: 6, native: false };
  app.enqueue(draftTo(to, { amountBase: '123456789012345678' }));
  app.enqueue(draftTo(to, { asset: { ...token, contract: usdc.address } }));
  app.enqueue(draftTo(to, { amountBase: '7' }));
  const there = [chain().balanceOf(to), usdc.balanceOf(to)] as const;
  await app.unlock();
  await waitUntil(isEmpty);
  await passTime(2000);
  // 123456789012345678 + 7 is beyond 2^53, so a detour through a floating-point number would show
  // as wrong last digits. The token draft names no amount, and 1000 is the default of `draftTo`.
  expect(chain().balanceOf(to) - there[0]).toBe(123456789012345685n);
  expect(usdc.balanceOf(to) - there[1]).toBe(1000n);
});

test('a payment counts as delivered if the node says that it already has it', async () => {
  chain().onNextSend('already-known');
  app.enqueue(draftTo(to));
  await app.unlock();
  await waitUntil(isEmpty);
  expect(paymentsTo(chain(), to)).toHaveLength(1);
});

test.each(['queued', 'paid at once'])(
  'the network fails at "Approve", and two payments are sent automatically once it is back: %s',
  async (way) => {
    const draft = (amountBase: string) => draftTo(to, { amountBase });
    await app.unlock();
    chain().onNextSend('lose');
    if (way === 'queued') app.enqueue(draft('1'));
    else await hurry(app.payNow(draft('1')));
    await waitUntil(isParked);
    expect(firstError()).toContain('sends it again once the network is back');
    await passTime(120_000);
    chain().behave('normal');
    // Nobody retries the first payment here. The second one sets it off, and the first still has
    // to go out before it.
    await hurry(app.payNow(draft('2')));
    await waitUntil(isEmpty);
    await passTime(3000);
    expect(paymentsTo(chain(), to)).toMatchObject([{ value: 1n }, { value: 2n }]);
  },
);

test("payments that the user discards during an outage, or that a node refuses, aren't sent", async () => {
  await app.unlock();
  for (const amountBase of ['1', '2']) {
    chain().onNextSend('lose');
    await hurry(app.payNow(draftTo(to, { amountBase })));
    if (amountBase === '1') app.discardIntent(app.getOutbox()[0]?.id ?? '');
    // The refusal is set before the network is back, so that no automatic resend meets a willing
    // node in between. Payment 1 is already discarded by then, and only payment 2 meets the
    // refusal.
    chain().refuse('eth_sendRawTransaction', 'not today');
    chain().behave('normal');
    await passTime(60_000);
    chain().refuse('eth_sendRawTransaction', null);
  }
  // The node accepts everything again by now. A refused payment must stay parked all the same,
  // until the user acts.
  await passTime(20 * 60_000);
  const lastError = expect.stringMatching(/^Nothing was sent/);
  expect(app.getOutbox()).toMatchObject([{ status: 'parked', lastError }]);
  expect(paymentsTo(chain(), to)).toEqual([]);
});

test("a payment that the user discards while an earlier one is being sent isn't sent", async () => {
  await app.unlock();
  chain().refuse('eth_sendRawTransaction', 'internal error');
  for (const amountBase of ['1', '2']) await hurry(app.payNow(draftTo(to, { amountBase })));
  const [, second] = app.getOutbox();
  chain().refuse('eth_sendRawTransaction', null);
  // The discard happens once payment 1 is on the chain, so payment 2 disappears after the run over
  // the waiting payments has begun. The run must not send it from an older copy of the list.
  const stop = app.subscribeOutbox(() => {
    if (paymentsTo(chain(), to).length > 0) app.discardIntent(second?.id ?? '');
  });
  await hurry(app.payNow(draftTo(to, { amountBase: '3' })));
  stop();
  await passTime(20 * 60_000);
  expect(paymentsTo(chain(), to)).toMatchObject([{ value: 1n }, { value: 3n }]);
});

test.each([false, true])(
  'the node takes the payment and vanishes; a retry pays once, after a restart: %s',
  async (isRestarted) => {
    chain().onNextSend('vanish');
    app.enqueue(draftTo(to));
    await app.unlock();
    await waitUntil(isParked);
    expect(firstError()).toContain('may still go through');

    chain().behave({ status: 503 });
    if (isRestarted) await restart();
    app.retryAll();
    if (isRestarted) await app.unlock();
    // No node can tell the payment's state, so it waits and nothing is signed.
    await passTime(5000);
    // `attempts` stays 0 because a lookup that fails says nothing about the payment. If it
    // counted, a long outage would park the payment.
    expect(app.getOutbox()).toMatchObject([{ status: 'queued', attempts: 0 }]);
    chain().behave('normal');
    app.retryAll();
    await app.unlock();
    await waitUntil(isEmpty);
    expect(paymentsTo(chain(), to)).toHaveLength(1);
  },
);

test("starts without a network don't count as attempts: the payment is sent once the network is back", async () => {
  chain().behave('gone');
  app.enqueue(draftTo(to));
  // Six starts are one more than the five temporary failures that park a payment, so a start that
  // was counted would show up as "parked".
  for (let starts = 0; starts < 6; starts += 1) {
    await restart();
    await app.unlock();
    await passTime(10_000);
  }
  expect(app.getOutbox()).toMatchObject([{ status: 'queued', attempts: 0 }]);
  chain().behave('normal');
  await hurry(app.findOutWhetherOnline());
  await waitUntil(isEmpty);
  expect(paymentsTo(chain(), to)).toHaveLength(1);
});

test('a payment whose stored signature is damaged is never signed again', async () => {
  const lost = await sendInVain();
  chain().isMining = true;
  // Stored ids have no "0x", hence the `slice(2)`. The change is made on the disk and reaches the
  // app with the restart, where the id no longer belongs to the stored bytes.
  disk.outbox = app.outboxToJson().replaceAll(lost.hash.slice(2), 'damaged');
  await restart();
  await app.unlock();
  app.retryAll();
  await waitUntil(isParked);
  await passTime(30_000);
  expect(firstError()).toContain('the record of this payment is damaged');
  expect(paymentsTo(chain(), to)).toEqual([]);
});

test("a lost payment is signed again with its old nonce at today's fee", async () => {
  const lost = await sendInVain();
  chain().raiseFees(3);
  app.retryAll();
  await waitUntil(isEmpty);
  const [again] = paymentsTo(chain(), to);
  // The old nonce ensures that only one of the two transactions can land. The different hash shows
  // that the payment was really signed again at the new fee, and not just broadcast once more.
  expect(again?.nonce).toBe(lost.nonce);
  expect(again?.hash).not.toBe(lost.hash);
});

test('a payment above a nonce gap is delivered once the next payment has closed the gap', async () => {
  const first = await sendInVain();
  // The state in which an earlier version of the app left a payment: only the user may send it again.
  app.markParked(app.getOutbox()[0]?.id ?? '', 'check it before you send again');
  // With n as the nonce of the first payment, this one gets n + 1, because the stored first
  // transaction may still use n. No node has n, so n + 1 can't be mined.
  app.enqueue(draftTo(to, { amountBase: '2' }));
  await waitUntil(isParked);
  const [second] = paymentsTo(chain(), to);
  expect(second?.nonce).toBe(first.nonce + 1);
  chain().drop(second?.hash ?? '');

  const [lost, retried] = app.getOutbox();
  // Discarding the first payment frees its nonce n for a later one. Both ids were read before
  // this, because the discard moves the second payment to the front of the list.
  app.discardIntent(lost?.id ?? '');
  app.retryIntent(retried?.id ?? '');
  chain().isMining = true;
  await waitUntil(isParked);
  await passTime(30_000);
  expect(app.getOutbox()).toMatchObject([{ id: retried?.id }]);
  expect(firstError()).toContain('waits for an earlier one');

  await hurry(app.payNow(draftTo(to, { amountBase: '3' })));
  await waitUntil(isEmpty);
  // The list isn't sorted by nonce: payment 2 with n + 1 stands before payment 3 with n, although
  // n has to be mined first.
  expect(paymentsTo(chain(), to)).toMatchObject([
    { nonce: first.nonce + 1, value: 2n, state: 'mined' },
    { nonce: first.nonce, value: 3n, state: 'mined' },
  ]);
});

test('the first of two transactions lands after all: the second is not sent a third time', async () => {
  const first = await sendInVain();
  chain().raiseFees(3);
  chain().onNextSend('vanish');
  app.retryAll();
  await waitUntil(isParked);
  const [second] = paymentsTo(chain(), to);
  chain().drop(second?.hash ?? '');
  // The first transaction was signed at the old fees, so these have to return before it can be
  // mined.
  chain().fees = chain().network.fees;
  chain().accept(first);
  chain().mine();
  chain().behave('normal');

  // After the restart the app knows both transactions from the disk alone. It has to look up the
  // first one too, or it would pay again.
  await restart();
  app.retryAll();
  await app.unlock();
  await waitUntil(isEmpty);
  await passTime(2000);
  expect(paymentsTo(chain(), to).map(({ hash }) => hash)).toEqual([first.hash]);
});

test('a payment that is mined during the first lookup is found at the second one', async () => {
  const lost = await sendInVain();
  // The answers are held back, so the transaction is mined while the lookup is under way. What
  // that lookup reports is then out of date and must not lead to a new signature.
  const release = world.holdAnswers();
  app.retryAll();
  await passTime(1000);
  chain().accept(lost);
  chain().mine();
  release();
  await waitUntil(isEmpty);
  expect(paymentsTo(chain(), to).map(({ hash }) => hash)).toEqual([lost.hash]);
});

test('if another payment took the nonce, a new transaction is signed only after that payment has landed', async () => {
  const lost = await sendInVain();
  // Mining is still off, so the other payment occupies the nonce without having landed. Until it
  // lands, either transaction could win, and a signature with the next nonce might pay twice.
  await payElsewhere(chain());
  app.retryAll();
  await waitUntil(() => firstError()?.includes('still waiting in the network') === true);
  expect(paymentsTo(chain(), to)).toEqual([]);

  chain().mine();
  await app.unlock();
  await waitUntil(isEmpty);
  expect(paymentsTo(chain(), to).map(({ nonce }) => nonce)).toEqual([lost.nonce + 1]);
});

test('after a failed lookup nothing is signed, and the lookup is repeated after a pause', async () => {
  await sendInVain();
  chain().refuse('eth_getTransactionByHash', 'request rate exceeds the limit');
  app.retryAll();
  await passTime(5000);
  expect(app.getOutbox()).toMatchObject([{ status: 'queued', attempts: 0 }]);
  expect(paymentsTo(chain(), to)).toEqual([]);
  // There is no second `retryAll` after this, so the app has to repeat the lookup by itself.
  chain().refuse('eth_getTransactionByHash', null);
  await waitUntil(isEmpty);
  expect(paymentsTo(chain(), to)).toHaveLength(1);
});

test.each([
  { name: 'the node refuses it', change: {}, error: 'sandbox says no' },
  {
    name: 'the checksum of the recipient is wrong',
    change: { to: '0x5aaeb6053F3E94C9b9A09f33669435E7Ef1BeAed' },
    error: 'Invalid address',
  },
  {
    name: 'a wrong checksum in a token payment',
    change: {
      to: '0x5aaeb6053F3E94C9b9A09f33669435E7Ef1BeAed',
      asset: { ...ETH, native: false, contract: `0x${'a0'.repeat(20)}` },
    },
    error: 'Invalid address',
  },
  {
    name: 'a token was queued with the wrong decimals of its list',
    change: {
      asset: { ...ETH, native: false, contract: USDC, decimals: 18, unvalidatedDecimals: true },
    },
    error: 'other units',
  },
  {
    name: 'the balance covers the amount, not the fee',
    change: { amountBase: '1990000000000000000' },
    error: 'Insufficient funds for the amount + fee.',
  },
  {
    name: "the key at its path isn't the sender's",
    change: { derivationPath: "m/44'/60'/1'/0/0" },
    error: "This wallet's key doesn't belong to its address.",
  },
])('waits for the user and pays nothing: $name', async ({ change, error }) => {
  // Covers the amount of the fee case with 10^12 wei to spare. A plain transfer takes 21000 gas,
  // so that would pay for a gas price of about 0.048 gwei at most.
  chain().setBalance(owner.address, 1_990_001_000_000_000_000n);
  // Applies to each case, but only the first expects this text. The others have to fail earlier,
  // before anything is broadcast.
  chain().refuse('eth_sendRawTransaction', 'sandbox says no');
  // Counts the transactions to all addresses, because a wrong payment might go to a changed
  // recipient or to a token contract.
  const before = chain().transactions.length;
  app.enqueue(draftTo(to, change));
  await app.unlock();
  await waitUntil(isParked);
  expect(firstError()).toContain(error);
  expect(chain().transactions).toHaveLength(before);
});

test('a session that ends midway leaves the payment queued until the next unlock', async () => {
  app.enqueue(draftTo(to));
  const token = await app.unlock();
  await app.core.lock(token);
  await waitUntil(() => app.getOutbox()[0]?.attempts === 1);
  // The user must not read that the network refused the payment.
  expect(firstError()).toBe(LOCKED_MEANWHILE);
  expect(paymentsTo(chain(), to)).toEqual([]);
  await app.unlock();
  await waitUntil(isEmpty);
  expect(paymentsTo(chain(), to)).toHaveLength(1);
});

test("nothing is sent while the keychain can't store changes", async () => {
  // A signed transaction is stored before its first broadcast, so a failed write has to stop the
  // payment.
  disk.isFull = true;
  app.enqueue(draftTo(to));
  await app.unlock();
  await waitUntil(() => app.getOutbox()[0]?.attempts === 1);
  expect(paymentsTo(chain(), to)).toEqual([]);
});

test("a payment that is taken back before its broadcast isn't sent, but the next one is", async () => {
  const id = app.enqueue(draftTo(to));
  app.enqueue(draftTo(to, { amountBase: '5' }));
  // Subscribed after both payments were queued, so that queuing them doesn't already trigger the
  // discard.
  const stop = app.subscribeOutbox(() => app.discardIntent(id));
  await app.unlock();
  await waitUntil(isEmpty);
  stop();
  expect(paymentsTo(chain(), to).map(({ value }) => value)).toEqual([5n]);
});

test("a payment is sent from a wallet that isn't in the list any more", async () => {
  app.registry.removeWallet('seed-ethereum');
  app.enqueue(draftTo(to));
  await app.unlock();
  await waitUntil(isEmpty);
  expect(paymentsTo(chain(), to)).toHaveLength(1);
});

test('the app dies at any step: the user retries, and one payment is made', {
  timeout: 120_000,
}, async () => {
  /** On a busy machine an answer may come too late, and the payment waits for the user once more. */
  const hasSent = (phone: TestApp) => {
    phone.retryAll();
    return phone.getOutbox().length === 0;
  };
  // Each round allows the app one step more than the last. The loop ends with the first round in
  // which the app gets through alive.
  let isDead = true;
  for (let steps = 1; isDead; steps += 1) {
    // A payee of its own for each round, as the chain keeps the payments of earlier rounds: step
    // 10 gives 39 times "c" and then "a".
    const payee = `0x${steps.toString(16).padStart(40, 'c')}`;
    let left = steps;
    isDead = false;
    // With `steps` = 3, three calls return 1 and the fourth returns 0. From then on `isDead` stays
    // true, so a dead app gets no further step in this round.
    const stepsLeft = () => {
      isDead ||= left <= 0;
      left -= 1;
      return isDead ? 0 : 1;
    };
    const diskNow = { outbox: null };
    const first = await startApp({ disk: diskNow, stepsLeft });
    first.enqueue(draftTo(payee));
    await first.unlock();
    await waitUntil(() => isDead || hasSent(first));
    first.end();
    // Odd rounds restart at once, and even rounds leave the chain two seconds first.
    await passTime(steps % 2 ? 0 : 2000);

    const second = await startApp({ disk: diskNow });
    await second.unlock();
    await waitUntil(() => hasSent(second));
    second.end();
    expect(paymentsTo(chain(), payee), `after ${steps} steps`).toHaveLength(1);
    // Ends the test if the app never gets through, since the loop has no other limit.
    expect(steps).toBeLessThan(100);
  }
});
