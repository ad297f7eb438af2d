/*
 * Plays through payments that are held up on a simulated EVM chain: by risen fees, by an earlier
 * nonce, or by a transaction from another phone or app. A test signs at one fee level, moves the
 * fees or stops mining, lets test time pass, and then compares the statuses in the outbox with
 * what was mined. Payments of one account land in nonce order, so a cheap one delays those after
 * it until fees fall or another transaction takes its nonce. `hurry`, `waitUntil` and `passTime`
 * are used wherever the app has to work or wait.
 */
import { encodeFunctionData, erc20Abi } from 'viem';
import { expect, test } from 'vitest';
import { decodeTransaction } from '../../../sandbox/evm/transaction.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { draftTo, owner, payElsewhere, paymentsTo, waitUntil } from './test-app.ts';
import { app, chain, disk, isEmpty, to } from './test-phone.ts';
import { OTHER_WAITS } from './trouble-texts.ts';

const statuses = () => app.getOutbox().map(({ status }) => status);
/**
 * Looks at the first entry only, so the payment that is expected to get stuck has to be the first
 * in the outbox.
 */
const isStuck = () => statuses()[0] === 'stuck';
const fallFees = () => {
  chain().fees = chain().network.fees;
};

/** Signs a payment for another phone at today's fee. Returns the bytes. */
async function handOver(amountBase: string): Promise<string> {
  const [{ warmEvm }, { signHardSend }] = await Promise.all([
    import('../../chains/state/evm-state.ts'),
    import('../hand-off/sign-hard-send.ts'),
  ]);
  // Hand-offs are signed from the stored state of the account, so that state has to be loaded
  // first.
  await hurry(warmEvm(1, owner.address));
  await hurry(signHardSend(draftTo(to, { amountBase })));
  const entry = app.getOutbox().at(-1);
  return entry?.kind === 'hard' ? entry.raw : '';
}

/**
 * The sort has no compare function, so it orders the amounts as text: 1000 comes before 7. The
 * result tells which payments were mined, not in which order.
 */
const landed = () =>
  paymentsTo(chain(), to)
    .filter(({ state }) => state === 'mined')
    .map(({ value }) => Number(value))
    .sort();

test('fees rise above a hand-off: the payment behind it is shown as delayed, and a higher fee frees both', async () => {
  await app.unlock();
  chain().isMining = false;
  const carried = await handOver('1');
  chain().raiseFees(20);
  await waitUntil(isStuck);
  // The new payment takes the nonce after the stuck one. It counts as sent, with the delay told to
  // the caller.
  const next = await hurry(app.payNow(draftTo(to, { amountBase: '2' })));
  expect(next).toMatchObject({ kind: 'sent', delay: 'behind' });
  expect(statuses()).toEqual(['stuck', 'behind']);
  chain().isMining = true;
  // Blocks are mined again, yet nothing lands: the first payment is too cheap, and the second
  // can't pass it.
  await passTime(60_000);
  expect([landed(), statuses()]).toEqual([[], ['stuck', 'behind']]);

  const [first] = app.getOutbox();
  const raisesFeeOf = first?.id ?? '';
  // Same recipient and amount, but signed at today's fee and with the nonce of the hand-off. Once
  // it is mined, payment 2 is next in line.
  const raised = await hurry(app.payNow(draftTo(to, { amountBase: '1' }), { raisesFeeOf }));
  expect(raised).toMatchObject({ kind: 'sent' });
  // The other phone comes too late with the old transaction.
  await expect(
    decodeTransaction(`0x${carried}`, 1).then((tx) => chain().accept(tx)),
  ).rejects.toThrow();
  await waitUntil(isEmpty);
  await passTime(3000);
  expect(landed()).toEqual([1, 2]);
});

test('a parked hand-off never replaces the payment that came after it', async () => {
  await app.unlock();
  chain().isMining = false;
  // The hand-off never reaches a node, so its nonce looks unused to the chain.
  chain().refuse('eth_sendRawTransaction', 'busy');
  await handOver('1');
  const id = app.getOutbox()[0]?.id ?? '';
  // Parking gives up the nonce, and payment 2 takes it below.
  app.markParked(id, 'Tried 5 times');
  await passTime(60_000);
  chain().refuse('eth_sendRawTransaction', null);
  expect(await hurry(app.payNow(draftTo(to, { amountBase: '2' })))).toMatchObject({ kind: 'sent' });
  app.retryIntent(id);
  // The retried hand-off has the same nonce as payment 2, which is still pending. It has to wait
  // with this text, because broadcasting it could push payment 2 out.
  await waitUntil(() => app.getOutbox()[0]?.lastError === OTHER_WAITS);
  chain().isMining = true;
  await passTime(3000);
  expect(landed()).toEqual([2]);
});

