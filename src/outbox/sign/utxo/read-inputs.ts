import { bytesToHex, hexToBytes } from '../../../core/bytes.ts';
import type { Outpoint } from '../../entry.ts';

/** What a signed transaction spends, by its bytes alone. */
export function readInputs(raw: string): readonly Outpoint[] {
  const bytes = hexToBytes(raw);
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
  // After the version a zero, in place of the number of inputs, says that witnesses follow.
  let at = bytes[4] === 0 ? 6 : 4;

  function readSize(): number {
    const first = view.getUint8(at);
    at += 1;
    if (first < 0xfd) return first;
    const size = first === 0xfd ? view.getUint16(at, true) : view.getUint32(at, true);
    at += first === 0xfd ? 2 : 4;
    return size;
  }

  return Array.from({ length: readSize() }, () => {
    const txid = bytesToHex(bytes.slice(at, at + 32).reverse());
    const vout = view.getUint32(at + 32, true);
    at += 36;
    const scriptLength = readSize();
    at += scriptLength + 4;
    return { txid, vout };
  });
}
