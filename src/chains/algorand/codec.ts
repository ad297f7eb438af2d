import { asciiBytes, concatBytes } from '../../core/bytes.ts';
import { uintBytes } from '../uint-bytes.ts';

/** A payment of ALGO; the keys are those of the two accounts. */
export type AlgoPayment = {
  readonly from: Uint8Array;
  readonly to: Uint8Array;
  readonly amountMicroAlgos: bigint;
  readonly feeMicroAlgos: bigint;
  /** The rounds in which it can land. */
  readonly firstValid: number;
  readonly lastValid: number;
  readonly genesisId: string;
  readonly genesisHash: Uint8Array;
};

type Value = string | Uint8Array | bigint | number;

/** What the wallet core signs, and what the transaction's id is the digest of. */
export const algoSignableBytes = (payment: AlgoPayment): Uint8Array =>
  concatBytes(asciiBytes('TX'), serialize(payment));

/** What a node takes. */
export const serializeSignedAlgoTxn = (payment: AlgoPayment, signature: Uint8Array): Uint8Array =>
  concatBytes(mapOf(2), encode('sig'), encode(signature), encode('txn'), serialize(payment));

/** The names stand in the order that the network insists on. None of the values may be 0. */
function serialize(payment: AlgoPayment): Uint8Array {
  const fields: readonly (readonly [string, Value])[] = [
    ['amt', payment.amountMicroAlgos],
    ['fee', payment.feeMicroAlgos],
    ['fv', payment.firstValid],
    ['gen', payment.genesisId],
    ['gh', payment.genesisHash],
    ['lv', payment.lastValid],
    ['rcv', payment.to],
    ['snd', payment.from],
    ['type', 'pay'],
  ];
  return concatBytes(mapOf(fields.length), ...fields.flat().map(encode));
}

/** MessagePack, as short as it can be: the network takes no other form. */
const mapOf = (size: number): Uint8Array => Uint8Array.of(0x80 | size);

/** Texts here are shorter than 32 letters, and bytes than 256. */
function encode(value: Value): Uint8Array {
  if (typeof value === 'string') {
    return concatBytes(Uint8Array.of(0xa0 | value.length), asciiBytes(value));
  }
  if (value instanceof Uint8Array) return concatBytes(Uint8Array.of(0xc4, value.length), value);
  if (value < 128) return uintBytes(value, 1);
  const power = [8n, 16n, 32n].filter((bits) => BigInt(value) >> bits !== 0n).length;
  return concatBytes(Uint8Array.of(0xcc + power), uintBytes(value, 2 ** power));
}
