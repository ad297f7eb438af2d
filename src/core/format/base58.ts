import { base58 } from '@scure/base';

/** Encodes with Bitcoin's alphabet. Each leading zero byte becomes a "1". */
export const base58Encode = (bytes: Uint8Array): string => base58.encode(bytes);

/** Throws if the text has a character outside the alphabet. */
export const base58Decode = (text: string): Uint8Array => base58.decode(text);
