/*
 * Plays through a case in which hardly any coins are left for another fee. A cheap transaction
 * signed outside the outbox holds up a large payment, and cancelling it makes that payment
 * smaller. The test then compares the amount that arrives with the one the user approved.
 */
import { expect, test } from 'vitest';
import { decodeTransaction } from '../../../sandbox/evm/transaction.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { draftTo, owner, paymentsTo, waitUntil } from '../engine/test-app.ts';
import { app, chain, isEmpty, to } from '../engine/test-phone.ts';

test("after everything was sent, the waiting payment pays for cancelling another app's transaction", async () => {
  const { cancelForeign } = await import('./stuck-call.ts');
  const { fees } = chain();
  // The fee cap is one below the base fee, so the transaction can't be mined, yet it occupies a
  // nonce that the app's payment has to wait behind.
  const cheap = await owner.signTransaction({
    ...{ type: 'eip1559', chainId: 1, to, value: 0n, gas: 21_000n },
    nonce: chain().nonceOf(owner.address, true),
    maxFeePerGas: fees.baseFee - 1n,
    maxPriorityFeePerGas: fees.baseFee - 1n,
  });
  chain().accept(await decodeTransaction(cheap, 1));
  await app.unlock();
  const balance = 10n ** 17n;
  chain().setBalance(owner.address, balance);
  // This keeps back only four times the cost of a plain transfer at the present base fee, which
  // doubles below.
  const amount = balance - 21_000n * 4n * fees.baseFee;
  await hurry(app.payNow(draftTo(to, { amountBase: String(amount) })));
  await waitUntil(() => app.getOutbox()[0]?.status === 'behind');
  chain().fees = { ...fees, baseFee: 2n * fees.baseFee };

  const [entry] = app.getOutbox();
  if (!entry) throw new Error('nothing waits');
  const { draft, options, reviewed, subject } = await hurry(cancelForeign(entry));
  expect(await hurry(app.payNow(draft, { ...options, reviewed }))).toMatchObject({ kind: 'sent' });
  await waitUntil(isEmpty);
  await passTime(3000);
  const arrived = paymentsTo(chain(), to).map(({ value }) => value);
  expect(arrived).toEqual([expect.toSatisfy((value: bigint) => value > (amount * 99n) / 100n)]);
  // The user has approved exactly this amount.
  expect(JSON.stringify(subject)).toContain(`its amount becomes ${Number(arrived[0]) / 1e18} ETH`);
});
