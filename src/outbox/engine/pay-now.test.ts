/*
 * Runs `payNow` and the follow-up of its payments against a simulated chain, phone disk and clock,
 * and compares what the chain holds with what the user is shown. A typical test bends the
 * behaviour of nodes, disk or fees, pays, lets simulated time pass, and then counts the
 * transactions to a recipient. The central rule is that one intended payment lands at most once,
 * whatever gets lost on the way. The app, its disk and the chains are shared through
 * `test-phone.ts`, so the order of steps matters: a fault must be set before the call it should
 * hit, and time must pass before its effects can be checked.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { hurry, passTime } from '../../wallet/test-time.ts';
import type { PayOptions } from './payment.ts';
import { draftTo, ETH, owner, payElsewhere, paymentsTo, startApp, waitUntil } from './test-app.ts';
import { app, chain, disk, isEmpty, restart, to } from './test-phone.ts';
import { OVERTAKEN, UNANSWERED_TEXT } from './trouble-texts.ts';

// `void` drops the result, because Vitest would treat a function returned by this hook as a
// clean-up to call after the test.
beforeEach(async () => void (await app.unlock()));

const pay = (options?: PayOptions, amountBase = '1000') =>
  hurry(app.payNow(draftTo(to, { amountBase }), options));
/**
 * A function, so that the chain is read anew after each step.
 */
const paid = () => paymentsTo(chain(), to);

test('an online payment reaches the chain, and the queue stays empty', async () => {
  // The expected object is built after `pay()` has ended, so `paid()` already finds the
  // transaction. `toEqual` skips undefined fields, so the test also fails if the outcome has a
  // `delay` or a `reason`.
  expect(await pay()).toEqual({
    kind: 'sent',
    hash: paid()[0]?.hash,
    link: expect.stringContaining(`/tx/${paid()[0]?.hash}`),
  });
  expect(app.getOutbox()).toEqual([]);
});

// The last column counts the transactions on the chain. With "vanish" the chain has the payment
// although the app gets no usable answer, so 'unanswered' must not be read as unpaid.
test.each([
  ['break-off', 'sent', 1],
  ['already-known', 'sent', 1],
  ['silence', 'sent', 1],
  ['wrong-id', 'unanswered', 0],
  ['vanish', 'unanswered', 1],
] as const)('a node reacts with "%s": the payment is %s', async (reaction, kind, count) => {
  chain().onNextSend(reaction);
  expect(await pay()).toMatchObject({ kind });
  expect(paid()).toHaveLength(count);
  // A payment that may still go through waits for the user.
  expect(app.getOutbox()).toHaveLength(kind === 'sent' ? 0 : 1);
});

test('a node takes the payment and goes offline, and the next one refuses it: it is paid once', async () => {
  chain().onNextSend('leave');
  expect(await pay()).toMatchObject({ kind: 'unanswered' });
  await waitUntil(isEmpty);
  // Within this extra minute a mistaken second broadcast would reach the chain and raise the count
  // to 2.
  await passTime(60_000);
  for (const node of chain().nodes) node.behave('normal');
  expect(paid()).toHaveLength(1);
});

test("a refusal shows the node's own words, and leaves no payment behind", async () => {
  chain().refuse('eth_sendRawTransaction', 'exceeds block gas limit');
  // The anchors ^ and $ make sure that nothing is added to the node's words except the quotation
  // marks.
  await expect(pay()).rejects.toThrow(/^“exceeds block gas limit”$/);
  chain().refuse('eth_sendRawTransaction', null);
  chain().behave('gone');
  expect(await pay()).toEqual({ kind: 'unreached' });
  // The stored form is compared because `getOutbox()` leaves out payments that are followed
  // quietly, and these would be a leftover too.
  expect(app.outboxToJson()).toBe('[]');
});

