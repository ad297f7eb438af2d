/*
 * Runs a sign-in by the authorization code flow. `buildOidcRequest` draws one-time values and
 * builds the address to open, `parseAuthorizeRedirect` takes the code out of the redirect, and
 * `exchangeCode` trades it for tokens and checks the ID token. The same request has to be kept
 * from the first step to the last, because its state, verifier and nonce are each needed again
 * later. The resulting record is saved as JSON with `storeOidc` and read back with
 * `getStoredOidc`. The cached key set is the only state that calls share.
 */
import { parseUrl } from '../platform/parse-url.ts';
import { type DaduWalletCore, walletCore } from '../platform/wallet-core.ts';
import { hostOf } from '../platform/web-view/hosts.ts';
import { settings } from '../settings.ts';
import { asciiBytes, b64urlEncode, bytesToHex, unb64url } from './bytes.ts';
import { sha256 } from './digest/sha256.ts';
import { fetchText } from './http.ts';
import { getSecureJson, setSecureJson } from './keychain.ts';
import { msSince } from './ms-since.ts';
import { trngBytes } from './nostr/chat-signer.ts';
import { isFilled, isRecord, parseJson } from './parse.ts';

/** One attempt at the authorization code flow with PKCE (RFC 7636). */
export type OidcRequest = {
  /**
   * Goes out only with the token request; the authorize address carries just its hash.
   */
  readonly verifier: string;
  readonly state: string;
  /**
   * Has to come back as a claim in the ID token, which ties the token to this request.
   */
  readonly nonce: string;
  readonly authorizeUrl: string;
};

/** The tokens and user data that the accounts site gave the app at sign-in, as they are stored. */
export type OidcRecord = {
  readonly accessToken: string;
  readonly idToken: string;
  /** In ms. */
  readonly expiresAt: number;
  readonly sub: string;
  /**
   * This and the next two fields are claims passed on unchecked, or null if absent, so readers
   * must test their type.
   */
  readonly email: unknown;
  readonly name: unknown;
  readonly picture: unknown;
  /** False if the signature couldn't be checked, because the key set or the wallet core was unavailable. */
  readonly sigVerified: boolean;
};

/**
 * `parseIdToken` has checked the types of the four named claims; all others, `nonce` included,
 * stay unknown.
 */
type IdClaims = Readonly<Record<string, unknown>> & {
  readonly iss: string;
  readonly aud: string;
  readonly sub: string;
  /**
   * In seconds, unlike `expiresAt` in the record.
   */
  readonly exp: number;
};

type KeySet = { readonly fetchedAt: number; readonly keys: readonly unknown[] };

export const OIDC_CLIENT_ID = 'dadu-android';
export const OIDC_ISSUER = settings.accountsOrigin;
export const OIDC_REDIRECT_URI = `${settings.payOrigin}/app-auth`;

const SERVICE = 'dadu-oidc';
const SCOPE = 'openid profile email';
const SHORTEST_CODE = 32;
/**
 * Applies if the answer's `expires_in` is missing or isn't a number, even if it is a numeric
 * string.
 */
const DEFAULT_LIFETIME_SEC = 3600;
const LEEWAY_MS = 120_000;
const USABLE_MARGIN_MS = 60_000;
const KEY_SET_MS = 300_000;

/**
 * Replaced only after a fetch that brought at least one key, so a failed fetch leaves the old
 * entry in place.
 */
let keySet: KeySet | null = null;

export async function buildOidcRequest(random = trngBytes): Promise<OidcRequest> {
  // 32 bytes make 43 base64url characters, padding aside, the shortest verifier that PKCE allows.
  const draw = async () => b64urlEncode(await random(32));
  const verifier = await draw();
  const state = await draw();
  const nonce = await draw();
  // The challenge hashes the verifier's text, not the 32 bytes behind it, because the text is what
  // the token request sends for comparison.
  const query = formOf({
    client_id: OIDC_CLIENT_ID,
    response_type: 'code',
    redirect_uri: OIDC_REDIRECT_URI,
    scope: SCOPE,
    state,
    nonce,
    code_challenge: b64urlEncode(sha256(asciiBytes(verifier))),
    code_challenge_method: 'S256',
  });
  const authorizeUrl = `${settings.accountsOrigin}/oauth2?op=authorize&${query}`;
  return { verifier, state, nonce, authorizeUrl };
}

