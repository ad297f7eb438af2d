/*
 * Plays sends of coins and tokens through the app's own form and checks them against the simulated
 * chains of the sandbox. A journey fills in the form and approves, often disturbs the network, the
 * nodes, the fees or the app, and then looks at what the chain has recorded. The central rule is
 * that a payment is neither lost nor made twice, so several journeys end in the same check for one
 * mined payment.
 */
import type { Page } from 'playwright-core';
import { mnemonicToAccount } from 'viem/accounts';
import { expect } from 'vitest';
import type { EvmChain } from '../sandbox/evm/evm.ts';
import { journey, type Phone } from './kit.ts';
import { createWallet, importWallet, inWallet } from './steps.ts';

const FRIEND_PHRASE = 'test test test test test test test test test test test junk';
/**
 * The first account of the phrase, which the second phone holds after importing it. A payment
 * without a recipient goes here.
 */
const FRIEND = mnemonicToAccount(FRIEND_PHRASE).address;

const USDC = 'USDC, USDC';

const openSend = ({ page }: Phone): Promise<void> => press(page, 'Send');
const openQueue = ({ page }: Phone): Promise<void> => press(page, 'Queued sends');

/**
 * Names must match exactly. Otherwise Send would also find Review send and Queued sends, as
 * Playwright ignores case and accepts parts of a name.
 */
const press = (page: Page, name: string): Promise<void> =>
  page.getByRole('button', { name, exact: true }).click();

type Payment = {
  readonly to?: string;
  readonly amount?: string;
  /** The asset's name in the picker. `chain` is needed if the asset exists on several chains. */
  readonly asset?: string;
  readonly chain?: string;
};

/** Opens the send form from the wallet and fills it in. Without an amount, it sends everything. */
async function fillIn(phone: Phone, { to = FRIEND, amount, asset, chain }: Payment) {
  const { page } = phone;
  await openSend(phone);
  if (asset) await chooseAsset(page, asset, chain);
  await page.getByRole('textbox', { name: 'Recipient address' }).fill(to);
  if (amount) await page.getByRole('textbox', { name: 'Amount to send' }).fill(amount);
  else await press(page, 'Use maximum balance');
}

async function chooseAsset(page: Page, asset: string, chain?: string): Promise<void> {
  await page.getByRole('button', { name: 'Select asset' }).click();
  // Searches for the chain if one is given, else for the part before the comma: "USDC, USDC"
  // becomes "USDC".
  await page.getByRole('textbox', { name: 'Search' }).fill(chain ?? asset.replace(/,.*/, ''));
  await page.getByRole('button', { name: asset }).first().click();
}

/**
 * Returns right after the approval without waiting for an outcome, because that differs: a
 * broadcast online, a queued send offline.
 */
async function pay(phone: Phone, payment: Payment): Promise<void> {
  await fillIn(phone, payment);
  await press(phone.page, 'Review send');
  await press(phone.page, 'Approve');
}

/** Queues a payment on a phone without a network. The form closes by itself. */
async function queue(phone: Phone): Promise<void> {
  // This also stores all files of the app on the phone, so that it can restart offline.
  await phone.setOnline(false);
  await pay(phone, { amount: '0.25' });
  await phone.page.getByText('Queued to send 0.25 ETH').waitFor();
  await inWallet(phone);
}

async function unlock(phone: Phone): Promise<void> {
  await press(phone.page, 'Unlock');
  await inWallet(phone);
}

/**
 * Reads the chain anew at each call, so it can be polled. A dropped transaction doesn't count, so
 * its replacement is the one payment.
 */
const paymentsOn = (chain: EvmChain) =>
  chain.transactions.filter(({ state }) => state === 'mined' || state === 'pending');