test("a refused payment that can't be deleted on a full phone may still go through, and the user reads so", async () => {
  chain().refuse('eth_sendRawTransaction', 'exceeds block gas limit');
  // The disk fills up after the signature, so the signed payment can't be taken out of storage
  // once the node has refused it.
  const onSigned = async () => {
    disk.isFull = true;
  };
  expect(await pay({ onSigned })).toMatchObject({
    kind: 'unanswered',
    reason: '“exceeds block gas limit”',
  });
  chain().refuse('eth_sendRawTransaction', null);
  // After the restart the stored payment goes out without `retryAll`. That is why the outcome
  // above had to be 'unanswered' and not a plain refusal.
  await restart();
  await app.unlock();
  await waitUntil(isEmpty);
  expect(paid()).toHaveLength(1);
});

test("a refusal isn't final while it is unknown whether another node has the payment", async () => {
  chain().refuse('eth_sendRawTransaction', 'not today');
  // With this lookup refused too, nobody can tell whether a node holds the payment. If only the
  // broadcast is refused, as two tests earlier, the refusal is final and the payment is removed.
  chain().refuse('eth_getTransactionByHash', 'not today');
  expect(await pay()).toMatchObject({ kind: 'unanswered' });
  expect(app.getOutbox()).toMatchObject([{ status: 'parked' }]);
});

test('another phone takes the nonce meanwhile: the form ends soon, and the payment is called unsent only after two minutes', async () => {
  // The other phone's transaction is mined between signature and broadcast, so the nonce in the
  // signed payment is already used up when it goes out.
  const onSigned = async () => {
    await payElsewhere(chain());
    chain().mine();
  };
  const startedAt = Date.now();
  expect(await pay({ onSigned })).toMatchObject({ kind: 'unanswered' });
  expect(Date.now() - startedAt).toBeLessThan(15_000);
  // At most 15 + 100 = 115 seconds have passed now, just under the two minutes, so the payment
  // must still count as unanswered.
  await passTime(100_000);
  expect(app.getOutbox()).toMatchObject([{ lastError: UNANSWERED_TEXT }]);
  await waitUntil(() => app.getOutbox()[0]?.lastError === OVERTAKEN);
  app.retryAll();
  await waitUntil(isEmpty);
  expect(paid()).toHaveLength(1);
});

test("a phone that can't store a payment doesn't send it, and blocks no later payment", async () => {
  disk.isStuck = true;
  await expect(pay()).rejects.toThrow('could not be stored');
  // The count of 1 at the end covers both calls: the payment that failed to be stored must not go
  // out later, once the disk works again.
  disk.isStuck = false;
  expect(await pay()).toMatchObject({ kind: 'sent' });
  expect(paid()).toHaveLength(1);
});

test('a wallet that is erased between signature and broadcast sends nothing', async () => {
  const onSigned = async () => app.clearOutbox();
  await expect(pay({ onSigned })).rejects.toThrow('the sending wallet was removed');
  // Leaves time for a late broadcast, which would appear in `paid()`.
  await passTime(5000);
  expect(paid()).toEqual([]);
});

test('a wallet core that hangs blocks no later payment', async () => {
  // Just the first signature hangs, on a promise that never settles; the next call reaches the
  // real function again.
  vi.spyOn(app.core, 'signEvmTransaction').mockReturnValueOnce(new Promise(() => {}));
  // `catch(String)` is attached at once, so the rejection that comes while time passes is not
  // reported as unhandled, and its text can be checked later.
  const hanging = app.payNow(draftTo(to)).catch(String);
  const next = app.payNow(draftTo(to, { amountBase: '5' }));
  await passTime(35_000);
  expect(paid()).toMatchObject([{ value: 5n }]);
  expect(await hanging).toContain('The wallet core did not answer.');
  await next;
});

