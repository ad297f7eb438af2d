import { base58 } from '@scure/base';

const KEY_BYTES = 32;
/** The maximum length of a key in base58. Longer texts would take long to decode. */
const MOST_LETTERS = 44;

export const isValidSolAddress = (text: string): boolean => readKey(text) !== null;

/** Decodes an address or a blockhash. */
export function solKey(text: string): Uint8Array {
  const key = readKey(text);
  if (!key) throw new Error('bad Solana key');
  return key;
}

function readKey(text: string): Uint8Array | null {
  if (text.length > MOST_LETTERS) return null;
  try {
    const key = base58.decode(text);
    return key.length === KEY_BYTES ? key : null;
  } catch {
    return null;
  }
}