/** Waits a while after the first payment, because a wrong second payment would soon follow. */
async function expectOnePayment(chain: EvmChain, { page }: Phone): Promise<void> {
  await expect.poll(() => paymentsOn(chain).length).toBe(1);
  await page.waitForTimeout(4000);
  // The pattern has one entry, so a second payment fails the check too. FRIEND is in mixed case,
  // while the chain records addresses in lower case.
  expect(paymentsOn(chain)).toMatchObject([{ to: FRIEND.toLowerCase(), state: 'mined' }]);
}

journey('one phone pays another, in coins and in tokens', async ({ world }) => {
  const [phone, friend] = [await world.openPhone(), await world.openPhone({ which: 2 })];
  await Promise.all([createWallet(phone), importWallet(friend, FRIEND_PHRASE)]);
  const coin = { amount: '0.25' };
  const token = { amount: '12.5', asset: USDC };
  for (const payment of [coin, token]) {
    await pay(phone, payment);
    await phone.page.getByText('Transaction broadcast').waitFor();
    await press(phone.page, 'Done');
  }
  const chain = world.sandbox.services.evm.chain(1);
  // The last transaction is the token transfer. The friend's balances are read once it is mined.
  await expect.poll(() => chain.transactions.at(-1)?.state).toBe('mined');

  await openSend(friend);
  // The 0.25 ETH received come on top of 2, and below 12.5 USDC on top of 500.
  await friend.page.getByText('Balance: 2.25 ETH').waitFor();
  await chooseAsset(friend.page, USDC);
  await friend.page.getByText('Balance: 512.5 USDC').waitFor();
});

journey('a queued payment survives a restart and is sent once', async ({ world }) => {
  const phone = await world.openPhone();
  await createWallet(phone);
  await queue(phone);
  await phone.restart();
  await unlock(phone);
  const chain = world.sandbox.services.evm.chain(1);
  expect(chain.transactions).toEqual([]);
  await phone.setOnline(true);
  await expectOnePayment(chain, phone);
});

journey(
  'the phone notices within seconds that the network is lost or has come back',
  async ({ world }) => {
    const phone = await world.openPhone();
    await createWallet(phone);
    const notice = phone.page.getByText('You are offline');
    await phone.setOnline(false);
    await openSend(phone);
    await notice.waitFor();
    await phone.page.getByRole('tab', { name: 'Profile' }).click();
    await phone.setOnline(true);
    await notice.waitFor({ state: 'detached' });
  },
);

journey('two tabs of one phone send a queued payment once', async ({ world }) => {
  const phone = await world.openPhone();
  await createWallet(phone);
  await queue(phone);
  // A page in the same browser context shares the storage of the first one, and so its queue.
  const other = await phone.context.newPage();
  await other.goto(phone.address);
  const takeOver = other.getByRole('button', { name: 'Use it here' });
  await takeOver.waitFor();
  // The network returns before the takeover, so both tabs have a chance to send the payment.
  await phone.setOnline(true);
  await takeOver.click();
  await press(other, 'Unlock');
  await expectOnePayment(world.sandbox.services.evm.chain(1), phone);
});

const GOES_OUT = /The app sends it again once the network is back/;

/** A node accepts the queued payment. After that, no node of the chain answers. */
async function loseQueued(phone: Phone, chain: EvmChain): Promise<void> {
  await createWallet(phone);
  await queue(phone);
  // Set before the network returns, because the queue is then sent without any further action.
  chain.onNextSend('vanish');
  await phone.setOnline(true);
  await openQueue(phone);
  await phone.page.getByText(GOES_OUT).waitFor({ timeout: 60_000 });
}

journey(
  'a payment that its node has dropped is sent again automatically, once, also after a restart',
  async ({ world }) => {
    const phone = await world.openPhone();
    const chain = world.sandbox.services.evm.chain(1);
    // Without mining, the accepted payment stays pending and can be dropped below. Mining resumes
    // after the drop, or the first payment could still go through.
    chain.isMining = false;
    await loseQueued(phone, chain);
    chain.drop(chain.transactions[0]?.hash ?? '');
    chain.isMining = true;
    await phone.restart();
    await unlock(phone);
    await openQueue(phone);
    // Until here no node answers, so the payment is sent again after the restart, not before it.
    chain.behave('normal');
    await phone.page.getByText(GOES_OUT).waitFor({ state: 'detached', timeout: 60_000 });
    await expectOnePayment(chain, phone);
  },
);

