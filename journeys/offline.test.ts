import { expect } from 'vitest';
import { journey, type World } from './kit.ts';
import {
  expectPayments,
  fillIn,
  goOffline,
  paymentsOn,
  press,
  SLOW,
  signOffline,
  takeCode,
} from './offline-kit.ts';
import { createWallet } from './steps.ts';

/** Both have a wallet, and neither has a network. */
async function openPhones(world: World) {
  const phones = [await world.openPhone(), await world.openPhone({ which: 2 })] as const;
  await Promise.all(phones.map(createWallet));
  await Promise.all(phones.map(goOffline));
  return phones;
}

journey('one phone signs, the other one delivers', async ({ world }) => {
  const [payer, carrier] = await openPhones(world);
  const code = await signOffline(payer, '0.25');
  await carrier.page.getByRole('tab', { name: 'Wallet' }).click();
  await takeCode(carrier, code);
  await carrier.page.getByText('Amount (as reported): 0.25 ETH').waitFor();
  await press(carrier, 'Keep for later');
  expect(paymentsOn(world)).toEqual([]);

  await carrier.setOnline(true);
  await expectPayments(world, 250);
  // The payer finds it delivered: it isn't sent a second time.
  await payer.setOnline(true);
  await press(payer, 'Done');
  await payer.page.getByText('You are offline').waitFor({ state: 'detached', ...SLOW });
  await payer.page.getByText('Queued sends waiting here.').waitFor({ state: 'detached', ...SLOW });
  await expectPayments(world, 250);
});

journey('both phones deliver at once: it is one payment', async ({ world }) => {
  const [payer, carrier] = await openPhones(world);
  const code = await signOffline(payer, '0.25');
  await carrier.page.getByRole('tab', { name: 'Wallet' }).click();
  await takeCode(carrier, code);
  await press(carrier, 'Keep for later');
  await Promise.all([payer.setOnline(true), carrier.setOnline(true)]);
  const carried = carrier.page.getByText('Signed payments you relay for someone else appear here.');
  await carried.waitFor(SLOW);
  await press(payer, 'Done');
  await payer.page
    .getByRole('button', { name: 'Queued sends' })
    .waitFor({ state: 'detached', ...SLOW });
  await expectPayments(world, 250);
});

journey('a payment that is made online after a hand-off: both land', async ({ world }) => {
  const payer = await world.openPhone();
  await createWallet(payer);
  await goOffline(payer);
  await signOffline(payer, '0.25');
  await press(payer, 'Done');
  await press(payer, 'Send');
  await payer.setOnline(true);
  await payer.page.getByText('You are offline').waitFor({ state: 'detached', ...SLOW });
  await fillIn(payer, '0.5');
  await payer.page.getByRole('button', { name: 'Approve' }).click(SLOW);
  await payer.page.getByText('Transaction broadcast').waitFor(SLOW);
  await expectPayments(world, 250, 500);
});
