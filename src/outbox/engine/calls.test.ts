/*
 * Runs contract calls through the payment engine against a simulated chain whose mining, answers
 * and clock the tests control. Each call is a token approval signed by a function that the caller
 * hands in, so the allowance shows whether it took effect, while hashes and nonces show whether it
 * was repeated, replaced or signed anew. Most cases follow one pattern: stop mining, make the
 * network forget a transaction, let time pass, then compare the outbox with the chain.
 */
import { encodeFunctionData, erc20Abi } from 'viem';
import { beforeEach, expect, test, vi } from 'vitest';
import { hurry, passTime } from '../../wallet/test-time.ts';
import type { PaymentFamily, PayOptions, Signed } from './payment.ts';
import { draftTo, owner, payElsewhere, paymentsTo, waitUntil } from './test-app.ts';
import { app, chain, disk, firstError, isEmpty, restart, to } from './test-phone.ts';

const usdc = () => chain().token('USDC');

// Vitest would run a returned function as a cleanup, so the result of the unlock is dropped.
beforeEach(async () => void (await app.unlock()));

/** A call that lets another account take tokens. The call itself pays nothing. */
const approval = () => ({
  to: usdc().address,
  value: '0x0',
  data: encodeFunctionData({
    abi: erc20Abi,
    functionName: 'approve',
    args: [to, 7n],
  }),
});
const draft = (amountBase = '0') => draftTo(usdc().address, { amountBase });
/**
 * The options may replace the title but not the signer, because `sign` is spread last.
 */
const call = (sign: PaymentFamily['sign'], options: PayOptions = {}, amountBase = '0') =>
  hurry(app.payNow(draft(amountBase), { title: 'Allow {symbol}', ...options, sign }));
const allowance = () => usdc().allowance(owner.address, to);

test('a contract call without an amount is sent', async () => {
  expect(await call(app.signEvmCall(approval()))).toMatchObject({ kind: 'sent' });
  await passTime(3000);
  expect(allowance()).toBe(7n);
});

test("a lost call is sent again unchanged, also after a restart, and its amount isn't paid to another address", async () => {
  chain().isMining = false;
  chain().onNextSend('vanish');
  // The payment states an amount of 500, but the call itself has a value of zero. If the app made
  // a plain payment from the draft, the coins of the token contract would grow.
  const coins = chain().balanceOf(usdc().address);
  const takes = [{ key: 'native-1', amountBase: '500' }];
  const lostCall = call(app.signEvmCall(approval()), { takes }, '500');
  expect(await lostCall).toMatchObject({ kind: 'unanswered' });
  const [lost] = paymentsTo(chain(), usdc().address).slice(-1);
  chain().drop(lost?.hash ?? '');
  chain().behave('normal');
  chain().isMining = true;
  disk.outbox = app.outboxToJson();
  await restart();
  expect(app.getOutbox()).toMatchObject([{ status: 'parked', title: 'Allow {symbol}', takes }]);
  await app.unlock();
  await waitUntil(isEmpty);
  await passTime(3000);
  // An equal hash means that the stored bytes went out again; a new signature with another nonce
  // or fee would have another hash.
  expect(paymentsTo(chain(), usdc().address).at(-1)?.hash).toBe(lost?.hash);
  expect(allowance()).toBe(7n);
  expect(chain().balanceOf(usdc().address)).toBe(coins);
});

test("without a network, the user doesn't read that an outdated call will still be sent", async () => {
  chain().onNextSend('lose');
  await call(app.signEvmCall(approval()));
  expect(firstError()).toContain('The app sends it again');
  await passTime(20 * 60_000);
  expect(firstError()).toContain('its price is out of date');
});

