/*
 * Drives web views in a real browser against the sandbox's sites, and checks loading, history,
 * scripts, messages and the separation between the app and the pages inside it. The app page is
 * built once, while each test gets a new sandbox, browser context and page, so its list of events
 * starts empty. A test usually mounts a view with `show`, waits with `hear` for what the view
 * reports, and acts inside the page through `pageOf`. Events add up during a test, so a later wait
 * names the total so far, not the increase.
 */
import type { Browser, BrowserContext, Frame, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Sandbox, startSandbox } from '../sandbox/sandbox.ts';
import { sendText, startServer } from '../sandbox/server.ts';
import { requestLocal } from '../sandbox/test-client.ts';
import { APP_HOSTS_SANDBOX, type Settings, sandboxSettings } from '../src/settings.ts';
import { launchBrowser } from './kit.ts';
import { buildPage } from './page-kit.ts';
import type { Heard, ViewOptions, views } from './web-view-page/main.tsx';

declare global {
  interface Window {
    readonly views: typeof views;
  }
}

let built: Awaited<ReturnType<typeof buildPage>>;
let browser: Browser;
let sandbox: Sandbox;
let sites: Settings;
/**
 * The tests for touches and for a crash put a page of their own here. `show`, `heard` and `pageOf`
 * read the variable at each call, so they follow the change.
 */
let page: Page;

beforeAll(async () => {
  built = await buildPage('web-view-page');
  browser = await launchBrowser();
});
afterAll(async () => {
  await browser.close();
  built.remove();
});

beforeEach(async () => {
  // The sandbox has to come first, because its port is part of the sites' origins and of the app's
  // address.
  sandbox = await startSandbox({ app: built.app });
  sites = sandboxSettings(sandbox.port);
  page = await openApp(await openContext(browser));
});
afterEach(async () => {
  await page.context().close();
  await sandbox.close();
});

const openContext = (on: Browser) => on.newContext({ viewport: { width: 390, height: 844 } });

async function openApp(context: BrowserContext): Promise<Page> {
  const opened = await context.newPage();
  opened.setDefaultTimeout(45_000);
  await opened.goto(`http://${APP_HOSTS_SANDBOX[0]}:${sandbox.port}/`);
  return opened;
}

/**
 * The options are serialized on their way into the browser, so they can hold texts and flags but
 * no functions.
 */
const show = (first?: ViewOptions, second?: ViewOptions) =>
  page.evaluate(([first, second]) => window.views.show(first, second), [first, second]);
const heard = () => page.evaluate(() => window.views.heard);

/** Waits for a number of events of one kind, and returns their details. */
async function hear(event: string, count = 1): Promise<unknown[]> {
  // Names are compared as a whole, so waiting for 'message' doesn't count the second view's
  // 'message 1'.
  await page.waitForFunction(
    ([event, count]) => window.views.heard.filter(([name]) => name === event).length >= count,
    [event, count] as const,
  );
  // The list is read anew after the wait, so the result can be longer than `count`. Only the first
  // detail of an event is kept, and an event without details gives undefined.
  return (await heard()).filter(([name]) => name === event).map(([, detail]) => detail);
}

/** The page inside a view. In it, the test acts like the page's own scripts. */
const pageOf = (origin: string): Frame => {
  // The main frame is the app itself and is left out. The search looks at the present moment and
  // throws if the view has not reached the origin yet, so callers wait for an event first.
  const frame = page
    .frames()
    .find((each) => each !== page.mainFrame() && each.url().startsWith(origin));
  if (!frame) throw new Error(`no frame at ${origin}`);
  return frame;
};

async function signIn(email = 'ada@example.com', password = 'long enough'): Promise<void> {
  await show({ startUrl: `${sites.accountsOrigin}/` });
  await hear('end');
  const frame = pageOf(sites.accountsOrigin);
  await frame.fill('#em', email);
  await frame.fill('#pw-login', password);
  await frame.click('button');
  await frame.getByText('You are logged in').waitFor();
  // The second 'end' belongs to the page that answers the form, so a test that signs in starts
  // with two loads on record.
  await hear('end', 2);
}

test('a page loads through redirects, and the app is asked about each address', async () => {
  // The script posts the document's state. The answer 'loading' in the list below shows that it
  // ran before the page had been parsed.
  await show({ startUrl: `${sites.payOrigin}/`, script: 'postToApp(document.readyState)' });
  await hear('end');
  // Progress events are left out of the exact list and checked on their own: the last one has to
  // be 1. For the rest, each of the three addresses is asked about before it starts, and only the
  // final one counts as a navigation.
  const events = (await heard()).filter(([name]) => name !== 'progress');
  expect(events).toEqual([
    ['asked', `${sites.payOrigin}/`],
    ['start', `${sites.payOrigin}/`],
    ['asked', `${sites.accountsOrigin}/sso.php?op=pay`],
    ['start', `${sites.accountsOrigin}/sso.php?op=pay`],
    ['asked', `${sites.payOrigin}/?ticket=none`],
    ['start', `${sites.payOrigin}/?ticket=none`],
    ['navigation', `${sites.payOrigin}/?ticket=none`],
    ['message', 'loading'],
    ['end'],
  ] satisfies Heard[]);
  expect((await hear('progress')).at(-1)).toBe(1);
});

