/*
 * Checks behaviour that rests on the browser itself: windows that share one storage, a service
 * worker that holds back a new build, a stored entry that can't be decrypted, and the back button.
 * Small helpers find the start screen, the notice about another window and the button that takes
 * over from it. The journeys for the new build and the back button open their own pages, since
 * they need a folder they can change or a known history, and they also arrange for closing them.
 */
import { cpSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { expect, onTestFinished } from 'vitest';
import { serveApp } from '../sandbox/app-site.ts';
import { startSandbox } from '../sandbox/sandbox.ts';
import { APP_HOSTS_SANDBOX } from '../src/settings.ts';
import { openWithBackButton } from './back-button.ts';
import { journey } from './kit.ts';
import { rebuild } from './new-build.ts';
import { createWallet, importWallet, inWallet } from './steps.ts';

const start = (page: Page) => page.getByRole('button', { name: 'Get started' }).waitFor();
const notice = (page: Page) => page.getByText('Dadu App is open in another window');
const useHere = (page: Page) => page.getByRole('button', { name: 'Use it here' });

/** Counts the write transactions of a window. */
const COUNT_WRITES = `{
  const { transaction } = IDBDatabase.prototype;
  window.writes = 0;
  IDBDatabase.prototype.transaction = function (stores, mode, ...rest) {
    if (mode === 'readwrite') window.writes += 1;
    return transaction.call(this, stores, mode, ...rest);
  };
}`;
/**
 * The counter is set by the script above and isn't part of the window's type, so it is read
 * through Reflect.
 */
const writesOf = (page: Page) => page.evaluate(() => Reflect.get(window, 'writes') as number);

journey(
  'a window can take over from another one, and stays active after a reload',
  async ({ world }) => {
    const phone = await world.openPhone({ initScript: COUNT_WRITES });
    const first = phone.page;
    await createWallet(phone);
    const second = await phone.context.newPage();
    await second.goto(phone.address);
    await notice(second).waitFor();
    // Gives the second window time to write something. Without the pause, its count could be 0
    // just because it was read too early.
    await second.waitForTimeout(500);
    expect(await writesOf(first)).toBeGreaterThan(0);
    expect(await writesOf(second)).toBe(0);
    await useHere(second).click();
    await second.getByRole('button', { name: 'Unlock' }).click();
    await notice(first).waitFor();
    // Three reloads in a row must each lead back to Unlock. If the window gave up its place while
    // unloading, the other one could take it and this one would show the notice.
    for (let time = 0; time < 3; time += 1) {
      await second.reload();
      await second.getByRole('button', { name: 'Unlock' }).waitFor();
    }
    await useHere(first).click();
    await first.getByRole('button', { name: 'Unlock' }).click();
    await inWallet(phone);
    await notice(second).waitFor();
  },
);

journey('of two windows that open at the same time, one runs the app', async ({ world }) => {
  const phone = await world.openPhone();
  // Leaves the app first, so that both windows load it at the same moment and neither has a head
  // start.
  await phone.page.goto('about:blank');
  const pages = [phone.page, await phone.context.newPage()];
  await Promise.all(pages.map((page) => page.goto(phone.address)));
  // Either window may win, so the first success is enough. Promise.any also takes care of the
  // other wait when it fails later.
  await Promise.any(pages.map(start));
  await Promise.any(pages.map((page) => notice(page).waitFor()));
});

journey('a new build replaces the old one completely at the next start', async ({ browser }) => {
  // The journey edits and deletes built files, so it works on a copy in a temporary folder.
  const folder = mkdtempSync(join(tmpdir(), 'dadu-'));
  const dist = process.env.DADU_DIST ?? 'dist';
  cpSync(dist, folder, { recursive: true });
  const sandbox = await startSandbox({ app: serveApp(folder) });
  const context = await browser.newContext({ reducedMotion: 'reduce' });
  const address = `http://${APP_HOSTS_SANDBOX[0]}:${sandbox.port}/`;
  const page = await context.newPage();
  await page.goto(address);
  await start(page);
  // A worker must be active before the files change, so that the new build arrives as an update
  // that has to wait behind it.
  await page.evaluate(() => navigator.serviceWorker.ready);

  rebuild(folder, 'index.html', (text) =>
    text.replace(/<title>.*<\/title>/, '<title>New build</title>'),
  );
  await page.reload();
  await start(page);
  // The reload still shows the old title, although the folder already holds the new page. The new
  // worker may install, but it mustn't take over while a window uses the old build.
  expect(await page.title()).toBe('Dadu App');
  const isWaiting = async () => Boolean((await navigator.serviceWorker.getRegistration())?.waiting);
  await expect.poll(() => page.evaluate(isWaiting)).toBe(true);
  // With the assets gone from the folder, the next screen can only load from files that the
  // browser kept for the old build.
  rmSync(join(folder, 'assets'), { recursive: true });
  await page.getByRole('button', { name: 'Get started' }).click();
  await page.getByRole('button', { name: 'Skip login' }).waitFor();

  const other = await context.newPage();
  await other.goto(address);
  // No server answers from here on. Both windows, and in the end the new build too, have to start
  // from files stored in the browser.
  await sandbox.close();
  await useHere(other).click();
  await start(other);
  // The new build isn't used yet, because the first window is restarting with the old files.
  expect(await other.title()).toBe('Dadu App');
  await notice(page).waitFor();
  await other.reload();
  await start(other);
  expect(await other.title()).toBe('New build');
  await context.close();
  rmSync(folder, { recursive: true });
});

/** Damages a stored entry, so that it can't be decrypted. */
const damage = (page: Page, service: string) =>
  page.evaluate(async (service) => {
    const settle = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve) => {
        request.onsuccess = () => resolve(request.result);
      });
    const db = await settle(indexedDB.open('dadu-keychain'));
    const records = db.transaction('records', 'readwrite').objectStore('records');
    // The put below uses the same transaction after this await. That works because the code goes
    // on straight after the success event, while the transaction is still active. Waiting for
    // something unrelated in between would let it commit, and put would throw.
    const sealed = await settle(records.get(service));
    // Only the iv changes. The entry is still found under its name with its other fields intact,
    // but its decryption fails.
    await settle(records.put({ ...sealed, iv: new Uint8Array(12) }, service));
    db.close();
  }, service);

