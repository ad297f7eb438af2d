/*
 * Freezes one window of the app and lets a second one take over, to see that the second one's
 * changes are stored and stay. The init scripts put a `debugger` statement into the storage or the
 * encryption, which stops a page only while a CDP session has the debugger enabled. So the order
 * matters: enable it, listen for the pause, set the trigger, act, and open the second window once
 * the first one is paused. Disabling the debugger lets the former window run on. Another journey
 * hangs a maker's site instead of the wallet.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { journey, type World } from './kit.ts';
import { readStored } from './read-stored.ts';
import { createWallet, inWallet, keepNewPhrase, logIn } from './steps.ts';

/** Once `hangsNext` is set, the page hangs at its next read from the storage, before it gets the result. */
const HANG = `{
  const { get } = IDBObjectStore.prototype;
  IDBObjectStore.prototype.get = function (key) {
    if (window.hangsNext) queueMicrotask(() => { debugger; });
    return get.call(this, key);
  };
}`;

/** The page hangs when it is about to store the entry named in `hangsAt`, before anything is written. */
const HANG_AT_WRITE = `{
  const { encrypt } = SubtleCrypto.prototype;
  SubtleCrypto.prototype.encrypt = function (method, ...rest) {
    const entry = new TextDecoder().decode(method.additionalData);
    if (window.hangsAt && entry === window.hangsAt) {
      window.hangsAt = '';
      debugger;
    }
    return encrypt.call(this, method, ...rest);
  };
}`;

journey("a window that replaces a hanging one can store the user's changes", async ({ world }) => {
  const phone = await world.openPhone({ initScript: HANG });
  const former = phone.page;
  await createWallet(phone);
  await former.getByRole('tab', { name: 'Profile' }).click();
  const session = await phone.context.newCDPSession(former);
  await session.send('Debugger.enable');
  // The listener must exist before the click, or the pause could go unnoticed.
  const hangs = new Promise((resolve) => session.once('Debugger.paused', resolve));
  // Set only now, because the reads during the creation of the wallet must not hang.
  await former.evaluate('window.hangsNext = true');
  // Not awaited, as the click may not finish while the page is paused.
  const press = former.getByRole('button', { name: 'Login to Dadr Ovadodi' }).click();
  await hangs;

  const page = await phone.context.newPage();
  const unlock = () => page.getByRole('button', { name: 'Unlock' }).click();
  const dark = page.getByRole('tab', { name: 'Dark' });
  await page.goto(phone.address);
  await page.getByRole('button', { name: 'Use it here' }).click();
  await unlock();
  await inWallet({ page });
  await page.getByRole('tab', { name: 'Profile' }).click();
  await dark.click();
  // The reload must wait until the change is stored, or it could cut the write short.
  await expect.poll(() => readStored({ page })).toContain('"text":"dark"');
  await page.reload();
  await unlock();
  await page.getByRole('tab', { name: 'Profile' }).click();
  // After the reload the selected tab can only come from the storage, so this also proves that the
  // new window's data can be read back.
  await expect.poll(() => dark.getAttribute('aria-selected')).toBe('true');

  await session.send('Debugger.disable');
  await press.catch(() => {});
});

journey("an endless loop on a maker's site doesn't block the wallet", async ({ world }) => {
  const phone = await world.openPhone();
  await press(phone.page, 'Get started');
  await logIn(phone.page, 'ann@example.com', 'secret');
  await keepNewPhrase(phone);
  await inWallet(phone);
  // The app opens the pay site after each unlock.
  const isAsked = new Promise<void>((resolve) => {
    // The route is added after the first login, so it catches what the app opens from the restart
    // on. It answers hosts that begin with `pay.` with a page that never stops computing.
    void phone.context.route(/^http:\/\/pay\./, (route) => {
      resolve();
      return route.fulfill({ contentType: 'text/html', body: '<script>for (;;);</script>' });
    });
  });
  await phone.restart();
  await press(phone.page, 'Unlock');
  await isAsked;
  // `isAsked` resolves when the request arrives, before the answer is sent. The second gives the
  // loop time to start.
  await phone.page.waitForTimeout(1000);
  // If the site shared its thread with the wallet, these clicks would time out.
  await phone.page.getByRole('tab', { name: 'Profile' }).click({ timeout: 10_000 });
  await phone.page.getByRole('tab', { name: 'Dark' }).click({ timeout: 10_000 });
});

/**
 * With `exact`, `Send` doesn't match `Send funds by email`. Playwright ignores `exact` for a
 * regular expression. The first journey has a local `press` that hides this one.
 */
const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).click();
const fill = (page: Page, name: string, text: string) =>
  page.getByRole('textbox', { name, exact: true }).fill(text);

