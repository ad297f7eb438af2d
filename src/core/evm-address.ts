import { asciiBytes, bytesToHex, normHex } from './bytes.ts';
import { keccak256 } from './digest/keccak256.ts';

/** Accepts an address in lower case, in upper case, or with a correct checksum (EIP-55). */
export function isValidEvmAddress(text: string): boolean {
  const address = text.trim();
  if (!/^0x[0-9a-fA-F]{40}$/.test(address)) return false;
  const digits = address.slice(2);
  if (digits === digits.toLowerCase() || digits === digits.toUpperCase()) return true;
  return address === toChecksumAddress(address);
}

/** The address with its EIP-55 checksum. Takes any casing, with or without "0x". */
export function toChecksumAddress(text: string): string {
  const digits = normHex(text.trim());
  if (!/^[0-9a-f]{40}$/.test(digits)) throw new Error('not an evm address');
  const hash = bytesToHex(keccak256(asciiBytes(digits)));
  const cased = digits.replace(/[a-f]/g, (letter, at: number) =>
    hash.charAt(at) >= '8' ? letter.toUpperCase() : letter,
  );
  return `0x${cased}`;
}
