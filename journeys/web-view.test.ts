import type { Browser, Frame, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Sandbox, startSandbox } from '../sandbox/sandbox.ts';
import { sendText, startServer } from '../sandbox/server.ts';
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
  sandbox = await startSandbox({ app: built.app });
  sites = sandboxSettings(sandbox.port);
  page = await openApp(browser);
});
afterEach(async () => {
  await page.context().close();
  await sandbox.close();
});

async function openApp(on: Browser): Promise<Page> {
  const context = await on.newContext({ viewport: { width: 390, height: 844 } });
  const opened = await context.newPage();
  opened.setDefaultTimeout(10_000);
  await opened.goto(`http://${APP_HOSTS_SANDBOX[0]}:${sandbox.port}/`);
  return opened;
}

const show = (first?: ViewOptions, second?: ViewOptions) =>
  page.evaluate(([first, second]) => window.views.show(first, second), [first, second]);
const heard = () => page.evaluate(() => window.views.heard);

/** What the app heard of one kind so far, as soon as there are as many of them. */
async function hear(event: string, count = 1): Promise<unknown[]> {
  await page.waitForFunction(
    ([event, count]) => window.views.heard.filter(([name]) => name === event).length >= count,
    [event, count] as const,
  );
  return (await heard()).filter(([name]) => name === event).map(([, detail]) => detail);
}

/** The open page of a view, in which the test acts as the page's own scripts do. */
const pageOf = (origin: string): Frame => {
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
  await hear('end', 2);
}

test('a page comes through the redirects of its servers, each of them asked about', async () => {
  await show({ startUrl: `${sites.payOrigin}/`, script: 'postToApp(document.readyState)' });
  await hear('end');
  const events = (await heard()).filter(([name]) => name !== 'progress');
  expect(events).toEqual([
    ['asked', `${sites.payOrigin}/`],
    ['start', `${sites.payOrigin}/`],
    ['asked', `${sites.accountsOrigin}/sso.php?op=pay`],
    ['start', `${sites.accountsOrigin}/sso.php?op=pay`],
    ['asked', `${sites.payOrigin}/?ticket=none`],
    ['start', `${sites.payOrigin}/?ticket=none`],
    ['navigation', `${sites.payOrigin}/?ticket=none`, false],
    ['message', 'loading'],
    ['end'],
  ] satisfies Heard[]);
  expect((await hear('progress')).at(-1)).toBe(1);
});

test('a refused redirect never reaches its service', async () => {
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
  await page.waitForFunction(() => window.views.heard.at(-1)?.[1]?.toString().includes('code='));
  await page.waitForTimeout(300);
  expect(sandbox.services.pay.countAppAuth()).toBe(0);

  // The same without the refusal, to see that the count counts.
  await show({ startUrl: `${startUrl}&again` });
  await expect.poll(() => sandbox.services.pay.countAppAuth()).toBe(1);
});

test('signing in leaves no step behind for the back button', async () => {
  sandbox.services.accounts.people.add('ada@example.com', 'right');
  // The app's own steps in the history begin with the user's first touch.
  await page.mouse.click(1, 1);
  await show({ startUrl: `${sites.accountsOrigin}/` });
  await hear('end');
  const steps = await page.evaluate(() => history.length);
  const frame = pageOf(sites.accountsOrigin);
  for (const password of ['wrong', 'right']) {
    // As the app fills the form in: by a script in the page.
    const script = `
      document.getElementById('em').value = 'ada@example.com';
      document.getElementById('pw-login').value = '${password}';
      document.forms[0].submit();`;
    await page.evaluate((script) => window.views.handles[0]?.runScript(script), script);
    await frame.getByText(password === 'right' ? 'You are logged in' : 'Wrong email').waitFor();
  }
  expect(await page.evaluate(() => history.length)).toBe(steps);

  await show();
  await page.evaluate(() => history.back());
  await page.waitForFunction(() => window.views.backPresses === 1);
});

