/*
 * Tests the pay site's "/ajax.php" over HTTP: its session and CSRF checks, a function that is open
 * to visitors, and the planned answers. `openPage` goes through the sign-in redirects and returns
 * the cookie and token that `call` then sends. All tests share one sandbox, including its list of
 * calls.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Settings, sandboxSettings } from '../../src/settings.ts';
import { type Sandbox, startSandbox } from '../sandbox.ts';
import { requestLocal } from '../test-client.ts';

let sandbox: Sandbox;
let sites: Settings;

beforeAll(async () => {
  sandbox = await startSandbox();
  sites = sandboxSettings(sandbox.port);
  // A function that needs both an account and the token, and whose answer shows whom the site
  // takes the caller for.
  sandbox.services.pay.define('who-am-i', {
    needsCsrf: true,
    answer: (_, person) => ({ email: person?.email }),
  });
});
afterAll(() => sandbox.close());

/** Opens the pay page like a browser with this cookie of the accounts site; empty means signed out. */
async function openPage(accountsCookie: string) {
  const browse = (url: string, cookie = '') =>
    requestLocal(sandbox.port)(url, { headers: { cookie } });
  // The redirects are followed by hand: the pay site sends the browser to the accounts site, which
  // sends it back with a ticket. Only that last request sets the pay cookie.
  const toAccounts = (await browse(`${sites.payOrigin}/`)).headers.get('location') ?? '';
  const back = (await browse(toAccounts, accountsCookie)).headers.get('location') ?? '';
  const page = await browse(back);
  const cookie = page.headers.get('set-cookie')?.split(';')[0] ?? '';
  // The token is read from the script's text. The script never runs here, so its delay doesn't
  // matter.
  return { cookie, csrf: /ZUZ_CSRF = "(\w+)"/.exec(await page.text())?.[1] ?? '' };
}

const call = (cookie: string, fields: Record<string, string>, origin = sites.payOrigin) =>
  requestLocal(sandbox.port)(`${sites.payOrigin}/ajax.php`, {
    method: 'POST',
    body: new URLSearchParams(fields).toString(),
    headers: { cookie, origin, 'content-type': 'application/x-www-form-urlencoded' },
  });

function signIn(): string {
  const { people } = sandbox.services.accounts;
  return `accounts_session=${people.startSession(people.add('ada@example.com', 'x'))}`;
}

test('a request needs a session and the CSRF token of its page', async () => {
  const { cookie, csrf } = await openPage(signIn());
  const ask = async (fields: Record<string, string>) =>
    (await call(cookie, { function: 'who-am-i', ...fields })).json();
  expect(await ask({ csrf_token: csrf })).toEqual({
    success: true,
    response: { email: 'ada@example.com' },
  });
  // Without a token the request gets past the sign-in check and fails at the CSRF check.
  expect(await ask({})).toMatchObject({ success: false, response: { error: 'csrf' } });
  // An unknown name is refused before the session and the token are looked at.
  expect(await ask({ function: 'nothing' })).toMatchObject({ success: false });
  expect((await call(cookie, { function: 'who-am-i' }, sites.accountsOrigin)).status).toBe(400);

  // The pay cookie still names a visitor, but no person belongs to it any more. This is checked
  // before the token, so even a valid token doesn't help.
  sandbox.services.accounts.people.endSessions();
  expect(await ask({ csrf_token: csrf })).toMatchObject({
    response: { error: 'Security error: please sign in first.' },
  });
});

test('a visitor without an account may resolve a web3 name', async () => {
  // A signed-out visitor gets a pay cookie too, and "/ajax.php" answers 400 without one.
  const { cookie } = await openPage('');
  const ask = async (name: string) =>
    (await call(cookie, { function: 'dadu-resolve-web3-name', name, code: 'eth' })).json();
  expect(await ask('alice.crypto')).toMatchObject({ success: true });
  expect(await ask('nobody.crypto')).toMatchObject({ success: false });
});

test('planned answers are sent in order, and every request is counted', async () => {
  const { cookie } = await openPage('');
  const { pay } = sandbox.services;
  // Earlier tests have added calls to the same list, so only the difference counts.
  const before = pay.calls.length;
  pay.answerNext('html', { status: 500 }, 'broken', { delayMs: 80 });
  const ask = () =>
    call(cookie, { function: 'dadu-resolve-web3-name', name: 'alice.crypto', code: 'eth' });
  expect(await (await ask()).text()).toContain('<!doctype html>');
  expect((await ask()).status).toBe(500);
  // "broken" announces 100 bytes and closes the connection after a few, so the request fails.
  await expect(ask()).rejects.toThrow();
  const startedAt = performance.now();
  expect(await (await ask()).json()).toMatchObject({ success: true });
  // The delay is 80 ms. The lower bound leaves room for timer inaccuracy.
  expect(performance.now() - startedAt).toBeGreaterThan(75);
  // The broken request counts too, because a call is recorded before its planned answer is chosen.
  expect(pay.calls.length - before).toBe(4);
});
