/*
 * Turns the positional parameters of one call into typed values, or throws an `RpcError` that
 * names the position. Handlers ask for each value by its index and say nothing about its form; the
 * shared functions at the end check the hex text. Nothing is checked until it is read, so the
 * order of the reads decides which mistake is reported.
 */
import type { Address, Hex } from 'viem';
import { addressKey, type Call } from './contract.ts';
import { RpcError } from './rpc-error.ts';

/**
 * These all give the head, so "pending" can be told apart only with `isPending`.
 */
const HEAD_NAMES = ['latest', 'pending', 'safe', 'finalized'];

/** The parameters of one JSON-RPC call, read as strictly as nodes read them. */
export class Params {
  readonly #list: readonly unknown[];

  constructor(list: readonly unknown[]) {
    this.#list = list;
  }

  expectAtMost(count: number): void {
    if (this.#list.length > count) throw invalid(`too many arguments, want at most ${count}`);
  }

  address = (at: number): Address => addressOf(this.#required(at), at);

  hash(at: number): Hex {
    const value = this.#required(at);
    // Lower case, so that one hash written in two ways finds the same transaction.
    if (isHexOf(value, 64)) return value.toLowerCase() as Hex;
    throw invalid(`invalid argument ${at}: want a hash of 32 bytes`);
  }

  bytes = (at: number): Hex => bytesOf(this.#required(at), at);

  /** A count may be decimal text, a hex quantity or a number. */
  count(at: number): number {
    // "10" gives 10 and "0x10" gives 16, while "two" is refused.
    const value = this.#required(at);
    if (
      typeof value === 'number' ||
      (typeof value === 'string' && /^(0x[\da-f]+|\d+)$/i.test(value))
    )
      return Number(value);
    throw invalid(`invalid argument ${at}: invalid hex or decimal integer`);
  }

  flag(at: number): boolean {
    const value = this.#required(at);
    if (typeof value === 'boolean') return value;
    throw invalid(`invalid argument ${at}: want a bool`);
  }

  /** The number of a block; null if the parameter is optional and was left out. */
  block(at: number, head: number, isOptional = false): number | null {
    // Null counts as left out, like a missing value.
    if (isOptional && this.#list[at] == null) return null;
    const value = this.#required(at);
    if (HEAD_NAMES.includes(value as string)) return head;
    if (value === 'earliest') return 0;
    return Number(quantityOf(value, at));
  }

  /**
   * A missing value is simply not pending; this never throws.
   */
  isPending = (at: number): boolean => this.#list[at] === 'pending';

  percentiles(at: number): readonly number[] {
    const value = this.#list[at] ?? [];
    // Both 0 and 100 are allowed. A missing list counts as empty.
    const isValid = Array.isArray(value) && value.every((each) => each >= 0 && each <= 100);
    if (isValid) return value;
    throw invalid(`invalid argument ${at}: invalid reward percentile`);
  }

  call(at: number): Call & { readonly gas: bigint | null } {
    const value = this.#required(at);
    if (typeof value !== 'object') throw invalid(`invalid argument ${at}: want an object`);
    const fields = value as Record<string, unknown>;
    const { from, to, data, input, gas } = fields;
    // Both names mean the same bytes, so both may be given if their text is identical.
    if (data != null && input != null && data !== input) {
      throw new RpcError('both "data" and "input" are set and not equal');
    }
    // These fields are checked for their form but not passed on, so they don't change the result
    // of the call.
    for (const name of ['gasPrice', 'maxFeePerGas', 'maxPriorityFeePerGas', 'nonce', 'chainId']) {
      if (fields[name] != null) quantityOf(fields[name], at);
    }
    if (to == null) throw new RpcError('sandbox: no contract can be created here');
    // An object with only `to` becomes a call from the zero address with no coins, no data and no
    // gas limit.
    return {
      from: addressOf(from ?? `0x${'0'.repeat(40)}`, at),
      to: addressOf(to, at),
      value: quantityOf(fields.value ?? '0x0', at),
      data: bytesOf(data ?? input ?? '0x', at),
      gas: gas == null ? null : quantityOf(gas, at),
    };
  }

  #required(at: number): unknown {
    const value = this.#list[at];
    // Only null and undefined count as missing, so false and 0 get through to the check of their
    // type.
    if (value == null) throw invalid(`missing value for required argument ${at}`);
    return value;
  }
}

const invalid = (message: string) => new RpcError(message, -32602);

/**
 * `digits` leaves out the prefix: an address has 40 digits and 42 characters.
 */
const isHexOf = (value: unknown, digits: number): value is Hex =>
  typeof value === 'string' && value.length === digits + 2 && /^0x[\da-f]*$/i.test(value);

function addressOf(value: unknown, at: number): Address {
  if (isHexOf(value, 40)) return addressKey(value);
  throw invalid(`invalid argument ${at}: want an address of 20 bytes`);
}

function bytesOf(value: unknown, at: number): Hex {
  // Digits must come in pairs: "0x" and "0xab" pass, "0xabc" doesn't.
  if (typeof value === 'string' && /^0x([\da-f]{2})*$/i.test(value)) return value as Hex;
  throw invalid(`invalid argument ${at}: want bytes as hex text with 0x prefix`);
}

function quantityOf(value: unknown, at: number): bigint {
  // "0x0" passes, but "0x", "0x00" and "0x01" don't. At most 64 digits keep the value within 256
  // bits.
  if (typeof value === 'string' && /^0x(0|[1-9a-f][\da-f]{0,63})$/i.test(value))
    return BigInt(value);
  throw invalid(
    `invalid argument ${at}: want a hex number with 0x prefix and without leading zeros`,
  );
}
