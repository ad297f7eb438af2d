import { concatBytes, hexToBytes, normHex } from '../../core/bytes.ts';
import { uintBytesLowFirst } from '../../core/uint-bytes.ts';
import { solKey } from './address.ts';
import { SYSTEM_PROGRAM } from './programs.ts';

/** The number of the System program's transfer instruction. */
const TRANSFER = 2;
const SIGNATURE_BYTES = 64;

export type SolInstruction = {
  readonly program: string;
  readonly accounts: readonly string[];
  readonly data: Uint8Array;
};

type SolMessage = {
  /** The account that signs and pays the fee. */
  readonly payer: string;
  readonly writable: readonly string[];
  readonly readOnly: readonly string[];
  readonly recentBlockhash: string;
  readonly instructions: readonly SolInstruction[];
};

/** A message with one signer, in the legacy format. Each account is listed only once. */
export function writeSolMessage(message: SolMessage): Uint8Array<ArrayBuffer> {
  const { payer, writable, readOnly, recentBlockhash, instructions } = message;
  const changed = new Set([payer, ...writable]);
  const keys = [...new Set([...changed, ...readOnly])];
  const places = (accounts: readonly string[]) =>
    Uint8Array.from(accounts, (account) => keys.indexOf(account));
  return concatBytes(
    Uint8Array.of(1, 0, keys.length - changed.size),
    shortvecEncode(keys.length),
    ...keys.map(solKey),
    solKey(recentBlockhash),
    shortvecEncode(instructions.length),
    ...instructions.flatMap(({ program, accounts, data }) => [
      places([program]),
      ...withLength(places(accounts)),
      ...withLength(data),
    ]),
  );
}

type SolTransfer = {
  readonly from: string;
  readonly to: string;
  readonly lamports: bigint;
  readonly recentBlockhash: string;
};

export const buildSolTransferMessage = ({ from, to, lamports, recentBlockhash }: SolTransfer) =>
  writeSolMessage({
    payer: from,
    writable: [to],
    readOnly: [SYSTEM_PROGRAM],
    recentBlockhash,
    instructions: [transferInstruction(from, to, lamports)],
  });

export const transferInstruction = (from: string, to: string, lamports: bigint): SolInstruction =>
  systemInstruction(TRANSFER, [from, to], uintBytesLowFirst(lamports, 8));

export const systemInstruction = (
  number: number,
  accounts: readonly string[],
  ...data: readonly Uint8Array[]
): SolInstruction => ({
  program: SYSTEM_PROGRAM,
  accounts,
  data: concatBytes(uintBytesLowFirst(number, 4), ...data),
});

/** The transaction for the network: the signature (given in hex) and the message. */
export function assembleSignedTx(message: Uint8Array, signature: string): Uint8Array<ArrayBuffer> {
  const bytes = hexToBytes(normHex(signature));
  if (bytes.length !== SIGNATURE_BYTES) throw new Error('signature must be 64 bytes');
  return concatBytes(shortvecEncode(1), bytes, message);
}

/** Encodes a length in as few bytes as possible, with 7 bits in each, the lowest first. */
export function shortvecEncode(length: number): Uint8Array {
  const bytes: number[] = [];
  let rest = length;
  for (; rest > 127; rest >>= 7) bytes.push((rest & 127) | 128);
  return Uint8Array.of(...bytes, rest);
}

const withLength = (bytes: Uint8Array) => [shortvecEncode(bytes.length), bytes];
