import { concatBytes } from '../../core/bytes.ts';
import { sha512Hex } from '../../core/digest/sha512.ts';

/** The prefix "TXN" and a zero byte, for the hash of a signed transaction. */
const TRANSACTION_PREFIX = Uint8Array.of(0x54, 0x58, 0x4e, 0x00);

/** The transaction id: the first half of the digest. */
export function xrpTxHashHex(signedTransaction: Uint8Array): string {
  return sha512Hex(concatBytes(TRANSACTION_PREFIX, signedTransaction)).slice(0, 64);
}