journey('a damaged list of wallets is set aside, and the app still works', async ({ world }) => {
  const phone = await world.openPhone();
  await importWallet(phone);
  await phone.page.getByText('BTC', { exact: true }).waitFor();
  await damage(phone.page, 'dadu-wallets');
  await phone.restart();
  await phone.page.getByRole('button', { name: 'Unlock' }).click();
  await phone.page.getByText('Some saved data could not be read and was set aside.').waitFor();
  await phone.page.getByText('BTC', { exact: true }).waitFor();
});

journey(
  "each press of the browser's back button goes back one step, and the last one leaves the app",
  async ({ world }) => {
    // The history starts at an address that can be recognised, so that the last step can tell that
    // the app was really left.
    const { page, pressBack, close } = await openWithBackButton('about:blank#before');
    onTestFinished(close);
    await page.goto(`http://${APP_HOSTS_SANDBOX[0]}:${world.sandbox.port}/`);
    // The shared steps accept any object with a page, so no full phone is needed here.
    const phone = { page };
    await createWallet(phone);
    const see = (name: string) => page.getByRole('heading', { name }).waitFor();
    await page.getByRole('tab', { name: 'Profile' }).click();
    await page.getByRole('button', { name: 'Security settings' }).click();
    // Reloads deep inside the app, so that the history holds entries from before the reload.
    // Presses of the back button mustn't stop at those old entries later.
    await page.reload();
    await page.getByRole('button', { name: 'Unlock' }).click();
    await page.getByRole('tab', { name: 'Profile' }).click();
    await page.getByRole('button', { name: 'Security settings' }).click();
    await see('Security');
    // Four presses follow: from Security to Profile, from Profile to the wallet, from the open
    // dialog to the wallet, and from the wallet out of the app.
    await pressBack();
    await see('Profile');
    await pressBack();
    await inWallet(phone);
    await page.getByRole('button', { name: 'Add a wallet' }).click();
    await page.getByRole('dialog').waitFor();
    await pressBack();
    await page.getByRole('dialog').waitFor({ state: 'hidden' });
    await pressBack();
    await page.waitForURL('about:blank#before');
  },
);