test("payments made at the same time get consecutive nonces, even if nodes don't count waiting ones", async () => {
  // The nodes leave waiting payments out of their count, so the app must add its own stored ones.
  // Mining is off to keep the first two waiting.
  chain().countsWaiting = false;
  chain().isMining = false;
  const next = chain().nonceOf(owner.address, true);
  const draft = (amountBase: string) => draftTo(to, { amountBase });
  await hurry(Promise.all([app.payNow(draft('1')), app.payNow(draft('2'))]));
  await passTime(60_000);
  // The new fee is high enough to replace the other payments.
  chain().raiseFees(1.5);
  expect(await pay({}, '3')).toMatchObject({ kind: 'sent' });
  chain().isMining = true;
  await passTime(3000);
  // If `next` is 7, the payments take 7, 8 and 9. A third payment that reused 7 would replace the
  // first one, and the list would be one entry short, which `toMatchObject` reports because it
  // compares the length of arrays.
  expect(paid()).toMatchObject([
    { nonce: next, value: 1n, state: 'mined' },
    { nonce: next + 1, value: 2n, state: 'mined' },
    { nonce: next + 2, value: 3n, state: 'mined' },
  ]);
});

// With 5, one node answers `next + 5`. A transaction with that nonce would leave a gap and could
// not be mined until the nonces before it were used.
test.each([5, null])(
  'nodes return different nonces, one of them wrong by %s: the payment takes the right one',
  async (excess) => {
    const next = chain().nonceOf(owner.address, true);
    chain().nodes[0]?.miscount(excess);
    await pay();
    await passTime(3000);
    chain().nodes[0]?.miscount(0);
    expect(paid()).toMatchObject([{ nonce: next, state: 'mined' }]);
    expect(isEmpty()).toBe(true);
  },
);

test('a discarded payment that nodes no longer know counts as lost, and can be made again', async () => {
  chain().onNextSend('lose');
  await pay(PURPOSE);
  app.discardIntent(app.getOutbox()[0]?.id ?? '');
  chain().behave('normal');
  // The other phone's transaction uses up the nonce, so the discarded one can't land any more.
  // That makes the fate 'dead' and a new payment under the same purpose harmless.
  await payElsewhere(chain());
  disk.outbox = app.outboxToJson();
  app.end();
  await passTime(2000);
  // Moves the clock without running the timers in between, as if the phone had been off for a day.
  vi.setSystemTime(Date.now() + 24 * 3_600_000);
  await restart();
  await app.unlock();
  await passTime(10_000);
  expect(await app.findPayment(PURPOSE.purpose)).toMatchObject({ fate: 'dead' });
  expect(await pay(PURPOSE)).toMatchObject({ kind: 'sent' });
  expect(paid()).toHaveLength(1);
});

test('a payment that the network loses is broadcast again without telling the user', async () => {
  chain().onNextSend('swallow');
  expect(await pay()).toMatchObject({ kind: 'sent' });
  expect(paid()).toEqual([]);
  // Nobody calls `retryAll` here: the payment must come back through the app's own follow-up,
  // while the outbox shown to the user stays empty.
  await waitUntil(() => paid().length > 0);
  expect(app.getOutbox()).toEqual([]);
});

test('a payment whose nonce another phone has taken is shown, and a retry pays once', async () => {
  chain().isMining = false;
  await pay();
  // The dropped transaction leaves its nonce free for the other phone. Mining starts only after
  // that, so the other transaction is the one that lands.
  chain().drop(paid()[0]?.hash ?? '');
  await payElsewhere(chain());
  chain().isMining = true;
  await waitUntil(() => app.getOutbox()[0]?.status === 'parked');
  expect(app.getOutbox()[0]?.lastError).toContain('another transaction used its slot');
  app.retryAll();
  await waitUntil(isEmpty);
  await passTime(60_000);
  expect(paid()).toHaveLength(1);
});

