/*
 * Discards payments while the simulated chain mines nothing, then lets it mine again. A discarded
 * payment was already broadcast, so it can still land: either the next payment has to take its
 * place, or the balance has to count it exactly once.
 */
import { afterEach, expect, test } from 'vitest';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';
import { draftTo, owner, paymentsTo, startApp, type TestApp } from './test-app.ts';

const world = startTestWorld();
let app: TestApp;
afterEach(() => app.end());

test('the next payment replaces a discarded one that still waits in the network', async () => {
  app = await startApp({ disk: { outbox: null } });
  const chain = world.services.evm.chain(1);
  const to = `0x${'cd'.repeat(20)}`;
  await app.unlock();
  chain.isMining = false;
  await hurry(app.payNow(draftTo(to, { amountBase: '1' })));
  app.discardIntent(JSON.parse(app.outboxToJson())[0].id);
  await hurry(app.payNow(draftTo(to, { amountBase: '2' })));
  chain.isMining = true;
  await passTime(60_000);
  // If the second payment had a nonce of its own, both would be mined and the list would be 1n,
  // 2n.
  expect(paymentsTo(chain, to).map(({ value }) => value)).toEqual([2n]);
});

test('a discarded payment that still lands is subtracted from the balance once', async () => {
  app = await startApp({ disk: { outbox: null } });
  const chain = world.services.evm.chain(1);
  await app.unlock();
  app.ensureBalances({ ethereum: owner.address.toLowerCase() });
  const readAgain = () => hurry(app.readOwnAgain(new Set(['native-1'])));
  await readAgain();
  chain.isMining = false;
  const draft = draftTo(`0x${'ab'.repeat(20)}`, { amountBase: String(10n ** 17n) });
  await hurry(app.payNow(draft, { purpose: 'etransfer:1' }));
  const [payment] = JSON.parse(app.outboxToJson());
  app.discardIntent(payment.id);
  // By now the payment is looked up only rarely.
  await passTime(900_000);
  const shown = new Set<string>();
  app.subscribeBalance(() => shown.add(app.getBalanceOf('native-1')?.balance ?? ''));
  chain.isMining = true;
  await passTime(2000);
  await readAgain();
  // These 900 s exceed the longest gap of 600 s between two lookups, so the outbox learns of the
  // landing after the balance has already been read with it. Subtracting the payment again at
  // either moment would add a second value to `shown`.
  await passTime(900_000);
  expect([...shown]).toEqual([String(chain.balanceOf(owner.address))]);
});