test("a hand-off doesn't replace a payment of another phone that waits with its nonce", async () => {
  chain().isMining = false;
  await app.unlock();
  chain().refuse('eth_sendRawTransaction', 'busy');
  // The hand-off is signed while fees are high, and the other phone pays after they have fallen.
  // With the higher fee, nodes could take the hand-off as a replacement, so it is up to the app to
  // hold it back.
  chain().raiseFees(100);
  await handOver('1');
  fallFees();
  await payElsewhere(chain());
  const [other] = chain().transactions.slice(-1);
  chain().refuse('eth_sendRawTransaction', null);
  // Nodes accept transactions again, which gives the outbox three minutes in which it could send
  // the hand-off. The other payment must still be pending afterwards.
  await passTime(3 * 60_000);
  expect(chain().transaction(other?.hash ?? '')?.state).toBe('pending');
});

test('a node that is behind takes a hand-off that had lost its nonce: the user reads again that it is lost', async () => {
  await app.unlock();
  const [behind, ...others] = chain().nodes;
  chain().refuse('eth_sendRawTransaction', 'busy');
  await handOver('1');
  // This node doesn't see the payment from elsewhere that uses up the nonce, so to it the hand-off
  // still looks valid.
  behind?.standStill(true);
  await payElsewhere(chain());
  // Both are needed: "parked" alone would also fit a hand-off that failed for another reason and
  // may still land.
  const isLost = () =>
    app.getOutbox()[0]?.status === 'parked' && app.getOutbox()[0]?.end === 'dead';
  await waitUntil(isLost);
  // Leaves only the outdated node to answer, so the retry is accepted.
  for (const node of others) node.behave('gone');
  chain().refuse('eth_sendRawTransaction', null);
  app.retryAll();
  // Empty means that the hand-off counts as sent, not that it has landed. It is still looked up,
  // which is how it returns as lost once the other nodes answer.
  await waitUntil(isEmpty);
  for (const node of others) node.behave('normal');
  behind?.standStill(false);
  await waitUntil(isLost);
  expect(landed()).toEqual([]);
});

test('a sent payment is shown as stuck while fees are above its own', async () => {
  await app.unlock();
  chain().isMining = false;
  expect(await hurry(app.payNow(draftTo(to)))).toEqual(
    expect.objectContaining({ delay: undefined }),
  );
  // A sent payment without a delay isn't listed in the outbox; it shows up again once it is stuck.
  expect(statuses()).toEqual([]);
  chain().raiseFees(20);
  chain().isMining = true;
  await waitUntil(isStuck);
  fallFees();
  await waitUntil(isEmpty);
  await passTime(3000);
  expect(landed()).toEqual([1000]);
});

test('the form warns once before it puts a payment behind a stuck one', async () => {
  const { evmForm } = await import('../form/evm.ts');
  await app.unlock();
  chain().isMining = false;
  await hurry(app.payNow(draftTo(to)));
  await handOver('2');
  chain().raiseFees(20);
  // Nothing waits for the stuck status beforehand. The first review has to notice it by itself,
  // and the second one, with the same draft, goes through.
  await expect(hurry(evmForm.review(draftTo(to)))).rejects.toThrow('is held up');
  expect(statuses()).toContain('stuck');
  expect(await hurry(evmForm.review(draftTo(to)))).toHaveProperty('reviewed');
});

test('a payment behind another app’s stuck transaction is called sent for a few minutes at most', async () => {
  // Signed with the same account but outside this app, so the outbox has no entry for it. At 1000
  // wei per gas it stays pending and holds the lowest open nonce.
  const cheap = await owner.signTransaction({
    ...{ type: 'eip1559', chainId: 1, to, value: 7n, gas: 21_000n },
    nonce: chain().nonceOf(owner.address, true),
    maxFeePerGas: 1000n,
    maxPriorityFeePerGas: 1000n,
  });
  chain().accept(await decodeTransaction(cheap, 1));
  await app.unlock();
  expect(await hurry(app.payNow(draftTo(to)))).toMatchObject({ kind: 'sent' });
  await passTime(10 * 60_000);
  expect(statuses()).toEqual(['behind']);
  // The base fee of 10 wei is below the 1000 wei that the foreign transaction offers, so it is
  // mined and the payment behind it follows.
  chain().fees = { ...chain().fees, baseFee: 10n };
  await waitUntil(isEmpty);
  expect(landed()).toEqual([1000, 7]);
});