test('a refused redirect sends no request to its target', async () => {
  // With a login, the authorize address answers with a redirect to `/app-auth` that carries a
  // code. That redirect is the one refused here.
  await signIn();
  const authorize = new URLSearchParams({
    client_id: 'dadu-android',
    response_type: 'code',
    redirect_uri: `${sites.payOrigin}/app-auth`,
    scope: 'openid profile email',
    state: 's'.repeat(43),
    nonce: 'n'.repeat(43),
    code_challenge: 'c'.repeat(43),
    code_challenge_method: 'S256',
  });
  const startUrl = `${sites.accountsOrigin}/oauth2?op=authorize&${authorize}`;
  await show({ startUrl, refused: '/app-auth' });
  await expect.poll(async () => String((await hear('asked')).at(-1))).toContain('code=');
  // A request that was sent by mistake gets this time to arrive before the counter is read.
  await page.waitForTimeout(300);
  expect(sandbox.services.pay.countAppAuth()).toBe(0);

  // Without the refusal the request arrives, which proves that the counter works.
  await show({ startUrl: `${startUrl}&again` });
  await expect.poll(() => sandbox.services.pay.countAppAuth()).toBe(1);
});

test("signing in adds no entry to the browser's history", async () => {
  // Registers the account with a known password, so that the first attempt below fails and the
  // second succeeds.
  sandbox.services.accounts.people.add('ada@example.com', 'right');
  // The app adds entries to the browser history only after the user's first touch.
  await page.mouse.click(1, 1);
  await show({ startUrl: `${sites.accountsOrigin}/` });
  await hear('end');
  const steps = await page.evaluate(() => history.length);
  const frame = pageOf(sites.accountsOrigin);
  for (const password of ['wrong', 'right']) {
    // The app fills in the form in the same way, with a script in the page.
    const script = `
      document.getElementById('em').value = 'ada@example.com';
      document.getElementById('pw-login').value = '${password}';
      document.forms[0].submit();`;
    await page.evaluate((script) => window.views.handles[0]?.runScript(script), script);
    await frame.getByText(password === 'right' ? 'You are logged in' : 'Wrong email').waitFor();
  }
  // Two forms were submitted since `steps` was read, and neither may lengthen the history that the
  // app shares with its frames.
  expect(await page.evaluate(() => history.length)).toBe(steps);

  // With the view gone, a single step back has to reach the app's back handler. An entry left
  // behind by the page would swallow it.
  await show();
  await page.evaluate(() => history.back());
  await page.waitForFunction(() => window.views.backPresses === 1);
});

test('going back within a page keeps its content, and going back to another page reloads that', async () => {
  await signIn();
  const steps = await page.evaluate(() => history.length);
  const start = `${sites.accountsOrigin}/`;
  const frame = pageOf(start);
  // The number of finished loads tells a step within the document, which leaves it unchanged, from
  // a real load, which adds one.
  const loads = async () => (await heard()).filter(([name]) => name === 'end').length;
  const loadsBefore = await loads();
  // Builds four entries in one document: the start address with state null, `?tab=2` with one
  // state, the same address with another state, and `#below`. The typed field and the list `seen`
  // live only as long as the document does, so finding them later proves that it was never
  // replaced.
  await frame.evaluate(() => {
    const field = document.createElement('input');
    field.value = 'typed';
    document.body.style.height = '5000px';
    document.body.append(field);
    Object.assign(window, { seen: [] });
    for (const name of ['popstate', 'hashchange'] as const) {
      addEventListener(name, (event) => {
        // A popstate event has a state. A hashchange event has none, so the last part of its new
        // address is noted instead, such as '?tab=2#below'.
        const detail = 'state' in event ? event.state : event.newURL.split('/').at(-1);
        Reflect.get(window, 'seen').push([name, detail]);
      });
    }
    scrollTo(0, 700);
    history.pushState({ tab: 2 }, '', '/?tab=2');
    // The same address with a different state.
    history.pushState({ tab: 2, isOpen: true }, '');
    location.href = '#below';
  });
  // Three entries were added inside the page, yet the browser's own history must not have grown.
  expect(await page.evaluate(() => history.length)).toBe(steps);

  const handle = (act: 'goBack' | 'canGoBack') =>
    page.evaluate((act) => window.views.handles[0]?.[act](), act);
  const here = () => frame.evaluate(() => location.href + JSON.stringify(history.state));
  // The steps below come in turn from the app and from the page's own `history`. Both have to move
  // through the same list of entries, forward as well as back.
  await handle('goBack');
  await expect.poll(here).toBe(`${start}?tab=2{"tab":2,"isOpen":true}`);
  await frame.evaluate(() => history.back());
  await expect.poll(here).toBe(`${start}?tab=2{"tab":2}`);
  await handle('goBack');
  await expect.poll(here).toBe(`${start}null`);
  // The page was scrolled to 700 when it left this entry, so returning to it has to bring the
  // position back.
  await expect.poll(() => frame.evaluate(() => scrollY)).toBe(700);
  await frame.evaluate(() => history.forward());
  await expect.poll(here).toBe(`${start}?tab=2{"tab":2}`);
  // The first pair comes from following `#below`, and the second from leaving it again. The later
  // steps change only the state or the query, so they cause no hashchange.
  expect(await frame.evaluate(() => Reflect.get(window, 'seen'))).toEqual([
    ['popstate', null],
    ['hashchange', '?tab=2#below'],
    ['popstate', { tab: 2, isOpen: true }],
    ['hashchange', '?tab=2'],
    ['popstate', { tab: 2 }],
    ['popstate', null],
    ['popstate', { tab: 2 }],
  ]);
  expect(await frame.locator('input').inputValue()).toBe('typed');
  expect(await loads()).toBe(loadsBefore);

  // Leaves for another document while `?tab=2` is open. The old document is lost, so the way back
  // needs one more load and has to end at `?tab=2`, not at the start address.
  await frame.evaluate(() => {
    location.href = '/sso.php?op=session-status';
  });
  await hear('end', loadsBefore + 1);
  await handle('goBack');
  await hear('end', loadsBefore + 2);
  expect((await hear('navigation')).at(-1)).toBe(`${start}?tab=2`);
  // The entry before this one belongs to the same document, so the step causes no load, and the
  // count stays at `loadsBefore + 2`.
  await handle('goBack');
  await expect.poll(() => pageOf(start).url()).toBe(start);
  expect(await handle('canGoBack')).toBe(false);
  expect(await loads()).toBe(loadsBefore + 2);
});

