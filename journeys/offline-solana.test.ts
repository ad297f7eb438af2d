/*
 * Sends SOL twice from a phone that is offline while it signs, with a second phone that picks up
 * the code and delivers it. A payment uses up a prepared slot, so the journey waits for the count
 * of ready slots before each `handOver`. `openForm` has to come first, because `handOver` starts
 * in the open Send form; it ends with the payer offline in the list of wallets and the carrier
 * online. The results are read from the sandbox's Solana service, so they don't depend on what
 * either phone claims.
 */
import { expect } from 'vitest';
import { readCode } from './camera-kit.ts';
import { addCoin, friendsAddress, press, rowOf } from './coin-steps.ts';
import { journey, type Phone, type World } from './kit.ts';
import { SLOW, takeCode } from './offline-kit.ts';
import { createWallet } from './steps.ts';

const SOL = { family: 'solana' } as const;

journey(
  'with a slot, one phone signs SOL payments offline and another phone delivers them, repeatedly',
  async ({ world }) => {
    const payer = await world.openPhone();
    const carrier = await world.openPhone({ which: 2 });
    await Promise.all([payer, carrier].map(createWallet));
    await addCoin(payer, SOL);
    await openForm(payer);
    await payer.page.getByText('Offline slots: 0 of 3 ready.').waitFor(SLOW);
    await press(payer, 'Prepare offline slots');
    await payer.page.getByText('Offline slots: 1 of 3 ready.').waitFor(SLOW);

    await handOver(payer, carrier, '1.5');
    // The service counts in lamports, a billionth of a SOL, so 1.5 SOL is 1_500_000_000n. The
    // payer is still offline here, so this payment can't have come from its own connection.
    await expect.poll(() => paymentsIn(world), SLOW).toEqual([1_500_000_000n]);
    await payer.setOnline(true);
    await openForm(payer);
    // The used slot is ready again, and there is a second one by now.
    await payer.page.getByText('Offline slots: 2 of 3 ready.').waitFor(SLOW);
    await handOver(payer, carrier, '2.5');
    await expect.poll(() => paymentsIn(world), SLOW).toEqual([1_500_000_000n, 2_500_000_000n]);

    await payer.setOnline(true);
    await payer.page
      .getByRole('button', { name: 'Queued sends' })
      .waitFor({ state: 'detached', ...SLOW });
    await openForm(payer);
    await press(payer, 'Turn offline SOL off and reclaim the slots');
    await payer.page.getByText('Offline slots: 0 of 3 ready.').waitFor(SLOW);
    // Reclaiming the slots may move small sums, but `paymentsIn` ignores what is below 1 SOL. The
    // list still has two entries, so the payer's return to the network paid nothing twice.
    expect(paymentsIn(world)).toHaveLength(2);
  },
);

/**
 * Starts from the list of wallets, where the SOL row is. That is why `handOver` presses `Go back`
 * at its end.
 */
async function openForm(phone: Phone): Promise<void> {
  await rowOf(phone, SOL).click();
  await phone.page.getByRole('tab', { name: 'Send' }).click();
}

/**
 * Hands a payment over while both phones are offline. Then the carrier goes online, and the payer is back
 * in the list of wallets.
 */
async function handOver(payer: Phone, carrier: Phone, amount: string): Promise<void> {
  const { page } = payer;
  await Promise.all([payer, carrier].map((phone) => phone.setOnline(false)));
  await page
    .getByRole('textbox', { name: 'Recipient address' })
    .fill(await friendsAddress('solana'));
  await page.getByRole('textbox', { name: 'Amount to send' }).fill(amount);
  await press(payer, 'Review');
  await page.getByRole('button', { name: 'Sign and hand off' }).click(SLOW);
  // The code has to be read while its picture is on the screen, before `Done` leaves that view.
  const code = await readCode(page.getByRole('img', { name: 'Signed transaction QR' }));
  await press(payer, 'Done');
  await press(payer, 'Go back');
  await takeCode(carrier, code);
  await carrier.page.getByText(`Amount (as reported): ${amount} SOL`).waitFor(SLOW);
  await press(carrier, 'Keep for later');
  await carrier.setOnline(true);
}

/** The payments that the friend has received. */
const paymentsIn = ({ sandbox }: World) =>
  sandbox.services.solana.payments
    .filter(({ state, amount }) => state === 'landed' && amount >= 1_000_000_000n)
    .map(({ amount }) => amount);