test('the transaction of another app that holds a payment up can be cancelled', async () => {
  const { cancelForeign } = await import('../form/stuck-call.ts');
  const before = chain().fees;
  // One wei below the base fee: enough to be kept as pending, too little to be mined.
  const cheap = await owner.signTransaction({
    ...{ type: 'eip1559', chainId: 1, to, value: 7n, gas: 21_000n },
    nonce: chain().nonceOf(owner.address, true),
    maxFeePerGas: before.baseFee - 1n,
    maxPriorityFeePerGas: before.baseFee - 1n,
  });
  chain().accept(await decodeTransaction(cheap, 1));
  await app.unlock();
  await hurry(app.payNow(draftTo(to)));
  await waitUntil(() => statuses()[0] === 'behind');
  const [entry] = app.getOutbox();
  if (!entry) throw new Error('nothing waits');
  // The entry passed in is the payment that waits, not the transaction that blocks it. The result
  // replaces the blocker.
  const { draft, options, reviewed } = await hurry(cancelForeign(entry));
  expect(await hurry(app.payNow(draft, { ...options, reviewed }))).toMatchObject({ kind: 'sent' });
  await waitUntil(isEmpty);
  await passTime(3000);
  // The 7 of the other app is missing, because the cancellation took its nonce.
  expect(landed()).toEqual([1000]);
  // By now only a payment of this app waits, which must not be replaced.
  chain().isMining = false;
  await hurry(app.payNow(draftTo(to, { amountBase: '3' })));
  await expect(hurry(cancelForeign(entry))).rejects.toThrow(OTHER_WAITS);
});

test('a higher fee that the account cannot pay changes nothing', async () => {
  await app.unlock();
  chain().isMining = false;
  await hurry(app.payNow(draftTo(to)));
  chain().raiseFees(20);
  await waitUntil(isStuck);
  const coins = chain().balanceOf(owner.address);
  chain().setBalance(owner.address, 1000n);
  // Comparing the whole stored outbox would also reveal a signature that was kept although the
  // payment failed.
  const before = app.outboxToJson();
  const raisesFeeOf = app.getOutbox()[0]?.id ?? '';
  await expect(hurry(app.payNow(draftTo(to), { raisesFeeOf }))).rejects.toThrow(
    'Insufficient funds',
  );
  expect(app.outboxToJson()).toBe(before);
  // An id that isn't in the outbox must fail too, rather than become an additional payment.
  await expect(hurry(app.payNow(draftTo(to), { raisesFeeOf: 'gone' }))).rejects.toThrow(
    'no longer',
  );
  chain().setBalance(owner.address, coins);
  fallFees();
});

test('a stuck call can be sent again with a higher fee; once it is outdated, it can only be cancelled', async () => {
  const { raiseCall, cancelCall } = await import('../form/stuck-call.ts');
  await app.unlock();
  const usdc = chain().token('USDC');
  const data = encodeFunctionData({ abi: erc20Abi, functionName: 'approve', args: [to, 7n] });
  const sign = app.signEvmCall({ to: usdc.address, value: '0x0', data });
  const draft = draftTo(usdc.address, { amountBase: '0' });
  // Passes on the options and the review exactly as the form built them, so that `payNow` knows
  // what it replaces.
  const solve = async (build: typeof raiseCall) => {
    const [entry] = app.getOutbox();
    if (entry?.kind !== 'intent') throw new Error('nothing is stuck');
    const { draft: next, options, reviewed } = await hurry(build(entry));
    return hurry(app.payNow(next, { ...options, reviewed }));
  };
  // The call is signed at low fees while no block is mined; fees rise before mining goes on, so it
  // can't slip into a block first.
  const callAndWait = async (purpose: string) => {
    fallFees();
    chain().isMining = false;
    await hurry(app.payNow(draft, { sign, purpose }));
    chain().raiseFees(20);
    chain().isMining = true;
    await waitUntil(isStuck);
  };

  await callAndWait('swap:1');
  expect(await solve(raiseCall)).toMatchObject({ kind: 'sent' });
  await waitUntil(isEmpty);
  await passTime(3000);
  expect(chain().transactions.at(-1)?.state).toBe('mined');
  expect(usdc.allowance(owner.address, to)).toBe(7n);

  // Back to 0, so that an allowance of 0 at the end proves that the second call never ran. It also
  // needs its own purpose, since two payments in the list can't share one.
  usdc.setAllowance(owner.address, to, 0n);
  await callAndWait('swap:2');
  // Ten minutes make the call outdated. From then on its fee can't be raised, but its nonce can
  // still be freed.
  await passTime(10 * 60_000);
  await expect(solve(raiseCall)).rejects.toThrow('make a new one');
  expect(await solve(cancelCall)).toMatchObject({ kind: 'sent' });
  fallFees();
  await passTime(60_000);
  expect(chain().transactions.at(-1)?.state).toBe('mined');
  expect([isEmpty(), usdc.allowance(owner.address, to)]).toEqual([true, 0n]);
  // No delay: the cancelled call leaves no gap or waiting nonce behind.
  expect(await hurry(app.payNow(draftTo(to)))).toMatchObject({ kind: 'sent', delay: undefined });
});