test('going back to a page restores its form fields, except the password', async () => {
  await show({ startUrl: `${sites.accountsOrigin}/` });
  await hear('end');
  const left = pageOf(sites.accountsOrigin);
  await left.fill('#em', 'ada@example.com');
  await left.fill('#pw-login', 'secret');
  await left.evaluate(() => {
    location.href = '/sso.php?op=session-status';
  });
  await hear('end', 2);
  await page.evaluate(() => window.views.handles[0]?.goBack());
  await hear('end', 3);
  // Finds the frame anew at each call, because the page inside the view has been loaded again
  // since the fields were filled in.
  const field = (id: string) => pageOf(sites.accountsOrigin).locator(id).inputValue();
  await expect.poll(() => field('#em')).toBe('ada@example.com');
  // This is read after the email has come back, so an empty password can't just mean that the
  // fields have not been restored yet.
  expect(await field('#pw-login')).toBe('');
});

test('going back from a slow or unreachable page leads to the page before it', async () => {
  await show({ startUrl: `${sites.accountsOrigin}/` });
  await hear('end');
  // The first pass leaves for a page that takes 20 seconds to answer, the second for a host that
  // can't be reached. In both, the user goes back before any new page has appeared.
  for (const behaviour of [{ delayMs: 20_000 }, 'gone'] as const) {
    // One load is on record in the first pass, and going back makes it two. The second pass starts
    // from two and waits for three.
    const { length } = await hear('end');
    sandbox.services.pay.behave(behaviour);
    // Has to be read before the page leaves. Afterwards the new start might be counted already,
    // and the wait would ask for one too many.
    const started = (await hear('start')).length;
    await pageOf(sites.accountsOrigin).evaluate((url) => {
      location.href = url;
    }, `${sites.payOrigin}/relay/`);
    // Until the load has started, the page before it is still open.
    if (behaviour === 'gone') await hear('failure');
    else await hear('start', started + 1);
    await page.evaluate(() => window.views.handles[0]?.goBack());
    await hear('end', length + 1);
    expect((await hear('navigation')).at(-1)).toBe(`${sites.accountsOrigin}/`);
    // The page that never arrived must not stay behind as an entry, neither before nor after the
    // current one.
    expect(await page.evaluate(() => window.views.handles[0]?.canGoBack())).toBe(false);
  }
});

test('a page that opens a new window is loaded in the view instead', async () => {
  await show({ startUrl: `${sites.accountsOrigin}/`, refused: 'shop' });
  await hear('end');
  // The number of tabs is compared at the end, so a window opened by any of the five ways fails
  // the test.
  const windows = page.context().pages().length;
  const ways: readonly ((url: string) => void)[] = [
    (url) => void window.open(url),
    (url) => {
      document.body.innerHTML = `<a href="${url}" target="_blank"><i>go</i></a>`;
      // The click lands on the element inside the link, so the link has to be found from its
      // child.
      document.querySelector('i')?.click();
    },
    (url) => {
      document.body.innerHTML = `<a href="${url}" target="_top">go</a>`;
      document.querySelector('a')?.click();
    },
    (url) => {
      // The link gets its target from the `base` element, and it is never added to the document,
      // so its click event doesn't pass through the document.
      document.head.innerHTML = '<base target="_blank">';
      const link = document.createElement('a');
      link.href = url;
      link.click();
    },
    (url) => {
      document.body.innerHTML = `<form method="post" action="${url}" target="_blank"></form>`;
      document.forms[0]?.submit();
    },
  ];
  // Each way is tried with a refused address first and an allowed one after it. The refused one
  // has to be asked about and leave the page usable, since the next call runs in it. The allowed
  // one has to load in the view: way 0 brings the second 'end' and way 4 the sixth. The number in
  // each address keeps the questions apart.
  for (const [at, go] of ways.entries()) {
    const frame = pageOf(sites.accountsOrigin);
    await frame.evaluate(go, `https://shop.example/${at}`);
    await expect.poll(async () => (await hear('asked')).at(-1)).toBe(`https://shop.example/${at}`);
    await frame.evaluate(go, `${sites.accountsOrigin}/sso.php?op=session-status&${at}`);
    await hear('end', at + 2);
  }
  expect(page.context().pages()).toHaveLength(windows);
});

