/*
 * Tests payments in TRX, ALGO and USDT on TRON between two phones, and that TRX and ALGO payments
 * are made exactly once. The shared journeys come from the kit; the token has its own, because it
 * is reached by the search.
 */
import { addCoin, FRIEND_PHRASE, finish, payHere, press } from './coin-steps.ts';
import { journey, type Phone } from './kit.ts';
import { payFriend, payOnce } from './ledgers-kit.ts';
import { createWallet, importWallet } from './steps.ts';

// `sum` is the friend's starting balance plus the amount: 900 + 12.5 = 912.5 TRX and 399.9 + 2.5 =
// 402.4 ALGO.
payFriend('one phone pays another in TRX and ALGO', [
  { family: 'tron', amount: '12.5', sum: '912.5' },
  { family: 'algorand', amount: '2.5', sum: '402.4' },
]);

payOnce('tron', ({ tron }) => tron);
payOnce('algorand', ({ algorand }) => algorand);

journey('USDT on TRON can be found by the search and sent, and it arrives', async ({ world }) => {
  const phone = await world.openPhone();
  await createWallet(phone);
  await (await findUsdt(phone, '900')).click();
  await payHere(phone, { family: 'tron', amount: '3' });
  await finish(phone);
  const friend = await world.openPhone({ which: 2 });
  await importWallet(friend, FRIEND_PHRASE);
  // The friend also starts with 900 USDT, so a row with 903 proves that the 3 arrived.
  await findUsdt(friend, '903');
});

/** Finds USDT on TRON by the search, which lists the tokens of every chain with a wallet. */
async function findUsdt(phone: Phone, balance: string) {
  const { page } = phone;
  await addCoin(phone, { family: 'tron' });
  await press(phone, 'Search');
  await page.getByPlaceholder('Search coins...').fill('tether');
  const found = page.getByRole('dialog');
  const row = found.getByRole('button', { name: `USDT, Tether USD, Tron, balance ${balance}` });
  await row.waitFor();
  return row;
}
