/*
 * Pays through a running test app and checks the simulated chain: the reported hash belongs to the
 * payment found there, the queue stays empty, and simultaneous payments get consecutive nonces.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { hurry, passTime } from '../wallet/test-time.ts';
import { startTestWorld } from '../wallet/test-world.ts';
import { draftTo, owner, paymentsTo, startApp, type TestApp } from './test-app.ts';

const world = startTestWorld();
const chain = () => world.services.evm.chain(1);

let people = 0;
let to = '';
let disk: { outbox: string | null };
let app: TestApp;

beforeEach(async () => {
  people += 1;
  // The tests share one chain, so each pays an address of its own: the first gets 39 times the
  // digit d, then 1.
  to = `0x${people.toString(16).padStart(40, 'd')}`;
  disk = { outbox: null };
  app = await startApp({ disk });
  await app.unlock();
});
afterEach(async () => {
  app.end();
  chain().behave('normal');
  chain().fees = chain().network.fees;
  chain().isMining = true;
  await passTime(2000);
});

test('an online payment is on the chain, and nothing waits in the queue', async () => {
  const outcome = await hurry(app.payNow(draftTo(to)));
  const [payment] = paymentsTo(chain(), to);
  expect(outcome).toMatchObject({ kind: 'sent', hash: payment?.hash });
  expect(app.getOutbox()).toEqual([]);
});

test('payments made together follow each other', async () => {
  // Read before the payments start. If it is 7, they must take 7, 8 and 9, with none shared or
  // skipped.
  const next = chain().nonceOf(owner.address, true);
  const pay = (amountBase: string) => app.payNow(draftTo(to, { amountBase }));
  await hurry(Promise.all([pay('1'), pay('2'), pay('3')]));
  expect(paymentsTo(chain(), to).map(({ nonce }) => nonce)).toEqual([next, next + 1, next + 2]);
});
