/*
 * Tests the sign-in to the accounts site at two levels. The journeys use the whole app: they sign
 * in through its form or the site's page in an iframe, make the site fail or hang, and compare
 * what the app shows with what the sandbox has recorded. The hidden calls run on a small page that
 * puts the app's sign-in functions on window, where the tests call them with evaluate and poll the
 * collected results. There each test opens a fresh sandbox and browser context.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import { startSandbox } from '../sandbox/sandbox.ts';
import { APP_HOSTS_SANDBOX } from '../src/settings.ts';
import { FAST_CLOCK, runFaster } from './fast-clock.ts';
import { journey, launchBrowser } from './kit.ts';
import { buildPage } from './page-kit.ts';
import type { account } from './sign-in-page/main.tsx';
import { inWallet, keepNewPhrase, logIn } from './steps.ts';

declare global {
  interface Window {
    /**
     * Set by the page under test. The declaration gives callbacks that run in the page their
     * types, and the type-only import keeps the page's code from running here.
     */
    readonly account: typeof account;
  }
}

const EMAIL = 'ann@example.com';
/** Contains characters that could end a string literal, a script or a line if they weren't escaped. */
const PASSWORD = '"\'\\</script>\u2028';

const enter = (page: Page, password = PASSWORD) => logIn(page, EMAIL, password);

journey('a sign-in on the first run lasts until the session ends', async ({ world }) => {
  const { accounts, pay } = world.sandbox.services;
  const phone = await world.openPhone();
  // The avatar is shown while the user is signed in, so it stands for the session in this journey.
  const avatar = () => phone.page.locator('img[src*="/avatar?"]');
  await phone.page.getByRole('button', { name: 'Get started' }).click();
  await enter(phone.page);
  await keepNewPhrase(phone);
  await avatar().waitFor();
  await expect.poll(() => accounts.people.find(EMAIL)?.pubkey).toMatch(/^[0-9a-f]{64}$/);

  const startAgain = async () => {
    await phone.restart();
    await phone.page.getByRole('button', { name: 'Unlock' }).click();
    await inWallet(phone);
  };
  await startAgain();
  await phone.page.waitForTimeout(2000);
  expect(await avatar().count()).toBe(1);

  // Ends the sessions at the site alone. The app finds out at its next start, and the start after
  // that must show no avatar from the beginning.
  accounts.people.endSessions();
  await startAgain();
  await avatar().waitFor({ state: 'detached' });
  await startAgain();
  expect(await avatar().count()).toBe(0);
  expect(pay.countAppAuth()).toBe(0);
});

journey('two phones in one browser can have two users', async ({ world }) => {
  const { people } = world.sandbox.services.accounts;
  const first = await world.openPhone();
  // Both pages share one browser context. The other host name gives the second page its own origin
  // and so its own storage.
  const second = { ...first, page: await first.context.newPage() };
  await second.page.goto(`http://${APP_HOSTS_SANDBOX[1]}:${world.sandbox.port}/`);
  const phones = [
    { ...first, email: EMAIL },
    { ...second, email: 'bob@example.com' },
  ];
  // Both users sign in before either wallet is finished, so a mix-up of the two sessions could
  // link a key to the wrong account.
  for (const phone of phones) {
    await phone.page.getByRole('button', { name: 'Get started' }).click();
    await logIn(phone.page, phone.email, PASSWORD);
    await phone.page.getByText('Create your wallet').waitFor();
  }
  for (const phone of phones) await keepNewPhrase(phone);

  // Each phone's Nostr key was linked to its own account.
  const keys = () => phones.map(({ email }) => people.find(email)?.pubkey);
  await expect.poll(() => keys().every(Boolean)).toBe(true);
  expect(new Set(keys()).size).toBe(2);
});

/**
 * The user switches to another app for two minutes. When he returns, the app asks the accounts site who is
 * signed in.
 */
