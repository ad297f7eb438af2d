import { asciiBytes, bytesToHex, equalBytes } from './bytes.ts';
import { hmacSha256 } from './digest/hmac.ts';
import { sha256 } from './digest/sha256.ts';

/** Returns the requested number of random bytes, at most 32. */
export type RandomSource = (byteCount: number) => Promise<Uint8Array>;

const TOKEN_BYTES = 20;
const CODE_LENGTH = 8;
/** Leaves out letters and digits that look alike, such as O and 0. */
const CODE_ALPHABET = 'ABCDEFGHJKMNPQRSTUVWXYZ23456789';

/** Creates the random id of an e-transfer's claim. The claim link carries it. */
export async function mintClaimToken(random: RandomSource): Promise<string> {
  return `st_${await randomHexFrom(random, TOKEN_BYTES)}`;
}

/** Creates the code that opens a claim. The recipient gets it separately from the claim link. */
export async function mintClaimCode(random: RandomSource): Promise<string> {
  const bytes = await random(CODE_LENGTH);
  return Array.from(bytes, (byte) => CODE_ALPHABET[byte % CODE_ALPHABET.length]).join('');
}

export async function randomHexFrom(random: RandomSource, byteCount: number): Promise<string> {
  return bytesToHex(await random(byteCount));
}

export function normalizeCode(text: string): string {
  return text.toUpperCase().replace(/[^A-Z2-9]/g, '');
}

/** The claim code as users see and type it: two groups of four characters. */
export function formatCode(text: string): string {
  const code = normalizeCode(text);
  return code.length === CODE_LENGTH ? `${code.slice(0, 4)}-${code.slice(4)}` : code;
}

/** The HMAC that proves that the recipient knows the claim code. It also binds the payment to one address. */
export function claimMac(token: string, code: string, destination: string): string {
  const key = sha256(asciiBytes(token + normalizeCode(code)));
  return bytesToHex(hmacSha256(key, asciiBytes(destination.toLowerCase() + token)));
}

export function claimMacMatches(
  token: string,
  code: string,
  destination: string,
  mac: string | null | undefined,
): boolean {
  if (typeof mac !== 'string' || !/^[0-9a-f]{64}$/.test(mac)) return false;
  return equalBytes(asciiBytes(mac), asciiBytes(claimMac(token, code, destination)));
}
