/*
 * Runs `signAndBroadcast` in a test app whose nodes never answer the gas estimate of one
 * particular trade. That keeps the trade pending, so the tests can see what happens meanwhile:
 * another payment on the same chain overtakes it, or the wallet is locked and unlocked again.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { draftTo, ETH, owner, startApp, type TestApp } from '../../outbox/engine/test-app.ts';
import { httpRequest } from '../../platform/http.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';

const TRADE = {
  asset: ETH,
  amountBase: '0',
  from: owner.address.toLowerCase(),
  tx: { to: `0x${'ab'.repeat(20)}`, value: '0x0', data: '0x12345678', gas: '0x15f90' },
} as const;

startTestWorld();
let app: TestApp;
beforeEach(async () => {
  app = await startApp({
    disk: { outbox: null },
    // No node answers what gas the trade needs.
    request: (url, init) => {
      // Matches by the trade's calldata, so gas estimates for other payments still reach the
      // simulated nodes.
      const isTrial = /eth_estimateGas.*0x12345678/.test(String(init?.body));
      return isTrial ? new Promise(() => {}) : httpRequest(url, init);
    },
  });
});
afterEach(() => app.end());

test('while nodes are silent about the gas of a trade, other payments of the chain go out', async () => {
  await app.unlock();
  const { signAndBroadcast } = await import('./sign-and-broadcast.ts');
  // Filled in the order in which the two finish, whatever order they were started in.
  const ends: string[] = [];
  const trade = signAndBroadcast(TRADE);
  const payment = app.payNow(draftTo(TRADE.tx.to));
  await hurry(
    Promise.all([trade.then(() => ends.push('trade')), payment.then(() => ends.push('payment'))]),
  );
  expect(ends).toEqual(['payment', 'trade']);
});

test('a trade that was approved before the wallet was locked is not sent after the next unlock', async () => {
  const token = await app.unlock();
  const { signAndBroadcast } = await import('./sign-and-broadcast.ts');
  // Both results become text: a trade that was sent after all would yield its `kind`, which
  // doesn't match /locked/.
  const trade = signAndBroadcast(TRADE).then(
    ({ kind }) => kind,
    (error: Error) => error.message,
  );
  await passTime(1000);
  app.end();
  await app.core.lock(token);
  await passTime(3000);
  await app.unlock();
  expect(await hurry(trade)).toMatch(/locked/);
});
