/*
 * Runs the catalogue, menu, gates and advanced flags together against a sandbox accounts site over
 * real HTTP. One server lasts for all tests and hands each request to the current `site`, while
 * every test gets a new `site` and freshly loaded modules in `app`, so that no manifest, gate or
 * cached menu carries over. A typical test publishes a manifest, syncs it and reads the resulting
 * menu as short strings. Only `Date` is faked, which lets the tests step through the manifest's
 * freshness limit.
 */
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { createAppsManifest } from '../../../sandbox/accounts/manifest.ts';
import { startServer } from '../../../sandbox/server.ts';
import { requestLocal } from '../../../sandbox/test-client.ts';
import { sandboxSettings } from '../../settings.ts';

let site: ReturnType<typeof createAppsManifest>;
/**
 * The arrow function looks `site` up at each request, so the server can start before `site` has a
 * value and follows each later replacement.
 */
const server = await startServer(0, () => site.handler);
afterAll(() => server.close());

/** Loads the catalogue afresh, as at the start of the app. */
async function start(page = 'app.dadu.localhost') {
  // Has to come before the imports: apps.ts builds its URLs from the settings while it loads.
  vi.stubGlobal('location', { hostname: page, port: '4600' });
  // Without this, the imports would return the modules of the previous test with their state. The
  // HTTP module is also imported after it, so that the replaced client is the one the catalogue
  // uses.
  vi.resetModules();
  const { replaceHttpClient } = await import('../../platform/http.ts');
  replaceHttpClient(requestLocal(server.port));
  return {
    ...(await import('./apps.ts')),
    ...(await import('./manifest.ts')),
    ...(await import('./menu.ts')),
    ...(await import('../advanced-flags.ts')),
    ...(await import('../gates.ts')),
  };
}
let app: Awaited<ReturnType<typeof start>>;

const onSite = (key: string, url = `http://${key}.dadu.localhost:4600/`) => ({
  key,
  name: key,
  url,
});
const manifest = (...keys: string[]) => ({ ok: true, apps: keys.map((key) => onSite(key)) });
/**
 * The property order matters, because one test compares this text with the output of
 * `appsManifestCacheJson`. `unknown` admits damaged values.
 */
const stored = (fetchedAt: unknown, doc: unknown) => JSON.stringify({ fetchedAt, doc });

/** "Wallet: swap send" for each section. */
const menu = () =>
  app.getMenuSections().map(({ section, entries }) => {
    // The offline entry has no app, so its type stands in for a key.
    const keys = entries.map((entry) => ('app' in entry ? entry.app.key : entry.type));
    return `${section}: ${keys.join(' ')}`;
  });

const NOW = Date.parse('2026-12-01');
const MINUTE = 60_000;

// Timers stay real, so that requests and their timeouts still run.
beforeAll(() => void vi.useFakeTimers({ toFake: ['Date'], now: NOW }));
afterAll(() => void vi.useRealTimers());
beforeEach(async () => {
  // Some tests move the clock, so it is put back before the modules load.
  vi.setSystemTime(NOW);
  site = createAppsManifest(sandboxSettings(4600));
  app = await start();
});
afterEach(() => void vi.unstubAllGlobals());

test('the menu has all apps, without a manifest and with the usual one', async () => {
  const everything = [
    'Features: redpacket',
    'Wallet: buy sell swap send bridge',
    'Account: virer portal pay',
    'Offline: offline',
    'Assistants: assistant writer studio',
    'More: tellers mail drive help',
  ];
  expect(menu()).toEqual(everything);
  // `toBe` compares identity: while nothing has changed, both calls must return the same cached
  // array.
  expect(app.getMenuSections()).toBe(app.getMenuSections());
  await app.syncAppsManifest();
  expect(menu()).toEqual(everything);
});

test('every app is in the catalogue once, with a URL on the maker’s sites', () => {
  const apps = [...app.APP_SECTIONS.flatMap(({ apps }) => apps), ...app.PROFILE_FRAMES];
  // A repeated key would make the set smaller than the list.
  expect(app.hardcodedAppKeys().size).toBe(apps.length);
  for (const { url } of apps)
    expect(url).toMatch(/^http:\/\/[a-z]+\.dadu\.localhost:4600\/[a-z]*$/);
  expect(app.appByKey('virer')?.name).toBe('eSends');
  expect(app.appByKey('redpacket')).toBeNull();
});

// The menu keeps the order of `APP_SECTIONS`, so "send, swap" in the manifest still shows as "swap
// send". `virer` and `tellers` stay because they are picked by key, without the manifest's filter.
test('the manifest limits the menu to its apps, and switches features off', async () => {
  site.publish({ ...manifest('send', 'swap'), gates: { redpacket: false, chat: false } });
  await app.syncAppsManifest();
  expect(menu()).toEqual([
    'Wallet: swap send',
    'Account: virer',
    'Offline: offline',
    'More: tellers',
  ]);
  expect(app.gateOpen('chat')).toBe(false);

  // Forced, since the first manifest is still fresh. This one has no gates, which opens those that
  // the first one closed.
  site.publish(manifest('buy'));
  await app.syncAppsManifest(true);
  expect(app.gateOpen('chat')).toBe(true);
  expect(menu().slice(0, 2)).toEqual(['Features: redpacket', 'Wallet: buy']);
});

