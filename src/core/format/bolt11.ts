import { secp256k1 } from '@noble/curves/secp256k1.js';
import { bech32 } from '@scure/base';
import { asciiBytes, bytesToHex, concatBytes } from '../bytes.ts';

/** A Lightning invoice for Bitcoin's main network (BOLT #11). */
export type Bolt11Invoice = {
  /** The invoice itself, in lower case. */
  readonly bolt11: string;
  /** The amount in millisatoshis; 0 where the payer chooses it. */
  readonly msat: number;
  /** Null where the invoice holds only a hash of its description. */
  readonly description: string | null;
  readonly timestampSec: number;
  readonly expirySec: number;
  /** 64 hex digits. */
  readonly paymentHash: string;
};

/** The bech32 alphabet. The letter that names a tagged field is also a digit of it. */
const ALPHABET = 'qpzry9x8gf2tvdw0s3jn54khce6mua7l';
const DEFAULT_EXPIRY_SEC = 3600;
const TIMESTAMP_WORDS = 7;
const SIGNATURE_WORDS = 104;

/**
 * Tagged fields with a fixed length, in 5-bit words. By the standard, readers skip a field of another
 * length.
 */
const FIXED_WORDS: Readonly<Record<string, number>> = { p: 52, s: 52, h: 52, n: 53 };

/**
 * The required features (even bits of BOLT #9) that a payer can meet: variable-length onions, payment
 * secrets, multi-part payments, blinded routes, attributable failures and payment metadata.
 */
const KNOWN_FEATURES: readonly number[] = [8, 14, 16, 24, 36, 48];

/** The value of one unit of the amount, by its suffix, in tenths of a millisatoshi. */
const UNITS: Readonly<Record<string, bigint>> = {
  '': 1_000_000_000_000n,
  m: 1_000_000_000n,
  u: 1_000_000n,
  n: 1000n,
  p: 1n,
};

type Words = readonly number[];

/** Decodes and verifies an invoice. Throws an error whose text can be shown to the user. */
export function decodeBolt11(text: string): Bolt11Invoice {
  const { prefix, words } = readBech32(text);
  const msat = readAmount(prefix);
  if (words.length < TIMESTAMP_WORDS + SIGNATURE_WORDS) throw new Error('it is too short');

  const fields = readFields(words.slice(TIMESTAMP_WORDS, -SIGNATURE_WORDS));
  checkSignature(prefix, words, fields.n);
  checkFeatures(fields['9'] ?? []);
  const { p: paymentHash, s: secret, d: description, h: descriptionHash, x: expiry } = fields;
  if (!paymentHash) throw new Error('it has no payment hash');
  if (!secret) throw new Error('it has no payment secret');
  if (!description && !descriptionHash) throw new Error('it has no description');
  return {
    bolt11: text.toLowerCase(),
    msat,
    description: description ? readText(description) : null,
    timestampSec: readNumber(words.slice(0, TIMESTAMP_WORDS)),
    expirySec: expiry ? readNumber(expiry) : DEFAULT_EXPIRY_SEC,
    paymentHash: bytesToHex(wholeBytes(paymentHash)),
  };
}

function readAmount(prefix: string): number {
  const [, digits, unit = ''] = /^lnbc(?:(\d+)([munp]?))?$/.exec(prefix) ?? [];
  if (digits === undefined) {
    if (prefix === 'lnbc') return 0;
    throw new Error('its amount or network is unknown');
  }
  const tenths = BigInt(digits) * (UNITS[unit] as bigint);
  if (tenths % 10n !== 0n) throw new Error('its amount is no whole millisatoshi');
  return toSafeNumber(tenths / 10n);
}

/** Reads the tagged fields by their letters. If a letter occurs twice, its first field counts. */
function readFields(words: Words): Partial<Record<string, Words>> {
  const fields: Partial<Record<string, Words>> = {};
  let at = 0;
  while (at < words.length) {
    const [type = 0, high, low] = words.slice(at, at + 3);
    if (high === undefined || low === undefined) throw new Error('a field is cut off');
    const end = at + 3 + high * 32 + low;
    if (end > words.length) throw new Error('a field is cut off');
    const letter = ALPHABET[type] as string;
    const value = words.slice(at + 3, end);
    if (value.length === (FIXED_WORDS[letter] ?? value.length)) fields[letter] ??= value;
    at = end;
  }
  return fields;
}

/**
 * Throws if the invoice requires an unknown feature. Even bits are required, odd bits are optional; the
 * last bit is bit 0.
 */
function checkFeatures(words: Words): void {
  const bits = words
    .toReversed()
    .flatMap((word) => [0, 1, 2, 3, 4].map((bit) => (word >> bit) & 1));
  const isUnknown = bits.some((bit, at) => bit && at % 2 === 0 && !KNOWN_FEATURES.includes(at));
  if (isUnknown) throw new Error('it needs a feature that the app does not know');
}

/** Throws if the signature is invalid, or isn't made by the payee's key where the invoice names one. */
function checkSignature(prefix: string, words: Words, payee: Words | undefined): void {
  const message = concatBytes(asciiBytes(prefix), toBytes(words.slice(0, -SIGNATURE_WORDS)));
  const signature = toBytes(words.slice(-SIGNATURE_WORDS));
  const [rs, recovery] = [signature.subarray(0, 64), signature.subarray(64)];
  let isValid: boolean;
  try {
    // Anybody can turn a signature into a second valid one with a high S, so only a low S is accepted.
    isValid = payee
      ? secp256k1.verify(rs, message, wholeBytes(payee))
      : !secp256k1.Signature.fromBytes(rs).hasHighS() &&
        secp256k1.recoverPublicKey(concatBytes(recovery, rs), message).length > 0;
  } catch {
    isValid = false;
  }
  if (!isValid) throw new Error('its signature is not valid');
}

function readBech32(text: string): { readonly prefix: string; readonly words: Words } {
  try {
    // The standard's limit of 90 characters holds for addresses only.
    return bech32.decode(text as `${string}1${string}`, false);
  } catch {
    throw new Error('a part is missing or mistyped');
  }
}

const readNumber = (words: Words): number =>
  toSafeNumber(words.reduce((sum, word) => sum * 32n + BigInt(word), 0n));

function toSafeNumber(value: bigint): number {
  if (value > BigInt(Number.MAX_SAFE_INTEGER)) throw new Error('it has a number that is too large');
  return Number(value);
}

function readText(words: Words): string {
  try {
    return new TextDecoder('utf-8', { fatal: true, ignoreBOM: true }).decode(wholeBytes(words));
  } catch {
    throw new Error('its description is no text');
  }
}

const wholeBytes = (words: Words): Uint8Array =>
  toBytes(words).subarray(0, Math.floor((words.length * 5) / 8));

/** Packs 5-bit words into bytes. The last byte is padded with zeros. */
function toBytes(words: Words): Uint8Array {
  const bytes = new Uint8Array(Math.ceil((words.length * 5) / 8));
  for (const [at, word] of words.entries()) {
    const bit = at * 5;
    const pair = word << (11 - (bit % 8));
    bytes[bit >> 3] = (bytes[bit >> 3] as number) | (pair >> 8);
    // The last pair can reach past the end of the array, which ignores the write; those bits are always zero.
    if (pair & 0xff) bytes[(bit >> 3) + 1] = pair & 0xff;
  }
  return bytes;
}
