import { expect, test } from 'vitest';
import type { createTezos } from '../../../sandbox/ledgers/tezos.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { testAccountCoin } from './test-account-coin.ts';

const FRIEND = 'tz1VSUr8wwNhLAzempoch5d6hLRiTh8Cjcjb';
const phone = testAccountCoin({
  family: 'tezos',
  ledger: ({ tezos }) => tezos,
  friend: FRIEND,
  amount: 2_500_000n,
  validMinutes: 8,
});

test('the whole balance except one mutez can be sent, also to a new address, which costs more', async () => {
  const { ledger, coin, received } = phone;
  const known = await hurry(coin.quote(FRIEND));
  ledger.close(FRIEND);
  const { feeBase, maxBase } = await hurry(coin.quote(FRIEND));
  expect(feeBase - known.feeBase).toBe(64_250n);
  const before = received();
  await hurry(coin.send(maxBase, FRIEND));
  await passTime(3000);
  expect(received() - before).toBe(maxBase);
  expect(ledger.account(coin.address).balance).toBe(1n);
});

test('no payment is called lost while the indexer is behind', async () => {
  const { app, draft } = phone;
  const tezos = phone.ledger as ReturnType<typeof createTezos>;
  tezos.setBalance(draft.fromAddress, 100_000_000n);
  tezos.indexerLag = 60;
  await hurry(app.payNow(draft, { purpose: 'rent' }));
  await passTime(50_000);
  expect(app.getOutbox()).toEqual([]);
  tezos.indexerLag = 0;
  await passTime(60_000);
  expect(await app.findPayment('rent')).toMatchObject({ fate: 'landed' });
});
