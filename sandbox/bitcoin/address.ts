import { address as codec } from 'bitcoinjs-lib';

/** The address formats of one coin: its bech32 prefix, if any, and its base58 version bytes. */
export type AddressForm = { readonly bech32?: string; readonly versions: readonly number[] };

export function isAddressOf({ bech32, versions }: AddressForm, text: string): boolean {
  try {
    if (!bech32 || !text.toLowerCase().startsWith(`${bech32}1`)) {
      return versions.includes(codec.fromBase58Check(text).version);
    }
    const { prefix, version, data } = codec.fromBech32(text);
    return prefix === bech32 && (version > 0 || data.length === 20 || data.length === 32);
  } catch {
    return false;
  }
}

const CASH_PREFIX = 'bitcoincash:';
const DIGITS = 'qpzry9x8gf2tvdw0s3jn54khce6mua7l';
const GENERATORS = [0x98f2bc8e61n, 0x79b76d99e2n, 0xf33e5fb3c4n, 0xae2eabe2a8n, 0x1e4f43e470n];

/** A Bitcoin Cash address without its prefix; null when the checksum or the form is wrong. */
export function parseCashAddress(text: string): string | null {
  const lower = text.toLowerCase();
  const bare = lower.startsWith(CASH_PREFIX) ? lower.slice(CASH_PREFIX.length) : lower;
  if (!/^[qp][02-9ac-hj-np-z]{41}$/.test(bare)) return null;
  const prefix = [...CASH_PREFIX].map((letter) => letter.charCodeAt(0) & 31);
  prefix[prefix.length - 1] = 0;
  const values = [...prefix, ...[...bare].map((letter) => DIGITS.indexOf(letter))];
  let sum = 1n;
  for (const value of values) {
    const top = sum >> 35n;
    sum = ((sum & 0x07ffffffffn) << 5n) ^ BigInt(value);
    for (const [bit, generator] of GENERATORS.entries()) {
      if ((top >> BigInt(bit)) & 1n) sum ^= generator;
    }
  }
  return sum === 1n ? bare : null;
}