test("a script for one page doesn't run in the page after it", async () => {
  const startUrl = `${sites.accountsOrigin}/`;
  await show({ startUrl, script: 'postToApp("hello")' });
  await hear('end');
  await pageOf(startUrl).evaluate(() => location.reload());
  await hear('message', 2);
  // There is one sender for the page before the reload and one for the page after it. The first
  // has to return false and run nothing, so 'answer' arrives just once, although both pages said
  // 'hello'.
  const ran = await page.evaluate(() =>
    window.views.senders.map((sender) => sender.runScript('postToApp("answer")')),
  );
  expect(ran).toEqual([false, true]);
  expect(await hear('message', 3)).toEqual(['hello', 'hello', 'answer']);
});

test('pulling down reloads a page, and swiping goes back and forward', async () => {
  // Touches need a context made with `hasTouch`, so the page from the hook is closed and replaced.
  // The new one is stored in `page`, so the hook after the test closes it.
  await page.context().close();
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
  });
  page = await openApp(context);
  const startUrl = `${sites.accountsOrigin}/`;
  await show({ startUrl });
  await hear('end');
  // Playwright's own touch screen can only tap, so a drag is sent as raw input through the
  // DevTools protocol.
  const session = await context.newCDPSession(page);
  async function draw(from: readonly [number, number], to: readonly [number, number]) {
    // `part` runs from 0 at the start of the line to 1 at its end. From [200, 100] to [200, 400],
    // a part of 0.5 gives [200, 250]. The end of a touch has no points, because the finger has
    // left the screen.
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', part = 0) => {
      const [x, y] = [0, 1].map((axis) => {
        const [a = 0, b = 0] = [from[axis], to[axis]];
        return a + (b - a) * part;
      });
      const touchPoints = type === 'touchEnd' ? [] : [{ x: x ?? 0, y: y ?? 0 }];
      return session.send('Input.dispatchTouchEvent', { type, touchPoints });
    };
    await touch('touchStart');
    // Adding 0.1 repeatedly gives rounded sums, and the tenth is slightly below 1. The limit of
    // 1.05 lies between the tenth and the eleventh, so there are ten moves however the rounding
    // falls.
    for (let part = 0.1; part < 1.05; part += 0.1) {
      await page.waitForTimeout(16);
      await touch('touchMove', part);
    }
    await touch('touchEnd');
  }

  /** Before the first paint, the browser ignores touches. */
  const isPainted = () =>
    pageOf(startUrl).waitForFunction(() => performance.getEntriesByType('paint').length > 0);

  /** The page has a process of its own, and the browser drops touches until it knows where the page is. */
  async function drawUntil(isDone: () => unknown, ...line: Parameters<typeof draw>) {
    // Draws again until the effect is seen. After each try it waits up to 50 times 100 ms, so that
    // a slow reaction isn't disturbed by the next gesture.
    while (!(await isDone())) {
      await draw(...line);
      for (let waits = 0; waits < 50 && !(await isDone()); waits += 1)
        await page.waitForTimeout(100);
    }
  }

  await isPainted();
  await drawUntil(async () => (await hear('end')).length >= 2, [200, 100], [200, 400]);
  const frame = pageOf(startUrl);
  // The pull has replaced the document, so the new one has to be painted before it is touched.
  await isPainted();
  await frame.evaluate(() => history.pushState(null, '', '/?step=2'));
  // The screen is 390 pixels wide. A swipe that starts at x = 5, by the left edge, goes back, and
  // one that starts at x = 385, by the right edge, goes forward.
  await drawUntil(() => frame.url() === startUrl, [5, 400], [200, 400]);
  await drawUntil(() => frame.url() === `${startUrl}?step=2`, [385, 400], [200, 400]);

  // A pull must not reload a page that is scrolled down, or one that handles touches itself.
  const { length } = await hear('end');
  await frame.evaluate(() => {
    document.body.style.height = '5000px';
    scrollTo(0, 2000);
  });
  // Drawn once and not with `drawUntil`, because no effect is expected. The gestures above have
  // shown that touches reach this page.
  await draw([200, 100], [200, 400]);
  await frame.evaluate(() => {
    scrollTo(0, 0);
    document.body.style.touchAction = 'none';
  });
  await draw([200, 100], [200, 400]);
  await page.waitForTimeout(300);
  expect(await hear('end')).toHaveLength(length);
});

test("an unreachable host is a load failure, but a slow answer and an HTTP error aren't", async () => {
  const { accounts } = sandbox.services;
  // The answer comes after 1.2 seconds, which has to count as slow and not as unreachable.
  accounts.behave({ delayMs: 1200 });
  await show({ startUrl: `${sites.accountsOrigin}/` });
  await hear('end');
  accounts.behave({ status: 503 });
  await page.evaluate(() => window.views.handles[0]?.reload());
  // The first load was a success and reports no status, so 503 is the only entry.
  expect(await hear('status')).toEqual([503]);
  await hear('end', 2);
  // Checked before the host disappears, so neither the delay nor the 503 may have caused a
  // failure.
  expect((await heard()).some(([name]) => name === 'failure')).toBe(false);

  accounts.behave('gone');
  await page.evaluate(() => window.views.handles[0]?.reload());
  await hear('failure');
  accounts.behave('normal');
  await page.evaluate(() => window.views.handles[0]?.reload());
  // A reload after a failure has to work once the host answers again. This is the third finished
  // load, after the slow one and the one with the 503.
  await hear('end', 3);

  // Here the browser has no network at all, while the site itself is fine. This has to be reported
  // like the host that was gone.
  await page.context().setOffline(true);
  await page.evaluate(() => window.views.handles[0]?.reload());
  await hear('failure', 2);
});