test('a token transfer that the chain reverts is shown as failed', async () => {
  const usdc = chain().token('USDC');
  const asset = { ...ETH, key: 'usdc', symbol: 'USDC', decimals: 6, native: false };
  chain().isMining = false;
  const draft = draftTo(to, { asset: { ...asset, contract: usdc.address } });
  const tokens = usdc.balanceOf(owner.address);
  expect(await hurry(app.payNow(draft))).toMatchObject({ kind: 'sent' });
  // The balance is emptied after the broadcast, so the transfer is accepted first and fails only
  // when it is mined.
  usdc.setBalance(owner.address, 0n);
  chain().isMining = true;
  await waitUntil(() => app.getOutbox()[0]?.status === 'parked');
  expect(app.getOutbox()[0]?.lastError).toContain('It was undone');
  usdc.setBalance(owner.address, tokens);
});

test('balances are read again once the payment that changes them has landed', async () => {
  const usdc = chain().token('USDC');
  const key = `1-${usdc.address}`;
  await hurry(app.refreshBalances({ ethereum: owner.address.toLowerCase() }));
  const [coins, tokens] = [app.getBalanceOf('native-1')?.balance, usdc.balanceOf(owner.address)];
  chain().isMining = false;
  // `reads` names the balance that this payment changes, by its key of chain and contract.
  await pay({ reads: [key] });
  usdc.setBalance(owner.address, 5n);
  await passTime(10_000);
  // The token contract already says 5, but the payment hasn't landed, so the app must still show
  // the amount of its last reading.
  expect(app.getBalanceOf(key)?.balance).toBe(String(tokens));
  chain().isMining = true;
  await waitUntil(() => app.getBalanceOf(key)?.balance === '5');
  // The native balance is read again as well, although `reads` doesn't name it.
  expect(app.getBalanceOf('native-1')?.balance).not.toBe(coins);
  usdc.setBalance(owner.address, tokens);
});

test("a fee that has exactly doubled since the review is accepted, a higher one isn't", async () => {
  // Imported inside the test, so that the module belongs to the present run of the app.
  const { priceEvmPayment, buildEvmPayment } = await import('../families/evm/evm-payment.ts');
  const reviewed = await hurry(priceEvmPayment(1, buildEvmPayment(draftTo(to))));
  chain().raiseFees(2.001);
  expect(await pay({ reviewed })).toMatchObject({ kind: 'changed' });
  expect(paid()).toEqual([]);
  // The fees go back to their start value first, so that the factor 2 counts from the reviewed fee
  // and hits the limit exactly; 2.001 was just above it.
  chain().fees = chain().network.fees;
  chain().raiseFees(2);
  expect(await pay({ reviewed })).toMatchObject({ kind: 'sent' });
});

test('a chain that is out of reach delays only its own payments', async () => {
  chain().behave('silent');
  const late = app.payNow(draftTo(to));
  const base = { ...ETH, key: 'native-8453', chainId: 8453 };
  app.enqueue(draftTo(to, { amountBase: '5' }));
  app.enqueue(draftTo(to, { asset: base }));
  await passTime(5000);
  // The payment behind `late` isn't listed while its caller still waits for the outcome. The one
  // on chain 8453 has left the queue, although it was added after the one that is held up.
  expect(app.getOutbox()).toMatchObject([{ amountBase: '5' }]);
  expect(paymentsTo(chain(8453), to)).toHaveLength(1);
  expect(await hurry(late)).toEqual({ kind: 'unreached' });
});

test.each([
  ['busy', 'behind'],
  ['behind', 'busy'],
] as const)(
  'the answer is lost and the payment mined; at "Retry" one endpoint is %s, the other %s: one payment',
  async (...states) => {
    const [nodes, asset] = [chain(10).nodes, { ...ETH, key: 'native-10', chainId: 10 }];
    chain(10).onNextSend('vanish');
    for (const node of nodes) node.fallBehind(true);
    await hurry(app.payNow(draftTo(to, { asset })));
    expect(app.getOutbox()).toMatchObject([{ status: 'parked' }]);
    await passTime(2000);
    // For 'busy', 'behind' the first node answers with HTTP status 429 (too many requests), and
    // the second answers normally but from an outdated state. Neither can report that the payment
    // was mined.
    for (const [at, state] of states.entries()) {
      nodes[at]?.behave(state === 'busy' ? { status: 429 } : 'normal');
    }
    // This retry must not lead to a second payment while the nodes can't tell. The retry further
    // down, with both nodes up to date, then clears the outbox.
    app.retryAll();
    await passTime(100_000);
    for (const node of nodes) {
      node.behave('normal');
      node.fallBehind(false);
    }
    app.retryAll();
    await waitUntil(isEmpty);
    expect(paymentsTo(chain(10), to)).toHaveLength(1);
  },
);