/** The authorization code in the address to which the accounts site redirects; null for any other address. */
export function parseAuthorizeRedirect(url: string, state: string): string | null {
  const address = parseUrl(url);
  if (address?.hostname !== hostOf(OIDC_REDIRECT_URI)) return null;
  const { pathname, searchParams } = address;
  // A missing code becomes an empty text, which the length check below refuses.
  const code = searchParams.get('code') ?? '';
  const isOurs = pathname === '/app-auth' && searchParams.get('state') === state;
  return isOurs && code.length >= SHORTEST_CODE ? code : null;
}

/** Exchanges the code for tokens. Null unless the tokens are meant for this app and this request. */
export async function exchangeCode(
  request: OidcRequest,
  code: string,
  core: Pick<DaduWalletCore, 'rsaVerifySha256'> | null = walletCore,
): Promise<OidcRecord | null> {
  const answer = await askForTokens(request, code);
  if (!isRecord(answer)) return null;
  const { access_token: accessToken, id_token: idToken, expires_in: lifetime } = answer;
  if (!isFilled(accessToken) || !isFilled(idToken)) return null;
  // The claims are compared first, so a token for another app or request is refused without
  // fetching any keys.
  const token = parseIdToken(idToken);
  if (!token || !idTokenChecks(token.claims, request.nonce)) return null;

  // There are three outcomes: true, false for a wrong signature, and null if the check couldn't be
  // made. Only false refuses the tokens; null is recorded as `sigVerified: false`.
  const isVerified = await verifyIdTokenSig(idToken, token.keyId, core).catch(() => null);
  if (isVerified === false) return null;
  const { sub, email = null, name = null, picture = null } = token.claims;
  const lifetimeSec = typeof lifetime === 'number' ? lifetime : DEFAULT_LIFETIME_SEC;
  // A lifetime of 3600 puts the expiry 3,600,000 ms after this moment, not after the moment the
  // tokens were issued.
  return {
    accessToken,
    idToken,
    expiresAt: Date.now() + lifetimeSec * 1000,
    sub,
    email,
    name,
    picture,
    sigVerified: isVerified === true,
  };
}

/**
 * A failed request and an answer that isn't JSON both give null, so `exchangeCode` has a single
 * failure to handle.
 */
async function askForTokens({ verifier }: OidcRequest, code: string): Promise<unknown> {
  try {
    const answer = await fetchText({
      hosts: [settings.accountsOrigin],
      path: '/oauth2?op=token',
      method: 'POST',
      headers: { 'content-type': 'application/x-www-form-urlencoded' },
      body: formOf({
        grant_type: 'authorization_code',
        code,
        redirect_uri: OIDC_REDIRECT_URI,
        client_id: OIDC_CLIENT_ID,
        code_verifier: verifier,
      }),
      retries: 1,
    });
    return parseJson(answer);
  } catch {
    return null;
  }
}

/** Decodes an ID token (a JSON Web Token, RFC 7519) without verifying anything. */
export function parseIdToken(
  token: string,
): { readonly keyId: string | null; readonly claims: IdClaims } | null {
  const parts = token.split('.');
  // Refuses an unsigned token too, since its third part is empty.
  if (parts.length !== 3 || parts.includes('')) return null;
  const [header, claims] = parts.map(readPart);
  if (!isRecord(header) || !isRecord(claims)) return null;
  const { iss, aud, sub, exp } = claims;
  if (typeof iss !== 'string' || typeof aud !== 'string') return null;
  if (typeof sub !== 'string' || typeof exp !== 'number') return null;
  const keyId = typeof header.kid === 'string' ? header.kid : null;
  // The four claims are repeated after the spread because the checks narrowed the variables, not
  // the fields of `claims`.
  return { keyId, claims: { ...claims, iss, aud, sub, exp } };
}

