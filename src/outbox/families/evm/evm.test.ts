/*
 * Plays through what can go wrong between signing a payment and its landing: refusals before
 * anything is sent, fees that rise, nodes that miscount, and broadcasts whose outcome is unclear.
 * Each test bends the simulated chain or one of its nodes, then reads the result from the outbox,
 * the chain or both. The chain is shared, so the tests undo lasting changes before they end.
 */
import { beforeEach, expect, test } from 'vitest';
import { decodeTransaction } from '../../../../sandbox/evm/transaction.ts';
import { hurry, passTime } from '../../../wallet/test-time.ts';
import { draftTo, ETH, owner, paymentsTo, waitUntil } from '../../engine/test-app.ts';
import { app, chain, to } from '../../engine/test-phone.ts';

beforeEach(async () => void (await app.unlock()));

test("ether that a contract would refuse isn't sent, and costs no fee", async () => {
  const before = chain().balanceOf(owner.address);
  // Ether carries no call data, so `readGas` turns a revert into its own text about the contract.
  chain().refuse('eth_estimateGas', 'execution reverted: no coins please');
  await expect(hurry(app.payNow(draftTo(to)))).rejects.toThrow("doesn't take this coin");
  chain().refuse('eth_estimateGas', null);
  expect(chain().balanceOf(owner.address)).toBe(before);
});

test("on a chain that was shut down the user isn't told to try again", async () => {
  const asset = { ...ETH, key: 'native-81457', chainId: 81457, chainLabel: 'Blast' };
  await expect(hurry(app.payNow(draftTo(to, { asset })))).rejects.toThrow('Blast was shut down');
});

test('a payment is shown as stuck when fees have risen above its own, whatever a single node quotes', async () => {
  const [first] = chain().nodes;
  const { fees } = chain();
  // Without new blocks the payment keeps waiting while fees rise above its price.
  chain().isMining = false;
  await hurry(app.payNow(draftTo(to)));
  // The first node goes on quoting the old fees, so "stuck" can't come from its quote.
  first?.quoteFees(fees);
  chain().raiseFees(10);
  await waitUntil(() => app.getOutbox()[0]?.status === 'stuck');
  first?.quoteFees(null);
  chain().fees = fees;
  chain().isMining = true;
  // Being stuck isn't final: once fees are back down, the payment is mined.
  await waitUntil(() => paymentsTo(chain(), to)[0]?.state === 'mined');
});

test('a single node that counts too many mined transactions leaves no payment above a nonce gap', async () => {
  const next = chain().nonceOf(owner.address);
  // If the next nonce is 7, this node claims 12. A payment with nonce 12 would wait forever for 7
  // to 11.
  chain().nodes[0]?.miscount(5, 'mined');
  await hurry(app.payNow(draftTo(to)));
  await waitUntil(() => paymentsTo(chain(), to)[0]?.state === 'mined');
  expect(paymentsTo(chain(), to)).toMatchObject([{ nonce: next }]);
  chain().nodes[0]?.miscount(0);
});

test('a node passes a payment on, and then loses its own connection: the payment is made once', async () => {
  chain().onNextSend('lose-sequencer');
  expect(await hurry(app.payNow(draftTo(to)))).toMatchObject({ kind: 'sent' });
  // Leaves time for a second payment to show up, which the list of exactly one would reveal.
  await passTime(20_000);
  expect(paymentsTo(chain(), to)).toMatchObject([{ state: 'mined' }]);
});

test('a node refuses with unknown words: the nonce is free again once no node has the payment for minutes', async () => {
  const next = chain().nonceOf(owner.address);
  chain().refuse('eth_sendRawTransaction', 'the moon is in the wrong phase');
  expect(await hurry(app.payNow(draftTo(to)))).toMatchObject({
    kind: 'unanswered',
    reason: expect.stringContaining('the moon'),
  });
  await passTime(60_000);
  // One minute is less than the two that `isRefusedAfterAll` waits, so the payment must not have
  // ended yet.
  expect(app.getOutbox()[0]?.end).toBeUndefined();
  await waitUntil(() => app.getOutbox()[0]?.end === 'expired');
  expect(app.getOutbox()[0]?.lastError).toContain('Nothing was sent');
  chain().refuse('eth_sendRawTransaction', null);
  // The amount of 5 tells this payment from the retried one below.
  await hurry(app.payNow(draftTo(to, { amountBase: '5' })));
  await waitUntil(() => app.outboxToJson().includes('"end":"landed"'));
  // The phone knows which payment has used the nonce, so the retry needn't wait for that proof.
  const startedAt = Date.now();
  app.retryAll();
  await waitUntil(() => app.getOutbox().length === 0);
  expect(Date.now() - startedAt).toBeLessThan(30_000);
  await passTime(2000);
  const paid = paymentsTo(chain(), to);
  // With a next nonce of 7, the payment of 5 takes the freed 7 and the retry gets 8.
  expect(paid).toMatchObject([{ nonce: next, value: 5n }, { nonce: next + 1 }]);
});

test('such a payment is mined after all, and nodes find it late: "Retry" makes no second payment', async () => {
  chain().refuse('eth_sendRawTransaction', 'the moon is in the wrong phase');
  await hurry(app.payNow(draftTo(to)));
  await waitUntil(() => app.getOutbox()[0]?.end === 'expired');
  chain().refuse('eth_sendRawTransaction', null);
  const [{ signed }] = JSON.parse(app.outboxToJson()).slice(-1);
  chain().findLate(60);
  // Puts the stored transaction on the chain directly, as if a node had kept it despite its
  // refusal. The outbox has already marked it as expired, and `findLate` delays the nodes in
  // finding it.
  chain().accept(await decodeTransaction(`0x${signed[0].raw}`, 1));
  chain().mine();
  app.retryAll();
  await waitUntil(() => app.getOutbox().length === 0);
  await passTime(60_000);
  // A retry signed with a fresh nonce would appear here as a second payment.
  expect(paymentsTo(chain(), to)).toHaveLength(1);
  chain().findLate(0);
});