/**
 * Tests further up use this constant too. That works because their callbacks run after the whole
 * module has been evaluated.
 */
const PURPOSE = { purpose: 'etransfer:1' };
/**
 * `replace` with a string changes the first match only, so this address differs from `to` in one
 * digit. It needs a `to` that contains a "b".
 */
const others = () => to.replace('b', 'e');

test('a purpose is paid once, also after a restart, a discard and a retry', async () => {
  const first = await pay(PURPOSE);
  // The repeated call returns the outcome of the first transaction, with the same hash, instead of
  // signing a new one.
  expect(await pay(PURPOSE)).toEqual(first);
  await restart();
  await app.unlock();
  expect(await pay(PURPOSE)).toEqual(first);
  await passTime(30_000);
  const hash = paid()[0]?.hash;
  expect(await app.findPayment(PURPOSE.purpose)).toEqual({ hash, fate: 'landed' });
  expect(await pay(PURPOSE)).toEqual(first);
  expect(paid()).toHaveLength(1);

  const later = { purpose: 'etransfer:2' };
  chain().onNextSend('vanish');
  expect(await pay(later)).toMatchObject({ kind: 'unanswered' });
  app.discardIntent(app.getOutbox()[0]?.id ?? '');
  expect(isEmpty()).toBe(true);
  disk.outbox = app.outboxToJson();
  await restart();
  await app.unlock();
  chain().behave('normal');
  expect(await pay(later)).toMatchObject({ kind: 'sent' });
  // One transaction for each of the two purposes: the vanished one was on the chain all along, so
  // the last call added none.
  expect(paid()).toHaveLength(2);
});

test('while the first transaction of a purpose may still land, the next one replaces it', async () => {
  chain().isMining = false;
  chain().onNextSend('vanish');
  await pay(PURPOSE);
  const [lost] = paid();
  chain().drop(lost?.hash ?? '');
  chain().behave('normal');
  await hurry(app.payNow(draftTo(others()), PURPOSE));
  // Both transactions carry the same nonce, so the chain can take only one of them, even if the
  // first one turns up again.
  expect(paymentsTo(chain(), others())).toMatchObject([{ nonce: lost?.nonce }]);
  chain().isMining = true;
  await passTime(60_000);
  expect(paid()).toEqual([]);
  expect(await app.findPayment(PURPOSE.purpose)).toMatchObject({ fate: 'landed' });
});

test('a new recipient gets the money although a node still holds the first transaction', async () => {
  chain().isMining = false;
  for (const node of chain().nodes) node.fallBehind(true);
  chain().onNextSend('vanish');
  expect(await pay(PURPOSE)).toMatchObject({ kind: 'unanswered' });
  // Unlike in the test before, the first transaction is not dropped, so the new one has to push it
  // out.
  chain().behave('normal');
  await hurry(app.payNow(draftTo(others()), PURPOSE));
  chain().isMining = true;
  await passTime(3000);
  expect(paid()).toEqual([]);
  expect(paymentsTo(chain(), others())).toMatchObject([{ state: 'mined' }]);
});

