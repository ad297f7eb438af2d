/*
 * Tests Lightning payments from the screen down to the sandbox's ledger: invoices between two
 * phones, connections by node or by wallet code, scanned invoices, and zaps in the Square. The
 * helpers press the buttons of the topmost sheet and expect it to be open already. The later
 * journeys hold back an answer or silence the relay, then move a fake clock to reach the app's
 * timeouts without waiting. What counts in the end is the ledger, which shows whether a payment
 * was made once, twice or not at all.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { createLedger } from '../sandbox/lightning/ledger.ts';
import { createNode } from '../sandbox/lightning/node.ts';
import { mia } from '../sandbox/social/people.ts';
import { journey, type Phone, type World } from './kit.ts';
import { createWallet, inWallet, type OnPhone } from './steps.ts';

/**
 * Sheets can lie on top of each other, so the button is looked up in the last dialog. The exact
 * name keeps 'Pay' from matching 'Pay invoice'.
 */
const press = (page: Page, name: string): Promise<void> =>
  page.getByRole('dialog').last().getByRole('button', { name, exact: true }).click();

const openLightning = ({ page }: OnPhone): Promise<void> =>
  page.getByRole('button', { name: 'Lightning wallet' }).click();

type NodeFields = {
  readonly url: string;
  readonly macaroon: string;
  readonly certificate: string;
};

async function connectNode({ page }: OnPhone, node: NodeFields): Promise<void> {
  await page.getByRole('textbox', { name: 'Node URL' }).fill(node.url);
  await page.getByRole('textbox', { name: 'Macaroon hex' }).fill(node.macaroon);
  await page.getByRole('textbox', { name: 'TLS certificate' }).fill(node.certificate);
  await press(page, 'Connect node');
}

async function connectWallet({ page }: OnPhone, code = ''): Promise<void> {
  await page.getByRole('tab', { name: 'Nostr wallet' }).click();
  await page.getByRole('textbox', { name: 'Wallet connection code' }).fill(code);
  await press(page, 'Connect wallet');
}

/** Opens a phone with a new wallet and its Lightning sheet. */
async function openPhone(world: World, which: 1 | 2 = 1): Promise<Phone> {
  const phone = await world.openPhone({
    which,
    permissions: ['clipboard-read', 'clipboard-write'],
  });
  await createWallet(phone);
  await openLightning(phone);
  return phone;
}

/** Opens a phone with a connected Lightning wallet and a fake clock. */
async function openHurriedPhone(world: World): Promise<Phone> {
  const phone = await world.openPhone();
  // The clock is installed before the restart, so that the app starts with it and its timers can
  // be moved by `fastForward`.
  await phone.context.clock.install();
  await phone.restart();
  await createWallet(phone);
  await openLightning(phone);
  await connectWallet(phone, world.sandbox.services.lightning.wallets[0]?.code);
  await phone.page.getByText('blue wallet').last().waitFor();
  return phone;
}

/**
 * Returns the invoice by way of the clipboard, which is why `openPhone` grants access to it. The
 * screen that waits for the payment stays open, so the caller can watch the invoice being settled
 * and has to press 'Back' before doing anything else.
 */
async function createInvoice({ page }: OnPhone, sats: string): Promise<string> {
  await press(page, 'Receive');
  await page.getByRole('textbox', { name: 'Amount (sats)' }).fill(sats);
  await press(page, 'Create invoice');
  await page.getByText('Waiting for payment...').waitFor();
  await press(page, 'Copy invoice');
  await page.getByText('Invoice copied').waitFor();
  return page.evaluate(() => navigator.clipboard.readText());
}

async function payInvoice({ page }: OnPhone, invoice: string, label: string): Promise<void> {
  await press(page, 'Pay');
  await page.getByRole('textbox', { name: 'Lightning invoice' }).fill(invoice);
  // The amount appears once the app has read the invoice. Waiting for it also checks that the user
  // sees the right sum before paying.
  await page.getByText(label, { exact: true }).waitFor();
  await press(page, 'Pay invoice');
  await page.getByText('Paid •').waitFor();
  await press(page, 'Back');
}

