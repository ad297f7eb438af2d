/*
 * Tests what the app shares with a user's account at the pay service: the backup of the wallet
 * list, published addresses, public keys and the registration for notifications. The helpers sign
 * phones in, before or after a wallet exists, and the journeys prepare or read the account
 * directly in the sandbox. `pay.behave('gone')` cuts off the service at chosen moments; after
 * `'normal'` the app has to catch up without losing data. Changes to shared keys also pass through
 * a confirmation in a frame, for which `confirm` types the code.
 */
import { expect } from 'vitest';
import { DERIVABLE } from '../src/wallet/accounts.ts';
import { joinChat, startChat, write } from './chat-steps.ts';
import { journey, type Phone, type World } from './kit.ts';
import {
  importPhrase,
  importWallet,
  inWallet,
  KNOWN_ADDRESSES,
  logIn,
  seePassing,
} from './steps.ts';

const EMAIL = 'ann@example.com';
const PASSWORD = 'a password';

/**
 * All phones sign in with the same email address, so they share this one account in the sandbox.
 */
const accountIn = ({ sandbox }: World) => sandbox.services.payWallets.accountOf(EMAIL);

/**
 * Signs in before there is a wallet and stops at its creation, so a call of `importPhrase` can
 * follow.
 */
async function signInFirst({ page }: Phone): Promise<void> {
  await page.getByRole('button', { name: 'Get started' }).click();
  await logIn(page, EMAIL, PASSWORD);
  await page.getByText('Create your wallet').waitFor();
}

/**
 * The counterpart of `signInFirst`: the phone already has a wallet, and the user signs in from the
 * profile.
 */
async function signInLater({ page }: Phone): Promise<void> {
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.getByRole('button', { name: 'Login to Dadr Ovadodi' }).click();
  await logIn(page, EMAIL, PASSWORD);
  await page.getByText(`Signed in as ${EMAIL}`).waitFor();
  // The app asks for the balance in the user's name, so the sign-in is complete.
  await page.getByText(/^Reading Pay balance|^Account Balance/).waitFor();
}

const hide = ({ page }: Phone, isHidden: boolean): Promise<void> =>
  page.evaluate(
    (value) => {
      // The property normally comes from the prototype of `document`, so this one hides it.
      // `configurable` lets a later call define it again, as `comeBack` does.
      Object.defineProperty(document, 'visibilityState', { configurable: true, value });
      // Changing the property by hand raises no event, so listeners in the app have to be told.
      document.dispatchEvent(new Event('visibilitychange'));
    },
    isHidden ? 'hidden' : 'visible',
  );

async function comeBack(phone: Phone): Promise<void> {
  await hide(phone, true);
  await hide(phone, false);
}

/** A backup with twelve wallets from an old phone: eleven coins, and a second wallet for Bitcoin. */
const OLD_LIST = JSON.stringify({
  wallets: [
    ...DERIVABLE.slice(0, 11).map(({ id, path }) => toEntry(id, path)),
    toEntry('bitcoin', "m/84'/0'/1'/0/0"),
  ],
  migrated: true,
  chains: [1, 8453],
  legacyTokens: false,
});

/**
 * As a declaration it is available before its place in the code, and `OLD_LIST` above relies on
 * that. The path also serves as the ID, which keeps the two Bitcoin entries apart.
 */
function toEntry(coinId: string, derivationPath: string) {
  const label = coinId === 'tron' ? 'Savings' : null;
  // No real address on purpose: the journey about publishing still expects the known Bitcoin
  // address, so the app can't be taking it from this entry.
  const address = 'whatever it was';
  return { id: derivationPath, coinId, label, address, derivationPath, createdAt: 1 };
}

/**
 * An account without a backup has `null` here and counts as zero wallets.
 */
const countOf = (registry: string | null) =>
  JSON.parse(registry ?? '{"wallets":[]}').wallets.length;

/**
 * `Savings` is the label of the Tron entry in `OLD_LIST`, so it shows that the list came from the
 * backup and not from a new default.
 */