test('links, fragments and states are steps of the view, which goes back by itself', async () => {
  await signIn();
  const steps = await page.evaluate(() => history.length);
  const start = `${sites.accountsOrigin}/`;
  const frame = pageOf(start);
  await frame.evaluate(() => history.pushState(null, '', '/?tab=2'));
  await frame.evaluate(() => {
    location.href = '#below';
  });
  await frame.evaluate(() => {
    location.href = '/sso.php?op=session-status';
  });
  await hear('end', 3);
  expect(await page.evaluate(() => history.length)).toBe(steps);

  const back = () => page.evaluate(() => window.views.handles[0]?.goBack());
  const places = async () =>
    (await heard()).filter(([name]) => name === 'navigation').map(([, ...place]) => place);
  await back();
  await hear('end', 4);
  expect((await places()).at(-1)).toEqual([`${start}?tab=2#below`, true]);
  await back();
  await hear('end', 5);
  expect((await places()).at(-1)).toEqual([`${start}?tab=2`, true]);
  await pageOf(start).evaluate(() => history.back());
  await hear('end', 6);
  expect((await places()).at(-1)).toEqual([start, false]);
});

test('an unreachable host is a load failure; a slow one and an HTTP error are none', async () => {
  const { accounts } = sandbox.services;
  accounts.behave({ delayMs: 1200 });
  await show({ startUrl: `${sites.accountsOrigin}/` });
  await hear('end');
  accounts.behave({ status: 503 });
  await page.evaluate(() => window.views.handles[0]?.reload());
  expect(await hear('status')).toEqual([503]);
  await hear('end', 2);
  expect((await heard()).some(([name]) => name === 'failure')).toBe(false);

  accounts.behave('gone');
  await page.evaluate(() => window.views.handles[0]?.reload());
  await hear('failure');
  accounts.behave('normal');
  await page.evaluate(() => window.views.handles[0]?.reload());
  await hear('end', 3);

  await page.context().setOffline(true);
  await page.evaluate(() => window.views.handles[0]?.reload());
  await hear('failure', 2);
});

