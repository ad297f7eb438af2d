/*
 * Checks the fee quote and a full withdrawal on a simulated ledger, first for a recipient that has
 * an account and then for the same one after it was closed.
 */
import { expect, test } from 'vitest';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { testAccountCoin } from './test-account-coin.ts';

const FRIEND = 'tz1VSUr8wwNhLAzempoch5d6hLRiTh8Cjcjb';
const phone = testAccountCoin({
  family: 'tezos',
  ledger: ({ tezos }) => tezos,
  friend: FRIEND,
  amount: 2_500_000n,
});

test('everything leaves, also to a new address, whose place costs more', async () => {
  const { ledger, coin, received } = phone;
  const known = await hurry(coin.quote(FRIEND));
  // Nothing is sent between the two quotes, so a reveal of the sender would weigh equally in both,
  // and the difference is the recipient's place alone.
  ledger.close(FRIEND);
  const { feeBase, maxBase } = await hurry(coin.quote(FRIEND));
  expect(feeBase - known.feeBase).toBe(64_250n);
  const before = received();
  await hurry(coin.send(maxBase, FRIEND));
  await passTime(3000);
  expect(received() - before).toBe(maxBase);
  expect(ledger.account(coin.address).balance).toBe(0n);
});
