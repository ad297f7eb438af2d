import { concatBytes, hexToBytes, normHex } from '../../core/bytes.ts';
import { uintBytes } from '../../core/uint-bytes.ts';
import { xrpAddress, xrpAddressToAccountId } from './address.ts';

/** A payment in XRP. Amounts are in drops. */
export type XrpPayment = {
  readonly account: string;
  readonly destination: string;
  readonly amountDrops: bigint;
  readonly feeDrops: bigint;
  readonly sequence: number;
  /** The payment is only valid up to this ledger. */
  readonly lastLedgerSequence?: number;
  readonly destinationTag?: number;
  /** The public key in hex. */
  readonly signingPubKey: string;
};

/** This bit marks a positive amount. The bit above it would mark another currency. */
const POSITIVE = 1n << 62n;

/** The bytes that the wallet core signs. */
export const serializePayment = (payment: XrpPayment): Uint8Array => serialize(payment, null);

/** The signed transaction, as servers accept it. */
export const serializeSignedPayment = (payment: XrpPayment, derHex: string): Uint8Array =>
  serialize(payment, derHex);

/** Each field begins with its type and number, and the fields are sorted by them. */
const serialize = (payment: XrpPayment, derHex: string | null): Uint8Array =>
  concatBytes(
    Uint8Array.of(0x12, 0, 0),
    ...field([0x24], uint32(payment.sequence)),
    ...(payment.destinationTag === undefined ? [] : field([0x2e], uint32(payment.destinationTag))),
    ...(payment.lastLedgerSequence === undefined
      ? []
      : field([0x20, 0x1b], uint32(payment.lastLedgerSequence))),
    ...field([0x61], amount(payment.amountDrops)),
    ...field([0x68], amount(payment.feeDrops)),
    ...field([0x73], withLength(hexToBytes(normHex(payment.signingPubKey)))),
    ...(derHex === null ? [] : field([0x74], withLength(hexToBytes(normHex(derHex))))),
    ...field([0x81], withLength(xrpAddressToAccountId(payment.account))),
    ...field([0x83], withLength(xrpAddressToAccountId(payment.destination))),
  );

const field = (header: readonly number[], body: Uint8Array) => [Uint8Array.from(header), body];

const uint32 = (value: number) => uintBytes(value, 4);

function amount(drops: bigint): Uint8Array {
  if (drops < 0n || drops >= POSITIVE) throw new RangeError('XRP amount out of range');
  return uintBytes(drops | POSITIVE, 8);
}

function withLength(body: Uint8Array): Uint8Array {
  if (body.length > 192) throw new RangeError('VL >192 bytes not needed here');
  return concatBytes(Uint8Array.of(body.length), body);
}

const KEY_BYTES = 33;
/** The length of the last two fields: the sender and the recipient. */
const ACCOUNTS_BYTES = 44;

/** Reads the expiry, sender, key and signature of a payment that these functions have written. */
export function readSignedPayment(bytes: Uint8Array) {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
  const afterTag = bytes[8] === 0x2e ? 13 : 8;
  const hasLast = bytes[afterTag] === 0x20 && bytes[afterTag + 1] === 0x1b;
  // The key follows after the amount, the fee and its own two-byte header.
  const keyAt = (hasLast ? afterTag + 6 : afterTag) + 20;
  const afterKey = keyAt + KEY_BYTES;
  return {
    account: xrpAddress(bytes.subarray(-42, -22)),
    sequence: view.getUint32(4),
    lastLedgerSequence: hasLast ? view.getUint32(afterTag + 2) : undefined,
    key: bytes.subarray(keyAt, afterKey),
    signature: bytes.subarray(afterKey + 2, -ACCOUNTS_BYTES),
    unsigned: concatBytes(bytes.subarray(0, afterKey), bytes.subarray(-ACCOUNTS_BYTES)),
  };
}
