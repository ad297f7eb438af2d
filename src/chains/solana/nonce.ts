import { base58 } from '@scure/base';
import { asciiBytes, concatBytes } from '../../core/bytes.ts';
import { sha256 } from '../../core/digest/sha256.ts';
import { uintBytesLowFirst } from '../../core/uint-bytes.ts';
import { solKey } from './address.ts';
import { SOL_NONCE_SPACE } from './client.ts';
import {
  type SolInstruction,
  systemInstruction,
  transferInstruction,
  writeSolMessage,
} from './message.ts';
import { SYSTEM_PROGRAM } from './programs.ts';

const SYSVAR_RECENT_BLOCKHASHES = 'SysvarRecentB1ockHashes11111111111111111111';
const SYSVAR_RENT = 'SysvarRent111111111111111111111111111111111';
/** The numbers of the System program's instructions. */
const CREATE_WITH_SEED = 3;
const ADVANCE = 4;
const WITHDRAW = 5;
const INITIALIZE = 6;
const LONGEST_SEED = 32;

/** The length of the part before the message: the number of signatures, and one signature. */
const SIGNATURES_BYTES = 65;
/** The position of the account keys in a message. The blockhash, here the nonce, follows them. */
const KEYS_AT = 4;
const KEY_BYTES = 32;

type NonceOwner = {
  /** The account that pays, and that must sign to use the nonce. */
  readonly from: string;
  readonly nonceAccount: string;
  readonly lamports: bigint;
};

/** A transfer that stays valid until another transaction uses the nonce. */
export function buildSolNonceTransferMessage({
  from,
  nonceAccount,
  to,
  lamports,
  durableNonce,
}: NonceOwner & { readonly to: string; readonly durableNonce: string }) {
  return writeSolMessage({
    payer: from,
    writable: [nonceAccount, to],
    readOnly: [SYSVAR_RECENT_BLOCKHASHES, SYSTEM_PROGRAM],
    recentBlockhash: durableNonce,
    instructions: [
      systemInstruction(ADVANCE, [nonceAccount, SYSVAR_RECENT_BLOCKHASHES, from]),
      transferInstruction(from, to, lamports),
    ],
  });
}

/**
 * The nonce of a signed transaction. It tells whether the transaction can still be mined. Throws for a
 * transaction that doesn't begin with the use of a nonce.
 */
export function readSolNonce(signed: Uint8Array) {
  const message = signed.subarray(SIGNATURES_BYTES);
  const [signers, , , keyCount = 0] = message;
  const placeOf = (key: number) => KEYS_AT + key * KEY_BYTES;
  const readKey = (key: number) => base58.encode(message.slice(placeOf(key), placeOf(key + 1)));
  const [instructions = 0, program = 0, accounts, account = 0, , , , number] = message.subarray(
    placeOf(keyCount + 1),
  );
  const isAdvance = readKey(program) === SYSTEM_PROGRAM && accounts === 3 && number === ADVANCE;
  if (signed[0] !== 1 || signers !== 1 || instructions === 0 || !isAdvance) {
    throw new Error('no payment with a nonce');
  }
  return { nonceAccount: readKey(account), durableNonce: readKey(keyCount) };
}

/** Creates the account with the address from `solCreateWithSeed`, and stores a nonce in it. */
export function buildSolProvisionNonceMessage({
  from,
  nonceAccount,
  seed,
  lamports,
  recentBlockhash,
}: NonceOwner & { readonly seed: string; readonly recentBlockhash: string }) {
  const name = seedBytes(seed);
  const creation = systemInstruction(
    CREATE_WITH_SEED,
    [from, nonceAccount, from],
    solKey(from),
    uintBytesLowFirst(name.length, 8),
    name,
    uintBytesLowFirst(lamports, 8),
    uintBytesLowFirst(SOL_NONCE_SPACE, 8),
    solKey(SYSTEM_PROGRAM),
  );
  const start = systemInstruction(
    INITIALIZE,
    [nonceAccount, SYSVAR_RECENT_BLOCKHASHES, SYSVAR_RENT],
    solKey(from),
  );
  return writeNonceMessage(from, nonceAccount, recentBlockhash, creation, start);
}

/** Returns the lamports to the owner. An empty account is deleted. */
export function buildSolWithdrawNonceMessage({
  from,
  nonceAccount,
  lamports,
  recentBlockhash,
}: NonceOwner & { readonly recentBlockhash: string }) {
  const withdrawal = systemInstruction(
    WITHDRAW,
    [nonceAccount, from, SYSVAR_RECENT_BLOCKHASHES, SYSVAR_RENT, from],
    uintBytesLowFirst(lamports, 8),
  );
  return writeNonceMessage(from, nonceAccount, recentBlockhash, withdrawal);
}

/** The address of an account that is derived from a key and a seed text. */
export const solCreateWithSeed = (base: string, seed: string, owner: string): string =>
  base58.encode(sha256(concatBytes(solKey(base), seedBytes(seed), solKey(owner))));

const writeNonceMessage = (
  payer: string,
  nonceAccount: string,
  recentBlockhash: string,
  ...instructions: readonly SolInstruction[]
) =>
  writeSolMessage({
    payer,
    writable: [nonceAccount],
    readOnly: [SYSVAR_RECENT_BLOCKHASHES, SYSVAR_RENT, SYSTEM_PROGRAM],
    recentBlockhash,
    instructions,
  });

function seedBytes(seed: string): Uint8Array {
  if (seed.length > LONGEST_SEED) throw new Error('seed must be at most 32 bytes');
  return asciiBytes(seed);
}