/**
 * With `exp` 1000, the token passes while `now` is below 1,120,000 ms, two minutes after its
 * expiry.
 */
export function idTokenChecks(claims: IdClaims, nonce: string, now = Date.now()): boolean {
  return (
    claims.iss === OIDC_ISSUER &&
    claims.aud === OIDC_CLIENT_ID &&
    claims.exp * 1000 > now - LEEWAY_MS &&
    claims.nonce === nonce
  );
}

/**
 * Verifies an ID token's signature. Rejects if that isn't possible, for lack of the wallet core or of the
 * key.
 */
export async function verifyIdTokenSig(
  token: string,
  keyId: string | null,
  core: Pick<DaduWalletCore, 'rsaVerifySha256'> | null = walletCore,
): Promise<boolean> {
  if (!core?.rsaVerifySha256) throw new Error('rsa verify unavailable');
  const keys = (await getKeySet()).filter(isRecord);
  // Without a matching key ID the first key is tried. An empty list ends in the error below.
  const { n, e } = keys.find(({ kid }) => keyId !== null && kid === keyId) ?? keys[0] ?? {};
  if (typeof n !== 'string' || typeof e !== 'string') throw new Error('jwk missing n/e');
  // The signature covers the encoded header and claims with the dot between them, so the original
  // text is passed on, not the decoded JSON.
  const signedLength = token.lastIndexOf('.');
  const signature = unb64url(token.slice(signedLength + 1)) ?? new Uint8Array();
  return core.rsaVerifySha256(n, e, token.slice(0, signedLength), bytesToHex(signature));
}

async function getKeySet(): Promise<readonly unknown[]> {
  if (keySet && msSince(keySet.fetchedAt) <= KEY_SET_MS) return keySet.keys;
  const answer = await fetchText({
    hosts: [settings.accountsOrigin],
    path: '/.well-known/jwks.json',
    timeoutMs: 8000,
    retries: 1,
  });
  const document = parseJson(answer);
  const keys = isRecord(document) ? document.keys : null;
  // Throws before the cache is written, so the next call fetches again.
  if (!Array.isArray(keys) || keys.length === 0) throw new Error('jwks empty');
  keySet = { fetchedAt: Date.now(), keys };
  return keys;
}

export async function getStoredOidc(): Promise<OidcRecord | null> {
  const saved = parseJson(await getSecureJson(SERVICE));
  return isStoredRecord(saved) ? saved : null;
}

export const storeOidc = (record: OidcRecord): Promise<void> =>
  setSecureJson(SERVICE, JSON.stringify(record));

export const clearOidc = (): Promise<void> => setSecureJson(SERVICE, '');

/** Whether the access token stays valid for a while. */
export const oidcUsable = (record: OidcRecord | null, now = Date.now()): boolean =>
  record !== null && record.expiresAt > now + USABLE_MARGIN_MS;

const isStoredRecord = (saved: unknown): saved is OidcRecord =>
  isRecord(saved) && typeof saved.accessToken === 'string' && typeof saved.expiresAt === 'number';

/**
 * Only values are encoded, so names must already be fit for a query. The scope becomes
 * `openid%20profile%20email`.
 */
const formOf = (fields: Readonly<Record<string, string>>): string =>
  Object.entries(fields)
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&');

function readPart(part: string): unknown {
  const bytes = unb64url(part);
  // A byte order mark stays in the text, and `JSON.parse` then refuses it.
  return bytes && parseJson(new TextDecoder('utf-8', { ignoreBOM: true }).decode(bytes));
}
