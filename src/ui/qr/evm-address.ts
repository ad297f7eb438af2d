/*
 * Checks an EVM address: first its form, then the checksum that is hidden in the case of its
 * letters.
 */
import { asciiBytes, bytesToHex } from '../../core/bytes.ts';
import { keccak256 } from '../../core/digest/keccak256.ts';

export function isValidEvmAddress(text: string): boolean {
  const digits = /^0x([0-9a-fA-F]{40})$/.exec(text.trim())?.[1];
  if (!digits) return false;
  const lower = digits.toLowerCase();
  // Digits of a single case carry no checksum, so the form alone is enough.
  if (digits === lower || digits === digits.toUpperCase()) return true;
  const hash = bytesToHex(keccak256(asciiBytes(lower)));
  // A letter must be a capital exactly where the hash has a hex digit of 8 or more.
  return Array.from(lower).every(
    (digit, at) => digits[at] === (hash[at]! >= '8' ? digit.toUpperCase() : digit),
  );
}
