/*
 * Checks that the wallet shows new money without being asked to. The first journey changes the
 * balance while the app is hidden or offline and then brings it back. The second keeps the app
 * open and sends real transfers on the simulated chain, with a faster clock only while a screen
 * starts its timers.
 */
import type { Locator } from 'playwright-core';
import { parseEther } from 'viem';
import { mnemonicToAccount } from 'viem/accounts';
import { openWallet } from '../sandbox/evm/test-wallet.ts';
import { FAST_CLOCK, runFaster } from './fast-clock.ts';
import { journey, type Phone } from './kit.ts';
import { importWallet, PLAY_MONEY } from './steps.ts';

const OWNER_PHRASE = 'test test test test test test test test test test test junk';
const OWNER = mnemonicToAccount(OWNER_PHRASE).address;

const etherRow = ({ page }: Phone) => page.getByRole('button', { name: /^ETH wallet, / });

async function seeEther(phone: Phone, amount: string): Promise<void> {
  // The match is exact, because "2" would otherwise also be found in "2.25".
  await etherRow(phone).getByText(amount, { exact: true }).waitFor();
}

/** Simulates that the app goes to the background or comes back. */
const turnPage = ({ page }: Phone, value: 'hidden' | 'visible') =>
  page.evaluate((state) => {
    // An own property hides the browser's getter. It must be configurable, or the second call,
    // which sets "visible" again, would throw.
    Object.defineProperty(document, 'visibilityState', { value: state, configurable: true });
    // Redefining the property fires no event, so the app has to be told separately.
    document.dispatchEvent(new Event('visibilitychange'));
  }, value);

async function pull({ page }: Phone): Promise<void> {
  await page.mouse.move(195, 150);
  await page.mouse.down();
  // Five steps of 40 pixels give the page a series of moves, as a finger would, instead of one
  // jump.
  await page.mouse.move(195, 350, { steps: 5 });
  await page.mouse.up();
}

journey(
  'money that arrived while the app was in the background or offline appears by itself',
  async ({ world }) => {
    const phone = await world.openPhone();
    await importWallet(phone, OWNER_PHRASE);
    await seeEther(phone, '2');
    await phone.page.getByText(PLAY_MONEY).waitFor();

    const chain = world.sandbox.services.evm.chain(1);
    await turnPage(phone, 'hidden');
    chain.setBalance(OWNER, parseEther('2.25'));
    await turnPage(phone, 'visible');
    await seeEther(phone, '2.25');
    // Together with the total further down this shows the price: 0.25 ETH more raises it by $750,
    // so one ETH counts as $3,000.
    await phone.page.getByText('$38,006.75').waitFor();

    await phone.setOnline(false);
    // The pull makes the app try to read while offline. The failed attempt marks the row as "last
    // known", and the mark must be gone once the app is online again.
    await pull(phone);
    await etherRow(phone).getByText('last known').waitFor();
    chain.setBalance(OWNER, parseEther('2.5'));
    await phone.setOnline(true);
    await seeEther(phone, '2.5');
    await phone.page.getByText('$38,756.75').waitFor();
    await etherRow(phone).getByText('last known').waitFor({ state: 'detached' });
  },
);

/** Opens a screen that asks for new money five times as often. Timers keep the speed at which they began. */
async function openEager(phone: Phone, press: Locator, shown: Locator): Promise<void> {
  // The speed is raised before the press, so that the timers of the new screen start fast, and
  // lowered once the screen is shown. The rest of the journey then runs at normal speed.
  await runFaster(phone, 5);
  await press.click();
  await shown.waitFor();
  await runFaster(phone, 1);
}

journey(
  'money that arrives shows by itself on the open home tab, and on the page of its coin',
  async ({ world }) => {
    const phone = await world.openPhone({ initScript: FAST_CLOCK });
    const { page } = phone;
    await importWallet(phone, OWNER_PHRASE);
    await seeEther(phone, '2');
    const { wallet } = openWallet(world.sandbox);
    const pay = () => wallet.sendTransaction({ to: OWNER, value: parseEther('0.25') });

    // The journey leaves the wallet tab first, so that `openEager` can open it again under the
    // fast clock.
    await page.getByRole('tab', { name: 'People' }).click();
    await openEager(phone, page.getByRole('tab', { name: 'Wallet' }), etherRow(phone));
    await pay();
    await seeEther(phone, '2.25');

    const entries = page.getByText('0.25 ETH', { exact: true });
    await openEager(phone, etherRow(phone), page.getByRole('tab', { name: 'Receive' }));
    // The first payment has to be listed before the second is made. Both have the same text, so
    // the second is recognised by being another match, `nth(1)`.
    await entries.waitFor();
    await pay();
    await page.getByText('2.5', { exact: true }).waitFor();
    await entries.nth(1).waitFor();
  },
);