test('an outdated call behind a stuck payment can be cancelled, although its own fee is high', async () => {
  const { cancelCall } = await import('../form/stuck-call.ts');
  await app.unlock();
  chain().isMining = false;
  await hurry(app.payNow(draftTo(to)));
  // The call is signed at a higher fee than the payment before it. Later the fees settle between
  // the two, so the payment is stuck while the call only waits behind it.
  chain().raiseFees(10);
  const sign = app.signEvmCall({ to, value: '0x7', data: '0x12' });
  await hurry(app.payNow(draftTo(to, { amountBase: '7' }), { sign }));
  fallFees();
  chain().raiseFees(3);
  await passTime(20 * 60_000);
  expect(statuses()).toEqual(['stuck', 'behind']);
  const [, call] = app.getOutbox();
  if (call?.kind !== 'intent') throw new Error('nothing waits');
  // The replacement has to outbid the call's own fee, which is above today's.
  const { draft, options, reviewed } = await hurry(cancelCall(call));
  const end = await hurry(app.payNow(draft, { ...options, reviewed }));
  // The cancellation takes the call's nonce, so it waits behind the same stuck payment.
  expect(end).toMatchObject({ kind: 'sent', delay: 'behind' });
  fallFees();
  chain().isMining = true;
  await passTime(20 * 60_000);
  expect([landed(), isEmpty()]).toEqual([[1000], true]);
});

test('a failed cancellation leaves the call unchanged', async () => {
  const { cancelCall } = await import('../form/stuck-call.ts');
  await app.unlock();
  chain().isMining = false;
  const sign = app.signEvmCall({ to, value: '0x7', data: '0x12' });
  await hurry(app.payNow(draftTo(to, { amountBase: '7' }), { sign }));
  chain().raiseFees(20);
  await passTime(11 * 60_000);
  // Taken after the wait, because the time that passes changes the entry.
  const before = app.getOutbox();
  const [entry] = before;
  if (entry?.kind !== 'intent') throw new Error('nothing waits');
  const { draft, options, reviewed } = await hurry(cancelCall(entry));
  // A signature is stored before its first broadcast. If that fails, nothing may go out, and the
  // old call must stay as it was.
  disk.isFull = true;
  await expect(hurry(app.payNow(draft, { ...options, reviewed }))).rejects.toThrow(
    'Nothing was sent',
  );
  expect(app.getOutbox()).toEqual(before);
  fallFees();
  chain().isMining = true;
  await passTime(10 * 60_000);
  // The original transaction is still valid and lands once fees have fallen.
  expect([landed(), isEmpty()]).toEqual([[7], true]);
});

test('a payment that nodes refuse as too cheap is sent again once fees have fallen', async () => {
  await app.unlock();
  await handOver('5');
  chain().raiseFees(20);
  // Nodes refuse the bytes outright here instead of keeping them as pending. The text marks a fee
  // problem, so the hand-off becomes "stuck" and isn't parked.
  const refusal = 'max fee per gas less than block base fee: maxFeePerGas: 1, baseFee: 2';
  chain().refuse('eth_sendRawTransaction', refusal);
  await waitUntil(isStuck);
  await passTime(10 * 60_000);
  // Still "stuck" after ten minutes of refusals: it goes on waiting for lower fees without the
  // user.
  expect(statuses()).toEqual(['stuck']);
  chain().refuse('eth_sendRawTransaction', null);
  fallFees();
  await waitUntil(isEmpty);
  await passTime(3000);
  expect(landed()).toEqual([5]);
});