test('a transaction that was replaced for a new recipient is not broadcast again', async () => {
  chain().onNextSend('swallow');
  await pay(PURPOSE);
  // The promise's callback runs at once and puts the real `resolve` here, before the lock below is
  // taken.
  let letGo = () => {};
  const isFree = new Promise<void>((resolve) => {
    letGo = resolve;
  });
  // Not awaited, because the lock is held until `letGo` is called.
  void app.withSigningLock(() => isFree, 'evm:1');
  chain().onNextSend('swallow');
  const next = app.payNow(draftTo(others()), PURPOSE);
  // `followPayments` finds the first transaction lost, and also waits for the lock.
  await passTime(5000);
  letGo();
  await hurry(next);
  await passTime(1000);
  // Whoever gets the lock second must look at the payment again. Acting on what was known before
  // the wait would bring back the replaced transaction.
  expect(paid()).toEqual([]);
  // The replacement was swallowed as well, so it arrives by being broadcast again.
  await waitUntil(() => paymentsTo(chain(), others()).length > 0);
});

test('a payment that the user discards leaves its nonce to the next one', async () => {
  chain().isMining = false;
  chain().onNextSend('vanish');
  await pay(PURPOSE);
  const [lost] = paid();
  chain().drop(lost?.hash ?? '');
  chain().behave('normal');
  app.discardIntent(app.getOutbox()[0]?.id ?? '');
  await pay();
  expect(paid()).toMatchObject([{ nonce: lost?.nonce }]);
});

describe('a payment whose purpose is over', () => {
  /** Ends the purpose. Returns a function that undoes this. */
  async function endPurpose(): Promise<() => void> {
    // The module of this run of the app.
    const { askBeforeSending } = await import('./still-wanted.ts');
    return askBeforeSending(() => Promise.reject(new Error('The transfer was cancelled.')));
  }

  test.each([
    ['the same transaction', 1],
    ['one with a higher fee', 3],
  ])('a retry sends nothing, and the next payment replaces it: %s', async (_, feeFactor) => {
    chain().isMining = false;
    chain().onNextSend('vanish');
    await pay(PURPOSE);
    const [lost] = paid();
    chain().drop(lost?.hash ?? '');
    chain().behave('normal');
    chain().raiseFees(feeFactor);
    const stopAsking = await endPurpose();
    app.retryAll();
    await waitUntil(isEmpty);
    // The purpose is over, but its earlier signed transaction may still land. `payNow` therefore
    // returns the outcome of that one, 'unanswered', instead of throwing.
    expect(await pay(PURPOSE)).toMatchObject({ kind: 'unanswered' });
    expect(paid()).toEqual([]);
    stopAsking();
    await hurry(app.payNow(draftTo(others())));
    expect(paymentsTo(chain(), others())).toMatchObject([{ nonce: lost?.nonce }]);
  });

  test('a payment that the network has lost is not sent again', async () => {
    chain().isMining = false;
    await pay(PURPOSE);
    const [lost] = paid();
    // The purpose ends before the transaction is dropped, so the attempt to broadcast it again
    // already meets the refusal.
    await endPurpose();
    chain().drop(lost?.hash ?? '');
    await passTime(30_000);
    expect(paid()).toEqual([]);
    await hurry(app.payNow(draftTo(others())));
    expect(paymentsTo(chain(), others())).toMatchObject([{ nonce: lost?.nonce }]);
  });
});

test('a stuck transfer whose purpose is over is replaced by the next payment', async () => {
  const { askBeforeSending } = await import('./still-wanted.ts');
  const { fees } = chain();
  chain().isMining = false;
  await pay(PURPOSE);
  const [stuck] = paid();
  chain().raiseFees(8);
  await waitUntil(() => app.getOutbox()[0]?.status === 'stuck');
  const stopAsking = askBeforeSending(() => Promise.reject(new Error('It was cancelled.')));
  const [entry] = app.getOutbox();
  const raise = () => app.payNow(draftTo(to), { raisesFeeOf: entry?.id ?? '' });
  // With `raisesFeeOf`, a payment that is left as it was doesn't yield the outcome of its earlier
  // transaction, so the refusal itself reaches the caller.
  await expect(hurry(raise())).rejects.toThrow('It was cancelled.');
  expect(await hurry(app.payNow(draftTo(others())))).toMatchObject({ kind: 'sent' });
  chain().isMining = true;
  await passTime(30_000);
  expect(paymentsTo(chain(), others())).toMatchObject([{ nonce: stuck?.nonce, state: 'mined' }]);
  expect(paid()).toEqual([]);
  stopAsking();
  chain().fees = fees;
});

