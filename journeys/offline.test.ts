/*
 * Follows payments that are signed without a network and reach the chain later, through another
 * phone or through the payer's own. The payer signs offline, the code goes to a carrier by camera
 * or by `takeCode`, and then one or both phones come back online. At the end the sandbox's chains
 * are asked what was paid, so a payment that was sent twice or got lost shows up there. The later
 * journeys use one phone and add an online payment after the signed one, with and without a rise
 * in fees.
 */
import { expect } from 'vitest';
import { createFakeCamera } from './camera-kit.ts';
import { createWorld, journey, launchBrowser, type World } from './kit.ts';
import {
  expectPayments,
  fillIn,
  goOffline,
  openScanner,
  paymentsOn,
  press,
  SLOW,
  signOffline,
  takeCode,
} from './offline-kit.ts';
import { createWallet } from './steps.ts';

const FRIENDS_BITCOIN = 'bc1p0xlxvlhemja6c4dqv22uapctqupfhlxm9h8z3k2e72q4k9hcz7vqzk5jj0';

/** Opens two phones with a wallet each, and then cuts the network. */
async function openPhones(world: World) {
  const payer = await world.openPhone();
  // This permission lets the carrier's page use the camera, which the scanner needs in the first
  // journey.
  const carrier = await world.openPhone({ which: 2, permissions: ['camera'] });
  await Promise.all([payer, carrier].map(createWallet));
  // The wallets are created while there is still a network. A phone that went offline earlier
  // would have to be set up without one.
  await Promise.all([payer, carrier].map(goOffline));
  return [payer, carrier] as const;
}

journey('one phone signs offline, another one scans the code and delivers', async () => {
  // The browser takes the fake camera as a launch argument, so the camera has to exist first. That
  // is why this journey starts its own browser and world instead of taking the `world` that
  // `journey` passes in, and why it has to close them itself.
  const camera = createFakeCamera();
  const browser = await launchBrowser(camera.browserArgs);
  const world = await createWorld(browser);
  try {
    const [payer, carrier] = await openPhones(world);
    camera.show(await signOffline(payer, '0.25'));
    await openScanner(carrier);
    await carrier.page.getByText('Amount (as reported): 0.25 ETH').waitFor(SLOW);
    await press(carrier, 'Keep for later');
    // Both phones are offline, and `Keep for later` has just stored the payment. Nothing may have
    // arrived yet, or the next check would prove nothing about the carrier.
    expect(paymentsOn(world)).toEqual([]);

    await carrier.setOnline(true);
    // Amounts are given in thousandths of an ETH: 0.25 ETH is 250.
    await expectPayments(world, 250);
    // The payer's phone finds the payment on the chain and doesn't send it again.
    await payer.setOnline(true);
    await press(payer, 'Done');
    const queue = payer.page.getByRole('button', { name: 'Queued sends' });
    await queue.waitFor({ state: 'detached', ...SLOW });
    // The same check again, now that the payer's queue is empty. A second delivery by the payer
    // would add another payment of 250.
    await expectPayments(world, 250);
  } finally {
    // The world runs in the browser and the browser uses the camera, so they are taken down in the
    // reverse order of their creation, also when the journey fails.
    await world.close();
    await browser.close();
    camera.remove();
  }
});

journey('two phones deliver one payment at the same time: it is paid once', async ({ world }) => {
  const [payer, carrier] = await openPhones(world);
  const code = await signOffline(payer, '0.25');
  await takeCode(carrier, code);
  await press(carrier, 'Keep for later');
  // Both phones hold the same signed transaction and may broadcast it at nearly the same moment.
  // Whichever is first, the carrier's list and the payer's queue must both become empty.
  await Promise.all([payer.setOnline(true), carrier.setOnline(true)]);
  const carried = carrier.page.getByText('Signed payments you relay for someone else appear here.');
  await carried.waitFor(SLOW);
  await press(payer, 'Done');
  await payer.page
    .getByRole('button', { name: 'Queued sends' })
    .waitFor({ state: 'detached', ...SLOW });
  await expectPayments(world, 250);
});