journey('two phones pay each other, one by a node, one by a wallet', async ({ world }) => {
  const { lightning } = world.sandbox.services;
  const [home, friend] = [await openPhone(world), await openPhone(world, 2)];
  const { url, certificate } = await lightning.node.open();
  const node = { url, certificate, macaroon: lightning.node.macaroons.admin };

  // This node has a ledger and a certificate of its own. Calling it with the certificate of the
  // other node must be refused, after which the same form is filled again with the right address.
  const stranger = await createNode('stranger', createLedger()).open();
  await connectNode(home, { ...node, url: stranger.url });
  await home.page.getByText('doesn’t have this certificate').waitFor();
  await connectNode(home, node);
  await home.page.getByText('1,000,000 sats · can receive 20,000').waitFor();
  await connectWallet(friend, lightning.wallets[1]?.code);
  await friend.page.getByRole('dialog').getByText('1,000,000 sats').waitFor();

  // The invoice is created before `payInvoice` starts, as arguments are evaluated first. So the
  // friend's phone is already waiting when the payment arrives.
  await payInvoice(home, await createInvoice(friend, '1500'), '1,500 sats');
  await friend.page.getByText('Paid - invoice settled').waitFor();
  await press(friend.page, 'Back');
  await payInvoice(friend, await createInvoice(home, '500'), '500 sats');
  await home.page.getByText('Paid - invoice settled').waitFor();

  await friend.restart();
  await friend.page.getByRole('button', { name: 'Unlock' }).click();
  await friend.page.getByText('green wallet').waitFor();
  // The friend started with 1,000,000 sats, received 1,500 and paid 500, which leaves 1,001,000.
  // Reading it after a restart shows that the connection was kept, too.
  await friend.page.getByText('1,001,000 sats').waitFor();
});

journey('a node can be connected with a macaroon that only allows invoices', async ({ world }) => {
  const phone = await openPhone(world);
  const site = await phone.context.newPage();
  await site.goto(`http://lightning.net.localhost:${world.sandbox.port}/`);
  const read = (label: string) => site.getByLabel(label, { exact: true }).inputValue();
  await connectNode(phone, {
    url: await read('Address'),
    macaroon: await read('Macaroon for invoices'),
    certificate: await read('Certificate'),
  });
  await phone.page.getByText('Your LND node').waitFor();
  // A macaroon for invoices doesn't allow reading the balance, and the app has to say so instead
  // of failing to connect.
  await phone.page.getByText('Balance unknown').waitFor();

  const invoice = await createInvoice(phone, '21');
  await site.getByLabel('An invoice of yours, to be paid').fill(invoice);
  await site.getByRole('button', { name: 'Pay it' }).click();
  await site.getByText('paid').waitFor();
  await phone.page.getByText('Paid - invoice settled').waitFor();
});

journey('an invoice scanned in the send form is paid by Lightning', async ({ world }) => {
  const { lightning } = world.sandbox.services;
  const phone = await world.openPhone();
  const { page } = phone;
  await createWallet(phone);
  // Amounts in the ledger are in thousandths of a sat: 21,000,000 msat are the 21,000 sats that
  // the phone shows below.
  const { bolt11 } = lightning.ledger.createInvoice('shop', { msat: 21_000_000, memo: 'Tea' });

  // Types the code into the scanner's text field, so no camera is needed. It runs twice: without a
  // wallet the app asks for one, and with a wallet it offers to pay.
  async function scan(): Promise<void> {
    await page.getByRole('button', { name: 'Scan recipient QR code' }).click();
    await page.getByRole('dialog').getByRole('textbox').fill(`lightning:${bolt11}`);
    await press(page, 'Continue');
  }
  await page.getByRole('button', { name: 'Send', exact: true }).click();
  await scan();
  await page.getByText('Connect your Lightning node or wallet first').waitFor();

  await page.getByRole('button', { name: 'Back' }).click();
  await openLightning(phone);
  await connectWallet(phone, lightning.wallets[0]?.code);
  await page.getByText('blue wallet').last().waitFor();
  await press(page, 'Close');
  await page.getByRole('button', { name: 'Send', exact: true }).click();
  await scan();
  await page.getByText('21,000 sats').waitFor();
  await press(page, 'Pay invoice');
  await page.getByText('Paid •').waitFor();
  expect(lightning.ledger.payments).toMatchObject([{ payer: 'blue', state: 'succeeded' }]);
});