test('an app that is too busy to listen takes no site for unreachable', async () => {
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

test('a JSON answer is the text of its page, to the letter', async () => {
  const text = '{"note":"two  blanks, <b>, & and \\"quotes\\""}';
  sandbox.services.accounts.manifest.publish(JSON.parse(text));
  await show({
    startUrl: `${sites.accountsOrigin}/apps-manifest.php`,
    script: 'addEventListener("load", () => postToApp(document.body.innerText))',
  });
  expect(await hear('message')).toEqual([text]);
});

test('two views of one point each load side by side, and each hears its own page', async () => {
  const startUrl = `${sites.payOrigin}/`;
  const post = (name: string) => `
    if (location.origin === ${JSON.stringify(sites.payOrigin)}) {
      const body = new URLSearchParams({ function: 'dadu-resolve-web3-name', name: '${name}', code: 'eth' });
      fetch('/ajax.php', { method: 'POST', body }).then((answer) => answer.text()).then(postToApp);
    }`;
  sandbox.services.pay.setName('bob.crypto', 'eth', '0xb0b');
  await show(
    { startUrl, script: post('bob.crypto'), isHidden: true },
    { startUrl, script: post('nobody.crypto'), isHidden: true },
  );
  expect(await hear('message')).toEqual(['{"success":true,"response":{"address":"0xb0b"}}']);
  expect(await hear('message 1')).toEqual([
    '{"success":false,"response":{"ok":false,"error":"not found"}}',
  ]);
  expect(sandbox.services.pay.calls).toHaveLength(2);
});

test("neither the page's own scripts nor its frames get hold of the app's", async () => {
  const startUrl = `${sites.payOrigin}/`;
  await show({ startUrl, script: 'window.seen = "only here"; const secret = "nonce";' });
  await hear('end');
  const frame = pageOf(startUrl);
  const [app] = await frame.evaluate(() => [...location.ancestorOrigins]);
  const overheard = await frame.evaluate(async (app) => {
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
    await new Promise((resolve) => setTimeout(resolve, 1000));
    const { contentWindow } = inner;
    heard.push(
      contentWindow?.document.title,
      contentWindow?.name,
      Reflect.get(contentWindow ?? {}, 'seen'),
    );
    return heard;
  }, app);
  expect(overheard).toEqual(['', 'undefined', 'Pay', 'inner', undefined]);
  expect(
    (await heard()).filter(([name]) => name === 'message' || name === 'navigation'),
  ).toHaveLength(1);
});

test("the app's scripts can't be reached through functions that the page has replaced", async () => {
  await show({ startUrl: `${sites.accountsOrigin}/` });
  await hear('end');
  const frame = pageOf(sites.accountsOrigin);
  await frame.addScriptTag({
    content: 'document.getElementById = function taken() { document.title = taken.caller; };',
  });
  const script = 'const fill = () => document.getElementById("em"); fill(); postToApp("done")';
  await page.evaluate((script) => window.views.handles[0]?.runScript(script), script);
  await hear('message');
  expect(await frame.title()).toBe('null');
});

test('with a question about another address a page opens no refused one', async () => {
  await show({ startUrl: `${sites.accountsOrigin}/`, refused: 'sso.php' });
  await hear('end');
  await pageOf(sites.accountsOrigin).evaluate(() => {
    Event.prototype.preventDefault = () => {};
    parent.postMessage({ kind: 'ask', url: location.href }, '*');
    location.href = '/sso.php?op=session-status';
  });
  // The page's own, and twice the refused one: when it leaves, and when the gate is reached.
  await hear('asked', 4);
  await page.waitForTimeout(300);
  expect(await hear('navigation')).toHaveLength(1);
});

test('a hidden page leaves the keyboard to the app', async () => {
  await show({ startUrl: `${sites.accountsOrigin}/`, isHidden: true });
  await hear('end');
  await page.evaluate(() => {
    const field = document.createElement('input');
    document.body.append(field);
    field.focus();
  });
  await page.keyboard.type('pass');
  await pageOf(sites.accountsOrigin).evaluate(() => document.getElementById('em')?.focus());
  // As long as a quick hand takes from one key to the next.
  await page.waitForTimeout(50);
  await page.keyboard.type('word');
  expect(await page.locator('body > input').inputValue()).toBe('password');
});

/** It asks for what a page of ours gets, and writes down all that it learns. */
const FOREIGN_PAGE = `<!doctype html><title></title><script>
  const url = location.href;
  parent.postMessage({ kind: 'ask', url }, '*');
  parent.postMessage({ kind: 'message', text: 'forged' }, '*');
  addEventListener('message', ({ data }) => { document.title += JSON.stringify(data); });
  document.title = '[' + name + ']' + typeof postToApp;
</script>`;

test('a page of a foreign host gets nothing of ours and can say nothing', async () => {
  const shop = await startServer(0, () => ({ response }) => {
    sendText(response, 200, FOREIGN_PAGE, 'text/html');
  });
  const foreign = `http://evil${sites.apexDomain}:${shop.port}/`;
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
  await page.evaluate(() => window.views.handles[0]?.runScript('document.title = "password"'));
  await page.waitForTimeout(300);
  expect(await pageOf(foreign).title()).toBe('[]undefined');

  // With a name of its own making it can't smuggle a script into a page of ours either.
  await pageOf(foreign).evaluate((url) => {
    window.name = JSON.stringify({ pass: 'x', script: 'postToApp("smuggled")' });
    const form = document.createElement('form');
    form.method = 'post';
    form.action = url;
    document.body.append(form);
    form.submit();
  }, `${sites.accountsOrigin}/`);
  await hear('message', 2);
  expect(await hear('message')).toEqual(['ours', 'ours']);
  await shop.close();
});

test("a form's fields don't leave for a foreign host, where a link may lead", async () => {
  const asked: string[] = [];
  const shop = await startServer(0, () => ({ request, response, url, body }) => {
    asked.push(`${request.method} ${url.pathname}${url.search}${body}`);
    sendText(response, 200, '');
  });
  const foreign = `http://evil${sites.apexDomain}:${shop.port}/`;
  await show({ startUrl: `${sites.accountsOrigin}/` });
  await hear('end');
  const frame = pageOf(sites.accountsOrigin);
  for (const method of ['post', 'get']) {
    await frame.fill('#pw-login', 'secret');
    await frame.evaluate(
      ([method, action]) => {
        const [form] = document.forms;
        Object.assign(form ?? {}, { method, action });
        form?.submit();
      },
      [method, foreign] as const,
    );
  }
  await page.waitForTimeout(500);
  await frame.evaluate((url) => {
    location.href = url;
  }, `${foreign}link`);
  await expect.poll(() => asked).toEqual(['GET /link']);
  await shop.close();
});

test('who touches a page or types in it is there, and a script is nobody', async () => {
  await show({ startUrl: `${sites.accountsOrigin}/` });
  await hear('end');
  const touches = () => page.evaluate(() => window.views.touches);
  const frame = pageOf(sites.accountsOrigin);
  await frame.evaluate(() => document.body.dispatchEvent(new PointerEvent('pointerdown')));
  await frame.evaluate(() => document.getElementById('em')?.focus());
  await page.waitForTimeout(200);
  expect(await touches()).toBe(0);
  await page.keyboard.type('a');
  await expect.poll(touches).toBe(1);
  await page.waitForTimeout(1000);
  await frame.locator('#em').click();
  await expect.poll(touches).toBe(2);
});

test('a refused link leaves the page where it is', async () => {
  await show({ startUrl: `${sites.accountsOrigin}/`, refused: 'shop' });
  await hear('end');
  const frame = pageOf(sites.accountsOrigin);
  await frame.evaluate(() => {
    location.href = 'https://shop.example/';
  });
  expect(await hear('asked', 2)).toContain('https://shop.example/');
  await page.waitForTimeout(200);
  expect(await frame.locator('#em').isVisible()).toBe(true);
});

test('a script reaches the page it was meant for, or none', async () => {
  await show({ startUrl: `${sites.accountsOrigin}/` });
  await hear('end');
  sandbox.services.pay.behave({ delayMs: 500 });
  // Sent as long as the app believes that the accounts site is open.
  await page.evaluate((accounts) => {
    setInterval(() => {
      const { heard, handles } = window.views;
      const open = heard.findLast(([name]) => name === 'navigation')?.[1];
      if (String(open).startsWith(accounts)) handles[0]?.runScript('postToApp(location.origin)');
    });
  }, sites.accountsOrigin);
  await hear('message');
  await pageOf(sites.accountsOrigin).evaluate((url) => {
    location.href = url;
  }, `${sites.payOrigin}/`);
  await hear('end', 2);
  expect((await hear('navigation')).at(-1)).toContain(sites.payOrigin);
  expect(new Set(await hear('message'))).toEqual(new Set([sites.accountsOrigin]));
});

test('a crashed page is reported, and a reload replaces it', async () => {
  // A process of its own: where the page shares the app's, both end.
  const isolated = await launchBrowser([`--isolate-origins=${sites.payOrigin}`]);
  try {
    page = await openApp(isolated);
    await show({ startUrl: `${sites.payOrigin}/` });
    await hear('end');
    const session = await page.context().newCDPSession(page);
    const crashing = await page.context().newCDPSession(pageOf(sites.payOrigin));
    crashing.send('Page.crash').catch(() => {});
    // The test kit takes the whole page for crashed and goes on only by the browser's own protocol.
    const run = async (expression: string) => {
      const { result } = await session.send('Runtime.evaluate', {
        expression,
        returnByValue: true,
      });
      return result.value;
    };
    const last = 'window.views.heard.at(-1)[0]';
    await expect.poll(() => run(last), { timeout: 20_000 }).toBe('dead');
    await run('window.views.handles[0].reload()');
    await expect.poll(() => run(last), { timeout: 10_000 }).toBe('end');
  } finally {
    await isolated.close();
  }
});
