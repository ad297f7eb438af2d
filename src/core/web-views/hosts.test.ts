/*
 * Checks that a URL is matched by its whole host: the port makes no difference, a known host
 * followed by more labels is refused, and so is a text without a scheme.
 */
import { expect, test } from 'vitest';
import { isAppHost, isPaySsoHost } from './hosts.ts';

test.each([
  ['http://accounts.dadu.localhost:4600/profile', true, true],
  ['https://pay.dadu.localhost/', true, true],
  ['http://sell.dadu.localhost:4600/buy', true, false],
  ['http://map.dadu.localhost:4600/', true, false],
  ['http://dadu.localhost:4600/', false, false],
  ['http://pay.dadu.localhost.evil.test/', false, false],
  ['pay.dadu.localhost', false, false],
  ['', false, false],
  [undefined, false, false],
])('%s belongs to an app: %s; to the pay service or accounts site: %s', (url, isApp, isPaySso) => {
  expect(isAppHost(url)).toBe(isApp);
  expect(isPaySsoHost(url)).toBe(isPaySso);
});
