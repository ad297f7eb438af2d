import { asciiBytes, b64url, bytesToHex, hexToBytes, unb64url } from './bytes.ts';
import type { RandomSource } from './claims.ts';
import { hmacSha256 } from './digest/hmac.ts';
import { conversationKeyFromEcdh, nip44Decrypt, nip44Encrypt } from './nip44.ts';
import { type ChatCrypto, trngBytes } from './nostr/chat-signer.ts';
import { isRecord, parseJson } from './parse.ts';

/** The new phone's one-time key pair. `priv` never leaves the phone, `pub` is part of the offer. */
export type PairingIdentity = { readonly priv: Uint8Array; readonly pub: string };

export type OpenedPairResponse = {
  readonly mnemonic: string;
  readonly fromPub: string;
  readonly code: string;
};

export const PAIR_OFFER_PREFIX = 'dadu1:';
export const PAIR_RESPONSE_PREFIX = 'dadu2:';

const PUBLIC_KEY = /^[0-9a-f]{64}$/;
const PHRASE_LENGTHS: readonly number[] = [12, 15, 18, 21, 24];
/** Must be the same in every copy of the app, because both phones have to show the same code. */
const CODE_LABEL = asciiBytes('dadu-pair-code-1');

// The new phone shows an offer and scans the response.

export async function newPairingIdentity(
  random: RandomSource = trngBytes,
): Promise<PairingIdentity> {
  const priv = await random(32);
  return { priv, pub: pubXOf(priv) };
}

export const buildPairOffer = (pub: string): string => PAIR_OFFER_PREFIX + pub;

/** Checks only the form, so that the scanner can ignore other QR codes. */
export function looksLikePairResponse(text: string): boolean {
  return withoutPrefix(text, PAIR_RESPONSE_PREFIX) !== null && text.trim().length > 46;
}

