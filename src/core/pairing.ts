import { schnorr, secp256k1 } from '@noble/curves/secp256k1.js';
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

// The new phone has no wallet core with a key yet, so it computes the shared secret here.

/** The public key of a secret key as Nostr writes it: only the x coordinate. */
export const pubXOf = (priv: Uint8Array): string => bytesToHex(schnorr.getPublicKey(priv));

/** The shared x coordinate of two keys (ECDH); null if the peer's key is not on the curve. */
export function ecdhX(priv: Uint8Array, peerKey: string): Uint8Array | null {
  if (!PUBLIC_KEY.test(peerKey)) return null;
  // Of the two points with this x, either will do: their products have the same x, too.
  const peer = hexToBytes(`02${peerKey}`);
  if (!secp256k1.utils.isValidPublicKey(peer)) return null;
  return secp256k1.getSharedSecret(priv, peer).slice(1);
}