async function openSquare({ page }: OnPhone): Promise<void> {
  await page.getByRole('tab', { name: 'Chat' }).click();
  await page.getByRole('button', { name: 'Square', exact: true }).click();
}

/** The zap button of Mia's note about the hike, with the amount of its zaps. Other notes quote this one. */
const hikeZaps = ({ page }: OnPhone) =>
  page
    .getByRole('article')
    .filter({ has: page.getByRole('button', { name: 'Mia Berg', exact: true }) })
    .filter({ hasText: 'Up at five' })
    .first()
    .getByRole('button', { name: 'Zap' });

journey(
  'a zap goes to the recipient’s current address, and is shown on both phones',
  async ({ world }) => {
    const { lightning, social } = world.sandbox.services;
    const [phone, friend] = [await world.openPhone(), await world.openPhone({ which: 2 })];
    for (const each of [phone, friend]) {
      await createWallet(each);
      await openSquare(each);
    }
    await hikeZaps(phone).waitFor();
    const lud16 = 'green@lightning.net.localhost';
    // The new profile is published after the notes have loaded, so the zap must look up the
    // current address. It names the green wallet, and the ledger check below fails if the zap goes
    // anywhere else.
    social.relay.store.add(mia.say(0, JSON.stringify({ name: 'Mia Berg', lud16 })));
    const before = lightning.ledger.balanceOf('green');
    await hikeZaps(phone).click();
    await press(phone.page, 'Connect wallet');
    await connectWallet(phone, lightning.wallets[0]?.code);
    await phone.page.getByText('blue wallet').waitFor();
    await press(phone.page, 'Close');
    await phone.page.getByText(lud16).waitFor();
    await press(phone.page, '100 sats');
    await press(phone.page, 'Zap');
    await phone.page.getByText('Zap sent').waitFor();
    // 100 sats are 100,000 msat, and the whole amount must reach the recipient.
    expect(lightning.ledger.balanceOf('green')).toBe(before + 100_000);
    for (const each of [phone, friend]) {
      // The friend's phone took no part in the zap and is only showing the Square, so its count
      // has to come from the relay.
      await expect.poll(() => hikeZaps(each).textContent()).toBe('100');
    }
  },
);

/**
 * A jump of the clock by this much makes the app stop waiting for an answer and show its note
 * about the unknown result.
 */
const PATIENCE_MS = 31_000;

