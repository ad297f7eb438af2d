import { asciiBytes, concatBytes, hexToBytes } from '../../core/bytes.ts';
import { fieldsOf } from '../../core/parse.ts';
import { trxAddressToHex } from './address.ts';

/** What a transaction does, as its bytes say it. */
export type TronAction = Uint8Array;

type Field = readonly [number: number, value: Uint8Array | bigint];

/** The first four bytes of the digest of "transfer(address,uint256)". */
const TRANSFER_SELECTOR = 'a9059cbb';

export const transferAction = (owner: string, to: string, amountSun: bigint): TronAction =>
  action(1n, 'TransferContract', [
    [1, accountOf(owner)],
    [2, accountOf(to)],
    [3, amountSun],
  ]);

/** The call has no value: TRX that a contract gets with it would be lost. */
export const tokenTransferAction = (
  owner: string,
  contract: string,
  to: string,
  amount: bigint,
): TronAction =>
  action(31n, 'TriggerSmartContract', [
    [1, accountOf(owner)],
    [2, accountOf(contract)],
    [4, hexToBytes(TRANSFER_SELECTOR + transferParameter(to, amount))],
  ]);

/** What a token's contract is told about a transfer. */
export const transferParameter = (to: string, amount: bigint): string =>
  addressWord(to) + amount.toString(16).padStart(64, '0');

export const addressWord = (address: string): string => trxAddressToHex(address).padStart(64, '0');

/**
 * The bytes of a transaction that does this and nothing else. The rest is the choice of the node that
 * wrote the record: between which blocks and until when it can land, and the most that it may cost.
 */
export function serializeTronTransaction(record: unknown, action: TronAction): Uint8Array {
  const { ref_block_bytes, ref_block_hash, expiration, timestamp, fee_limit } = fieldsOf(record);
  return message([
    [1, hexToBytes(String(ref_block_bytes))],
    [4, hexToBytes(String(ref_block_hash))],
    [8, BigInt(Number(expiration))],
    [11, action],
    [14, BigInt(Number(timestamp))],
    [18, BigInt(Number(fee_limit ?? 0))],
  ]);
}

const action = (type: bigint, name: string, fields: readonly Field[]): TronAction =>
  message([
    [1, type],
    [
      2,
      message([
        [1, asciiBytes(`type.googleapis.com/protocol.${name}`)],
        [2, message(fields)],
      ]),
    ],
  ]);

const accountOf = (address: string): Uint8Array => hexToBytes(`41${trxAddressToHex(address)}`);

/** Protocol Buffers. A number that is 0 isn't written. */
const message = (fields: readonly Field[]): Uint8Array =>
  concatBytes(
    ...fields.flatMap(([number, value]) => {
      if (value === 0n) return [];
      const isNumber = typeof value === 'bigint';
      const tag = varint(BigInt((number << 3) | (isNumber ? 0 : 2)));
      return isNumber ? [tag, varint(value)] : [tag, varint(BigInt(value.length)), value];
    }),
  );

/** Seven bits a byte, the low ones first. */
function varint(value: bigint): Uint8Array {
  if (value < 0n) throw new RangeError(`${value} is below 0`);
  const bytes: number[] = [];
  let rest = value;
  for (; rest > 127n; rest >>= 7n) bytes.push(Number(rest & 127n) | 128);
  return Uint8Array.from([...bytes, Number(rest)]);
}
