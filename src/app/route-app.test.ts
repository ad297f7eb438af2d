/*
 * Checks which route opens an app, with a stub in place of the real screen check, so the result
 * depends on the app record alone.
 */
import { expect, test } from 'vitest';
import { type AppRecord, appByKey, REDPACKET_TILE } from '../core/catalogue/apps.ts';
import type { Route } from './route.ts';
import { routeApp } from './route-app.ts';

const anyScreen = (_: { readonly kind: string }): _ is Route => true;
const app = (key: string, kind: AppRecord['kind']): AppRecord => ({
  key,
  kind,
  name: key,
  url: `https://${key}.example.org/`,
  blurb: '',
});

// `swap` listed as `sso` opens in the browser, because only some keys override the catalogue's
// kind. `constructor` checks that inherited object properties don't count as screen keys.
test.each([
  [appByKey('swap'), 'swap'],
  [appByKey('virer'), 'etransfer-list'],
  [appByKey('sell'), 'frame'],
  [REDPACKET_TILE, 'redpacket-create'],
  [app('feed', 'wallet'), 'feed'],
  [app('swap', 'sso'), 'frame'],
  [app('constructor', 'wallet'), 'frame'],
])('the app %o opens as the screen %s', (record, kind) => {
  const route = record && routeApp(record, anyScreen);
  expect(route).toEqual(kind === 'frame' ? { kind, app: record } : { kind });
});

test('an app without a screen or an address leads nowhere', () => {
  expect(routeApp({ ...app('lab', 'sso'), url: '' }, anyScreen)).toBeNull();
  expect(routeApp(app('lab', 'sso'), (route): route is Route => route.kind !== 'frame')).toBeNull();
});
