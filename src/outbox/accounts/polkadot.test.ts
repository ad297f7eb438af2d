/*
 * Checks the Polkadot family against a simulated ledger. Both tests share one phone and ledger, so
 * each first sets the state of the friend's account.
 */
import { expect, test } from 'vitest';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { testAccountCoin } from './test-account-coin.ts';

const FRIEND = '15oF4uVJwmo4TdGW7VfQxNLavjCXviqxT9S1MgbjMNHr6Sp5';
const phone = testAccountCoin({
  family: 'polkadot',
  ledger: ({ polkadot }) => polkadot,
  friend: FRIEND,
  amount: 15_000_000_000n,
});

test('a new account has to get what keeps it alive', async () => {
  const { ledger, coin, draft } = phone;
  ledger.close(FRIEND);
  const check = (amountBase: string) => hurry(coin.checkRecipient({ ...draft, amountBase }));
  // One DOT is 10,000,000,000 planck, so 0.01 DOT is 100,000,000. This amount is one planck short.
  await expect(check('99999999')).rejects.toThrow('must be at least 0.01 DOT');
  await check('100000000');
});

test('a transfer is found among many blocks', async () => {
  const { ledger, app, draft, received } = phone;
  ledger.setBalance(FRIEND, 1n);
  const before = received();
  await hurry(app.payNow(draft, { purpose: 'rent' }));
  ledger.behave('gone');
  await passTime(60_000);
  ledger.behave('normal');
  await passTime(60_000);
  expect(await app.findPayment('rent')).toMatchObject({ fate: 'landed' });
  // The exact difference shows that the friend was paid once, not twice.
  expect(received() - before).toBe(BigInt(draft.amountBase));
});