async function fetchPassword(page: Page): Promise<void> {
  await page.evaluate(() => {
    // The real function is kept, so the page's time runs on, 120 s ahead. The page is then
    // reported as hidden and as visible again, which makes the app ask.
    const now = Date.now;
    Date.now = () => now() + 120_000;
    for (const value of ['hidden', 'visible']) {
      Object.defineProperty(document, 'visibilityState', { configurable: true, value });
      document.dispatchEvent(new Event('visibilitychange'));
    }
  });
  await page.waitForTimeout(2000);
}

journey(
  'no data of the user reaches the account of another person who signs in on a page of the app',
  async ({ world }) => {
    const { accounts, payWallets } = world.sandbox.services;
    const bob = 'bob@example.com';
    const phone = await world.openPhone();
    await phone.page.getByRole('button', { name: 'Get started' }).click();
    await enter(phone.page);
    await keepNewPhrase(phone);
    await expect.poll(() => accounts.people.find(EMAIL)?.pubkey).toBeTruthy();

    await phone.page.getByRole('tab', { name: 'Profile' }).click();
    await phone.page.getByRole('button', { name: 'Open your profile' }).click();
    const site = phone.page.frameLocator('iframe[title^="accounts."]');
    // Runs inside the iframe, because the element belongs to it. So the site goes to its start
    // page while the app stays where it is.
    await site.getByText('Signed in as').evaluate(() => location.assign('/'));
    await site.getByRole('link', { name: 'Log out' }).click();
    await site.getByLabel('Email').fill(bob);
    // Happens while nobody is signed in and the form is half filled. The typed email must survive
    // it, as the login below relies on it.
    await fetchPassword(phone.page);
    await site.getByLabel('Password').fill(PASSWORD);
    await site.getByRole('button', { name: 'Login' }).click();
    await site.getByText(bob).waitFor();
    await phone.restart();
    await phone.page.getByRole('button', { name: 'Unlock' }).click();
    await phone.page.getByText(`${bob} had signed in on one of the web pages`).waitFor();
    await phone.page.getByRole('tab', { name: 'Profile' }).click();
    await phone.page.getByRole('button', { name: 'Login to Dadr Ovadodi' }).waitFor();
    // The first user's key would appear here if the app linked it to whoever is signed in at the
    // site.
    expect(accounts.people.find(bob)?.pubkey).toBeNull();
    expect(payWallets.accountOf(bob).registry).toBeFalsy();
  },
);

/** The app waits 2.5 s for the accounts site. On a busy machine, a lost connection takes longer to show. */
const MORE_PATIENCE = `{
  const { setInterval: repeat } = window;
  window.setInterval = (act, ms, ...rest) => repeat(act, ms === 2500 ? 30_000 : ms, ...rest);
}`;

journey('a sign-out that doesn’t reach the accounts site is repeated', async ({ world }) => {
  const { accounts } = world.sandbox.services;
  const phone = await world.openPhone({ initScript: MORE_PATIENCE });
  await phone.page.getByRole('button', { name: 'Get started' }).click();
  await enter(phone.page);
  await keepNewPhrase(phone);
  await expect.poll(() => accounts.people.find(EMAIL)?.pubkey).toBeTruthy();

  // The sign-out below can't reach the site, yet the app must show its login button again.
  accounts.behave('gone');
  await phone.page.getByRole('tab', { name: 'Profile' }).click();
  await phone.page.getByRole('button', { name: 'Logout of your Dadr Ovadodi' }).click();
  await phone.page.getByRole('button', { name: 'Login to Dadr Ovadodi' }).waitFor();
  await phone.restart();
  await phone.page.getByRole('button', { name: 'Unlock' }).click();
  await inWallet(phone);
  await phone.page.getByRole('tab', { name: 'Profile' }).click();
  await phone.page.getByRole('button', { name: 'Login to Dadr Ovadodi' }).click();
  await phone.page.getByText("Couldn't reach").waitFor();

  accounts.behave('normal');
  // The repeated sign-out has to get through before the new login, or the old session would be
  // picked up.
  await phone.page.getByRole('button', { name: 'Try again' }).click();
  // If the site still had the old session, the old user would be signed in by now.
  await phone.page.waitForTimeout(2000);
  await logIn(phone.page, 'bob@example.com', PASSWORD);
  await phone.page.getByText('Signed in as bob@example.com').waitFor();
});

