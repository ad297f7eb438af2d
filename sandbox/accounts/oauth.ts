/*
 * Issues authorization codes and exchanges each one for a signed ID token. authorize checks the
 * client's request and files a grant under a random code; exchange takes that grant out, compares
 * the hash of the caller's verifier with the stored challenge and signs the person's claims. The
 * public half of the signing key comes from keySet, so a client can check the signature. Grants,
 * the key pair and the claims hook live in the closure of one createOauth call.
 */
import { createHash, generateKeyPairSync, randomBytes, randomUUID, sign } from 'node:crypto';
import type { Settings } from '../../src/settings.ts';
import { Refusal } from '../host.ts';
import type { Exchange } from '../server.ts';
import type { Person } from './people.ts';

type Grant = {
  readonly person: Person;
  readonly nonce: string;
  readonly challenge: string;
  readonly issuedAt: number;
};

/** The claims of an ID token. A test can change them before the token is signed. */
export type Claims = Readonly<Record<string, unknown>>;

const CLIENT_ID = 'dadu-android';
/**
 * The limit is exclusive: a code that is 59,999 ms old still works, one of 60,000 ms doesn't.
 */
const CODE_MS = 60_000;
const TOKEN_SEC = 3600;
/**
 * 32 bytes are 256 bits, which take 43 base64url characters without padding, so a SHA-256
 * challenge has exactly this length.
 */
const RANDOM_VALUE = /^[\w-]{43}$/;

/** OAuth 2.0 with PKCE (RFC 7636) and OpenID Connect for the app's own client. */
export function createOauth(settings: Settings) {
  const redirectUri = `${settings.payOrigin}/app-auth`;
  const grants = new Map<string, Grant>();
  let keys: ReturnType<typeof createKeys> | null = null;
  let changeClaims = (claims: Claims): Claims => claims;

  /** The keys are created on first use, because an RSA key takes a while. */
  function getKeys() {
    keys ??= createKeys();
    return keys;
  }

  return {
    setClaims(change: (claims: Claims) => Claims): void {
      changeClaims = change;
    },
    /** Afterwards, tokens signed with the old key no longer match the published key set. */
    replaceKeys(): void {
      keys = null;
    },

    /** Returns the URL to which the browser is redirected: the client's, with a code or an error. */
    authorize(query: URLSearchParams, person: Person): string {
      const read = (name: string) => query.get(name) ?? '';
      // The client and its redirect URI are checked first and throw, because the error for an
      // incomplete request is sent to that URI.
      if (read('client_id') !== CLIENT_ID) throw new Refusal(400, 'unknown client');
      if (read('redirect_uri') !== redirectUri) throw new Refusal(400, 'unknown redirect_uri');
      const isComplete =
        read('response_type') === 'code' &&
        read('scope').split(' ').includes('openid') &&
        read('code_challenge_method') === 'S256' &&
        ['state', 'nonce', 'code_challenge'].every((name) => RANDOM_VALUE.test(read(name)));
      // The state goes back with the code and with the error alike, so the client can match either
      // to its request.
      const answer = new URLSearchParams({ state: read('state') });
      if (isComplete) {
        const code = randomBytes(32).toString('base64url');
        grants.set(code, {
          person,
          nonce: read('nonce'),
          challenge: read('code_challenge'),
          issuedAt: Date.now(),
        });
        answer.set('code', code);
      } else {
        answer.set('error', 'invalid_request');
      }
      return `${redirectUri}?${answer}`;
    },

    exchange({ request, body }: Exchange) {
      const type = request.headers['content-type'] ?? '';
      if (request.method !== 'POST' || !type.startsWith('application/x-www-form-urlencoded')) {
        throw refuse('invalid_request');
      }
      const fields = new URLSearchParams(body);
      if (fields.get('grant_type') !== 'authorization_code') throw refuse('unsupported_grant_type');
      if (fields.get('client_id') !== CLIENT_ID) throw refuse('invalid_client');
      const code = fields.get('code') ?? '';
      const grant = grants.get(code);
      // Removed before the checks, so a failed attempt uses the code up as well.
      grants.delete(code);
      const isValid =
        grant &&
        Date.now() - grant.issuedAt < CODE_MS &&
        fields.get('redirect_uri') === redirectUri &&
        toChallenge(fields.get('code_verifier') ?? '') === grant.challenge;
      if (!isValid) throw refuse('invalid_grant');

      const { person, nonce } = grant;
      // JWT times count seconds: 1,700,000,000,999 ms gives iat 1,700,000,000 and exp
      // 1,700,003,600.
      const nowSec = Math.floor(Date.now() / 1000);
      const claims = changeClaims({
        iss: settings.accountsOrigin,
        aud: CLIENT_ID,
        sub: person.avatarKey,
        iat: nowSec,
        exp: nowSec + TOKEN_SEC,
        nonce,
        email: person.email,
      });
      return {
        access_token: randomBytes(32).toString('base64url'),
        token_type: 'Bearer',
        expires_in: TOKEN_SEC,
        id_token: getKeys().sign(claims),
      };
    },

    keySet: () => ({ keys: [getKeys().jwk] }),
  };
}

const refuse = (error: string) => new Refusal(400, { error });

const toChallenge = (verifier: string) =>
  createHash('sha256').update(verifier, 'ascii').digest('base64url');

/**
 * The random kid is in both the published key and the token header, which lets a client tell a new
 * pair from a replaced one.
 */
function createKeys() {
  const { publicKey, privateKey } = generateKeyPairSync('rsa', { modulusLength: 2048 });
  const kid = randomUUID();
  const encode = (part: unknown) => Buffer.from(JSON.stringify(part)).toString('base64url');
  return {
    jwk: { ...publicKey.export({ format: 'jwk' }), kid, alg: 'RS256', use: 'sig' },
    // Inside the body, sign is the function of node:crypto, not this method. The signature covers
    // the exact header and claims text that is returned.
    sign(claims: Claims): string {
      const text = `${encode({ alg: 'RS256', typ: 'JWT', kid })}.${encode(claims)}`;
      return `${text}.${sign('sha256', Buffer.from(text), privateKey).toString('base64url')}`;
    },
  };
}