journey(
  'a lost payment that was mined after all is found automatically, and the user is told',
  async ({ world }) => {
    const phone = await world.openPhone();
    const chain = world.sandbox.services.evm.chain(1);
    // Mining stays on here, so the chain takes the payment although the phone gets no answer.
    await loseQueued(phone, chain);
    await phone.restart();
    await unlock(phone);
    await openQueue(phone);
    await phone.page.getByText(GOES_OUT).waitFor();
    chain.behave('normal');
    await phone.page
      .getByText('The network has it after all: 0.25 ETH')
      .waitFor({ timeout: 60_000 });
    await phone.page.getByText('Nothing queued').waitFor();
    await expectOnePayment(chain, phone);
  },
);

journey('fees that triple after the review stop the payment', async ({ world }) => {
  const phone = await world.openPhone();
  const { page } = phone;
  await createWallet(phone);
  const chain = world.sandbox.services.evm.chain(1);
  await fillIn(phone, { amount: '0.25' });
  await press(page, 'Review send');
  await page.getByText('Est. network fee').waitFor();
  // Raised when the reviewed fee is already on screen, so the approval refers to an outdated fee.
  chain.raiseFees(3);
  await press(page, 'Approve');
  await page.getByText('Network fee changed sharply. Review the send again.').waitFor();
  expect(chain.transactions).toEqual([]);

  // The second review picks up the tripled fee, so the same approval now passes.
  await press(page, 'Review send');
  await press(page, 'Approve');
  await page.getByText('Transaction broadcast').waitFor();
  await expectOnePayment(chain, phone);
});

journey('the whole rollup balance can be sent although the fee rises', async ({ world }) => {
  const phone = await world.openPhone();
  const { page } = phone;
  await createWallet(phone);
  const chain = world.sandbox.services.evm.chain(8453);
  await fillIn(phone, { asset: 'ETH, Ether (Base)', chain: 'Base' });
  await press(page, 'Review send');
  await page.getByText('Est. network fee').waitFor();
  // A rise by half is tolerated without a new review, unlike the tripling above. The raised fee
  // must also fit into what the maximum has left for it.
  chain.raiseFees(1.5);
  await press(page, 'Approve');
  await page.getByText('Transaction broadcast').waitFor();
  await expectOnePayment(chain, phone);
  // The bound below is 0.74999 coins in units of 18 decimals, so less than 0.00001 may stay
  // behind.
  const [payment] = chain.transactions;
  // The user sends the whole balance of 0.75 coins. Only the possible network fee stays behind.
  expect(payment?.value).toBeGreaterThan(749_990_000_000_000_000n);
});

journey('an address with a wrong checksum is refused, a name is looked up', async ({ world }) => {
  const phone = await world.openPhone();
  const { page } = phone;
  await createWallet(phone);
  // Changes just the first lower-case letter from a to f. The address stays the same number, but
  // its checksum lies in the case of the letters.
  const mistyped = FRIEND.replace(/[a-f]/, (letter) => letter.toUpperCase());
  await fillIn(phone, { to: mistyped, amount: '0.25' });
  await page.getByText('Enter a valid 0x address.').waitFor();
  expect(await page.getByRole('button', { name: 'Review send' }).isDisabled()).toBe(true);
  await page.getByRole('textbox', { name: 'Recipient address' }).fill(FRIEND);
  expect(await page.getByRole('button', { name: 'Review send' }).isEnabled()).toBe(true);
  // Only the pay service knows this name.
  await page.getByRole('textbox', { name: 'Recipient address' }).fill('alice.crypto');
  await page.getByText('alice.crypto → 0x00000000…000a11ce').waitFor();
});