async function seeOldList({ page }: Phone): Promise<void> {
  await page.getByRole('tab', { name: 'Wallet' }).click();
  await page.getByText('Savings').waitFor();
  await page.getByRole('button', { name: /^XTZ wallet, / }).waitFor();
}

journey(
  'the wallet list is restored on a new phone, whenever the user signs in',
  async ({ world }) => {
    const { pay } = world.sandbox.services;
    const account = accountIn(world);
    account.registry = OLD_LIST;
    const [first, later, unlucky] = await Promise.all([1, 2, 3].map(() => world.openPhone()));
    // For the type checker the three could be `undefined`; after this line they are phones.
    if (!first || !later || !unlucky) throw new Error('no phones');

    await signInFirst(first);
    await importPhrase(first);
    await seeOldList(first);
    // Compares the text itself: restoring the list must not write it back in another form.
    expect(account.registry).toBe(OLD_LIST);

    await importWallet(later);
    await signInLater(later);
    await seeOldList(later);

    await signInFirst(unlucky);
    // The service disappears after the sign-in but before the wallet exists, so the attempt to
    // read the backup is what fails.
    pay.behave('gone');
    await importPhrase(unlucky);
    // Leaves time for the app's attempts to fail while the service is gone. Without the pause the
    // service might return before anything has gone wrong.
    await unlucky.page.waitForTimeout(6000);
    pay.behave('normal');
    await comeBack(unlucky);
    await seeOldList(unlucky);
    // The dangerous outcome would be a short list from the new phone replacing the backup after
    // the failed read. Twelve entries show that this didn't happen.
    expect(countOf(account.registry)).toBe(12);
  },
);

const press = ({ page }: Phone, name: string) =>
  page.getByRole('button', { name, exact: true }).click();

/** Opens a phone with a signed-in user, on the page with the pay account. */
async function openPayAccount(world: World): Promise<Phone> {
  const phone = await world.openPhone();
  await signInFirst(phone);
  await importPhrase(phone);
  await phone.page.getByRole('tab', { name: 'Profile' }).click();
  await phone.page.getByText('Wallets on Pay').waitFor();
  return phone;
}

journey(
  'addresses are published, and a removed wallet is replaced by the coin’s next one',
  async ({ world }) => {
    const account = accountIn(world);
    account.registry = OLD_LIST;
    const { pay } = world.sandbox.services;
    const phone = await openPayAccount(world);
    const linked = () => account.addresses.list();
    // XTZ comes from the restored list, so its button shows that the restore is complete. Pushing
    // earlier could publish fewer than twelve wallets.
    await phone.page.getByRole('button', { name: 'Push XTZ to Pay' }).waitFor();
    await press(phone, 'Push Wallets to Pay');
    await phone.page.getByText('12 Wallets Live').waitFor();
    expect(linked()).toHaveLength(12);
    expect(linked()).toContain(KNOWN_ADDRESSES.bitcoin);

    // The service can't be reached while the wallet is removed. The app tells it after the next start.
    pay.behave('gone');
    await phone.page.getByRole('tab', { name: 'Wallet' }).click();
    // The delay holds the button down for 700 ms, which makes it a long press; it opens the
    // wallet's options instead of the wallet.
    await phone.page.getByRole('button', { name: /^BTC wallet, / }).click({ delay: 700 });
    await phone.page.getByRole('button', { name: 'Rename wallet' }).first().click();
    await phone.page.getByRole('button', { name: /^Remove from app/ }).click();
    await phone.page.waitForTimeout(2000);
    // After two seconds the service still has the address, so the removal really is pending when
    // the app restarts.
    expect(linked()).toContain(KNOWN_ADDRESSES.bitcoin);
    await phone.restart();
    pay.behave('normal');
    await press(phone, 'Unlock');
    await inWallet(phone);
    // The pending removal has to survive the restart and be sent after unlocking. These checks
    // poll, because the app does this in the background.
    await expect.poll(linked).not.toContain(KNOWN_ADDRESSES.bitcoin);
    await expect.poll(() => countOf(account.registry)).toBe(11);
    const links = () => pay.calls.filter(({ name }) => name === 'link-dadu-wallet');
    // Two calls for the whole journey so far: the twelve wallets weren't linked with one call
    // each.
    await expect.poll(links).toHaveLength(2);
    expect(linked()).toHaveLength(11);

    await phone.page.getByRole('tab', { name: 'Profile' }).click();
    await press(phone, 'Unpush XTZ from Pay');
    await phone.page.getByText('XTZ unpushed').waitFor();
    expect(linked()).toHaveLength(10);
    await press(phone, 'Unpush all wallets from Pay');
    await phone.page.getByText('Wallets unpushed from pay').waitFor();
    expect(linked()).toEqual([]);
  },
);