journey('a handed-off payment and a later online payment are both mined', async ({ world }) => {
  const payer = await world.openPhone();
  await createWallet(payer);
  await goOffline(payer);
  await signOffline(payer, '0.25');
  await press(payer, 'Done');
  await press(payer, 'Send');
  await payer.setOnline(true);
  // The notice has to go first: the form offers `Approve` online, but `Sign and hand off` offline.
  await payer.page.getByText('You are offline').waitFor({ state: 'detached', ...SLOW });
  await fillIn(payer, '0.5');
  await payer.page.getByRole('button', { name: 'Approve' }).click(SLOW);
  await payer.page.getByText('Transaction broadcast').waitFor(SLOW);
  await expectPayments(world, 250, 500);
});

journey(
  'when fees rise above those of a handed-off payment, the user sees it and raises the fee',
  async ({ world }) => {
    const payer = await world.openPhone();
    const { page } = payer;
    const chain = world.sandbox.services.evm.chain(1);
    await createWallet(payer);
    await goOffline(payer);
    await signOffline(payer, '0.25');
    await press(payer, 'Done');
    // The fee of the 0.25 ETH payment was fixed when it was signed. Raising the chain's fees
    // before the phone returns leaves that payment too cheap to go through.
    chain.raiseFees(20);
    await payer.setOnline(true);
    await page.getByRole('button', { name: 'Queued sends' }).click(SLOW);
    await page.getByText(/network fees have risen/).waitFor(SLOW);
    await page.getByRole('button', { name: 'Back' }).click();
    await press(payer, 'Send');
    await fillIn(payer, '0.5');
    await page.getByText(/^An earlier payment from this wallet waits/).waitFor();
    await page.getByRole('button', { name: 'Approve' }).click(SLOW);
    // Ethereum mines an account's transactions in the order of their nonces, so the payment of 0.5
    // ETH has to wait for the earlier one. This button leads to that earlier payment, where its
    // fee can be raised.
    await page
      .getByRole('button', { name: 'First, this earlier payment has to go through: 0.25 ETH.' })
      .click(SLOW);
    await press(payer, 'Send with a higher fee');
    await page.getByRole('button', { name: 'Approve' }).click(SLOW);
    await page.getByText('Nothing queued').waitFor(SLOW);
    // Both have to be paid: the 0.25 ETH with its new fee and the 0.5 ETH that waited behind it.
    await expectPayments(world, 500, 250);
  },
);

journey(
  'in Bitcoin, too, a handed-off payment and a later online payment are both mined',
  async ({ world }) => {
    const payer = await world.openPhone();
    const { page } = payer;
    await createWallet(payer);
    const { bitcoin } = world.sandbox.services.bitcoinFamily;
    // The address may already hold coins, so the end of the journey compares with this balance and
    // not with zero.
    const before = bitcoin.balance(FRIENDS_BITCOIN);
    const review = async (amount: string) => {
      await page.getByRole('textbox', { name: 'Recipient address' }).fill(FRIENDS_BITCOIN);
      await page.getByRole('textbox', { name: 'Amount to send' }).fill(amount);
      await press(payer, 'Review');
    };
    await page.getByRole('button', { name: /^BTC wallet, / }).click();
    await page.getByRole('tab', { name: 'Send' }).click();
    // The network is cut right after this, so the form must have loaded the chain state by then.
    await page.getByText('Chain state as of').waitFor(SLOW);
    await payer.setOnline(false);
    await review('0.0005');
    await page.getByRole('button', { name: 'Sign and hand off' }).click(SLOW);
    await page.getByRole('img', { name: 'Signed transaction QR' }).waitFor();
    await press(payer, 'Done');
    await payer.setOnline(true);
    await page.getByText('You are offline').waitFor({ state: 'detached', ...SLOW });
    await page.getByRole('tab', { name: 'Send' }).click();
    await review('0.0007');
    await page.getByRole('button', { name: 'Approve' }).click(SLOW);
    await page.getByText('Sent', { exact: true }).waitFor(SLOW);
    // The service counts in satoshis: 0.0005 + 0.0007 BTC is 0.0012 BTC, or 120_000. If the second
    // payment had replaced the first by spending the same coins, the balance would grow by 70_000
    // at most.
    await expect.poll(() => bitcoin.balance(FRIENDS_BITCOIN), SLOW).toBe(before + 120_000);
  },
);
