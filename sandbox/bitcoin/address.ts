import { address as codec } from 'bitcoinjs-lib';

/**
 * How a coin writes addresses: the bech32 prefix, if any, and the base58 version bytes for keys and
 * scripts.
 */
export type AddressForm = {
  readonly bech32?: string;
  readonly versions: readonly [keyHash: number, scriptHash: number];
  /** Bitcoin Cash also has addresses of its own form (CashAddr). */
  readonly isCash?: boolean;
};

/** The output script that pays to an address, in hex; null if the address isn't valid for this coin. */
export function scriptOf(form: AddressForm, text: string): string | null {
  const { bech32, versions, isCash = false } = form;
  try {
    if (isCash && !/^[13]/.test(text)) return cashScript(text);
    if (bech32 && text.toLowerCase().startsWith(`${bech32}1`)) {
      const { prefix, version, data } = codec.fromBech32(text);
      const isKnown = version > 0 || data.length === 20 || data.length === 32;
      return prefix === bech32 && isKnown ? witnessScript(version, data) : null;
    }
    const { version, hash } = codec.fromBase58Check(text);
    if (version === versions[0]) return `76a914${hex(hash)}88ac`;
    return version === versions[1] ? `a914${hex(hash)}87` : null;
  } catch {
    return null;
  }
}

/** The address of an output script; the script itself if it has none. */
export function addressOf(form: AddressForm, script: string): string {
  const { bech32 = '', versions, isCash = false } = form;
  const [, keyHash, scriptHash] = /^(?:76a914(.{40})88ac|a914(.{40})87)$/.exec(script) ?? [];
  const hash = bytes(keyHash ?? scriptHash ?? '');
  if (hash.length > 0) {
    const type = keyHash ? 0 : 1;
    return isCash ? encodeCash(type, hash) : codec.toBase58Check(hash, versions[type]);
  }
  const [, version, program] = /^(00|5[1-9a-f]|60)(?:14|20)(.+)$/.exec(script) ?? [];
  if (!version || !program) return script;
  return codec.toBech32(bytes(program), Math.max(Number.parseInt(version, 16) - 0x50, 0), bech32);
}

const hex = (data: Uint8Array) => Buffer.from(data).toString('hex');
const bytes = (text: string) => Uint8Array.from(Buffer.from(text, 'hex'));

const witnessScript = (version: number, data: Uint8Array) =>
  hex(Uint8Array.of(version && 0x50 + version, data.length, ...data));

const CASH_PREFIX = 'bitcoincash:';
const DIGITS = 'qpzry9x8gf2tvdw0s3jn54khce6mua7l';
const GENERATORS = [0x98f2bc8e61n, 0x79b76d99e2n, 0xf33e5fb3c4n, 0xae2eabe2a8n, 0x1e4f43e470n];

/** Reads a CashAddr address with or without its prefix. Only hashes of 20 bytes are supported. */
function cashScript(text: string): string | null {
  const lower = text.toLowerCase();
  const bare = lower.startsWith(CASH_PREFIX) ? lower.slice(CASH_PREFIX.length) : lower;
  if (!/^[qp][02-9ac-hj-np-z]{41}$/.test(bare)) return null;
  const values = [...bare].map((letter) => DIGITS.indexOf(letter));
  if (sumOf(values) !== 1n) return null;
  const bits = values.map((value) => value.toString(2).padStart(5, '0')).join('');
  const hash = BigInt(`0b${bits.slice(8, 168)}`)
    .toString(16)
    .padStart(40, '0');
  return bare.startsWith('q') ? `76a914${hash}88ac` : `a914${hash}87`;
}

function encodeCash(type: number, hash: Uint8Array): string {
  const bits = [type << 3, ...hash].map((byte) => byte.toString(2).padStart(8, '0')).join('');
  const values = (bits.padEnd(170, '0').match(/.{5}/g) ?? []).map((five) => Number(`0b${five}`));
  const sum = (sumOf([...values, 0, 0, 0, 0, 0, 0, 0, 0]) ^ 1n).toString(2).padStart(40, '0');
  const checksum = (sum.match(/.{5}/g) ?? []).map((five) => Number(`0b${five}`));
  return [...values, ...checksum].map((value) => DIGITS[value]).join('');
}

/** The checksum of a CashAddr address; 1 if it is valid. */
function sumOf(values: readonly number[]): bigint {
  const prefix = [...CASH_PREFIX].map((letter) => letter.charCodeAt(0) & 31);
  prefix[prefix.length - 1] = 0;
  let sum = 1n;
  for (const value of [...prefix, ...values]) {
    const top = sum >> 35n;
    sum = ((sum & 0x07ffffffffn) << 5n) ^ BigInt(value);
    for (const [bit, generator] of GENERATORS.entries()) {
      if ((top >> BigInt(bit)) & 1n) sum ^= generator;
    }
  }
  return sum;
}
