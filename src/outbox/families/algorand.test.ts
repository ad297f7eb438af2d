/*
 * Runs the Algorand payment family against a simulated ledger through one shared `phone`, from
 * payment to landing, expiry, fees and refusals. The tests turn the ledger's settings and move the
 * clock, then compare what the friend received or what the outbox shows. The last test bypasses
 * the ledger and feeds node answers straight to `broadcast`.
 */
import { expect, test, vi } from 'vitest';
import type { Services } from '../../../sandbox/services.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { waitUntil } from '../engine/test-app.ts';
import { testAccountCoin } from './test-account-coin.ts';

const FRIEND = 'GD64YIY3TWGDMCNPP553DZPPR6LDUSFQOIJVFDPPXWEG3FVOJCCDBBHU5A';
/**
 * Has to equal the constant in algorand.ts that sets `lastValid`, which isn't exported.
 */
const ROUNDS_TO_LAND = 1000;

let algorand: Services['algorand'];
const phone = testAccountCoin({
  family: 'algorand',
  validMinutes: 50,
  ledger: (services) => {
    // Kept so that tests can change `indexerLag` and `feePerByte`; it is unset until this callback
    // has run.
    algorand = services.algorand;
    return algorand;
  },
  friend: FRIEND,
  amount: 25_000_000n,
});

test('two equal payments are both made, also within one round', async () => {
  const { app, draft, received } = phone;
  // With the same fee and first valid round, `sign` would give both payments the same bytes and
  // id, so only one could land.
  await Promise.all([hurry(app.payNow(draft)), hurry(app.payNow(draft))]);
  await passTime(3000);
  expect(received()).toBe(2n * BigInt(draft.amountBase));
});

test('a payment that expired before it landed is signed again', async () => {
  const { ledger, app, draft, received } = phone;
  ledger.onNextSend('swallow');
  app.enqueue(draft);
  await waitUntil(() => app.getOutbox().length === 0);
  ledger.behave('gone');
  await passTime(20_000);
  vi.setSystemTime(Date.now() + ROUNDS_TO_LAND * 1000);
  ledger.behave('normal');
  await waitUntil(() => app.getOutbox()[0]?.status === 'parked');
  // The old bytes can't land after their last valid round, so this needs a new signature.
  // Receiving the amount just once shows that the first one never landed.
  app.retryAll();
  await waitUntil(() => app.getOutbox().length === 0);
  await passTime(3000);
  expect(received()).toBe(BigInt(draft.amountBase));
});

test('no payment is called lost while the indexer is behind', async () => {
  const { app, draft } = phone;
  // `isOver` goes by the indexer's round, not the clock: a lag of 2000 rounds outweighs the jump
  // of 1500 seconds below.
  algorand.indexerLag = 2 * ROUNDS_TO_LAND;
  await hurry(app.payNow(draft, { purpose: 'rent' }));
  vi.setSystemTime(Date.now() + 1.5 * ROUNDS_TO_LAND * 1000);
  await passTime(50_000);
  expect(app.getOutbox()).toEqual([]);
  algorand.indexerLag = 0;
  await passTime(60_000);
  expect(await app.findPayment('rent')).toMatchObject({ fate: 'landed' });
});

test('the first payment to an account must cover its minimum balance', async () => {
  const { ledger, coin, draft } = phone;
  ledger.close(FRIEND);
  const check = (amountBase: string) => hurry(coin.checkRecipient({ ...draft, amountBase }));
  await expect(check('99999')).rejects.toThrow('must be at least 0.1 ALGO');
  await check('100000');
});

test('a payment costs what busy nodes ask for, but never more than 0.01 ALGO', async () => {
  const { coin, received } = phone;
  // The resulting 2560 lies between the usual 1000 and the cap of 10000, so `read` passes it on
  // unchanged.
  algorand.feePerByte = 10;
  expect(await hurry(coin.quote(FRIEND))).toMatchObject({ feeBase: 2560n });
  const before = received();
  await hurry(coin.send(100_000n, FRIEND));
  await passTime(3000);
  expect(received() - before).toBe(100_000n);
  algorand.feePerByte = 90_000;
  expect(await hurry(coin.quote(FRIEND))).toMatchObject({ feeBase: 10_000n });
  await expect(hurry(coin.send(100_000n, FRIEND))).rejects.toThrow('below threshold');
  algorand.feePerByte = 0;
});

test.each([
  ['transaction already in ledger: ID', 'taken'],
  ['transaction ID: overspend', 'refused'],
  ['transaction pool have reached capacity', 'refused'],
  ['fee 1000 below threshold 2000 (20 per byte * 100 bytes)', 'refused'],
  ['something new', 'unanswered'],
])('if a node answers "%s", the payment counts as %s', async (message, kind) => {
  const [{ algorandFamily }, { replaceHttpClient }] = await Promise.all([
    import('./algorand.ts'),
    import('../../platform/http.ts'),
  ]);
  replaceHttpClient(async () => Response.json({ message }, { status: 400 }));
  const answer = await hurry(algorandFamily.broadcast({ txid: '', raw: '', slots: [] }, 0));
  expect(answer.kind).toBe(kind);
});