type LateWrite = {
  readonly work: string;
  /**
   * Compared with the additional data of each encryption, so it must be exactly the name under
   * which the app encrypts the entry.
   */
  readonly entry: string;
  /** The user's action in each of the two windows. Returns a text that the app stores because of it. */
  readonly act: (page: Page, world: World, window: 1 | 2) => Promise<string>;
};

/**
 * Each row makes one kind of write hang in the first window and repeats the action in the second.
 * The returned text must be specific to the second window's action, or a lost write would go
 * unnoticed.
 */
const LATE_WRITES: readonly LateWrite[] = [
  {
    work: 'an added wallet',
    entry: 'dadu-wallets',
    // Window 1 adds Litecoin and window 2 Dogecoin, so the text looked for later is
    // `"coinId":"dogecoin"`.
    async act(page, _, window) {
      const coin = ['Litecoin', 'Dogecoin'][window - 1] ?? '';
      await press(page, 'Add a wallet');
      await press(page, new RegExp(`^${coin}, `));
      await page.getByText('Add a coin or token').waitFor({ state: 'detached' });
      return `"coinId":"${coin.toLowerCase()}"`;
    },
  },
  {
    work: 'a payment',
    entry: 'dadu-send-outbox',
    async act(page, { sandbox }, window) {
      await press(page, 'Send');
      await fill(page, 'Recipient address', `0x${'ab'.repeat(20)}`);
      // Two payments of the same amount would be one and the same transaction.
      await fill(page, 'Amount to send', `0.${window}`);
      await press(page, 'Review send');
      await press(page, 'Approve');
      await page.getByText('Transaction broadcast').waitFor();
      const { transactions } = sandbox.services.evm.chain(1);
      // The first window hangs while storing its outbox, so only the second window's payment may
      // have reached the chain by now.
      expect(transactions).toHaveLength(1);
      return transactions[0]?.hash.slice(2) ?? '';
    },
  },
  {
    work: 'the code of a transfer',
    entry: 'dadu-etransfer-intents',
    async act(page) {
      await page.getByRole('tab', { name: 'Profile' }).click();
      await press(page, 'Send funds by email');
      await press(page, 'New vIrer');
      await fill(page, 'Recipient email', 'bob@example.com');
      await press(page, 'USDC Base');
      await fill(page, 'Amount', '5');
      await press(page, 'Continue');
      await press(page, 'Send as a claim link instead');
      // The screen shows the code in two groups, but it is stored without the hyphen: `ABCD-2345`
      // becomes `ABCD2345`.
      const code = await page.getByText(/^[A-Z2-9]{4}-[A-Z2-9]{4}$/).textContent();
      return `"code":"${code?.replace('-', '')}"`;
    },
  },
];

journey.for(LATE_WRITES)(
  "a replaced window that stops hanging doesn't overwrite $work",
  async ({ entry, act }, { world }) => {
    const phone = await world.openPhone({ initScript: HANG_AT_WRITE });
    const former = phone.page;
    await press(former, 'Get started');
    await logIn(former, 'ann@example.com', 'secret');
    await keepNewPhrase(phone);
    const session = await phone.context.newCDPSession(former);
    await session.send('Debugger.enable');
    const hangs = new Promise((resolve) => session.once('Debugger.paused', resolve));
    // Set after the wallet exists, so that earlier writes of the same entry go through. The script
    // clears the name when it hangs, so it stops the page once.
    await former.evaluate((name) => Object.assign(window, { hangsAt: name }), entry);
    // The action can't finish while the page is paused, and it may fail after the takeover. Its
    // error is caught at once, since only the stored result counts.
    const cutShort = act(former, world, 1).catch(() => {});
    await hangs;

    const page = await phone.context.newPage();
    await page.goto(phone.address);
    await press(page, 'Use it here');
    await press(page, 'Unlock');
    await inWallet({ page });
    const stored = await act(page, world, 2);
    // JSON stored as a string within JSON has escaped quotes, so `\"coinId\"` must become
    // `"coinId"` before the search.
    const isStoredIn = async (window: Page) =>
      (await readStored({ page: window })).replaceAll('\\', '').includes(stored);
    await expect.poll(() => isStoredIn(page)).toBe(true);

    // If this window stayed open, it could store the text again and hide a loss.
    await page.close();
    // The former window now goes on with the very write at which it was stopped.
    await session.send('Debugger.disable');
    await former.getByRole('button', { name: 'Use it here' }).waitFor();
    // Its action must be over before the check, or a late write could still come after it.
    await cutShort;
    expect(await isStoredIn(former)).toBe(true);
    // The former window must not send its own payment as well. The other rows send none, so the
    // limit suits them too.
    expect(world.sandbox.services.evm.chain(1).transactions.length).toBeLessThan(2);
  },
);