journey('a wrong password can be answered on the page', async ({ world }) => {
  // The account must exist with another password first. For an unknown email, the other journeys
  // get a new account instead.
  world.sandbox.services.accounts.people.add(EMAIL, PASSWORD);
  const { page } = await world.openPhone({ theme: 'dark' });
  await page.getByRole('button', { name: 'Get started' }).click();
  await enter(page, 'wrong');
  const site = page.frameLocator('iframe');
  // This button belongs to the web login, so the site's own page is now on show with its error,
  // and the password is corrected there.
  await page.getByRole('button', { name: 'Cancel web login' }).waitFor();
  expect(await site.getByRole('alert').textContent()).toBe('Wrong email or password.');
  await site.getByLabel('Password').fill(PASSWORD);
  await site.getByRole('button', { name: 'Login' }).click();
  await page.getByText('Create your wallet').waitFor();
});

journey('the form can be submitted before the page behind it has loaded', async ({ world }) => {
  // Answers of the site take a second, so the form is sent off while the page is still loading.
  world.sandbox.services.accounts.behave({ delayMs: 1000 });
  const { page } = await world.openPhone();
  await page.getByRole('button', { name: 'Get started' }).click();
  await enter(page);
  await page.getByText('Logging in...').waitFor();
  await page.getByText('Create your wallet').waitFor();
  expect(world.sandbox.services.accounts.people.find(EMAIL)).not.toBeNull();
});

journey('a site that fails in the middle of a sign-in can be tried again', async ({ world }) => {
  const { accounts } = world.sandbox.services;
  const { page } = await world.openPhone();
  await page.getByRole('button', { name: 'Get started' }).click();
  await page.getByRole('button', { name: 'Use passkey or web login instead' }).click();
  const site = page.frameLocator('iframe');
  await site.getByLabel('Email').fill(EMAIL);
  await site.getByLabel('Password').fill(PASSWORD);
  // The site fails between filling in and submitting, so the submission itself is what breaks.
  accounts.behave('gone');
  await site.getByRole('button', { name: 'Login' }).click();
  await page.getByText("Couldn't reach").waitFor();

  accounts.behave('normal');
  await page.getByRole('button', { name: 'Try again' }).click();
  await enter(page);
  await page.getByText('Create your wallet').waitFor();
});

journey('the user can continue without the accounts site', async ({ world }) => {
  world.sandbox.services.accounts.behave('gone');
  const { page } = await world.openPhone({ initScript: MORE_PATIENCE });
  await page.getByRole('button', { name: 'Get started' }).click();
  await page.getByText("Couldn't reach").waitFor();
  await page.getByRole('button', { name: 'Continue without login' }).click();
  await page.getByText('Create your wallet').waitFor();
});

journey('a login on a silent site shows no blank page, and ends', async ({ world }) => {
  // The site gives neither an answer nor an error, so the login ends through the app's own time
  // limit. The faster clock shortens that wait.
  world.sandbox.services.accounts.behave('silent');
  const phone = await world.openPhone({ initScript: FAST_CLOCK });
  const { page } = phone;
  await runFaster(phone, 5);
  await page.getByRole('button', { name: 'Get started' }).click();
  await enter(page);
  const end = page.getByText("Couldn't reach");
  const blankPage = page.getByRole('button', { name: 'Cancel web login' });
  // Whichever comes first decides. If the web page with its cancel button shows up before the
  // error, the check below fails.
  await end.or(blankPage).waitFor();
  expect(await end.isVisible()).toBe(true);
});

