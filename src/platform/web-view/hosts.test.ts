/*
 * Checks which addresses count as the maker's by their parsed host, and passes the apex domain in
 * so that the results don't depend on the settings.
 */
import { expect, test } from 'vitest';
import { hostOf, isRevivFamilyHost } from './hosts.ts';

test.each([
  ['https://example.org', true],
  ['http://Pay.EXAMPLE.org:8080/a?b#c', true],
  ['https://a.b.example.org/', true],
  ['https://badexample.org/', false],
  ['https://example.org.evil.com/', false],
  ['https://example.org@evil.com/', false],
  ['https://evil.com/?example.org', false],
  ['https://evil.com\\.example.org/', false],
  ['example.org', false],
  ['about:blank', false],
  ['', false],
  [undefined, false],
])('%s belongs to the maker’s sites: %s', (url, isFamily) => {
  expect(isRevivFamilyHost(url, 'example.org')).toBe(isFamily);
});

test('without an apex domain, no address belongs to the maker’s sites', () => {
  expect(isRevivFamilyHost('https://example.org/', '')).toBe(false);
  // This address has an empty host, which would equal the empty apex domain if the function didn't
  // return false before comparing them.
  expect(isRevivFamilyHost('about:blank', '')).toBe(false);
});

test('the host name has no port, and is empty if the text is no URL', () => {
  expect(hostOf('http://Pay.example.org:8080/a')).toBe('pay.example.org');
  expect(hostOf('pay.example.org/a')).toBe('');
});
