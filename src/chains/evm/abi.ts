import { asciiBytes, bytesToHex } from '../../core/bytes.ts';
import { keccak256 } from '../../core/digest/keccak256.ts';

/** A whole number. Large amounts are texts or bigints, because a JavaScript number would round them. */
export type IntegerInput = string | number | bigint;

export type AbiArgument =
  | { readonly type: 'address'; readonly value: string }
  | { readonly type: 'uint'; readonly value: IntegerInput }
  | { readonly type: 'bool'; readonly value: boolean }
  | { readonly type: 'bytes'; readonly value: string };

/** The contract that spends tokens for swaps. The user approves each token once. */
export const PERMIT2_ADDRESS = '0x000000000022D473030F116dDEE9F6B43aC78BA3';
/** The amount of an unlimited approval. */
export const MAX_UINT256_BASE_UNITS = (2n ** 256n - 1n).toString();

const WORD_DIGITS = 64;
const WORD_BYTES = 32;
const TRANSFER_SELECTOR = '0xa9059cbb';
const APPROVE_SELECTOR = '0x095ea7b3';

export function buildErc20TransferCalldata(recipient: string, amountBase: IntegerInput): string {
  const address = addressDigits(recipient);
  if (address === null) throw new Error('invalid recipient address');
  return TRANSFER_SELECTOR + toWord(address) + amountWord(amountBase);
}

export function buildErc20ApproveCalldata(spender: string, amountBase: IntegerInput): string {
  const address = addressDigits(spender);
  if (address === null) throw new Error('invalid spender address');
  return APPROVE_SELECTOR + toWord(address) + amountWord(amountBase);
}

/** A hex quantity without leading zeros, as nodes require it. */
export function toHexValue(amount: IntegerInput): string {
  return `0x${amountDigits(amount)}`;
}

/** Encodes a call from its signature, such as "exit(bytes)". Arguments can't be lists or structs. */
export function encodeAbiCall(signature: string, args: readonly AbiArgument[]): string {
  const selector = bytesToHex(keccak256(asciiBytes(signature)).subarray(0, 4));
  let heads = '';
  let tails = '';
  for (const arg of args) {
    if (arg.type === 'bytes') {
      heads += toWord((args.length * WORD_BYTES + tails.length / 2).toString(16));
      tails += bytesTail(arg.value);
    } else {
      heads += headWord(arg);
    }
  }
  return `0x${selector}${heads}${tails}`;
}

export function abiUintWord(value: IntegerInput): string {
  return `0x${uintWord(value)}`;
}

/** Appends the permit's signature to the call, where the swap contract reads it. */
export function appendPermit2Signature(calldata: string, signature: string): string {
  if (!calldata.startsWith('0x')) throw new Error('calldata must be 0x-prefixed');
  if (!signature.startsWith('0x')) throw new Error('signature must be 0x-prefixed');
  const digits = signature.slice(2).toLowerCase();
  if (!/^([0-9a-f]{2})+$/.test(digits)) throw new Error('invalid signature hex');
  return calldata + toWord((digits.length / 2).toString(16)) + digits;
}

/** Removes the type "EIP712Domain", because the signer adds it itself and refuses duplicates. */
export function stripEip712DomainForSigning<T>(
  types: Readonly<Record<string, T>>,
): Record<string, T> {
  return Object.fromEntries(Object.entries(types).filter(([name]) => name !== 'EIP712Domain'));
}

function headWord(arg: Exclude<AbiArgument, { type: 'bytes' }>): string {
  switch (arg.type) {
    case 'address': {
      const digits = addressDigits(arg.value);
      if (digits === null) throw new Error(`invalid address: ${arg.value}`);
      return toWord(digits);
    }
    case 'uint':
      return uintWord(arg.value);
    case 'bool':
      return toWord(arg.value ? '1' : '0');
  }
}

function uintWord(value: IntegerInput): string {
  const integer = readInteger(value);
  if (integer === null) throw new Error(`invalid uint value: ${value}`);
  if (integer < 0n) throw new Error('negative uint');
  const digits = integer.toString(16);
  if (digits.length > WORD_DIGITS) throw new Error('value too large for one 32-byte word');
  return toWord(digits);
}

/** The length in bytes and the data, filled up to whole words. */
function bytesTail(value: string): string {
  const digits = /^0x((?:[0-9a-f]{2})*)$/.exec(value.toLowerCase())?.[1];
  if (digits === undefined) throw new Error('invalid bytes hex');
  const paddedLength = Math.ceil(digits.length / WORD_DIGITS) * WORD_DIGITS;
  return toWord((digits.length / 2).toString(16)) + digits.padEnd(paddedLength, '0');
}

function amountWord(amount: IntegerInput): string {
  const digits = amountDigits(amount);
  if (digits.length > WORD_DIGITS) throw new Error('value too large to encode');
  return toWord(digits);
}

function amountDigits(amount: IntegerInput): string {
  const integer = readInteger(amount);
  if (integer === null) throw new Error('invalid amount');
  if (integer < 0n) throw new Error('negative amount');
  return integer.toString(16);
}

/** Reads a whole number. An empty text is refused, although BigInt would read it as 0. */
function readInteger(value: IntegerInput): bigint | null {
  if (typeof value === 'string' && value.trim() === '') return null;
  try {
    return BigInt(value);
  } catch {
    return null;
  }
}

const addressDigits = (text: string): string | null =>
  /^0x([0-9a-f]{40})$/.exec(text.toLowerCase())?.[1] ?? null;

const toWord = (digits: string) => digits.padStart(WORD_DIGITS, '0');
