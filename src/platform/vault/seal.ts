import { scryptAsync } from '@noble/hashes/scrypt.js';

/** The scrypt parameters for a PIN or a pattern. They are stored with each seal, so new ones can differ. */
export type EntryCost = { readonly N: number; readonly r: number; readonly p: number };

/**
 * 128 MB and one round: the minimum that OWASP recommends for scrypt. A slow phone may take longer than a
 * second. That can't be helped, because a thief with a copy of its files guesses on a fast computer.
 */
const LEAST_COST: EntryCost = { N: 2 ** 17, r: 8, p: 1 };
const GUESS_MS = 1000;
const MOST_ROUNDS = 16;

/** Chooses the number of rounds so that one guess takes about a second on this device. */
export async function measureEntryCost(timeRound = timeLeastCost): Promise<EntryCost> {
  const rounds = Math.round(GUESS_MS / (await timeRound()));
  return { ...LEAST_COST, p: Math.max(LEAST_COST.p, Math.min(rounds, MOST_ROUNDS)) };
}

async function timeLeastCost(): Promise<number> {
  const startedAt = performance.now();
  await deriveEntryKey('', new Uint8Array(16), LEAST_COST);
  return performance.now() - startedAt;
}

const IV_LENGTH = 12;

/**
 * Encrypts with all the given keys together, and the result with the device's own key. Without further
 * keys, a copy of the browser's files is enough to open it.
 */
export async function seal(
  device: CryptoKey,
  keys: readonly Uint8Array[],
  plain: Uint8Array,
): Promise<Uint8Array> {
  const inner = keys.length > 0 ? await encrypt(await joinKeys(keys), plain) : plain;
  return encrypt(device, inner, keys.length);
}

/** Null if the keys are wrong. Rejects if the device's key or the number of keys is wrong. */
export async function unseal(
  device: CryptoKey,
  keys: readonly Uint8Array[],
  sealed: Uint8Array,
): Promise<Uint8Array | null> {
  const inner = await decrypt(device, sealed, keys.length);
  if (keys.length === 0) return inner;
  return decrypt(await joinKeys(keys), inner).catch(() => null);
}

/** Derives a key from a PIN or pattern with scrypt, slowly on purpose. Other work can run in between. */
export function deriveEntryKey(
  entry: string,
  salt: Uint8Array,
  { N, r, p }: EntryCost,
): Promise<Uint8Array> {
  return scryptAsync(entry, salt, { N, r, p, dkLen: 32 });
}

export const randomBytes = (length: number): Uint8Array<ArrayBuffer> =>
  crypto.getRandomValues(new Uint8Array(length));

export async function sha256(bytes: Uint8Array): Promise<Uint8Array> {
  return new Uint8Array(await crypto.subtle.digest('SHA-256', bytes as BufferSource));
}

/** The number of inner layers is authenticated, so that a seal with keys can't pass for one without. */
async function encrypt(key: CryptoKey, plain: Uint8Array, layers = 0): Promise<Uint8Array> {
  const iv = randomBytes(IV_LENGTH);
  const bytes = await crypto.subtle.encrypt(
    { name: 'AES-GCM', iv, additionalData: Uint8Array.of(layers) },
    key,
    plain as BufferSource,
  );
  const sealed = new Uint8Array(IV_LENGTH + bytes.byteLength);
  sealed.set(iv);
  sealed.set(new Uint8Array(bytes), IV_LENGTH);
  return sealed;
}

async function decrypt(key: CryptoKey, sealed: Uint8Array, layers = 0): Promise<Uint8Array> {
  const iv = sealed.slice(0, IV_LENGTH);
  const bytes = await crypto.subtle.decrypt(
    { name: 'AES-GCM', iv, additionalData: Uint8Array.of(layers) },
    key,
    sealed.slice(IV_LENGTH),
  );
  return new Uint8Array(bytes);
}

async function joinKeys(keys: readonly Uint8Array[]): Promise<CryptoKey> {
  const joined = new Uint8Array(keys.length * 32);
  for (const [at, key] of keys.entries()) joined.set(key, at * 32);
  const material = await crypto.subtle.importKey('raw', joined, 'HKDF', false, ['deriveKey']);
  joined.fill(0);
  return crypto.subtle.deriveKey(
    { name: 'HKDF', hash: 'SHA-256', salt: new Uint8Array(), info: new Uint8Array() },
    material,
    { name: 'AES-GCM', length: 256 },
    false,
    ['encrypt', 'decrypt'],
  );
}
