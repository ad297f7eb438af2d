/*
 * Covers payments on coins whose accounts have a state that must be known before signing offline.
 * `handOver` runs one scenario for four coins and checks that two phones holding the same payment
 * don't pay twice. The other two tests cover what an offline phone can't look up itself: whether
 * an address needs a memo, and the account's sequence number.
 */
import { expect } from 'vitest';
import type { Ledger } from '../sandbox/ledgers/ledger.ts';
import type { Services } from '../sandbox/services.ts';
import { COINS } from '../src/chains/coins.ts';
import type { Family } from '../src/wallet/send-asset.ts';
import { readCode } from './camera-kit.ts';
import { addCoin, friendsAddress, rowOf } from './coin-steps.ts';
import { journey } from './kit.ts';
import { press, SLOW, takeCode } from './offline-kit.ts';
import { createWallet } from './steps.ts';

/** Tests a payment that is signed offline, delivered by another phone, and then found by the first one. */
function handOver(family: Family, ledgerOf: (services: Services) => Ledger): void {
  const { name, symbol } = COINS[family];
  journey(`${name}: one phone signs offline, another one delivers once`, async ({ world }) => {
    const payer = await world.openPhone();
    const carrier = await world.openPhone({ which: 2 });
    await Promise.all([payer, carrier].map(createWallet));
    const { page } = payer;
    await addCoin(payer, { family });
    await rowOf(payer, { family }).click();
    await page.getByRole('tab', { name: 'Send' }).click();
    // The form must load the chain state while there is a network, because signing below depends
    // on it.
    await page.getByText('Chain state as of').waitFor(SLOW);
    await payer.setOnline(false);

    await page
      .getByRole('textbox', { name: 'Recipient address' })
      .fill(await friendsAddress(family));
    await page.getByRole('textbox', { name: 'Amount to send' }).fill('12.5');
    await press(payer, 'Review');
    await page.getByRole('button', { name: 'Sign and hand off' }).click(SLOW);
    const code = await readCode(page.getByRole('img', { name: 'Signed transaction QR' }));
    await takeCode(carrier, code);
    await carrier.page.getByText(`Amount (as reported): 12.5 ${symbol}`).waitFor(SLOW);
    await press(carrier, 'Keep for later');

    // This reads the ledger anew at each call, so it works both for polling and for the final
    // check. A second payment would make the list longer, whatever its state.
    const payments = () => ledgerOf(world.sandbox.services).payments.map(({ state }) => state);
    await expect.poll(payments, SLOW).toEqual(['landed']);
    // The payer comes back only after the carrier's delivery has landed. Its own queued copy must
    // then be recognised as paid and leave the queue.
    await payer.setOnline(true);
    await press(payer, 'Done');
    await press(payer, 'Go back');
    await rowOf(payer, { family }).waitFor(SLOW);
    await page
      .getByRole('button', { name: 'Queued sends' })
      .waitFor({ state: 'detached', ...SLOW });
    // A repeated delivery could arrive late. The pause gives it time to show up before the
    // payments are compared again.
    await page.waitForTimeout(3000);
    expect(payments()).toEqual(['landed']);
  });
}

handOver('ripple', ({ xrp }) => xrp);
handOver('stellar', ({ stellar }) => stellar);
handOver('tezos', ({ tezos }) => tezos);
handOver('polkadot', ({ polkadot }) => polkadot);

journey('lumens are never sent to an exchange without a memo', async ({ world }) => {
  const phone = await world.openPhone();
  await createWallet(phone);
  const { page } = phone;
  const { stellar } = world.sandbox.services;
  const exchange = await friendsAddress('stellar');
  // Marks the friend's address as one that needs a memo. The phone learns this only after it is
  // online again, because the address is typed in offline.
  stellar.listed.add(exchange);
  await addCoin(phone, { family: 'stellar' });
  await rowOf(phone, { family: 'stellar' }).click();
  await page.getByRole('tab', { name: 'Send' }).click();
  await page.getByText('Chain state as of').waitFor(SLOW);
  await phone.setOnline(false);
  await page.getByRole('textbox', { name: 'Recipient address' }).fill(exchange);
  await page.getByRole('textbox', { name: 'Amount to send' }).fill('12.5');
  await press(phone, 'Review');
  // Offline the app can only warn, so the payment may still be signed. The check is made up for
  // once the network is back, and the queued payment is then held.
  await page.getByText(/^Nobody could tell whether this address needs a memo/).waitFor(SLOW);
  await press(phone, 'Sign and hand off');
  await press(phone, 'Done');
  await phone.setOnline(true);
  await page.getByRole('button', { name: 'Queued sends' }).click(SLOW);
  await page.getByText(/This address needs a memo/).waitFor(SLOW);
  expect(stellar.payments).toEqual([]);
});

journey(
  'a wallet that was never online pays with a sequence number that the user types in',
  async ({ world }) => {
    const phone = await world.openPhone();
    const { page } = phone;
    // The ledger is gone before the wallet is created, so the phone can't have learned a sequence
    // number in the short time it is online.
    world.sandbox.services.xrp.behave('gone');
    await createWallet(phone);
    await phone.setOnline(false);
    await addCoin(phone, { family: 'ripple' });
    await rowOf(phone, { family: 'ripple' }).click();
    await page.getByRole('tab', { name: 'Send' }).click();
    await page
      .getByRole('textbox', { name: 'Recipient address' })
      .fill(await friendsAddress('ripple'));
    await page.getByRole('textbox', { name: 'Amount to send' }).fill('12.5');
    const sequence = page.getByRole('textbox', { name: 'Account sequence' });
    // Zero is refused and keeps the review button disabled. The same field then accepts 81000001,
    // which shows that the button follows the field.
    await sequence.fill('0', SLOW);
    await page.getByText('Enter a valid sequence number.').waitFor(SLOW);
    // Without `exact`, Playwright would also match longer button names that contain "Review".
    expect(await page.getByRole('button', { name: 'Review', exact: true }).isDisabled()).toBe(true);
    await sequence.fill('81000001');
    await press(phone, 'Review');
    await page.getByRole('button', { name: 'Sign and hand off' }).waitFor(SLOW);
    await page.getByRole('button', { name: 'Sign and hand off' }).click();
    await page.getByRole('img', { name: 'Signed transaction QR' }).waitFor(SLOW);
  },
);
