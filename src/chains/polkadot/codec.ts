import { bytesToHex, concatBytes, equalBytes, hexToBytes, normHex } from '../../core/bytes.ts';
import { blake2b } from '../../core/digest/blake2b.ts';
import { uintBytesLowFirst } from '../../core/uint-bytes.ts';

/** The version of the chain. A signature is only valid for it. */
export type DotConstants = {
  readonly specVersion: number;
  readonly transactionVersion: number;
};

/**
 * The first block of Asset Hub, not of the relay chain. A constant, because a node could name a sister chain, on
 * which the signature would be valid, too.
 */
const GENESIS = hexToBytes('68d56f15f85d3136970ec16946040bc1752654e906147f7e43e9d539d7c3de2f');

/** A transfer of DOT on Asset Hub. The ids and the hash have 32 bytes each. */
export type DotTransfer = DotConstants & {
  readonly signer: Uint8Array;
  readonly destination: Uint8Array;
  readonly amountPlanck: bigint;
  readonly nonce: bigint;
};

/** The fields that the transaction contains. The constants are signed, but not sent. */
type Told = Omit<DotTransfer, keyof DotConstants>;

/** The state of an account. */
export type DotAccountInfo = {
  readonly nonce: bigint;
  readonly freePlanck: bigint;
  /** The part of the free balance that can't be sent, for example because of a vote. */
  readonly frozenPlanck: bigint;
};

/** The storage prefix of accounts: the hashes of "System" and "Account". */
const ACCOUNTS = '26aa394eea5630e07c48ae0c9558cef7b99d880ec681799c0cf30e8886371da9';

/** The storage key of a block's events: the hashes of "System" and "Events". */
export const DOT_EVENTS = '0x26aa394eea5630e07c48ae0c9558cef780d41e5e16056765bc8461851072c9d7';

const BY_ID = Uint8Array.of(0);
const ED25519 = Uint8Array.of(0);
const NONE = Uint8Array.of(0);
/**
 * The call `transfer_keep_alive` of the pallet Balances. It never closes the sender's account: a closed
 * account would start again with nonce 0, and old transfers could be replayed.
 */
const TRANSFER = Uint8Array.of(10, 3);
/** The event `Transfer` of the pallet Balances. Only successful transfers have it. */
const TRANSFERRED = Uint8Array.of(10, 2);
/** Precedes the position of the extrinsic that an event belongs to. */
const BY_EXTRINSIC = Uint8Array.of(0);
/** A signed transaction in format version 4. */
const VERSION = Uint8Array.of(0x84);

export const dotCall = ({ destination, amountPlanck }: Told): Uint8Array =>
  concatBytes(TRANSFER, BY_ID, destination, compact(amountPlanck));

/** The bytes that the wallet core signs. */
export const dotSigningPayload = (transfer: DotTransfer): Uint8Array =>
  concatBytes(
    dotCall(transfer),
    terms(transfer),
    uintBytesLowFirst(transfer.specVersion, 4),
    uintBytesLowFirst(transfer.transactionVersion, 4),
    GENESIS,
    // The transaction never expires, so it refers to the chain's first block.
    GENESIS,
    NONE,
  );

export function dotSignedExtrinsic(transfer: Told, signature: Uint8Array): Uint8Array {
  const body = concatBytes(
    VERSION,
    ...[BY_ID, transfer.signer, ED25519, signature],
    terms(transfer),
    dotCall(transfer),
  );
  return concatBytes(compact(BigInt(body.length)), body);
}

/**
 * The transaction's extensions: no expiry, the nonce, no tip, the fee in DOT, and no hash of the metadata.
 */
const terms = ({ nonce }: Told): Uint8Array => concatBytes(NONE, compact(nonce), NONE, NONE, NONE);

/** Reads a transaction that `dotSignedExtrinsic` has built. Throws for any other. */
export function readExtrinsic(bytes: Uint8Array) {
  // The nonce follows after the length (2 bytes), the version, the signer, the signature and the era.
  const nonce = readCompact(bytes.subarray(102));
  const call = bytes.subarray(102 + compact(nonce).length + 3);
  const transfer = {
    signer: bytes.subarray(4, 36),
    destination: call.subarray(3, 35),
    amountPlanck: readCompact(call.subarray(35)),
    nonce,
  };
  const signature = bytes.subarray(37, 101);
  if (!equalBytes(dotSignedExtrinsic(transfer, signature), bytes)) {
    throw new Error('no transfer of DOT');
  }
  return { transfer, signature };
}

/** The start of the event of a successful transfer. `place` is the extrinsic's position in its block. */
export const dotTransferEvent = (
  place: number,
  { signer, destination, amountPlanck }: Told,
): Uint8Array =>
  concatBytes(
    ...[BY_EXTRINSIC, uintBytesLowFirst(place, 4), TRANSFERRED],
    ...[signer, destination, uintBytesLowFirst(amountPlanck, 16)],
  );

export const dotSystemAccountKey = (accountId: Uint8Array): string =>
  `0x${ACCOUNTS}${bytesToHex(blake2b(accountId, 16))}${bytesToHex(accountId)}`;

export function dotDecodeAccountInfo(hex: string): DotAccountInfo {
  const bytes = hexToBytes(normHex(hex));
  if (bytes.length < 32) throw new Error('short AccountInfo value');
  const amountAt = (at: number) => readLowFirst(bytes.subarray(at, at + 16));
  const [free, reserved, frozen] = [amountAt(16), amountAt(32), amountAt(48)];
  return {
    nonce: readLowFirst(bytes.subarray(0, 4)),
    freePlanck: free,
    frozenPlanck: frozen > reserved ? frozen - reserved : 0n,
  };
}

/** A compact integer in SCALE encoding. The two lowest bits of the first byte tell its length. */
export function compact(value: bigint): Uint8Array {
  if (value < 0n) throw new RangeError('negative');
  if (value < 1n << 6n) return uintBytesLowFirst(value << 2n, 1);
  if (value < 1n << 14n) return uintBytesLowFirst((value << 2n) | 1n, 2);
  if (value < 1n << 30n) return uintBytesLowFirst((value << 2n) | 2n, 4);
  const size = Math.ceil(value.toString(16).length / 2);
  return concatBytes(Uint8Array.of(((size - 4) << 2) | 3), uintBytesLowFirst(value, size));
}

function readCompact(bytes: Uint8Array): bigint {
  const [first = 0] = bytes;
  const size = [1, 2, 4][first & 3];
  if (size !== undefined) return readLowFirst(bytes.subarray(0, size)) >> 2n;
  return readLowFirst(bytes.subarray(1, (first >> 2) + 5));
}

const readLowFirst = (bytes: Uint8Array): bigint =>
  bytes.reduceRight((value, byte) => (value << 8n) | BigInt(byte), 0n);