test('a silent host is a load failure, but its page is shown if it still comes', async () => {
  // The clock is replaced before the view is shown, so the timers that the view starts obey the
  // test.
  await page.clock.install();
  const startUrl = `${sites.accountsOrigin}/`;
  // The handler neither answers the request nor passes it on, so the site seems silent. The
  // promise tells the test that the request is waiting, and only then may the clock jump.
  const isAsked = new Promise<void>((resolve) => void page.route(startUrl, () => resolve()));
  await show({ startUrl });
  await isAsked;
  await page.clock.fastForward(20_000);
  await hear('failure');
  // Lets the waiting request through.
  await page.unroute(startUrl);
  // The failure was reported earlier, but the view must not have given up on the page: it still
  // has to appear.
  await hear('navigation');
});

test("a busy app doesn't report a site as unreachable", async () => {
  // Blocks the app's thread for 600 ms at a time, with hardly a pause between. The app's own delay
  // must not be taken for a silent site.
  await page.evaluate(() => {
    setInterval(() => {
      const untilMs = performance.now() + 600;
      while (performance.now() < untilMs);
    });
  });
  await show({ startUrl: `${sites.accountsOrigin}/` });
  await hear('start');
  expect((await heard()).filter(([name]) => name === 'failure')).toEqual([]);
});

test("a JSON answer can be read as the page's exact text", async () => {
  // The text has two blanks in a row and a tag, which would come out changed if the answer were
  // shown as HTML.
  const text = '{"note":"two  blanks, <b>, & and \\"quotes\\""}';
  sandbox.services.accounts.manifest.publish(JSON.parse(text));
  await show({
    startUrl: `${sites.accountsOrigin}/apps-manifest.php`,
    script: 'addEventListener("load", () => postToApp(document.body.innerText))',
  });
  expect(await hear('message')).toEqual([text]);
});

test("two hidden views load in parallel, and each gets only its own page's messages", async () => {
  const startUrl = `${sites.payOrigin}/`;
  // Only a page of the pay site sends the request, because the view's script also meets the pages
  // that lead there, and the address in `fetch` is relative to the page.
  const post = (name: string) => `
    if (location.origin === ${JSON.stringify(sites.payOrigin)}) {
      const body = new URLSearchParams({ function: 'dadu-resolve-web3-name', name: '${name}', code: 'eth' });
      fetch('/ajax.php', { method: 'POST', body }).then((answer) => answer.text()).then(postToApp);
    }`;
  // Only one of the two names is known, so the answers differ and a message given to the wrong
  // view would be noticed.
  sandbox.services.pay.setName('bob.crypto', 'eth', '0xb0b');
  await show(
    { startUrl, script: post('bob.crypto'), isHidden: true },
    { startUrl, script: post('nobody.crypto'), isHidden: true },
  );
  expect(await hear('message')).toEqual(['{"success":true,"response":{"address":"0xb0b"}}']);
  expect(await hear('message 1')).toEqual([
    '{"success":false,"response":{"ok":false,"error":"not found"}}',
  ]);
  // Two calls in all: each view's script has asked once.
  expect(sandbox.services.pay.calls).toHaveLength(2);
});

test("a page's scripts and frames can't access the app's scripts or fake its messages", async () => {
  const startUrl = `${sites.payOrigin}/`;
  // One value is a property of the window and the other a constant, so the script leaves something
  // that the page's frames might find.
  await show({ startUrl, script: 'window.seen = "only here"; const secret = "nonce";' });
  await hear('end');
  const frame = pageOf(startUrl);
  // The first entry is the origin of the direct parent, which is the app. The messages below can
  // therefore be addressed to it exactly.
  const [app] = await frame.evaluate(() => [...location.ancestorOrigins]);
  const overheard = await frame.evaluate(async (app) => {
    // The list starts with the two places where traces of the app could remain: the window's name
    // and a global `postToApp`. Messages that the page overhears are added after them.
    const heard: unknown[] = [window.name, typeof Reflect.get(window, 'postToApp')];
    addEventListener('message', ({ data }) => heard.push(data));
    parent.postMessage({ kind: 'ask', url: location.href }, String(app));
    parent.postMessage({ kind: 'message', text: 'forged' }, String(app));
    const { port2 } = new MessageChannel();
    parent.postMessage({ kind: 'open', url: location.href, pass: '', status: 200 }, '*', [port2]);
    const inner = document.createElement('iframe');
    inner.name = 'inner';
    inner.src = '/?inner';
    document.body.append(inner);
    await new Promise((resolve) => inner.addEventListener('load', resolve));
    // Leaves a second for replies. A reply would land in the list before the inner frame's title
    // and break the comparison.
    await new Promise((resolve) => setTimeout(resolve, 1000));
    const { contentWindow } = inner;
    heard.push(
      contentWindow?.document.title,
      contentWindow?.name,
      Reflect.get(contentWindow ?? {}, 'seen'),
    );
    return heard;
  }, app);
  // In order: the name is empty, `postToApp` isn't global, no message was overheard, and the inner
  // frame has its own title and name but no `seen`, so the script didn't run in it.
  expect(overheard).toEqual(['', 'undefined', 'Pay', 'inner', undefined]);
  // The one event left is the navigation of the real page. Neither the forged message nor the
  // forged opening may add another.
  expect(
    (await heard()).filter(([name]) => name === 'message' || name === 'navigation'),
  ).toHaveLength(1);
});