const confirmation = ({ page }: Phone) => page.frameLocator('iframe[title="Confirm with 2FA"]');

async function confirm(phone: Phone, code: string): Promise<void> {
  await confirmation(phone).getByLabel('Code').fill(code);
  await confirmation(phone).getByRole('button', { name: 'Confirm' }).click();
}

journey(
  'public keys are shared after the user has confirmed, and another person’s address is hidden',
  async ({ world }) => {
    const { keys } = accountIn(world);
    // Puts a foreign address in place 4 of the Bitcoin pool. The phone derives its own addresses
    // and has to notice that this one doesn't match.
    keys.swapAddress('bitcoin', 4, KNOWN_ADDRESSES.bitcoin);
    const phone = await openPayAccount(world);
    const { page } = phone;
    await press(phone, 'Share Public Keys');
    await page.getByText('Confirm with 2FA', { exact: true }).waitFor();
    await press(phone, 'Cancel two-factor confirmation');
    await page.getByText('Not confirmed. The wallet was not pushed.').waitFor();
    // A cancelled confirmation must leave nothing behind at the service.
    expect(Object.keys(keys.describePool())).toEqual([]);

    await press(phone, 'Share Public Keys');
    await confirm(phone, '123456');
    await page.getByText('Hidden 1 addresses that did not verify on this device.').waitFor();
    // Bitcoin shows #3 where Ethereum shows #4, because the swapped entry is left out and the one
    // before it is used.
    await page.getByText('BTC · address #3 · bc1qgl5vlg0zdl7yvprgxj9fevsc6q6x5dmcyk3cn3').waitFor();
    await page.getByText('ETH · address #4 · ').waitFor();

    // The selection stays the same, so a second press doesn't turn off any other coin.
    const others = ['litecoin', 'dogecoin', 'bitcoin-cash', 'ripple', 'tron', 'ethereum'];
    // The clicks take these six coins out of the selection, so Bitcoin is the one that remains to
    // be turned off.
    for (const symbol of ['LTC', 'DOGE', 'BCH', 'XRP', 'TRX', 'ETH']) {
      await page.getByRole('checkbox', { name: `${symbol} derived receiving` }).click();
    }
    for (const _ of [1, 2]) {
      await press(phone, 'Turn off derived receiving');
      await seePassing(phone, 'Derived receiving turned off');
    }
    expect(Object.keys(keys.describePool())).toEqual(others);
    expect(await page.getByText(/address #/).count()).toBe(others.length);
  },
);

journey(
  'the service forgets the key of a removed wallet after the user has confirmed it',
  async ({ world }) => {
    const { pay, accounts } = world.sandbox.services;
    const sharedCoins = () => Object.keys(accountIn(world).keys.describePool());
    const phone = await openPayAccount(world);
    // A function, so that each use looks at `phone.page` anew, also after the restart.
    const line = () => phone.page.getByText(/^Pay still derives addresses for BTC\./);
    await press(phone, 'Share Public Keys');
    await confirm(phone, '123456');
    await phone.page.getByText(/^BTC · address #/).waitFor();
    // Drops the confirmation given for sharing, so that the removal below has to ask for a new
    // code.
    accounts.stepUp.forget();

    await phone.page.getByRole('tab', { name: 'Wallet' }).click();
    await phone.page.getByRole('button', { name: /^BTC wallet, / }).click({ delay: 700 });
    await phone.page.getByRole('button', { name: /^Remove from app/ }).click();
    await line().waitFor();
    await press(phone, 'Confirm');
    // Two digits are refused inside the frame, so nothing has been confirmed when the dialog is
    // cancelled. The line must then stay as a reminder.
    await confirm(phone, '12');
    await confirmation(phone).getByText('Enter the six digits.').waitFor();
    await press(phone, 'Cancel two-factor confirmation');
    expect(await line().textContent()).toMatch(/ to end it\.$/);

    await phone.restart();
    await press(phone, 'Unlock');
    // The reminder is still there after a restart, so the unfinished request has been stored on
    // the phone.
    await line().waitFor();
    pay.behave('gone');
    await press(phone, 'Confirm');
    await phone.page.getByText(/Couldn't reach Pay\./).waitFor();
    pay.behave('normal');
    // The failed attempt ended nothing: the key for Bitcoin is still shared, and the user can
    // press `Confirm` again.
    expect(sharedCoins()).toContain('bitcoin');
    await press(phone, 'Confirm');
    await confirm(phone, '123456');
    await line().waitFor({ state: 'hidden' });
    // Seven coins were shared. Removing Bitcoin leaves the other six untouched.
    expect(sharedCoins()).toHaveLength(6);
    expect(sharedCoins()).not.toContain('bitcoin');
  },
);

/**
 * Records each notification after it is shown. Chromium loses a notification if `getNotifications` is
 * called too early.
 */
const NOTE_POSTS = `
  window.posted = [];
  const { showNotification } = ServiceWorkerRegistration.prototype;
  ServiceWorkerRegistration.prototype.showNotification = async function (title, options) {
    await showNotification.call(this, title, options);
    window.posted.push(title + ': ' + options.body);
  };
`;

journey(
  'a phone in the background announces a new message, but doesn’t show its text',
  async ({ world }) => {
    const { push, relays } = world.sandbox.services.chat;
    const phone = await world.openPhone({
      permissions: ['notifications'],
      initScript: NOTE_POSTS,
    });
    const friend = await world.openPhone({ which: 2 });
    await Promise.all([importWallet(phone), joinChat(friend)]);
    await phone.page.getByRole('tab', { name: 'Profile' }).click();
    await phone.page.getByRole('switch', { name: 'Advanced Mode' }).click();
    await phone.page.getByRole('switch', { name: 'Message notifications' }).click();
    await phone.page
      .getByRole('switch', { name: 'Message notifications', checked: true })
      .waitFor();
    const [npub = ''] = push.owners.values();
    // Despite its name, `npub` holds the public key as 64 hex digits. `startChat` gets it in this
    // form below.
    expect(npub).toMatch(/^[0-9a-f]{64}$/);
    const isHeard = () =>
      relays.every(({ received }) => received.some((frame) => frame.includes(npub)));
    // Every relay must have received a frame with this key before the friend writes.
    await expect.poll(isHeard).toBe(true);

    const posted = () => phone.page.evaluate('window.posted');
    const countShown = () =>
      phone.page.evaluate(async () => {
        const worker = await navigator.serviceWorker.ready;
        return (await worker.getNotifications()).length;
      });
    // Now the wallet is locked, so even the app itself can't read the message.
    await press(phone, 'Lock wallet');
    await hide(phone, true);
    await startChat(friend, npub);
    await write(friend, 'A secret');
    // Comparing the whole list rules out a second notification as well as one that contains `A
    // secret`.
    await expect.poll(posted).toEqual(['Dadu App: A message may be waiting for you.']);
    expect(await countShown()).toBe(1);
    // The notification alone doesn't tell where it came from; this count shows that the push
    // service was used.
    expect(push.pushCount).toBeGreaterThan(0);
    // Once the app is visible again, the notification has done its job and must disappear without
    // a click.
    await hide(phone, false);
    await expect.poll(countShown).toBe(0);
  },
);