test('a call whose nonce was taken can only be signed again by its caller', async () => {
  chain().isMining = false;
  await call(app.signEvmCall(approval()), {}, '500');
  chain().drop(chain().transactions.at(-1)?.hash ?? '');
  // Another transaction of the same account takes the nonce, so the dropped call can't land any
  // more.
  await payElsewhere(chain());
  chain().isMining = true;
  await waitUntil(() => app.getOutbox()[0]?.status === 'parked');
  const before = chain().transactions.length;
  app.retryAll();
  await waitUntil(() => app.getOutbox()[0]?.status === 'parked');
  expect(app.getOutbox()[0]?.lastError).toContain('from where it was started');
  // The queue holds no signer for this call, so the retry must end in an error without a new
  // transaction.
  expect(chain().transactions).toHaveLength(before);
});

test('an outdated call that the network loses is not sent again, and its nonce is free', async () => {
  chain().isMining = false;
  await call(app.signEvmCall(approval()));
  const [lost] = chain().transactions.slice(-1);
  if (!lost) throw new Error('nothing was sent');
  const isThere = () => chain().transactions.at(-1)?.state === 'pending';
  // Each loss is followed by six minutes in which the app could broadcast again. The first happens
  // at once and is repaired; the second comes when the call is ten minutes old, and the call stays
  // away.
  const lose = async () => {
    chain().drop(lost.hash);
    await passTime(6 * 60_000);
  };
  await lose();
  expect(isThere()).toBe(true);
  await passTime(4 * 60_000);
  await lose();
  app.retryAll();
  await passTime(60_000);
  expect(app.getOutbox()).toMatchObject([{ lastError: expect.stringContaining('make a new one') }]);
  expect(isThere()).toBe(false);

  // A node that still has the call broadcasts it, and it lands. The app must not have called it failed.
  chain().accept(lost);
  await passTime(10 * 60_000);
  expect(isEmpty()).toBe(true);
  // The call is lost once more after the outbox was emptied, so the next call has to find the
  // nonce free again.
  await lose();
  await passTime(10 * 60_000);

  expect(await call(app.signEvmCall(approval()))).toMatchObject({ kind: 'sent' });
  // The new call takes the nonce of the lost one, so at most one of the two can ever be mined.
  expect(chain().transactions.at(-1)).toMatchObject({ state: 'pending', nonce: lost.nonce });
  chain().isMining = true;
  await passTime(20 * 60_000);
  expect(app.getOutbox()).toMatchObject([{ end: 'dead' }]);
});

test.each(['waits in the outbox', 'was discarded'])(
  'an outdated call that %s is replaced by the next one, even if a node still has it',
  async (what) => {
    chain().isMining = false;
    await call(app.signEvmCall(approval()));
    const [old] = chain().transactions.slice(-1);
    if (!old) throw new Error('nothing was sent');
    await passTime(11 * 60_000);
    chain().drop(old.hash);
    await passTime(10 * 60_000);
    expect(app.getOutbox()).toMatchObject([{ status: 'parked' }]);
    if (what === 'was discarded') app.discardIntent(app.getOutbox()[0]?.id ?? '');
    // The node has the old call again before the new one is signed, which makes the two compete
    // for one nonce.
    chain().accept(old);
    expect(await call(app.signEvmCall(approval()))).toMatchObject({ kind: 'sent' });
    chain().isMining = true;
    await passTime(3000);
    const both = [chain().transaction(old.hash), chain().transactions.at(-1)];
    expect(both).toMatchObject([{ state: 'replaced' }, { state: 'mined', nonce: old.nonce }]);
  },
);

test('an outdated call that only waits for an earlier payment is never called given up', async () => {
  chain().isMining = false;
  await call(app.signEvmCall(approval()));
  const [first] = chain().transactions.slice(-1);
  await call(app.signEvmCall(approval()));
  await passTime(11 * 60_000);
  // Only the first call disappears. The second is just as old, but the network still has it, and
  // it can land once the nonce before it is used.
  chain().drop(first?.hash ?? '');
  await passTime(20 * 60_000);
  expect(app.getOutbox()).toMatchObject([{ status: 'parked' }, { status: 'behind' }]);
});