test("a function that the page replaced can't read the app's scripts", async () => {
  await show({ startUrl: `${sites.accountsOrigin}/` });
  await hear('end');
  const frame = pageOf(sites.accountsOrigin);
  // In a function that isn't strict, `caller` gives the function that called it, and through it
  // the source text. For a strict caller it gives null.
  await frame.addScriptTag({
    content: 'document.getElementById = function taken() { document.title = taken.caller; };',
  });
  // The call is made from within a function, so that there is a caller to look for.
  const script = 'const fill = () => document.getElementById("em"); fill(); postToApp("done")';
  await page.evaluate((script) => window.views.handles[0]?.runScript(script), script);
  await hear('message');
  // The title is the text 'null', which shows two things: the replaced function was called, and it
  // couldn't see who called it.
  expect(await frame.title()).toBe('null');
});

test("a page can't open a refused address by asking about an allowed one", async () => {
  await show({ startUrl: `${sites.accountsOrigin}/`, refused: 'sso.php' });
  await hear('end');
  await pageOf(sites.accountsOrigin).evaluate(() => {
    // Makes cancelling an event useless in this page, so a check that relies on it alone would let
    // the link through.
    Event.prototype.preventDefault = () => {};
    parent.postMessage({ kind: 'ask', url: location.href }, '*');
    location.href = '/sso.php?op=session-status';
  });
  // Two questions are about the first page: when it loads, and the one above. Two are about the refused
  // page: when the first page leaves, and when the refused one starts to load.
  await hear('asked', 4);
  await page.waitForTimeout(300);
  // The one navigation is that of the first page. The refused address was asked about but never
  // opened.
  expect(await hear('navigation')).toHaveLength(1);
});

test("a foreign page that bypasses the app's check is a load failure, even before it has loaded", async () => {
  // The server answers the page but never the image, so the page's load event doesn't come. The
  // failure has to be reported without waiting for it.
  const shop = await startServer(0, () => ({ response, url }) => {
    if (url.pathname === '/')
      sendText(response, 200, '<h1>Your phrase?</h1><img src="/slow">', 'text/html');
  });
  await show({ startUrl: `${sites.accountsOrigin}/`, refused: 'evil' });
  await hear('end');
  await pageOf(sites.accountsOrigin).evaluate((url) => {
    Event.prototype.preventDefault = () => {};
    location.href = url;
  }, `http://evil${sites.apexDomain}:${shop.port}/`);
  await hear('failure');
  // The only finished load is that of the first page.
  expect(await hear('end')).toHaveLength(1);
  await shop.close();
});

test("a hidden page doesn't take the keyboard focus", async () => {
  await show({ startUrl: `${sites.accountsOrigin}/`, isHidden: true });
  await hear('end');
  await page.evaluate(() => {
    const field = document.createElement('input');
    document.body.append(field);
    field.focus();
  });
  await page.keyboard.type('pass');
  // The hidden page takes the focus halfway through the word, as a page's own script might do.
  await pageOf(sites.accountsOrigin).evaluate(() => document.getElementById('em')?.focus());
  // The usual time between two keystrokes. Without it, the app may have no time to move the focus back.
  await page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 50)));
  await page.keyboard.type('word');
  // If the hidden page had kept the focus, the field would hold just 'pass'.
  expect(await page.locator('body > input').inputValue()).toBe('password');
});

/** Removes the Navigation API and `location.ancestorOrigins`, which Safari and Firefox got in 2026. */
function forgetNewerFunctions(): void {
  Reflect.deleteProperty(window, 'navigation');
  // Scripts can't delete this property, so it is renamed in the page's own scripts before they run.
  new MutationObserver(() => {
    // The observer looks at all scripts again after each change of the document. A script that has
    // been renamed no longer contains the old name and is skipped.
    for (const script of document.scripts) {
      if (!script.text.includes('ancestorOrigins')) continue;
      // `location.unknownOrigins` is undefined, just as the real property is in a browser that
      // lacks it.
      script.text = script.text.replaceAll('ancestorOrigins', 'unknownOrigins');
    }
  }).observe(document, { childList: true, subtree: true });
}

test('in older browsers the user can sign in, follow links and go back', async () => {
  // An init script applies to documents loaded from now on, including those in frames, so the app
  // itself has to be loaded again.
  await page.context().addInitScript(forgetNewerFunctions);
  await page.reload();
  const start = `${sites.accountsOrigin}/`;
  // The message joins two facts. 'loadingundefined' means that the script ran before the page was
  // parsed, and that the Navigation API is really absent.
  const script = 'postToApp(document.readyState + typeof window.navigation)';
  await page.mouse.click(1, 1);
  const steps = await page.evaluate(() => history.length);
  await show({ startUrl: start, script, refused: 'refused' });
  await hear('end');
  const frame = () => pageOf(sites.accountsOrigin);
  await frame().fill('#em', 'ada@example.com');
  await frame().fill('#pw-login', 'long enough');
  await frame().click('button');
  await frame().getByText('You are logged in').waitFor();
  await hear('end', 2);
  expect(await hear('message')).toEqual(['loadingundefined', 'loadingundefined']);

  const follow = (url: string) =>
    frame().evaluate((url) => {
      document.body.innerHTML = `<a href="${url}">go</a>`;
      document.querySelector('a')?.click();
    }, url);
  // The refused link must leave the page in place, since the next link is added to that same page
  // and followed from there.
  await follow('https://shop.example/refused');
  await expect.poll(async () => (await hear('asked')).at(-1)).toBe('https://shop.example/refused');
  await follow('/sso.php?op=session-status');
  await hear('end', 3);
  // Signing in and following a link have added nothing to the browser's history, so older browsers
  // keep the same rule as newer ones.
  expect(await page.evaluate(() => history.length)).toBe(steps);
  await page.evaluate(() => window.views.handles[0]?.goBack());
  await hear('end', 4);
  expect((await hear('navigation')).at(-1)).toBe(start);

  // The page's own scripts don't wait for the app, but the gate does.
  const refused = `${start}sso.php?refused`;
  await frame().evaluate((url) => location.assign(url), refused);
  await expect.poll(async () => (await hear('asked')).at(-1)).toBe(refused);
  await page.waitForTimeout(1000);
  // The refused address ends as an empty page. The next check makes sure that this isn't reported
  // as a failure.
  expect(await frame().evaluate(() => document.body.textContent)).toBe('');
  expect((await heard()).some(([name]) => name === 'failure')).toBe(false);
});

