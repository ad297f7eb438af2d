import { base58 } from '@scure/base';

/** In Bitcoin's alphabet; each zero byte in front is a "1". */
export const base58Encode = (bytes: Uint8Array): string => base58.encode(bytes);

/** Throws at a character outside the alphabet. */
export const base58Decode = (text: string): Uint8Array => base58.decode(text);
