/*
 * Installs the built app from a private copy of its files, then changes, removes or breaks files
 * to see how the service worker and the page cope. `installApp` gives a journey the folder, the
 * server and a started page; `publishNewBuild` turns the folder into a newer build, and `look`
 * makes the browser check for it. Where a journey closes the sandbox before a reload, the page can
 * only come from the phone's cache. The start button exists in both builds, so the title tells
 * which one runs.
 */
import {
  cpSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser, Page, Route } from 'playwright-core';
import { expect, onTestFinished } from 'vitest';
import { serveApp } from '../sandbox/app-site.ts';
import { startSandbox } from '../sandbox/sandbox.ts';
import type { Handler } from '../sandbox/server.ts';
import { APP_HOSTS_SANDBOX } from '../src/settings.ts';
import { journey } from './kit.ts';
import { rebuild } from './new-build.ts';

const start = (page: Page) => page.getByRole('button', { name: 'Get started' }).waitFor();

/** Installs the app from a server whose files the test can change. `host` may change its answers, too. */
async function installApp(browser: Browser, host = (app: Handler): Handler => app) {
  // Each call gets its own copy, because the journeys rewrite the files and must not touch the
  // real build or each other.
  const folder = mkdtempSync(join(tmpdir(), 'dadu-'));
  cpSync(process.env.DADU_DIST ?? 'dist', folder, { recursive: true });
  const sandbox = await startSandbox({ app: host(serveApp(folder)) });
  const context = await browser.newContext({ reducedMotion: 'reduce' });
  // Registered before the app is opened, so it also cleans up if the start fails. The browser
  // context closes before the server and its folder go away.
  onTestFinished(async () => {
    await context.close();
    await sandbox.close();
    rmSync(folder, { recursive: true });
  });
  // All pages opened here share one context, and so the same storage, cache and service worker.
  const open = async () => {
    const page = await context.newPage();
    await page.goto(`http://${APP_HOSTS_SANDBOX[0]}:${sandbox.port}/`);
    return page;
  };
  const page = await open();
  await start(page);
  // Without an active service worker, later reloads without a server would fail.
  await page.evaluate(() => navigator.serviceWorker.ready);
  return { folder, sandbox, context, open, page };
}

/** The new build has a main script with another name, and the old one is gone. */
function publishNewBuild(folder: string): void {
  // The name is taken from the page, as it changes with the build: something like `index-a1B2.js`.
  const [old = ''] =
    /index-[\w-]+\.js/.exec(readFileSync(join(folder, 'index.html'), 'utf8')) ?? [];
  const rename = (text: string) => text.replaceAll(old, 'index-newer.js');
  const scripts = readdirSync(join(folder, 'assets')).filter((file) => file.endsWith('.js'));
  // The other scripts may import the main one by name, so all are rewritten. This uses the old
  // file names and must come before the file is renamed.
  for (const file of scripts) rebuild(folder, `assets/${file}`, rename);
  renameSync(join(folder, 'assets', old), join(folder, 'assets', 'index-newer.js'));
  const worker = join(folder, 'sw.js');
  // A browser installs a service worker again only if its script has changed.
  writeFileSync(worker, rename(readFileSync(worker, 'utf8')));
  rebuild(folder, 'index.html', (text) =>
    rename(text).replace(/<title>.*<\/title>/, '<title>New build</title>'),
  );
}

/** Looks for a new build, and waits until it is stored or refused. */
const look = (page: Page) =>
  page.evaluate(async () => {
    const installed = await navigator.serviceWorker.getRegistration();
    // `update` resolves while the new worker may still be installing. If nothing has changed,
    // `installing` is null and the loop ends at once.
    const worker = (await installed?.update())?.installing;
    while (worker?.state === 'installing') await new Promise((resolve) => setTimeout(resolve, 50));
  });

journey("files missing from the phone's cache are loaded again", async ({ browser }) => {
  const { sandbox, context, page } = await installApp(browser);
  const countKept = () =>
    page.evaluate(async () => {
      const [name = ''] = await caches.keys();
      return (await (await caches.open(name)).keys()).length;
    });
  const count = await countKept();
  await page.evaluate(async () => {
    const [name = ''] = await caches.keys();
    const cache = await caches.open(name);
    // Only the entries go, while the cache itself and the worker stay, as if the browser had lost
    // the files.
    for (const file of await cache.keys()) await cache.delete(file);
  });
  await page.reload();
  await start(page);
  // The reload must not only show the app but also put every file back, so the count has to reach
  // its old value.
  await expect.poll(countKept).toBe(count);

  const [worker] = context.serviceWorkers();
  await worker?.evaluate(() => {
    // Covers the built-in method with one that fails, inside the worker only. The start that
    // follows therefore can't rely on the cache.
    Reflect.set(caches, 'open', () => Promise.reject(new Error('unreadable')));
  });
  await page.reload();
  await start(page);
  // Deletes only the replacement, which uncovers the built-in method again. The last reload needs
  // it, as the server is closed by then.
  await worker?.evaluate(() => void Reflect.deleteProperty(caches, 'open'));
  await sandbox.close();
  await page.reload();
  await start(page);
});

