import { base58 } from '@scure/base';
import { asciiBytes, concatBytes } from '../../core/bytes.ts';
import { sha256 } from '../../core/digest/sha256.ts';
import { solKey } from './address.ts';
import { ATA_PROGRAM } from './programs.ts';

const P = 2n ** 255n - 19n;
/** The curve constant d = -121665/121666. */
const D = 37095705934669439343138083508754565189542113879843219016388785533085940283555n;
const MARK = asciiBytes('ProgramDerivedAddress');
const LONGEST_SEED = 32;

/** The address of an owner's account for a token. */
export const associatedTokenAddress = (owner: string, mint: string, tokenProgram: string): string =>
  findProgramAddress(ATA_PROGRAM, [owner, tokenProgram, mint].map(solKey)).address;

/** An address that isn't on the curve, so it has no private key, and only the program controls it. */
export function findProgramAddress(program: string, seeds: readonly Uint8Array[]) {
  if (seeds.some(({ length }) => length > LONGEST_SEED)) throw new Error('seed too long');
  for (let bump = 255; bump >= 0; bump -= 1) {
    const key = sha256(concatBytes(...seeds, Uint8Array.of(bump), solKey(program), MARK));
    if (!isOnCurve(key)) return { address: base58.encode(key), bump };
  }
  throw new Error('unable to find a viable PDA');
}

/** True if the bytes are a point on Ed25519. For that, x² = (y² - 1) / (dy² + 1) must be a square. */
function isOnCurve(key: Uint8Array): boolean {
  let y = 0n;
  for (const byte of key.toReversed()) y = (y << 8n) | BigInt(byte);
  y &= 2n ** 255n - 1n;
  const y2 = (y * y) % P;
  return y < P && isSquare(((y2 - 1n) * (D * y2 + 1n)) % P);
}

/** Computes the Jacobi symbol of a number and P. This is several times as fast as exponentiation. */
function isSquare(number: bigint): boolean {
  let [a, n] = [number < 0n ? number + P : number, P];
  let isPlus = true;
  while (a !== 0n) {
    while ((a & 1n) === 0n) {
      a >>= 1n;
      if ((n & 7n) === 3n || (n & 7n) === 5n) isPlus = !isPlus;
    }
    if ((a & 3n) === 3n && (n & 3n) === 3n) isPlus = !isPlus;
    [a, n] = [n % a, a];
  }
  return n === 1n && isPlus;
}