journey('a slow zap is paid once, although the user presses again', async ({ world }) => {
  const { ledger } = world.sandbox.services.lightning;
  const phone = await openHurriedPhone(world);
  await press(phone.page, 'Close');

  async function zap(): Promise<void> {
    await openSquare(phone);
    await hikeZaps(phone).click();
    await press(phone.page, 'Zap');
  }
  // The promise below puts its `resolve` in here at once, so calling `arrive` later lets the held
  // payment succeed.
  let arrive = () => {};
  ledger.decide({ until: new Promise<void>((resolve) => (arrive = resolve)) });
  await zap();
  // The payment must have reached the ledger before the clock moves. Otherwise the app could give
  // up on a zap that was never sent, which is a different case.
  await expect.poll(() => ledger.payments.length).toBe(1);
  await phone.page.clock.fastForward(PATIENCE_MS);
  const note = phone.page.getByText('Checking again will not pay it twice');
  await note.waitFor();
  await press(phone.page, 'Check again');
  // The payment is still held, so checking again must lead back to the same note and not to a
  // second payment.
  await note.waitFor();
  // The warning is about the zap of 21 sats, so it disappears when the user chooses another amount.
  await press(phone.page, '100 sats');
  await note.waitFor({ state: 'hidden' });
  await press(phone.page, '21 sats');
  await note.waitFor();

  // The unfinished zap has to survive a restart. It is settled only when the app is running again,
  // and opening the zap sheet must then report the result.
  await phone.restart();
  await phone.page.getByRole('button', { name: 'Unlock' }).click();
  await inWallet(phone);
  arrive();
  await openSquare(phone);
  await hikeZaps(phone).click();
  await phone.page.getByText('Your earlier zap of 21 sats was paid.').waitFor();
  // One entry in the list proves that 'Check again' asked for the old payment and didn't start a
  // new one.
  expect(ledger.payments).toMatchObject([{ state: 'succeeded' }]);
  // The former zap is finished, so pressing again sends a new one.
  await press(phone.page, 'Zap');
  await phone.page.getByText('Zap sent').waitFor();
  // Subtracting the balance of a name that took no part leaves what Mia received: two zaps of 21
  // sats, or 42,000 msat.
  expect(ledger.balanceOf('mia') - ledger.balanceOf('nobody')).toBe(42_000);
});

journey(
  'while the result of a zap is unknown, the user can send another one',
  async ({ world }) => {
    const { ledger } = world.sandbox.services.lightning;
    const phone = await openHurriedPhone(world);
    const { page } = phone;
    await press(page, 'Close');
    // This promise is never resolved, so the first zap stays pending until the journey ends.
    ledger.decide({ until: new Promise(() => {}) });
    await openSquare(phone);
    await hikeZaps(phone).click();
    await press(page, 'Zap');
    await expect.poll(() => ledger.payments.length).toBe(1);
    await page.clock.fastForward(PATIENCE_MS);
    await page.getByText('the payment may still go through').waitFor();
    await press(page, 'Zap again');
    await page.getByText('Zap sent').waitFor();
    expect(ledger.payments).toMatchObject([{ state: 'pending' }, { state: 'succeeded' }]);
    // The first zap is no longer shown as open.
    await hikeZaps(phone).click();
    await page.getByRole('button', { name: 'Zap', exact: true }).last().waitFor();
    // `count` doesn't wait, so the line before makes sure that the sheet is there. Without it, a
    // count of zero would prove nothing.
    expect(await page.getByRole('button', { name: 'Zap again' }).count()).toBe(0);
  },
);

journey(
  'a payment that timed out while the relay was offline is not paid later',
  async ({ world }) => {
    const { ledger, relay, wallets } = world.sandbox.services.lightning;
    const { page } = await openHurriedPhone(world);
    // The relay falls silent after the wallet is connected, so the payment request is sent but
    // gets no answer.
    relay.fallSilent(true);
    const { bolt11 } = ledger.createInvoice('shop', { msat: 21_000, memo: 'Tea' });
    await press(page, 'Pay');
    await page.getByRole('textbox', { name: 'Lightning invoice' }).fill(bolt11);
    await press(page, 'Pay invoice');
    const note = page.getByText('Checking again will not pay it twice');
    // The screen doesn't show when the phone has started its timer, so the clock is moved repeatedly.
    await expect
      .poll(async () => {
        await page.clock.fastForward(PATIENCE_MS);
        return note.isVisible();
      })
      .toBe(true);
    relay.fallSilent(false);
    // The calls so far are counted before 'Refresh' is pressed, so that a higher number can only
    // come from a later request.
    const before = wallets[0]?.calls.length ?? 0;
    await press(page, 'Back');
    await press(page, 'Refresh');
    // Once a new request reaches the wallet, all earlier ones have arrived, too.
    await expect
      .poll(async () => {
        await page.clock.fastForward(1000);
        return wallets[0]?.calls.length;
      })
      .toBeGreaterThan(before);
    // The relay is working again and the wallet has been reached, yet the old request must not
    // have led to a payment.
    expect(ledger.payments).toEqual([]);
  },
);
