/*
 * Pays a quarter of a coin from a new wallet while the chain's node misbehaves once, and counts
 * the transactions that the chain ends up with. The fault is set with onNextSend before pay()
 * runs, because it applies to the next send. Both journeys must end with one transaction and no
 * queued send.
 */
import { expect } from 'vitest';
import { journey, type Phone } from './kit.ts';
import { createWallet, inWallet } from './steps.ts';

const FRIEND = `0x${'ab'.repeat(20)}`;

const press = ({ page }: Phone, name: string): Promise<void> =>
  page.getByRole('button', { name, exact: true }).click();

/** Fills in and approves a payment of a quarter of a coin. */
async function pay(phone: Phone): Promise<void> {
  const { page } = phone;
  await press(phone, 'Send');
  await page.getByRole('textbox', { name: 'Recipient address' }).fill(FRIEND);
  await page.getByRole('textbox', { name: 'Amount to send' }).fill('0.25');
  await press(phone, 'Review send');
  await press(phone, 'Approve');
}

journey('a payment is sent once although the app closes while sending it', async ({ world }) => {
  const phone = await world.openPhone();
  const chain = world.sandbox.services.evm.chain(1);
  await createWallet(phone);
  chain.onNextSend('silence');
  await pay(phone);
  // The chain must hold the transaction before the restart. Otherwise the app could close before
  // it has sent anything.
  await expect.poll(() => chain.transactions.length).toBe(1);
  await phone.restart();
  await press(phone, 'Unlock');
  await inWallet(phone);
  // A second payment of 0.25 would lower the balance to about 1.4999, which this pattern doesn't
  // accept.
  await phone.page
    .getByText(/^1\.7499/)
    .first()
    .waitFor();
  await phone.page.getByText('Queued sends waiting here.').waitFor({ state: 'hidden' });
  expect(chain.transactions).toHaveLength(1);
});

journey(
  'a node that answers with a wrong transaction id isn’t trusted, and the payment is sent again',
  async ({ world }) => {
    const phone = await world.openPhone();
    const { page } = phone;
    const chain = world.sandbox.services.evm.chain(1);
    await createWallet(phone);
    chain.onNextSend('wrong-id');
    await pay(phone);
    await page
      .getByText(/may still go through/)
      .first()
      .waitFor();
    // The chain is still empty here, so the one transaction counted below must come from the
    // second attempt.
    expect(chain.transactions).toEqual([]);
    await press(phone, 'Done');
    await page.getByText('Queued sends waiting here.').waitFor({ state: 'hidden' });
    expect(chain.transactions).toHaveLength(1);
  },
);