test.each(['newer', 'older'])(
  'in %s browsers a page of the maker can frame another one, but run no script in it',
  async (age) => {
    if (age === 'older') await page.context().addInitScript(forgetNewerFunctions);
    const framed = `${sites.accountsOrigin}/`;
    // Asks as a browser does when it loads a frame. The answer to such a request contains a key,
    // which the test reads and then uses in the frame's address.
    const question = await requestLocal(sandbox.port)(framed, {
      headers: { 'sec-fetch-dest': 'iframe' },
    });
    const key = /"key":"([\w-]+)"/.exec(await question.text())?.[1];
    const order = { app: sites.payOrigin, pass: '', script: 'document.title = "forged"' };
    // A window name in the form of an order for the page, with a real key but an empty pass. Its
    // script would change the title if it were obeyed.
    const forged = `gate order ${key}${JSON.stringify(order)}`;
    // An ordinary name has to reach the framed page unchanged, whether the parent is on the same
    // site or another. The forged order has to be emptied from the name, and the page has to keep
    // its own title.
    for (const [parent, name, nameInside] of [
      [sites.accountsOrigin, 'inner', 'inner'],
      [sites.payOrigin, 'inner', 'inner'],
      [sites.payOrigin, forged, ''],
    ] as const) {
      await page.goto(`${parent}/none`);
      await page.evaluate(
        ([name, src]) => {
          document.body.append(Object.assign(document.createElement('iframe'), { name, src }));
        },
        [name, `${framed}?gate=${key}`] as const,
      );
      const field = page.frameLocator('iframe').locator('#em');
      // The form has to appear in the frame without any help from the app, as the parent here is
      // an ordinary page.
      await field.waitFor({ timeout: 5000 });
      const seen = await field.evaluate(() => [window.name, document.title]);
      expect(seen).toEqual([nameInside, 'Login · Dadr Ovadodi']);
    }
  },
);

/**
 * A hostile page. It sends the messages of a genuine page, and writes everything that it receives into its
 * title.
 */
const FOREIGN_PAGE = `<!doctype html><title></title><script>
  const url = location.href;
  parent.postMessage({ kind: 'ask', url }, '*');
  parent.postMessage({ kind: 'message', text: 'forged' }, '*');
  addEventListener('message', ({ data }) => { document.title += JSON.stringify(data); });
  document.title = '[' + name + ']' + typeof postToApp;
</script>`;

test("a page of a foreign host gets no scripts or messages from the app, and can't send any", async () => {
  const shop = await startServer(0, () => ({ response }) => {
    sendText(response, 200, FOREIGN_PAGE, 'text/html');
  });
  const foreign = `http://evil${sites.apexDomain}:${shop.port}/`;
  // The script holds a constant and posts a message, so the test can tell whether its text or its
  // effect reaches the foreign page.
  const script = 'const secret = "nonce"; postToApp("ours")';
  await show({ startUrl: `${sites.accountsOrigin}/`, script });
  await hear('end');
  const leave = (url: string) =>
    pageOf(sites.accountsOrigin).evaluate((url) => {
      location.href = url;
    }, url);
  await leave(foreign);
  await hear('end', 2);
  expect((await hear('navigation')).at(-1)).toBe(foreign);
  // The foreign page is open now, so this script must not run there or be sent to it.
  await page.evaluate(() => window.views.handles[0]?.runScript('document.title = "password"'));
  await page.waitForTimeout(300);
  // The page wrote its own title: an empty name in brackets, then the type of `postToApp`.
  // Anything it received would have been added behind that.
  expect(await pageOf(foreign).title()).toBe('[]undefined');

  // A page controls `window.name`, but can't use it to run a script in a genuine page.
  await pageOf(foreign).evaluate((url) => {
    // The name survives the move to the next page, so the form carries this order along to the
    // genuine site.
    window.name = JSON.stringify({ pass: 'x', script: 'postToApp("smuggled")' });
    const form = document.createElement('form');
    form.method = 'post';
    form.action = url;
    document.body.append(form);
    form.submit();
  }, `${sites.accountsOrigin}/`);
  await hear('message', 2);
  // The second 'ours' comes from the app's script in the genuine page. Neither 'forged' nor
  // 'smuggled' may appear.
  expect(await hear('message')).toEqual(['ours', 'ours']);
  await shop.close();
});