journey('a build is installed only if all its files belong together', async ({ browser }) => {
  const { folder, sandbox, page } = await installApp(browser);
  const index = join(folder, 'index.html');
  const old = readFileSync(index);
  publishNewBuild(folder);
  const next = readFileSync(index);
  // A proxy on the way still has the old page.
  writeFileSync(index, old);
  // The folder now has the old page with the new worker and scripts. This mixture must be refused,
  // so the reload still shows the old title.
  await look(page);
  await page.reload();
  await start(page);
  expect(await page.title()).toBe('Dadu App');

  writeFileSync(index, next);
  await look(page);
  await sandbox.close();
  await page.reload();
  await start(page);
  await expect.poll(() => page.title()).toBe('New build');
});

journey('a host may add a script to the page, and redirect its file name', async ({ browser }) => {
  // Asking for `/index.html` leads to `/`, while all other paths are answered by the app's own
  // handler.
  const { folder, sandbox, page } = await installApp(browser, (app) => (exchange) => {
    if (exchange.url.pathname !== '/index.html') return app(exchange);
    exchange.response.writeHead(308, { location: '/' }).end();
  });
  publishNewBuild(folder);
  const index = join(folder, 'index.html');
  const added = '<script src="/host/count.js"></script>';
  // `$&` stands for the matched `</body>`, so the script lands right before it. The page is
  // written without `rebuild`, like a change made by a host after the build.
  writeFileSync(index, readFileSync(index, 'utf8').replace('</body>', `${added}$&`));
  await look(page);
  await sandbox.close();
  await page.reload();
  await start(page);
  await expect.poll(() => page.title()).toBe('New build');
  expect(await page.content()).toContain(added);
});

journey('a window that waited during an update starts with the new build', async ({ browser }) => {
  const { folder, open, page } = await installApp(browser);
  const waiting = await open();
  const useHere = waiting.getByRole('button', { name: 'Use it here' });
  // The first window is using the app, so this one only offers to take over.
  await useHere.waitFor();

  publishNewBuild(folder);
  await page.reload();
  // A new worker stays in `waiting` while open windows still use the old one.
  const isReady = async () => Boolean((await navigator.serviceWorker.getRegistration())?.waiting);
  await expect.poll(() => page.evaluate(isReady)).toBe(true);
  await page.reload();
  await start(page);
  // This window was loaded before the update, so on taking over it must load the new build instead
  // of going on with its old scripts.
  await useHere.click();
  await start(waiting);
  expect(await waiting.title()).toBe('New build');
});

journey('a window restarts if an update removes its files while it loads', async ({ browser }) => {
  const { folder, page } = await installApp(browser);
  // Without a service worker the window's files come straight from the server, so a removed file
  // really is missing.
  const context = await browser.newContext({ reducedMotion: 'reduce', serviceWorkers: 'block' });
  onTestFinished(() => context.close());
  const late = await context.newPage();
  const publishFirst = async (route: Route) => {
    // The page has already named the old script when the update removes it, so the request that
    // goes on now asks for a file that is gone.
    publishNewBuild(folder);
    await route.continue();
  };
  // Only the first request triggers the update. The restarted window must load without another
  // one.
  await late.route('**/assets/*.js', publishFirst, { times: 1 });
  await late.goto(page.url());
  await start(late);
  expect(await late.title()).toBe('New build');
});

journey('the app starts even if some browser functions never answer', async ({ browser }) => {
  const { context, open, page } = await installApp(browser);
  // Otherwise the next window would find the app in use and wait instead of starting.
  await page.close();
  await context.addInitScript(() => {
    // These promises never settle, so the app only starts if it doesn't wait for them without a
    // limit.
    const silence = () => new Promise(() => {});
    ServiceWorkerContainer.prototype.getRegistration = silence as never;
    LockManager.prototype.query = silence as never;
  });
  await start(await open());
});

journey('a window restarts after loading a broken script', async ({ browser }) => {
  const { page } = await installApp(browser);
  const context = await browser.newContext({ reducedMotion: 'reduce', serviceWorkers: 'block' });
  onTestFinished(() => context.close());
  // The script is cut off in the middle of a statement, so it can't be parsed and none of it runs.
  const broken = { contentType: 'text/javascript', body: 'export const' };
  // Broken only once, so the restart gets the real file.
  await context.route('**/assets/index-*.js', (route) => route.fulfill(broken), {
    times: 1,
  });
  const late = await context.newPage();
  await late.goto(page.url());
  await start(late);
});
