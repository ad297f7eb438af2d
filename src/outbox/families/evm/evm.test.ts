import { beforeEach, expect, test } from 'vitest';
import { hurry } from '../../../wallet/test-time.ts';
import { draftTo, ETH, owner, paymentsTo, waitUntil } from '../../engine/test-app.ts';
import { app, chain, to } from '../../engine/test-phone.ts';

beforeEach(async () => void (await app.unlock()));

test("ether that a contract would refuse isn't sent, and costs no fee", async () => {
  const before = chain().balanceOf(owner.address);
  chain().refuse('eth_estimateGas', 'execution reverted: no coins please');
  await expect(hurry(app.payNow(draftTo(to)))).rejects.toThrow("doesn't take this coin");
  // Other errors of the gas estimate don't stop a payment.
  chain().refuse('eth_estimateGas', 'busy');
  expect(chain().balanceOf(owner.address)).toBe(before);
  expect(await hurry(app.payNow(draftTo(to)))).toMatchObject({ kind: 'sent' });
  chain().refuse('eth_estimateGas', null);
});

test("on a chain that was shut down the user isn't told to try again", async () => {
  const asset = { ...ETH, key: 'native-81457', chainId: 81457, chainLabel: 'Blast' };
  await expect(hurry(app.payNow(draftTo(to, { asset })))).rejects.toThrow('Blast was shut down');
});

test('a payment is shown as stuck when fees have risen above its own, whatever a single node quotes', async () => {
  const [first] = chain().nodes;
  const { fees } = chain();
  chain().isMining = false;
  await hurry(app.payNow(draftTo(to)));
  first?.quoteFees(fees);
  chain().raiseFees(10);
  await waitUntil(() => app.getOutbox()[0]?.status === 'stuck');
  first?.quoteFees(null);
  chain().fees = fees;
  chain().isMining = true;
  await waitUntil(() => paymentsTo(chain(), to)[0]?.state === 'mined');
});
