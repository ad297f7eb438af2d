import { expect, test } from 'vitest';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { testAccountCoin } from './test-account-coin.ts';

const FRIEND = 'UQCD39VS5jcptHL8vMjEXrzGaRcCVYto7HUn4bpAOg8xqEBI';
const phone = testAccountCoin({
  family: 'ton',
  ledger: ({ ton }) => ton,
  friend: FRIEND,
  amount: 1_500_000_000n,
});

test('an exchange that wants a comment is refused before the approval', async () => {
  const { ledger, coin, draft } = phone;
  await hurry(coin.checkRecipient(draft));
  ledger.listed.add(FRIEND);
  await expect(hurry(coin.checkRecipient(draft))).rejects.toThrow('needs a memo');
  ledger.listed.clear();
});

test('an address that asks for bounces keeps its money until its contract is there', async () => {
  const { coin, received } = phone;
  const before = received();
  await hurry(coin.send(7n, 'EQCD39VS5jcptHL8vMjEXrzGaRcCVYto7HUn4bpAOg8xqB2N'));
  await passTime(3000);
  expect(received() - before).toBe(7n);
});
