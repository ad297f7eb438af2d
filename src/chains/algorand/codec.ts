import { asciiBytes, b64decodeBytes, concatBytes } from '../../core/bytes.ts';
import { uintBytes } from '../../core/uint-bytes.ts';

/** A payment of ALGO. Accounts are given by their public keys. */
export type AlgoPayment = {
  readonly from: Uint8Array;
  readonly to: Uint8Array;
  readonly amountMicroAlgos: bigint;
  readonly feeMicroAlgos: bigint;
  /** The payment is only valid from this round to the last one. */
  readonly firstValid: number;
  readonly lastValid: number;
};

/** The main network. A constant, because a node could name another network, on which the payment is valid, too. */
const GENESIS_ID = 'mainnet-v1.0';
const GENESIS_HASH = b64decodeBytes('wGHE2Pwdvd7S12BL5FaOP20EGYesN73ktiC1qzkkit8=');

type Value = string | Uint8Array | bigint | number;

/** The bytes that the wallet core signs. Their digest is the transaction id. */
export const algoSignableBytes = (payment: AlgoPayment): Uint8Array =>
  concatBytes(asciiBytes('TX'), serialize(payment));

/** The signed transaction, as nodes accept it. */
export const serializeSignedAlgoTxn = (payment: AlgoPayment, signature: Uint8Array): Uint8Array =>
  concatBytes(mapOf(2), encode('sig'), encode(signature), encode('txn'), serialize(payment));

/** The network requires the fields in alphabetical order, and refuses fields with the value 0. */
function serialize(payment: AlgoPayment): Uint8Array {
  const fields: readonly (readonly [string, Value])[] = [
    ['amt', payment.amountMicroAlgos],
    ['fee', payment.feeMicroAlgos],
    ['fv', payment.firstValid],
    ['gen', GENESIS_ID],
    ['gh', GENESIS_HASH],
    ['lv', payment.lastValid],
    ['rcv', payment.to],
    ['snd', payment.from],
    ['type', 'pay'],
  ];
  return concatBytes(mapOf(fields.length), ...fields.flat().map(encode));
}

/** The header of a MessagePack map. The network only accepts the shortest encoding. */
const mapOf = (size: number): Uint8Array => Uint8Array.of(0x80 | size);

/** Only for texts of less than 32 letters and for less than 256 bytes. */
function encode(value: Value): Uint8Array {
  if (typeof value === 'string') {
    return concatBytes(Uint8Array.of(0xa0 | value.length), asciiBytes(value));
  }
  if (value instanceof Uint8Array) return concatBytes(Uint8Array.of(0xc4, value.length), value);
  if (value < 128) return uintBytes(value, 1);
  const power = [8n, 16n, 32n].filter((bits) => BigInt(value) >> bits !== 0n).length;
  return concatBytes(Uint8Array.of(0xcc + power), uintBytes(value, 2 ** power));
}