describe('hidden calls', () => {
  let built: Awaited<ReturnType<typeof buildPage>>;
  let browser: Awaited<ReturnType<typeof launchBrowser>>;
  beforeAll(async () => {
    [built, browser] = await Promise.all([buildPage('sign-in-page'), launchBrowser()]);
  });
  afterAll(async () => {
    await browser.close();
    built.remove();
  });

  async function openPage() {
    const sandbox = await startSandbox({ app: built.app });
    const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
    const page = await context.newPage();
    await page.goto(`http://${APP_HOSTS_SANDBOX[0]}:${sandbox.port}/`);
    // The page puts account on window near the end of its module. An earlier call would find
    // nothing.
    await page.waitForFunction(() => 'account' in window);
    return {
      page,
      services: sandbox.services,
      results: () => page.evaluate(() => window.account.results),
      async signIn() {
        await page.evaluate(() => window.account.openLogin());
        await enter(page);
        await expect.poll(() => page.evaluate(() => window.account.getEmail())).toBe(EMAIL);
      },
      async close() {
        await context.close();
        await sandbox.close();
      },
    };
  }

  test('a sign-in brings verified tokens, and logging out ends the session', async () => {
    const { page, services, signIn, close } = await openPage();
    await signIn();
    const person = services.accounts.people.find(EMAIL);
    await expect
      .poll(() => page.evaluate(() => window.account.getStoredOidc()))
      .toMatchObject({ sub: person?.avatarKey, email: EMAIL, sigVerified: true });
    expect(services.pay.countAppAuth()).toBe(0);

    // The accounts site doesn't answer now. It learns of the sign-out when the wallet is opened again.
    services.accounts.behave('silent');
    await page.evaluate(() => window.account.logOut());
    // The sign-out takes effect locally without waiting for the site, so the email is gone
    // although the site is silent.
    expect(await page.evaluate(() => window.account.getEmail())).toBeNull();
    const notice = page.getByText('Logging out of Dadr Ovadodi...');
    await notice.waitFor();
    await notice.waitFor({ state: 'detached' });
    const isLogoutDue = () => page.evaluate(() => window.account.isLogoutDue());
    // The notice goes away after the failed try, but the sign-out stays due.
    expect(await isLogoutDue()).toBe(true);
    services.accounts.behave('normal');
    // Locking removes the AccountSession component and unlocking mounts a new one, which repeats
    // the due sign-out.
    await page.evaluate(() => window.account.lock(true));
    await page.evaluate(() => window.account.lock(false));
    await expect.poll(isLogoutDue).toBe(false);
    await page.evaluate(() => window.account.openLogin());
    // With a session left at the site, opening the login would sign the user in without any input.
    // Two seconds give that time to happen.
    await page.waitForTimeout(2000);
    expect(await page.evaluate(() => window.account.getEmail())).toBeNull();
    await close();
  });

  test('tokens that arrive after the user has logged out are not kept', async () => {
    const { page, signIn, close } = await openPage();
    let isAnswered = false;
    // Resolves when the token request is under way. The route then holds the request for a second,
    // and the user logs out in that time.
    const isAsked = new Promise<void>((resolve) => {
      void page.route('**/oauth2?op=token', async (route) => {
        resolve();
        await page.waitForTimeout(1000);
        await route.continue();
        isAnswered = true;
      });
    });
    await signIn();
    await isAsked;
    await page.evaluate(() => window.account.logOut());
    await expect.poll(() => isAnswered).toBe(true);
    // isAnswered is set when the request is passed on, so the page gets a little longer to receive
    // and handle the answer.
    await page.waitForTimeout(500);
    expect(await page.evaluate(() => window.account.getStoredOidc())).toBeNull();
    await close();
  });

  test('handles are claimed, with two calls at a time', async () => {
    const { page, services, signIn, results, close } = await openPage();
    await signIn();
    await expect.poll(() => services.accounts.people.find(EMAIL)?.pubkey).toBeTruthy();
    await page.evaluate(() => {
      for (const handle of ['a', 'annie', 'b', 'c']) window.account.claim(handle);
    });
    // A result is stored as the list of arguments passed to onResult, inside the list of results
    // for its handle. A single inner list therefore also proves that the claim reported once.
    const refused = [[false, 'invalid-handle']];
    await expect
      .poll(results)
      .toEqual({ a: refused, annie: [[true, null]], b: refused, c: refused });
    // This is the peak since the page was opened: two calls ran side by side, and never three.
    expect(await page.evaluate(() => window.account.mostActiveWebViews)).toBe(2);
    await close();
  });

  // The number counts the requests that pay has received after a second try: 1 + 1 = 2, or 1 if
  // the second isn't sent. The functions run in the page, so they may use nothing but its window.
  test.each([
    ['a lock', () => window.account.lock(true), 2],
    // After the sign-out the second request isn't sent, because it has no user.
    ['another user', () => window.account.logOut(), 1],
    ['the caller', () => window.account.abort(), 2],
  ])('%s ends a request, and its late answer is ignored', async (_, end, calls) => {
    const { page, services, signIn, results, close } = await openPage();
    const { pay } = services;
    await signIn();
    pay.define('wake', { answer: () => 'late' });
    // The answer takes 1.5 s, so it comes after the request has ended and before the 2 s wait is
    // over. If it weren't ignored, it would show up as another result.
    pay.answerNext({ delayMs: 1500 });
    // void keeps evaluate from waiting for the promise, which settles when the request is over.
    await page.evaluate(() => void window.account.ask('wake'));
    await expect.poll(() => pay.calls.length).toBe(1);
    await page.evaluate(end);
    const ended = [false, 'The request was ended.'];
    await expect.poll(results).toEqual({ wake: [ended] });
    await expect.poll(() => page.evaluate(() => window.account.activeWebViews)).toBe(0);

    await page.waitForTimeout(2000);
    // Needed after the lock. In the other two cases the page is unlocked already.
    await page.evaluate(() => void window.account.lock(false));
    await page.evaluate(() => window.account.ask('wake'));
    expect(await results()).toEqual({
      wake: [ended, [expect.any(Boolean), expect.stringMatching('{')]],
    });
    expect(pay.calls).toHaveLength(calls);
    await close();
  });

  test('a request that moves money is posted only once, however late the answer is', async () => {
    const { page, services, signIn, results, close } = await openPage();
    const { pay } = services;
    await signIn();
    pay.define('send', { needsCsrf: true, answer: (_, person) => ({ from: person?.email }) });
    pay.answerNext({ delayMs: 4000 });
    await page.evaluate(() => void window.account.ask('send', true));
    const sent = JSON.stringify({ success: true, response: { from: EMAIL } });
    await expect.poll(results).toEqual({ send: [[true, sent]] });

    // After a broken answer the app can't know whether the money has moved, so it reports a
    // timeout and doesn't repeat the request.
    pay.answerNext('broken');
    await page.evaluate(() => void window.account.ask('send', true));
    await expect.poll(results).toEqual({
      send: [
        [true, sent],
        [false, 'Timed out reaching Pay.'],
      ],
    });
    expect(pay.calls).toHaveLength(2);

    pay.answerNext('silent');
    await page.evaluate(() => void window.account.ask('send', true));
    // The reload must come after the post has arrived, or the fresh page could be the one that
    // makes the third call.
    await expect.poll(() => pay.calls.length).toBe(3);
    // The service's page reloads by itself.
    for (const frame of page.frames()) {
      // A newly loaded page could be taken for one that is ready for the request. The request must
      // end with a result instead of being posted a fourth time.
      if (frame.url().includes('//pay.')) await frame.evaluate(() => location.reload());
    }
    await expect.poll(async () => (await results()).send).toHaveLength(3);
    expect(pay.calls).toHaveLength(3);
    await close();
  });
});