test('the caller gets each signature before the network does, and can stop the payment', async () => {
  const known: string[] = [];
  const isUnsent = () => chain().transactions.every(({ hash }) => hash !== `0x${known.at(-1)}`);
  const sign = app.signEvmCall(approval());
  const outcome = await call(sign, {
    async onSigned(txid) {
      known.push(txid);
      // The callback stays open for a second, so a broadcast that didn't wait for it would show up
      // on the chain.
      await passTime(1000);
      expect(isUnsent()).toBe(true);
    },
  });
  expect(outcome).toMatchObject({ hash: `0x${known[0]}` });

  // Not an `Error`, and compared by identity: whatever the caller throws has to come back as the
  // same object, neither wrapped nor translated.
  const error = { anything: 'at all' };
  const refuse = async (txid: string) => {
    known.push(txid);
    throw error;
  };
  await expect(call(sign, { onSigned: refuse })).rejects.toBe(error);
  await expect(call(() => Promise.reject(error))).rejects.toBe(error);
  // Time for the queue to act, in case a stopped payment had been left in it.
  await passTime(10_000);
  expect(isUnsent()).toBe(true);
  expect(isEmpty()).toBe(true);
});

test('a call is signed with the nonce that was shown, or not at all', async () => {
  const nonce = await hurry(app.freeEvmNonce(1, owner.address));
  expect(Number(nonce)).toBe(chain().nonceOf(owner.address, true));
  const sign = app.signEvmCall({ ...approval(), nonce });
  // This payment takes the nonce that was read above, so the call that insists on it has to be
  // rejected.
  await hurry(app.payNow(draftTo(to)));
  await expect(call(sign)).rejects.toMatchObject({ kind: 'changed' });
  expect(allowance()).toBe(0n);
  const next = await hurry(app.freeEvmNonce(1, owner.address));
  expect(await call(app.signEvmCall({ ...approval(), nonce: next }))).toMatchObject({
    kind: 'sent',
  });
});

test('a node that is behind causes no nonce to be used twice; after two minutes its count is trusted', async () => {
  await hurry(app.payNow(draftTo(to)));
  await passTime(10_000);
  // The last nonce that was used. If the account has used 0 to 4, the node now offers 4 again; the
  // app must answer 5 at first, and 4 only after the two minutes.
  const used = chain().nonceOf(owner.address) - 1;
  const count = vi.spyOn(chain(), 'nonceOf').mockReturnValue(used);
  const next = async () => Number(await hurry(app.freeEvmNonce(1, owner.address)));
  expect(await next()).toBe(used + 1);
  await passTime(120_000);
  expect(await next()).toBe(used);
  count.mockRestore();
});

test('two payments never share an id or a nonce: the second is signed again', async () => {
  const made: Signed[] = [];
  const sign = app.signEvmCall(approval());
  const first = await call(async (...args) => {
    const signed = await sign(...args);
    made.push(signed);
    return signed;
  });
  const [taken] = made;
  if (!taken) throw new Error('nothing was signed');
  // Taken from the end: first the old nonce under a new id, then the exact old signature. Both
  // must be turned down before the third try reaches the real signer.
  const bad = [taken, { ...taken, txid: 'ab'.repeat(32) }];
  const second = await call(async (...args) => bad.pop() ?? sign(...args));
  expect(second).toMatchObject({ kind: 'sent' });
  expect(second).not.toEqual(first);
  const both = chain().transactions.slice(-2);
  expect([first, second]).toMatchObject(both.map(({ hash }) => ({ hash })));
});

test('a job that holds the signing lock can pay without waiting for itself', async () => {
  const next = chain().nonceOf(owner.address, true);
  // Both payments start together inside the job that holds the lock. Without `turn` they would
  // wait for the job, which itself waits for them; with it they still go one after the other, as
  // the consecutive nonces show.
  await hurry(
    app.withSigningLock((turn) =>
      Promise.all(
        ['1', '2'].map((amount) => app.payNow(draftTo(to, { amountBase: amount }), { turn })),
      ),
    ),
  );
  expect(paymentsTo(chain(), to)).toMatchObject([{ nonce: next }, { nonce: next + 1 }]);
});