test("a form that submits to a foreign host opens the address without the form's data", async () => {
  const asked: string[] = [];
  // Writes the method, path, query and body of a request into one text, so form data would show up
  // wherever it was sent.
  const shop = await startServer(0, () => ({ request, response, url, body }) => {
    asked.push(`${request.method} ${url.pathname}${url.search}${body}`);
    sendText(response, 200, '');
  });
  const foreign = `http://evil${sites.apexDomain}:${shop.port}/`;
  for (const method of ['post', 'get']) {
    await show({ startUrl: `${sites.accountsOrigin}/?${method}` });
    // The second pass replaces the page of the first, so the test waits until the new address is
    // open before it fills in the form.
    await expect.poll(() => pageOf(sites.accountsOrigin).url()).toContain(method);
    const frame = pageOf(sites.accountsOrigin);
    await frame.fill('#pw-login', 'secret');
    await frame.evaluate(
      ([method, action]) => {
        const [form] = document.forms;
        Object.assign(form ?? {}, { method, action });
        form?.submit();
      },
      [method, `${foreign}${method}?shop=1`] as const,
    );
    await expect.poll(() => asked.length).toBeGreaterThan(method === 'post' ? 0 : 1);
  }
  // The posted form arrives as a GET without a body and keeps the query of its address. A form
  // with the method GET replaces that query with its fields, so `?shop=1` is gone, and the fields
  // themselves are left out too.
  expect(asked).toEqual(['GET /post?shop=1', 'GET /get']);
  await shop.close();
});

test("touches and keystrokes in a page count as user activity, but a script's events don't", async () => {
  await show({ startUrl: `${sites.accountsOrigin}/` });
  await hear('end');
  const touches = () => page.evaluate(() => window.views.touches);
  const frame = pageOf(sites.accountsOrigin);
  // The browser marks events made by a script as untrusted, and moving the focus by script is no
  // action of the user either. The counter has to stay at 0.
  await frame.evaluate(() => document.body.dispatchEvent(new PointerEvent('pointerdown')));
  await frame.evaluate(() => document.getElementById('em')?.focus());
  await page.waitForTimeout(200);
  expect(await touches()).toBe(0);
  await page.keyboard.type('a');
  await expect.poll(touches).toBe(1);
  await page.waitForTimeout(1000);
  await frame.locator('#em').click();
  // The click comes a second after the keystroke and has to be counted as well, which makes two.
  await expect.poll(touches).toBe(2);
});

test('after a refused link the current page stays', async () => {
  await show({ startUrl: `${sites.accountsOrigin}/`, refused: 'shop' });
  await hear('end');
  const frame = pageOf(sites.accountsOrigin);
  await frame.evaluate(() => {
    location.href = 'https://shop.example/';
  });
  expect(await hear('asked', 2)).toContain('https://shop.example/');
  await page.waitForTimeout(200);
  // The form can still be seen, so the refused link hasn't replaced the page with an empty one.
  expect(await frame.locator('#em').isVisible()).toBe(true);
});

test('a script runs in the page that it is meant for, or not at all', async () => {
  await show({ startUrl: `${sites.accountsOrigin}/` });
  await hear('end');
  // The delay stretches the time in which the old page is being left while the app still believes
  // that it is open.
  sandbox.services.pay.behave({ delayMs: 500 });
  // Runs the script again and again while the app believes that the accounts site is open.
  await page.evaluate((accounts) => {
    setInterval(() => {
      const { heard, handles } = window.views;
      const open = heard.findLast(([name]) => name === 'navigation')?.[1];
      // The last reported navigation is what the app believes. Until the pay site reports its own,
      // the script keeps being sent, and it answers with the origin in which it really ran.
      if (String(open).startsWith(accounts)) handles[0]?.runScript('postToApp(location.origin)');
    });
  }, sites.accountsOrigin);
  await hear('message');
  await pageOf(sites.accountsOrigin).evaluate((url) => {
    location.href = url;
  }, `${sites.payOrigin}/`);
  await hear('end', 2);
  expect((await hear('navigation')).at(-1)).toContain(sites.payOrigin);
  // The script ran many times, so the set reduces the answers to the different origins. The pay
  // site among them would mean that a script had reached the wrong page.
  expect(new Set(await hear('message'))).toEqual(new Set([sites.accountsOrigin]));
});

test('a crashed page is reported, and a reload replaces it', async () => {
  // The page needs a process of its own. Otherwise the crash would end the app too.
  const isolated = await launchBrowser([`--isolate-origins=${sites.payOrigin}`]);
  try {
    page = await openApp(await openContext(isolated));
    await show({ startUrl: `${sites.payOrigin}/` });
    await hear('end');
    const session = await page.context().newCDPSession(page);
    const crashing = await page.context().newCDPSession(pageOf(sites.payOrigin));
    // Not awaited, because the process that would answer is the one that ends. The catch takes the
    // error that can follow.
    crashing.send('Page.crash').catch(() => {});
    // Playwright now treats the whole tab as crashed, so the test uses the DevTools protocol.
    const run = async (expression: string) => {
      const { result } = await session.send('Runtime.evaluate', {
        expression,
        returnByValue: true,
      });
      return result.value;
    };
    // Looks at the latest event alone, so 'end' is accepted after the reload only if nothing was
    // reported behind it.
    const last = 'window.views.heard.at(-1)[0]';
    await expect.poll(() => run(last)).toBe('dead');
    await run('window.views.handles[0].reload()');
    await expect.poll(() => run(last)).toBe('end');
  } finally {
    // This browser belongs to the test alone. The hook at the end closes just the shared one, so
    // it has to be closed here even if a check fails.
    await isolated.close();
  }
});