/** Decrypts the recovery phrase in a response to this identity; null for any other text. */
export function openPairResponse(text: string, priv: Uint8Array): OpenedPairResponse | null {
  const encoded = withoutPrefix(text, PAIR_RESPONSE_PREFIX);
  const bytes = encoded === null ? null : unb64url(encoded);
  if (!bytes) return null;
  const outer = parseJson(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
  if (!isRecord(outer) || outer.v !== 1) return null;
  const { a: fromPub, x: payload } = outer;
  if (typeof fromPub !== 'string' || typeof payload !== 'string') return null;
  const sharedX = ecdhX(priv, fromPub);
  if (!sharedX) return null;
  const mnemonic = decryptPhrase(payload, sharedX);
  return mnemonic === null ? null : { mnemonic, fromPub, code: pairVerifyCode(sharedX) };
}

// The old phone scans the offer and shows the response.

export function parsePairOffer(text: string): { readonly eph: string } | null {
  const eph = withoutPrefix(text, PAIR_OFFER_PREFIX)?.toLowerCase() ?? '';
  return PUBLIC_KEY.test(eph) ? { eph } : null;
}

export async function buildPairResponse(
  crypto: ChatCrypto,
  phrase: string,
  eph: string,
): Promise<{ readonly payload: string; readonly code: string }> {
  const sharedX = await crypto.ecdh(eph);
  const x = nip44Encrypt(
    JSON.stringify({ v: 1, m: phrase }),
    conversationKeyFromEcdh(sharedX),
    await crypto.random32(),
  );
  const outer = JSON.stringify({ v: 1, a: await crypto.myPubkey(), x });
  return {
    payload: PAIR_RESPONSE_PREFIX + b64url(asciiBytes(outer)),
    code: pairVerifyCode(sharedX),
  };
}

/** The six digits that both phones show and the user compares, in the form "012-345". */
export function pairVerifyCode(sharedX: Uint8Array): string {
  const [high = 0, middle = 0, low = 0] = hmacSha256(sharedX, CODE_LABEL);
  const digits = String(((high << 16) | (middle << 8) | low) % 1_000_000).padStart(6, '0');
  return `${digits.slice(0, 3)}-${digits.slice(3)}`;
}

function withoutPrefix(text: string, prefix: string): string | null {
  const code = text.trim();
  return code.slice(0, prefix.length).toLowerCase() === prefix ? code.slice(prefix.length) : null;
}

function decryptPhrase(payload: string, sharedX: Uint8Array): string | null {
  try {
    const inner = parseJson(nip44Decrypt(payload, conversationKeyFromEcdh(sharedX)));
    if (!isRecord(inner) || inner.v !== 1 || typeof inner.m !== 'string') return null;
    const phrase = inner.m.trim();
    const isPhrase = /^[a-z]+( [a-z]+)*$/.test(phrase);
    return isPhrase && PHRASE_LENGTHS.includes(phrase.split(' ').length) ? phrase : null;
  } catch {
    return null;
  }
}

// Arithmetic on the curve secp256k1 (SEC 2): the new phone has no wallet core with a key yet.

type Point = { readonly x: bigint; readonly y: bigint };
/** Jacobian coordinates: the point is (x / z², y / z³), so that only the final result needs a division. */
type JacobianPoint = Point & { readonly z: bigint };

const P = 2n ** 256n - 2n ** 32n - 977n;
const GENERATOR: Point = {
  x: 0x79be667ef9dcbbac55a06295ce870b07029bfcdb2dce28d959f2815b16f81798n,
  y: 0x483ada7726a3c4655da4fbfc0e1108a8fd17b448a68554199c47d08ffb10d4b8n,
};
const INFINITY: JacobianPoint = { x: 0n, y: 1n, z: 0n };

/** The public key of a secret key as Nostr writes it: only the x coordinate. */
export const pubXOf = (priv: Uint8Array): string => bytesToHex(multiplyX(priv, GENERATOR));

/** The shared x coordinate of two keys (ECDH); null if the peer's key is not on the curve. */
export function ecdhX(priv: Uint8Array, peerKey: string): Uint8Array | null {
  const peer = PUBLIC_KEY.test(peerKey) ? liftX(BigInt(`0x${peerKey}`)) : null;
  return peer && multiplyX(priv, peer);
}

/** One of the two points with this x coordinate. Either will do, because their products have the same x. */
function liftX(x: bigint): Point | null {
  if (x >= P) return null;
  const square = mod(x ** 3n + 7n);
  const y = power(square, (P + 1n) / 4n);
  return mod(y * y) === square ? { x, y } : null;
}

function multiplyX(scalar: Uint8Array, point: Point): Uint8Array {
  let product = INFINITY;
  for (const byte of scalar) {
    for (let bit = 7; bit >= 0; bit -= 1) {
      product = double(product);
      if ((byte >> bit) & 1) product = add(product, point);
    }
  }
  const x = mod(product.x * power(product.z, P - 2n) ** 2n);
  return hexToBytes(x.toString(16).padStart(64, '0'));
}

function double({ x, y, z }: JacobianPoint): JacobianPoint {
  const ySquared = mod(y * y);
  const s = mod(4n * x * ySquared);
  const m = mod(3n * x * x);
  const doubledX = mod(m * m - 2n * s);
  return {
    x: doubledX,
    y: mod(m * (s - doubledX) - 8n * ySquared * ySquared),
    z: mod(2n * y * z),
  };
}

function add(a: JacobianPoint, b: Point): JacobianPoint {
  if (a.z === 0n) return { ...b, z: 1n };
  const zSquared = mod(a.z * a.z);
  const h = mod(b.x * zSquared - a.x);
  const r = mod(b.y * zSquared * a.z - a.y);
  if (h === 0n) return r === 0n ? double(a) : INFINITY;
  const hSquared = mod(h * h);
  const hCubed = mod(hSquared * h);
  const v = mod(a.x * hSquared);
  const x = mod(r * r - hCubed - 2n * v);
  return { x, y: mod(r * (v - x) - a.y * hCubed), z: mod(a.z * h) };
}

function power(base: bigint, exponent: bigint): bigint {
  let result = 1n;
  for (let square = base; exponent > 0n; exponent >>= 1n) {
    if (exponent & 1n) result = mod(result * square);
    square = mod(square * square);
  }
  return result;
}

function mod(value: bigint): bigint {
  const rest = value % P;
  return rest < 0n ? rest + P : rest;
}
