/*
 * Hands a signed payment from one offline phone to another through the sandbox's simulated air.
 * The first transfer is cut partway and must leave nothing delivered on either side; the second
 * one completes. The carrier then goes online, and the payment must reach the chain exactly once.
 */
import { expect } from 'vitest';
import { reachAir } from './air-kit.ts';
import { journey, type Phone } from './kit.ts';
import { expectPayments, goOffline, paymentsOn, press, SLOW, signOffline } from './offline-kit.ts';
import { createWallet } from './steps.ts';

/** Opens the sheet and confirms its question. Both buttons have the same name. */
async function agree(phone: Phone, name: string): Promise<void> {
  await press(phone, name);
  await phone.page.getByRole('dialog').getByRole('button', { name }).click();
}

/**
 * The payer has to be waiting before the carrier starts to look. The carrier must also accept, so
 * neither side can finish the transfer alone.
 */
async function handOver(payer: Phone, carrier: Phone): Promise<void> {
  await agree(payer, 'Send to a nearby phone');
  await payer.page.getByText('Waiting for a nearby phone…').waitFor();
  await agree(carrier, 'Take from a nearby phone');
  await carrier.page.getByRole('button', { name: 'Accept and receive' }).click(SLOW);
}

journey(
  'a payment is handed to a phone nearby, completely or not at all',
  async ({ world }) => {
    const phones = [await world.openPhone(), await world.openPhone({ which: 2 })] as const;
    const [payer, carrier] = phones;
    await Promise.all(phones.map(createWallet));
    await Promise.all(phones.map(reachAir));
    // This runs last because `goOffline` opens the send form and needs the network to load the
    // account's state. `signOffline` then fills in that same open form.
    await Promise.all(phones.map(goOffline));
    await signOffline(payer, '0.25');
    await carrier.page.getByRole('tab', { name: 'Wallet' }).click();
    await press(carrier, 'Receive');
    await press(carrier, 'Deliver a payment');

    // Nothing resets this before the second `handOver`, which relies on the cut happening only
    // once.
    world.sandbox.services.air.cutAfter(3);
    await handOver(payer, carrier);
    for (const phone of phones) {
      const lost = 'The nearby connection dropped. Nothing was delivered.';
      await phone.page.getByText(lost).waitFor(SLOW);
      await phone.page.getByRole('dialog').getByRole('button', { name: 'Done' }).click();
    }

    await handOver(payer, carrier);
    await payer.page.getByText('Delivered. The other phone decides').waitFor(SLOW);
    await carrier.page.getByText('Amount (as reported): 0.25 ETH').waitFor(SLOW);
    await press(carrier, 'Keep for later');
    // Both phones are still offline, so a delivered packet must not have reached the chain yet.
    expect(paymentsOn(world)).toEqual([]);
    await carrier.setOnline(true);
    // 0.25 ETH is 250 thousandths, the unit that `expectPayments` compares.
    await expectPayments(world, 250);
  },
  300_000,
);
