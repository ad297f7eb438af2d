import type { BiometricAnswer, NewBiometricKey } from './biometric.ts';

/** The input of WebAuthn's PRF extension. Each input gives another secret; this one seals the wallet. */
const PURPOSE = new TextEncoder().encode('dadu wallet seal');
const TIMEOUT_MS = 60_000;
const REFUSALS_OF_A_LOST_KEY = 3;

let refusals = 0;
let asking: AbortController | null = null;

/** Whether the device has a built-in authenticator that pages can use. */
export async function hasPasskeys(): Promise<boolean> {
  if (typeof PublicKeyCredential === 'undefined') return false;
  return PublicKeyCredential.isUserVerifyingPlatformAuthenticatorAvailable().catch(() => false);
}

/** Null if the user refuses; "no-secret" if the authenticator doesn't support the PRF extension. */
export async function createPasskey(): Promise<NewBiometricKey | 'no-secret' | null> {
  const created = await ask((signal) =>
    navigator.credentials.create({
      signal,
      publicKey: {
        challenge: crypto.getRandomValues(new Uint8Array(32)),
        rp: { name: 'Dadu App' },
        user: {
          // A new user id for each key, because the same id would replace the key in use.
          id: crypto.getRandomValues(new Uint8Array(16)),
          name: 'Dadu App wallet',
          displayName: 'Dadu App wallet',
        },
        pubKeyCredParams: [
          { type: 'public-key', alg: -7 },
          { type: 'public-key', alg: -257 },
        ],
        authenticatorSelection: {
          authenticatorAttachment: 'platform',
          userVerification: 'required',
        },
        timeout: TIMEOUT_MS,
        extensions: { prf: { eval: { first: PURPOSE } } },
      },
    }),
  );
  if (!created) return null;
  const { id } = created;
  const prf = created.getClientExtensionResults().prf;
  if (!prf?.enabled) return 'no-secret';
  if (prf.results) return { id, secret: toBytes(prf.results.first) };
  // Most authenticators provide the secret only when the key is used, not when it is created.
  const answer = await readPasskey(id);
  return answer.kind === 'confirmed' ? { id, secret: answer.secret } : null;
}

export async function readPasskey(id: string): Promise<BiometricAnswer> {
  // Without a built-in authenticator the browser would wait for an external one.
  if (!(await hasPasskeys())) return { kind: 'missing' };
  const used = await ask((signal) =>
    navigator.credentials.get({
      signal,
      publicKey: {
        challenge: crypto.getRandomValues(new Uint8Array(32)),
        allowCredentials: [{ type: 'public-key', id: fromBase64Url(id), transports: ['internal'] }],
        userVerification: 'required',
        timeout: TIMEOUT_MS,
        extensions: { prf: { eval: { first: PURPOSE } } },
      },
    }),
  );
  if (used) {
    refusals = 0;
    const secret = used.getClientExtensionResults().prf?.results?.first;
    return secret ? { kind: 'confirmed', secret: toBytes(secret) } : { kind: 'invalidated' };
  }
  // Browsers don't tell a refusal from a lost key. After several refusals the key counts as lost.
  return { kind: refusals >= REFUSALS_OF_A_LOST_KEY ? 'invalidated' : 'cancelled' };
}

export const abortPasskey = (): void => asking?.abort();

/** Tells the device's password manager that this passkey isn't used any more. */
export async function removePasskey(id: string): Promise<void> {
  const { signalUnknownCredential } = PublicKeyCredential as unknown as {
    signalUnknownCredential?: (key: { rpId: string; credentialId: string }) => Promise<void>;
  };
  await signalUnknownCredential?.call(PublicKeyCredential, {
    rpId: location.hostname,
    credentialId: id,
  });
}

/** Shows the browser's passkey dialog, and closes an earlier one. Null if the user refuses. */
async function ask(
  open: (signal: AbortSignal) => Promise<Credential | null>,
): Promise<PublicKeyCredential | null> {
  asking?.abort();
  const own = new AbortController();
  asking = own;
  try {
    return (await open(own.signal)) as PublicKeyCredential | null;
  } catch (error) {
    const name = error instanceof DOMException ? error.name : '';
    if (name === 'NotAllowedError') refusals += 1;
    else if (name !== 'AbortError') throw error;
    return null;
  } finally {
    if (asking === own) asking = null;
  }
}

const toBytes = (source: BufferSource): Uint8Array =>
  ArrayBuffer.isView(source)
    ? new Uint8Array(source.buffer, source.byteOffset, source.byteLength)
    : new Uint8Array(source);

const fromBase64Url = (text: string): Uint8Array<ArrayBuffer> =>
  Uint8Array.from(atob(text.replaceAll('-', '+').replaceAll('_', '/')), (char) =>
    char.charCodeAt(0),
  );
