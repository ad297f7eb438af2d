import { bytesToHex, concatBytes, hexToBytes } from '../../core/bytes.ts';
import { sha256 } from '../../core/digest/sha256.ts';

/** The id of a signed transaction, which leaves its witnesses out. Throws for bytes that are none. */
export function utxoTransactionId(raw: string): string {
  const bytes = hexToBytes(raw);
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
  // After the version a zero, in place of the number of inputs, says that witnesses follow.
  const start = bytes[4] === 0 ? 6 : 4;
  let at = start;

  function readSize(): number {
    const first = view.getUint8(at);
    at += 1;
    if (first < 0xfd) return first;
    const size = first === 0xfd ? view.getUint16(at, true) : view.getUint32(at, true);
    at += first === 0xfd ? 2 : 4;
    return size;
  }

  /** A list whose items have a script between fields of fixed lengths. */
  function skipList(before: number, after: number): void {
    for (let left = readSize(); left > 0; left -= 1) {
      at += before;
      const scriptLength = readSize();
      at += scriptLength + after;
    }
  }

  skipList(36, 4);
  skipList(8, 0);
  const plain = concatBytes(bytes.slice(0, 4), bytes.slice(start, at), bytes.slice(-4));
  return bytesToHex(sha256(sha256(plain)).reverse());
}
