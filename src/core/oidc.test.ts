/*
 * Runs the whole sign-in against a sandbox accounts site, which a local server serves to the app's
 * replaced HTTP client. Each test gets new accounts and a clock that stands still, while the
 * server and the app's key cache last for the whole run. `authorize` plays the browser's part, and
 * `exchangeCode` then fetches and checks the ID token.
 */
import { afterAll, afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createAccounts } from '../../sandbox/accounts/site.ts';
import { startServer } from '../../sandbox/server.ts';
import { requestLocal } from '../../sandbox/test-client.ts';
import { replaceHttpClient } from '../platform/http.ts';
import { verifyRsaSha256 } from '../platform/vault/coins/rsa.ts';
import { settings } from '../settings.ts';
import {
  buildOidcRequest,
  exchangeCode,
  OIDC_CLIENT_ID,
  OIDC_ISSUER,
  OIDC_REDIRECT_URI,
  oidcUsable,
  parseAuthorizeRedirect,
  parseIdToken,
} from './oidc.ts';

const core = { rsaVerifySha256: verifyRsaSha256 };
const MINUTE = 60_000;

let accounts = createAccounts(settings);
/**
 * The handler is looked up through a function, so the one server also serves the accounts that
 * `beforeEach` creates later.
 */
const server = await startServer(0, () => accounts.handler);
afterAll(() => server.close());

let now = Date.now();
let draws = 0;
/**
 * Each call fills its bytes with the next number: the first with 1, the second with 2. Values from
 * different calls therefore differ, yet can be predicted.
 */
const random = async (count: number) => new Uint8Array(count).fill(++draws);

beforeEach(() => {
  accounts = createAccounts(settings);
  replaceHttpClient(requestLocal(server.port));
  // Each test uses a new key set, and the app caches a key set for five minutes.
  now += 6 * MINUTE;
  // Only `Date` is faked. Real timers keep running, so that requests to the local server aren't
  // held up.
  vi.useFakeTimers({ toFake: ['Date'], now });
});
afterEach(() => void vi.useRealTimers());

/** Walks through the sign-in from the request to the code, as the browser does for a signed-in user. */
async function authorize() {
  const request = await buildOidcRequest(random);
  const person = accounts.people.add('ann@example.com', 'secret');
  const url = accounts.oauth.authorize(new URL(request.authorizeUrl).searchParams, person);
  // A redirect that the parser refuses gives an empty code here instead of an exception.
  return { request, person, url, code: parseAuthorizeRedirect(url, request.state) ?? '' };
}

test('the request holds the PKCE challenge, not its verifier', async () => {
  // Starting again from 0 makes the verifier come from bytes of 1, the state from 2 and the nonce
  // from 3. In base64url three such bytes read "AQEB", "AgIC" and "AwMD", which also proves the
  // order of the draws.
  draws = 0;
  const { verifier, state, nonce, authorizeUrl } = await buildOidcRequest(random);
  expect([verifier, state, nonce].map((text) => text.slice(0, 4))).toEqual([
    'AQEB',
    'AgIC',
    'AwMD',
  ]);
  const query = Object.fromEntries(new URL(authorizeUrl).searchParams);
  expect(query).toMatchObject({ state, nonce, redirect_uri: OIDC_REDIRECT_URI });
  // Whoever sees the address could redeem the code if the verifier were in it.
  expect(authorizeUrl).not.toContain(verifier);
});

test('a signed-in user gets a record whose ID token is verified', async () => {
  const { request, person, code } = await authorize();
  expect(await exchangeCode(request, code, core)).toMatchObject({
    sub: person.avatarKey,
    email: 'ann@example.com',
    name: null,
    expiresAt: Date.now() + 60 * MINUTE,
    sigVerified: true,
  });
  // A code works once, so the same exchange fails the second time.
  expect(await exchangeCode(request, code, core)).toBeNull();
});

// Each row overrides one claim of an otherwise right token. The issuer is compared exactly, so one
// more slash is enough to fail, and a list of audiences is refused even if it holds only our
// client id.
test.each([
  ['issuer', { iss: `${OIDC_ISSUER}/` }],
  ['audience', { aud: 'another-app' }],
  ['list of audiences', { aud: [OIDC_CLIENT_ID] }],
  ['nonce', { nonce: 'another' }],
  ['expiry', { exp: 1 }],
])('a token with a wrong %s is refused', async (_, claims) => {
  accounts.oauth.setClaims((right) => ({ ...right, ...claims }));
  const { request, code } = await authorize();
  expect(await exchangeCode(request, code, core)).toBeNull();
});

test('an ID token is accepted until two minutes after its expiry', async () => {
  const { request, code } = await authorize();
  const nowSec = Math.floor(Date.now() / 1000);
  // 110 seconds past the expiry is still within the 120 that are allowed.
  accounts.oauth.setClaims((right) => ({ ...right, exp: nowSec - 110 }));
  expect(await exchangeCode(request, code, core)).not.toBeNull();
});

test("a wrong signature is refused; one that can't be checked is marked as unverified", async () => {
  const first = await authorize();
  expect(await exchangeCode(first.request, first.code, core)).toMatchObject({ sigVerified: true });
  // The app still has the old key set in its cache.
  accounts.oauth.replaceKeys();
  const second = await authorize();
  expect(await exchangeCode(second.request, second.code, core)).toBeNull();
  const third = await authorize();
  // Without a core there is nothing to check the signature with. The record is still returned, and
  // `sigVerified` tells the caller about it.
  expect(await exchangeCode(third.request, third.code, null)).toMatchObject({ sigVerified: false });
});

test('a code is read only from the redirect that belongs to this request', async () => {
  const { url, request, code } = await authorize();
  expect(code).toHaveLength(43);
  // One change each: a longer path, another host, a code cut to 31 characters, and a text that
  // isn't a full URL.
  for (const other of [
    url.replace('/app-auth', '/app-auth/'),
    url.replace('//pay.', '//accounts.'),
    url.replace(code, code.slice(0, 31)),
    'app-auth',
  ]) {
    expect(parseAuthorizeRedirect(other, request.state)).toBeNull();
  }
  expect(parseAuthorizeRedirect(url, 'another')).toBeNull();
});

test.each(['', 'a.b', 'e30.e30.x', '..', 'e30.W10.x'])('"%s" is no ID token', (text) => {
  // Malformed text has to give null. An exception would fail the test, too.
  expect(parseIdToken(text)).toBeNull();
});

test('a record is used until a minute before its expiry', () => {
  const record = { expiresAt: 5 * MINUTE } as NonNullable<Parameters<typeof oidcUsable>[0]>;
  // With an expiry at 5 minutes, the last usable millisecond is the one before 4 minutes; at
  // exactly 4 the record is refused.
  expect(oidcUsable(record, 4 * MINUTE - 1)).toBe(true);
  expect(oidcUsable(record, 4 * MINUTE)).toBe(false);
  expect(oidcUsable(null)).toBe(false);
});