test('unfeatured apps and their hosts are available only after the user has switched them on', async () => {
  // `swap` is built in, so only `lab` counts as unfeatured. It needs both flags: `enabled` alone
  // adds no host.
  site.publish(manifest('swap', 'lab'));
  await app.syncAppsManifest();
  app.setAdvancedFlag('enabled', true);
  expect(app.getExtraAppHosts().size).toBe(0);

  app.setAdvancedFlag('devHosts', true);
  expect([...app.getExtraAppHosts()]).toEqual(['lab.dadu.localhost']);
  expect(app.getMenuSections().at(-1)).toEqual({
    section: 'More Reviv',
    entries: [{ type: 'app', app: { ...onSite('lab'), blurb: '', kind: 'sso' } }],
  });
  app.setAdvancedFlag('devHosts', false);
  expect(app.getExtraAppHosts().size).toBe(0);
});

// Each document follows a good one that lists `send`. In the last case every app has a different
// defect, such as a wrong type, an empty key, another scheme or a foreign host. If just one
// passed, `swap` would replace `send` in the menu.
test.each([
  ['no object', []],
  ['not ok', { ...manifest('swap'), ok: 1 }],
  ['no apps', { ok: true, apps: [] }],
  [
    'no valid app',
    {
      ok: true,
      apps: [
        null,
        { ...onSite('swap'), name: 1 },
        { ...onSite('swap'), key: '' },
        onSite('swap', 'https://swap.dadu.localhost:4600/'),
        onSite('swap', 'javascript://swap.dadu.localhost/%0aalert(1)'),
        onSite('swap', 'http://dadu.localhost.evil.test/'),
        onSite('swap', 'swap'),
      ],
    },
  ],
])('a manifest with %s is refused, and the old one stays', async (_, doc) => {
  site.publish({ ...manifest('send'), gates: { chat: false } });
  await app.syncAppsManifest();
  site.publish(doc);
  await app.syncAppsManifest(true);
  expect(menu()).toContain('Wallet: send');
  // A refused document never reaches `adopt`, so the old gates stay along with the old apps.
  expect(app.gateOpen('chat')).toBe(false);
});

test('the manifest is requested once in five minutes, and again after a failure', async () => {
  site.publish(manifest('swap'));
  site.behave({ status: 404 });
  await app.syncAppsManifest();
  site.behave('normal');
  // The second call is forced, but the first has already set `isSyncing` before it awaits
  // anything. The pair therefore makes one request, and the 404 before it accounts for the other.
  await Promise.all([app.syncAppsManifest(), app.syncAppsManifest(true)]);
  expect(site.requestCount).toBe(2);

  // The limit is 300,000 ms and the comparison is strict: at 299,999 ms the manifest is fresh, at
  // 300,000 ms it is requested again.
  vi.setSystemTime(NOW + 5 * MINUTE - 1);
  await app.syncAppsManifest();
  expect(site.requestCount).toBe(2);
  vi.setSystemTime(NOW + 5 * MINUTE);
  await app.syncAppsManifest();
  expect(site.requestCount).toBe(3);
});

test('the manifest is restored after a restart', async () => {
  expect(app.appsManifestCacheJson()).toBeNull();
  const listener = vi.fn();
  app.subscribeDrawer(listener);
  // Parsing drops `extra`, which is why the stored text below lacks it.
  site.publish({ ...manifest('swap'), gates: { social: false }, extra: 1 });
  await app.syncAppsManifest();
  expect(listener).toHaveBeenCalledOnce();
  const text = app.appsManifestCacheJson();
  expect(text).toBe(stored(NOW, { ...manifest('swap'), gates: { social: false } }));

  app = await start();
  app.hydrateAppsManifest(text);
  expect(menu()).toContain('Wallet: swap');
  expect(app.gateDarkened('social')).toBe(true);
});

// The manifest in use dates from `NOW`, and the stored one is read two minutes later. `NOW +
// MINUTE` is newer and wins. `NOW + 9 * MINUTE` still lies ahead of the clock, so its time counts
// as 0 and it loses.
test.each([
  ['older', stored(NOW - 1, manifest('send')), 'swap'],
  ['newer', stored(NOW + MINUTE, manifest('send')), 'send'],
  ['from the future', stored(NOW + 9 * MINUTE, manifest('send')), 'swap'],
  ['without a time', stored('1', manifest('send')), 'swap'],
  ['damaged', '{"fetchedAt":', 'swap'],
  ['absent', null, 'swap'],
])('a stored manifest that is %s', async (_, text, shown) => {
  site.publish(manifest('swap'));
  await app.syncAppsManifest();
  vi.setSystemTime(NOW + 2 * MINUTE);
  app.hydrateAppsManifest(text);
  expect(menu()).toContain(`Wallet: ${shown}`);
});

test('a deployment without an accounts site doesn’t request the manifest', async () => {
  // Replaces the app from `beforeEach`, because the settings depend on the page's host.
  app = await start('live.dadu.localhost');
  await app.syncAppsManifest();
  expect(site.requestCount).toBe(0);
  expect(app.appByKey('pay')?.url).toBe('');
});