test('a payment that the user discards while its purpose is checked is not sent again', async () => {
  const { askBeforeSending } = await import('./still-wanted.ts');
  chain().isMining = false;
  await pay(PURPOSE);
  // The id comes from the stored form, because `getOutbox()` doesn't list a payment that is on its
  // way normally.
  const [id = ''] = JSON.parse(app.outboxToJson()).map((payment: { id: string }) => payment.id);
  // The question is answered without an objection, but the payment is discarded meanwhile. The app
  // must therefore check the payment again after the answer, not just before asking.
  const stopAsking = askBeforeSending(async () => app.discardIntent(id));
  chain().drop(paid()[0]?.hash ?? '');
  await passTime(30_000);
  expect(paid()).toEqual([]);
  stopAsking();
});

test('a purpose is forgotten 30 days after its end', async () => {
  await pay(PURPOSE);
  await passTime(10_000);
  disk.outbox = app.outboxToJson();
  vi.setSystemTime(Date.now() + 29 * 24 * 3_600_000);
  await restart();
  await app.unlock();
  expect(await app.findPayment(PURPOSE.purpose)).toMatchObject({ fate: 'landed' });
  // 29 + 2 = 31 days have now passed since the payment ended, one more than a purpose is kept.
  vi.setSystemTime(Date.now() + 2 * 24 * 3_600_000);
  await restart();
  await app.unlock();
  expect(await app.findPayment(PURPOSE.purpose)).toBeNull();
});

test('an online payment is interrupted at any step: after the restart chain and app agree', {
  timeout: 120_000,
}, async () => {
  let isDead = true;
  const seen = new Set<string>();
  // Each round lets the app take one step more before it dies. The loop ends with the first round
  // in which the payment gets through without reaching its limit; `isDead` starts as true only to
  // enter the loop.
  for (let steps = 1; isDead; steps += 1) {
    // A payee of its own for each round keeps the counts apart: 10 becomes 39 times "f" and then
    // "a". Below 100 steps no two of these addresses are equal.
    const payee = `0x${steps.toString(16).padStart(40, 'f')}`;
    let left = steps;
    isDead = false;
    // With `steps` = 1 the first call returns 1 and lowers `left` to 0; the second sets `isDead`
    // and returns 0, as do the calls after it.
    const stepsLeft = () => {
      isDead ||= left <= 0;
      left -= 1;
      return isDead ? 0 : 1;
    };
    // Both apps of a round share this disk, so the second one knows just what the first had stored
    // when it stopped.
    const diskNow = { outbox: null };
    const first = await startApp({ disk: diskNow, stepsLeft });
    await first.unlock();
    let isTold = false;
    const tell = () => {
      isTold = true;
    };
    first.payNow(draftTo(payee)).then(tell, () => {});
    await waitUntil(() => isDead || isTold);
    first.end();

    const second = await startApp({ disk: diskNow });
    await second.unlock();
    await passTime(10_000);
    const [count, waiting] = [paymentsTo(chain(), payee).length, second.getOutbox().length];
    seen.add(`${count} paid, ${waiting} shown`);
    // A sum of 2 would mean that a payment is on the chain and is also offered for a retry, or was
    // made twice.
    expect(count + waiting, `after ${steps} steps`).toBeLessThan(2);
    if (isTold) expect(count).toBe(1);
    second.retryAll();
    await waitUntil(() => second.getOutbox().length === 0);
    second.end();
    // The retry must turn a waiting payment into exactly one transaction, and must not repeat one
    // that is already there.
    expect(paymentsTo(chain(), payee)).toHaveLength(count + waiting);
    expect(steps).toBeLessThan(100);
  }
  // Both ends must have occurred: a stop before anything was kept, and a stop after the payment
  // was out. Otherwise the steps would not cover the whole course.
  expect([...seen]).toEqual(expect.arrayContaining(['0 paid, 0 shown', '1 paid, 0 shown']));
});

