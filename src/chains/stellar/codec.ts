import {
  asciiBytes,
  b64decodeBytes,
  b64encode,
  bytesToHex,
  concatBytes,
  hexToBytes,
  normHex,
} from '../../core/bytes.ts';
import { sha256 } from '../../core/digest/sha256.ts';
import { uintBytes } from '../../core/uint-bytes.ts';
import { keyToStrkey } from './address.ts';

/** A payment of lumens. Amounts are in stroops. */
export type StellarPayment = {
  readonly sourceKey: Uint8Array;
  readonly destinationKey: Uint8Array;
  /** The fee of the whole transaction. */
  readonly fee: number;
  readonly seqNum: bigint;
  readonly amountStroops: bigint;
};

const uint32 = (value: number) => uintBytes(value, 4);

const NETWORK_ID = sha256(asciiBytes('Public Global Stellar Network ; September 2015'));
const ENVELOPE_TYPE = uint32(2);
const ED25519 = uint32(0);
const NONE = uint32(0);

export const serializeStellarPayment = (payment: StellarPayment): Uint8Array =>
  concatBytes(
    ED25519,
    payment.sourceKey,
    uint32(payment.fee),
    int64(payment.seqNum),
    // No preconditions and no memo.
    NONE,
    NONE,
    // One operation with the default source account: a payment.
    uint32(1),
    NONE,
    uint32(1),
    ED25519,
    payment.destinationKey,
    // The asset is the network's own coin.
    uint32(0),
    int64(payment.amountStroops),
    NONE,
  );

/** The transaction hash. It is signed, and it is the transaction's id. */
export const stellarTxHash = (
  payment: StellarPayment,
  networkId: Uint8Array = NETWORK_ID,
): Uint8Array => sha256(concatBytes(networkId, ENVELOPE_TYPE, serializeStellarPayment(payment)));

/** The signed transaction in base64, as servers accept it. */
export function buildSignedEnvelope(
  payment: StellarPayment,
  publicKeyHex: string,
  signatureHex: string,
): string {
  const signature = hexToBytes(normHex(signatureHex));
  const hint = hexToBytes(normHex(publicKeyHex)).subarray(-4);
  return b64encode(
    concatBytes(
      ENVELOPE_TYPE,
      serializeStellarPayment(payment),
      uint32(1),
      hint,
      uint32(signature.length),
      signature,
    ),
  );
}

const ENVELOPE_BYTES = 200;
/** The length of the signature list with one signature. */
const SIGNATURES_BYTES = 76;

/** Reads the sender, sequence number, signature and transaction id of a signed payment. */
export function readEnvelope(envelope: string) {
  const bytes = b64decodeBytes(envelope);
  if (bytes.length !== ENVELOPE_BYTES) throw new RangeError('no payment of lumens');
  const signed = concatBytes(NETWORK_ID, bytes.subarray(0, -SIGNATURES_BYTES));
  return {
    source: keyToStrkey(bytes.subarray(8, 40)),
    seqNum: new DataView(bytes.buffer, bytes.byteOffset).getBigInt64(44),
    signature: bytes.subarray(-64),
    txid: bytesToHex(sha256(signed)),
  };
}

/** Encodes a signed 64-bit integer. Amounts are never negative here. */
function int64(value: bigint): Uint8Array {
  if (value >> 63n !== 0n) throw new RangeError(`${value} is out of range`);
  return uintBytes(value, 8);
}
