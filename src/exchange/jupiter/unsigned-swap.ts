import { base58 } from '@scure/base';
import { b64decodeBytes } from '../../core/bytes.ts';
import { en } from '../../core/text.ts';
import { ExchangeError } from '../exchange-error.ts';

export type UnsignedSwap = {
  /** The part that is signed. */
  readonly message: Uint8Array<ArrayBuffer>;
  /** The accounts that the message names itself. Further ones can come from address lookup tables. */
  readonly keys: readonly string[];
  readonly instructions: readonly CompiledInstruction[];
};

/** Refers to accounts by their place in the transaction: first `keys`, then those of the lookup tables. */
export type CompiledInstruction = {
  readonly program: number;
  readonly accounts: readonly number[];
  readonly data: Uint8Array;
};

const SIGNATURE_BYTES = 64;
const KEY_BYTES = 32;
const BLOCKHASH_BYTES = 32;
/** This bit marks a versioned message. The other bits give the version. */
const VERSIONED = 0x80;

const UNREADABLE = en('The swap came in a form that this app does not sign.');

/** Reads a transaction. Throws unless this address is its only signer and pays its fee. */
export function readUnsignedSwap(base64: string, address: string): UnsignedSwap {
  const bytes = b64decodeBytes(base64);
  const message = bytes.slice(1 + SIGNATURE_BYTES);
  const headerAt = (message[0] ?? 0) & VERSIONED ? 1 : 0;
  const isKnownForm = headerAt === 0 || message[0] === VERSIONED;
  const signers = message[headerAt];
  // The number of keys fits one byte, because no transaction has room for 128 keys.
  const keyCount = message[headerAt + 3] ?? 0;
  const keysAt = headerAt + 4;
  const isWhole = message.length > keysAt + keyCount * KEY_BYTES;
  if (bytes[0] !== 1 || signers !== 1 || !isKnownForm || !isWhole) {
    throw new ExchangeError(UNREADABLE);
  }
  const keys = Array.from({ length: keyCount }, (_, at) =>
    base58.encode(message.slice(keysAt + at * KEY_BYTES, keysAt + (at + 1) * KEY_BYTES)),
  );
  if (keys[0] !== address) throw new ExchangeError(UNREADABLE);
  const instructionsAt = keysAt + keyCount * KEY_BYTES + BLOCKHASH_BYTES;
  return { message, keys, instructions: readInstructions(message, instructionsAt) };
}

function readInstructions(message: Uint8Array, startAt: number): readonly CompiledInstruction[] {
  let at = startAt;
  const readByte = (): number => {
    const byte = message[at++];
    if (byte === undefined) throw new ExchangeError(UNREADABLE);
    return byte;
  };
  /** A length has 7 bits in each byte, the lowest first. No transaction has room for a third byte. */
  const readLength = (): number => {
    const low = readByte();
    return low < 128 ? low : (low & 127) | (readByte() << 7);
  };
  const readBytes = (): Uint8Array => Uint8Array.from({ length: readLength() }, readByte);
  return Array.from({ length: readLength() }, () => ({
    program: readByte(),
    accounts: [...readBytes()],
    data: readBytes(),
  }));
}