test.each(['ended', 'locked'])(
  'the app is %s before an approved payment is signed: it waits for the user, and is paid once',
  async (change) => {
    let isAlive = true;
    const first = await startApp({ disk, stepsLeft: () => (isAlive ? 1 : 0) });
    await first.unlock();
    // Silent nodes hold the payment up before its signature, so the change hits it while it is
    // approved but unsigned.
    chain().behave('silent');
    const answer = first.payNow(draftTo(to)).catch(() => 'rejected');
    await passTime(500);
    disk.outbox = first.outboxToJson();
    first.end();
    isAlive = change === 'locked';
    // Only the locked app can still answer. `payNow` rejects there, since no form is left to show
    // an outcome, and leaves the payment parked for the user.
    if (isAlive) expect(await hurry(answer)).toBe('rejected');
    chain().behave('normal');
    const next = isAlive ? first : await startApp({ disk });
    await next.unlock();
    await passTime(10_000);
    expect(next.getOutbox()).toMatchObject([{ status: 'parked' }]);
    expect(paid()).toEqual([]);
    next.retryAll();
    await waitUntil(() => next.getOutbox().length === 0);
    await passTime(10_000);
    expect(paid()).toHaveLength(1);
    next.end();
  },
);

test('a payment that nodes have forgotten after days is not called dead: it may have landed', async () => {
  await pay(PURPOSE);
  const [payment] = paid();
  disk.outbox = app.outboxToJson();
  app.end();
  await passTime(2000);
  vi.setSystemTime(Date.now() + 3 * 24 * 3_600_000);
  chain().forgotten.add(payment?.hash ?? '');
  await restart();
  await app.unlock();
  await waitUntil(() => app.getOutbox().length > 0);
  expect(app.getOutbox()[0]?.lastError).toContain('no longer knows this payment');
  await passTime(60_000);
  // The same purpose yields the old hash instead of a new transaction. The balance below shows
  // why: the money did arrive.
  expect(await pay(PURPOSE)).toMatchObject({ kind: 'unanswered', hash: payment?.hash });
  expect(chain().balanceOf(to)).toBeGreaterThan(0n);
});

describe('a landed payment that nodes have forgotten', () => {
  const DAY_MS = 24 * 60 * 60_000;

  async function landUnseen(): Promise<void> {
    chain().isMining = false;
    await pay();
    // The hashes are forgotten before the block is mined, so no lookup can see the payment as
    // landed.
    for (const { hash } of paid()) chain().forgotten.add(hash);
    chain().mine();
    await passTime(3000);
  }

  test('is never called undeliverable by a phone that slept between two lookups', async () => {
    await landUnseen();
    vi.setSystemTime(Date.now() + DAY_MS);
    await waitUntil(() => app.getOutbox().length > 0);
    expect(app.getOutbox()[0]?.lastError).toMatch(/no longer knows this payment/);
  });

  test('is shown to the user in the end when no node can tell', async () => {
    await landUnseen();
    // Without the transaction count the app can't learn whether the nonce was used, so no evidence
    // is left either way.
    chain().refuse('eth_getTransactionCount', 'not available');
    await passTime(10 * 60_000);
    // Ten minutes of doubt are not yet shown to the user; after a further day and an hour the
    // payment must appear.
    expect(app.getOutbox()).toEqual([]);
    vi.setSystemTime(Date.now() + DAY_MS);
    await passTime(60 * 60_000);
    chain().refuse('eth_getTransactionCount', null);
    expect(app.getOutbox()[0]?.lastError).toMatch(/no longer knows this payment/);
  });
});
