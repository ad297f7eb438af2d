import { asciiBytes, concatBytes, hexToBytes } from '../../core/bytes.ts';
import { fieldsOf } from '../../core/parse.ts';
import { trxAddressToHex } from './address.ts';

/** The encoded contract call of a transaction. */
export type TronAction = Uint8Array;

type Field = readonly [number: number, value: Uint8Array | bigint];

/** The function selector of "transfer(address,uint256)". */
const TRANSFER_SELECTOR = 'a9059cbb';

export const transferAction = (owner: string, to: string, amountSun: bigint): TronAction =>
  action(1n, 'TransferContract', [
    [1, accountOf(owner)],
    [2, accountOf(to)],
    [3, amountSun],
  ]);

/** Transfers a token. No TRX is sent with the call, because the contract would keep it. */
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

/** The encoded parameters of a token transfer. */
export const transferParameter = (to: string, amount: bigint): string =>
  addressWord(to) + amount.toString(16).padStart(64, '0');

export const addressWord = (address: string): string => trxAddressToHex(address).padStart(64, '0');

/**
 * Encodes a transaction with exactly this action. The other fields come from the node that built it: the
 * reference block, the expiry and the fee limit.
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

/** Encodes a Protocol Buffers message. Numbers that are 0 are left out. */
const message = (fields: readonly Field[]): Uint8Array =>
  concatBytes(
    ...fields.flatMap(([number, value]) => {
      if (value === 0n) return [];
      const isNumber = typeof value === 'bigint';
      const tag = varint(BigInt((number << 3) | (isNumber ? 0 : 2)));
      return isNumber ? [tag, varint(value)] : [tag, varint(BigInt(value.length)), value];
    }),
  );

/** Encodes a number with 7 bits in each byte, the lowest first. */
function varint(value: bigint): Uint8Array {
  if (value < 0n) throw new RangeError(`${value} is below 0`);
  const bytes: number[] = [];
  let rest = value;
  for (; rest > 127n; rest >>= 7n) bytes.push(Number(rest & 127n) | 128);
  return Uint8Array.from([...bytes, Number(rest)]);
}
