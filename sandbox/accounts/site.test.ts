/*
 * Tests the accounts site over HTTP, against one sandbox that all tests here share. signIn returns
 * a cookie, which the tests pass to ask or prefs to act as that person. Accounts outlive the test
 * that made them, and an unknown address creates one, so each test signs in with addresses of its
 * own; reusing one with another password would fail.
 */
import { createHash, createPublicKey, verify } from 'node:crypto';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Settings, sandboxSettings } from '../../src/settings.ts';
import { type Sandbox, startSandbox } from '../sandbox.ts';
import { requestLocal } from '../test-client.ts';

/**
 * Both are set in beforeAll, so the helpers below work only once the tests run.
 */
let sandbox: Sandbox;
let sites: Settings;

beforeAll(async () => {
  sandbox = await startSandbox();
  // The origins depend on the port, which is known only after the start.
  sites = sandboxSettings(sandbox.port);
});
afterAll(() => sandbox.close());

/**
 * The presence of fields decides between POST and GET. The origin header defaults to the accounts
 * site, whose forms are the ones it accepts; pass another to play a foreign page.
 */
const ask = (
  path: string,
  cookie = '',
  fields?: Record<string, string>,
  from = sites.accountsOrigin,
) =>
  requestLocal(sandbox.port)(sites.accountsOrigin + path, {
    method: fields ? 'POST' : 'GET',
    body: fields && new URLSearchParams(fields).toString(),
    headers: { cookie, origin: from, 'content-type': 'application/x-www-form-urlencoded' },
  });

/**
 * Returns the first part of the set-cookie header, "accounts_session=…", ready to be sent back as
 * a cookie. It is empty if the sign-in was refused, because then no cookie is set.
 */
async function signIn(email: string, password = 'secret'): Promise<string> {
  const answer = await ask('/', '', { email, password });
  return answer.headers.get('set-cookie')?.split(';')[0] ?? '';
}

const prefs = async (cookie: string, fields: Record<string, string>) =>
  (await ask('/api_prefs.php', cookie, fields)).json();

test('a session lasts until the person signs out, and only the right password starts one', async () => {
  const cookie = await signIn('ada@example.com');
  // The account must exist by now: as a first sign-in, this password would have created it.
  expect(await signIn('ada@example.com', 'Secret')).toBe('');
  expect(await prefs(cookie, { op: 'get' })).toMatchObject({
    auth: true,
    email: 'ada@example.com',
  });
  // The old cookie is sent again afterwards, which shows that the server itself has dropped the
  // session.
  await ask('/sso.php?op=logout', cookie);
  expect(await (await ask('/sso.php?op=session-status', cookie)).json()).toEqual({
    signed_in: false,
  });
  expect(await prefs(cookie, { op: 'get' })).toEqual({ ok: true, auth: false });
});

test('a page of another origin can neither sign in nor use a session', async () => {
  const cookie = await signIn('eve@example.com');
  // Fields and cookie are fine in both requests, so only the origin can cause the 400.
  const elsewhere = 'http://shop.net.localhost';
  expect((await ask('/', '', { email: 'e@x.y', password: 'x' }, elsewhere)).status).toBe(400);
  expect((await ask('/api_prefs.php', cookie, { op: 'get' }, elsewhere)).status).toBe(400);
});

test('a handle is claimed once, by a person with a linked key', async () => {
  // Makes 64 lowercase hex digits, the form that a linked key must have.
  const pubkey = 'ab'.repeat(32);
  const first = await signIn('bob@example.com');
  const second = await signIn('carl@example.com');
  const claim = (cookie: string, handle: string) => prefs(cookie, { op: 'claim_handle', handle });

  // The handle itself is valid, so the claim gets as far as the check for a key.
  expect(await claim(first, 'bob')).toEqual({ ok: false, error: 'no-linked-key' });
  expect(await prefs(first, { op: 'link_npub', pubkey: 'AB' })).toMatchObject({ ok: false });
  // The second person needs a key too, or his claim would fail for that reason before
  // "handle-taken" is reached.
  for (const cookie of [first, second]) {
    expect(await prefs(cookie, { op: 'link_npub', pubkey })).toMatchObject({ ok: true });
  }
  expect(await claim(first, 'Bob!')).toEqual({ ok: false, error: 'invalid-handle' });
  expect(await claim(first, 'bob')).toEqual({ ok: true, handle: 'bob' });
  // This name is free and well-formed, so the refusal comes from the handle he already has.
  expect(await claim(first, 'bobby')).toEqual({ ok: false, error: 'handle-locked' });
  expect(await claim(second, 'bob')).toEqual({ ok: false, error: 'handle-taken' });
  expect(await prefs('', { op: 'link_npub', pubkey })).toMatchObject({ ok: false });
});

test('a code gives one token, and only with the right verifier', async () => {
  const cookie = await signIn('dora@example.com');
  const verifier = 'v'.repeat(43);
  const redirect_uri = `${sites.payOrigin}/app-auth`;
  const client_id = 'dadu-android';

  // The changes are spread last and so override the valid defaults. An answer without a location
  // header becomes "none:", which still parses as a URL.
  async function authorize(change: Record<string, string> = {}): Promise<URL> {
    const query = new URLSearchParams({
      client_id,
      response_type: 'code',
      redirect_uri,
      scope: 'openid profile email',
      state: 's'.repeat(43),
      nonce: 'n'.repeat(43),
      code_challenge: createHash('sha256').update(verifier).digest('base64url'),
      code_challenge_method: 'S256',
      ...change,
    });
    const answer = await ask(`/oauth2?op=authorize&${query}`, cookie);
    return new URL(answer.headers.get('location') ?? 'none:');
  }
  const exchange = async (code: string | null, code_verifier: string) => {
    const grant_type = 'authorization_code';
    const fields = { grant_type, code: code ?? '', redirect_uri, client_id, code_verifier };
    return (await ask('/oauth2?op=token', '', fields)).json();
  };

  expect((await authorize({ redirect_uri: 'http://shop.net.localhost/' })).href).toBe('none:');
  const plain = await authorize({ code_challenge_method: 'plain' });
  expect(plain.searchParams.get('error')).toBe('invalid_request');
  const stolen = (await authorize()).searchParams.get('code');
  // The wrong verifier spends the code, so the right one fails with it on the next line.
  expect(await exchange(stolen, 'w'.repeat(43))).toEqual({ error: 'invalid_grant' });
  expect(await exchange(stolen, verifier)).toEqual({ error: 'invalid_grant' });

  const { searchParams } = await authorize();
  const { id_token } = await exchange(searchParams.get('code'), verifier);
  const [header, claims, signature] = String(id_token).split('.');
  const read = (part = '') => JSON.parse(Buffer.from(part, 'base64url').toString());
  const { keys } = await (await ask('/.well-known/jwks.json')).json();
  // Takes the key from the published set, as a client would, so signing and publishing are tested
  // together.
  const key = createPublicKey({ key: keys[0], format: 'jwk' });
  const signed = Buffer.from(`${header}.${claims}`);
  expect(verify('sha256', signed, key, Buffer.from(signature ?? '', 'base64url'))).toBe(true);
  expect(read(header).kid).toBe(keys[0].kid);
  expect(read(claims)).toMatchObject({
    iss: sites.accountsOrigin,
    aud: client_id,
    nonce: 'n'.repeat(43),
    email: 'dora@example.com',
  });
});
