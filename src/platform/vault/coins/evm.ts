/*
 * Turns requests given as text into secp256k1 signatures for EVM chains, and derives account
 * addresses. The three signing functions each build an exact byte string, hash it with Keccak-256
 * and pass the digest to `signRecoverable`, and their results are 0x hex. The fields of a
 * transaction are checked before that, so a refused request throws before the private key is used.
 * Numbers travel as bigint, because `encodeRlp` writes those without leading zeros.
 */
import { secp256k1 } from '@noble/curves/secp256k1.js';
import { keccak_256 } from '@noble/hashes/sha3.js';
import { bytesToHex, concatBytes, utf8ToBytes } from '@noble/hashes/utils.js';
import { signRecoverable } from './ecdsa.ts';
import { isRecord, readHex, readJson, refuse } from './input.ts';
import type { KeyPair } from './keyring.ts';
import { encodeRlp } from './rlp.ts';
import { encodeTypedData } from './typed-data.ts';

/** The signed raw transaction: EIP-1559 if the request has `maxFeePerGas`, else EIP-155. */
export function signEvmTransaction(txJson: string, chainId: number, pair: KeyPair): string {
  const tx = readJson(txJson, 'the transaction');
  if (!isRecord(tx)) return refuse('the transaction is not an object');
  // Both sides are lower-cased, so the case of the checksum doesn't matter. A missing `from`
  // becomes the text "undefined", which never matches.
  if (String(tx.from).toLowerCase() !== evmAddress(pair.publicKey).toLowerCase()) {
    refuse("the sender is not this wallet's address");
  }
  const chain = readQuantity(chainId, 'chainId');
  // A signature for chain 0 would be valid on every chain (replay attack).
  if (chain === 0n) refuse('chainId is invalid');
  const nonce = readQuantity(tx.nonce, 'nonce');
  const gas = readQuantity(tx.gas ?? tx.gasLimit, 'gas');
  const value = readQuantity(tx.value ?? 0, 'value');
  const data = readHex(tx.data ?? '0x', 'data');
  const to = readRecipient(tx.to, data);

  if (tx.maxFeePerGas === undefined || tx.maxFeePerGas === null) {
    const fields = [nonce, readQuantity(tx.gasPrice, 'gasPrice'), gas, to, value, data];
    // The signed list ends with the chain and two zeros, and the sent list has v, r and s in their
    // place. On chain 1, v is 1 * 2 + 35 = 37, or 38 with odd parity.
    const payload = encodeRlp([...fields, chain, 0n, 0n]);
    const signature = signFields(payload, pair.privateKey, chain * 2n + 35n);
    return toHex(encodeRlp([...fields, ...signature]));
  }
  const cap = readQuantity(tx.maxFeePerGas, 'maxFeePerGas');
  const tip = readQuantity(tx.maxPriorityFeePerGas ?? 0, 'maxPriorityFeePerGas');
  if (tip > cap) refuse('maxPriorityFeePerGas exceeds maxFeePerGas');
  const type = Uint8Array.of(2);
  // The type byte stays outside this list, both in the signed bytes and in the result. The empty
  // list at the end is an access list without entries.
  const fields = [chain, nonce, tip, cap, gas, to, value, data, []];
  const payload = concatBytes(type, encodeRlp(fields));
  // The chain is already a field, so v is the bare parity, 0 or 1.
  const signature = signFields(payload, pair.privateKey, 0n);
  return toHex(concatBytes(type, encodeRlp([...fields, ...signature])));
}

/** EIP-191. Pages send bytes as hex text, so a text that is wholly 0x hex is signed as its bytes. */
export function signPersonalMessage(text: string, privateKey: Uint8Array): string {
  // Digits must come in pairs: "0x123" is signed as text, but "0x" alone as an empty message.
  const isHex = /^0x([0-9a-f]{2})*$/i.test(text);
  const message = isHex ? readHex(text, 'the message') : utf8ToBytes(text);
  // The length counts bytes, not characters, so "0x6869" counts as 2.
  const prefix = utf8ToBytes(`\x19Ethereum Signed Message:\n${message.length}`);
  return toHex(signRecoverable(keccak_256(concatBytes(prefix, message)), privateKey));
}

/** EIP-712, version 4. */
export const signTypedData = (json: string, privateKey: Uint8Array): string =>
  toHex(signRecoverable(keccak_256(encodeTypedData(json)), privateKey));

/** The address of a compressed public key, with the checksum of EIP-55. */
export function evmAddress(publicKey: Uint8Array): string {
  return toChecksumAddress(bytesToHex(evmAccount(publicKey)));
}

export function evmAccount(publicKey: Uint8Array): Uint8Array {
  const point = secp256k1.Point.fromBytes(publicKey).toBytes(false);
  // The first of the 65 uncompressed bytes only marks the format and isn't hashed. The account is
  // the last 20 of the 32 hash bytes.
  return keccak_256(point.subarray(1)).subarray(12);
}

function toChecksumAddress(digits: string): string {
  const lower = digits.toLowerCase();
  // The hash covers the lower-case digits as text, not the 20 bytes they stand for. Its digit at
  // each position decides the case of the letter there.
  const hash = bytesToHex(keccak_256(utf8ToBytes(lower)));
  const isUpper = (at: number) => Number.parseInt(hash.charAt(at), 16) >= 8;
  return `0x${lower.replace(/./g, (digit, at) => (isUpper(at) ? digit.toUpperCase() : digit))}`;
}

function readRecipient(to: unknown, data: Uint8Array): Uint8Array {
  if (to === undefined || to === null) {
    // Without a recipient, the data creates a contract. Without data as well, the money would be lost.
    return data.length > 0 ? new Uint8Array() : refuse('the recipient is missing');
  }
  const account = readHex(to, 'the recipient', 20);
  const digits = String(to).slice(-40);
  // An address in a single case carries no checksum, so only mixed case is verified.
  const hasChecksum = /[a-f]/.test(digits) && /[A-F]/.test(digits);
  if (hasChecksum && toChecksumAddress(digits) !== `0x${digits}`) {
    refuse("invalid address, the recipient's checksum is wrong");
  }
  return account;
}

function readQuantity(value: unknown, name: string): bigint {
  if (value === undefined || value === null) return refuse(`${name} is missing`);
  // The pattern keeps out empty text, which `BigInt` would read as 0. A JSON number above 2^53 - 1
  // may already be rounded, so larger amounts must come as text.
  const isText = typeof value === 'string' && /^(0x[0-9a-f]{1,64}|\d{1,78})$/i.test(value);
  const isNumber = typeof value === 'number' && Number.isSafeInteger(value) && value >= 0;
  return isText || isNumber ? BigInt(value) : refuse(`${name} is invalid`);
}

/** The last fields of a transaction: v (its first value plus the parity), r and s. */
function signFields(payload: Uint8Array, privateKey: Uint8Array, firstV: bigint): bigint[] {
  const signature = signRecoverable(keccak_256(payload), privateKey);
  const r = BigInt(toHex(signature.subarray(0, 32)));
  const s = BigInt(toHex(signature.subarray(32, 64)));
  return [firstV + (signature[64] === 28 ? 1n : 0n), r, s];
}

const toHex = (bytes: Uint8Array): string => `0x${bytesToHex(bytes)}`;
