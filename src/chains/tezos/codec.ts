import { createBase58check } from '@scure/base';
import { concatBytes, hexToBytes } from '../../core/bytes.ts';
import { blake2b } from '../../core/digest/blake2b.ts';
import { sha256 } from '../../core/digest/sha256.ts';

/** The common fields of each part of an operation. */
type TezosStep = {
  readonly source: string;
  /** The fee in mutez. */
  readonly fee: number;
  readonly counter: bigint;
  readonly gasLimit: number;
  readonly storageLimit: number;
};

const base58check = createBase58check(sha256);

/** Prefixes that lead to the first letters of the encoded texts: "tz1", "B" and "o". */
const ADDRESS = Uint8Array.of(6, 161, 159);
const BLOCK = Uint8Array.of(1, 52);
const OPERATION = Uint8Array.of(5, 116);

const HASH_BYTES = 32;
const ED25519 = Uint8Array.of(0);
const ORDINARY_ACCOUNT = Uint8Array.of(0);
const NONE = Uint8Array.of(0);
const GENERIC_OPERATION = Uint8Array.of(3);
const REVEAL = 107;
const TRANSACTION = 108;

/** The hash of the account's public key: 20 bytes. */
export const tz1ToPkh = (address: string): Uint8Array => decode(address, ADDRESS, 20);

const pkhToTz1 = (keyHash: Uint8Array): string => encode(keyHash, ADDRESS);

export const blockHashToBranch = (hash: string): Uint8Array => decode(hash, BLOCK, HASH_BYTES);

const branchToBlockHash = (branch: Uint8Array): string => encode(branch, BLOCK);

/** The operation's id as text. */
export const encodeOperationHash = (hash: Uint8Array): string => encode(hash, OPERATION);

export function isValidTzAddress(text: string): boolean {
  try {
    return tz1ToPkh(text.trim()).length > 0;
  } catch {
    return false;
  }
}

/** The operation that publishes the account's public key. It must precede the first payment. */
export const forgeReveal = (step: TezosStep, publicKeyHex: string): Uint8Array =>
  concatBytes(forgeStep(REVEAL, step), ED25519, hexToBytes(publicKeyHex), NONE);

export const forgeTransaction = (
  step: TezosStep,
  destination: string,
  amountMutez: bigint,
): Uint8Array =>
  concatBytes(
    forgeStep(TRANSACTION, step),
    natural(amountMutez),
    ORDINARY_ACCOUNT,
    ED25519,
    tz1ToPkh(destination.trim()),
    NONE,
  );

export const forgeOperation = (branch: string, steps: readonly Uint8Array[]): Uint8Array =>
  concatBytes(blockHashToBranch(branch), ...steps);

/** The digest that the wallet core signs. */
export const tezosSignableBytes = (operation: Uint8Array): Uint8Array =>
  blake2b(concatBytes(GENERIC_OPERATION, operation));

/** Reads the block that a payment refers to, its sender, and its counters. Throws for other operations. */
export function readOperation(bytes: Uint8Array) {
  const kind = bytes[HASH_BYTES];
  if ((kind !== REVEAL && kind !== TRANSACTION) || bytes[HASH_BYTES + 1] !== ED25519[0]) {
    throw new Error('no payment in tez');
  }
  let at = HASH_BYTES + 2 + 20;
  const readNatural = () => {
    let value = 0n;
    for (let shift = 0n; ; shift += 7n) {
      const byte = bytes[at] ?? 0;
      at += 1;
      value |= BigInt(byte & 127) << shift;
      if (byte < 128) return value;
    }
  };
  const source = pkhToTz1(bytes.subarray(HASH_BYTES + 2, at));
  readNatural();
  const first = readNatural();
  return {
    branch: branchToBlockHash(bytes.subarray(0, HASH_BYTES)),
    source,
    counters: kind === REVEAL ? [first, first + 1n] : [first],
  };
}

const forgeStep = (tag: number, { source, fee, counter, gasLimit, storageLimit }: TezosStep) =>
  concatBytes(
    Uint8Array.of(tag),
    ED25519,
    tz1ToPkh(source),
    ...[fee, counter, gasLimit, storageLimit].map(natural),
  );

/**
 * Encodes a number with 7 bits in each byte, the lowest first. The eighth bit means that more bytes follow.
 */
function natural(value: bigint | number): Uint8Array {
  const bytes: number[] = [];
  let rest = BigInt(value);
  if (rest < 0n) throw new RangeError(`negative: ${value}`);
  for (; rest > 127n; rest >>= 7n) bytes.push(Number(rest & 127n) | 128);
  return Uint8Array.from([...bytes, Number(rest)]);
}

const encode = (bytes: Uint8Array, kind: Uint8Array): string =>
  base58check.encode(concatBytes(kind, bytes));

function decode(text: string, kind: Uint8Array, length: number): Uint8Array {
  const bytes = base58check.decode(text);
  const isKind = kind.every((byte, at) => bytes[at] === byte);
  if (!isKind || bytes.length !== kind.length + length) throw new Error('not this kind of text');
  return bytes.subarray(kind.length);
}
