import { bytesToHex, concatBytes, hexToBytes } from '../../core/bytes.ts';
import { sha256 } from '../../core/digest/sha256.ts';
import type { Outpoint } from './answers.ts';

/** The facts that a signed transaction contains. */
type ReadTransaction = {
  readonly txid: string;
  /** The outputs that the transaction spends. */
  readonly inputs: readonly Outpoint[];
  /** The value of each of its outputs, in base units. */
  readonly values: readonly bigint[];
};

/** Throws if the bytes aren't a transaction of the Bitcoin family. */
export function readUtxoTransaction(raw: string): ReadTransaction {
  const bytes = hexToBytes(raw);
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
  // A zero after the version, in place of the number of inputs, means that the transaction has witnesses.
  const hasWitness = bytes[4] === 0;
  const start = hasWitness ? 6 : 4;
  let at = start;

  function readSize(): number {
    const first = view.getUint8(at);
    at += 1;
    if (first < 0xfd) return first;
    const size = first === 0xfd ? view.getUint16(at, true) : view.getUint32(at, true);
    at += first === 0xfd ? 2 : 4;
    return size;
  }

  function skipScript(): void {
    const length = readSize();
    at += length;
  }

  const inputs: Outpoint[] = [];
  for (let left = readSize(); left > 0; left -= 1) {
    const vout = view.getUint32(at + 32, true);
    inputs.push({ txid: bytesToHex(bytes.slice(at, at + 32).reverse()), vout });
    at += 36;
    skipScript();
    at += 4;
  }
  const values: bigint[] = [];
  for (let left = readSize(); left > 0; left -= 1) {
    values.push(view.getBigUint64(at, true));
    at += 8;
    skipScript();
  }
  const end = at;
  for (const _ of hasWitness ? inputs : []) {
    for (let left = readSize(); left > 0; left -= 1) skipScript();
  }
  if (inputs.length === 0 || at + 4 !== bytes.length) throw new Error('no transaction');

  // The transaction id is the hash without the witnesses.
  const plain = concatBytes(bytes.slice(0, 4), bytes.slice(start, end), bytes.slice(-4));
  return { txid: bytesToHex(sha256(sha256(plain)).reverse()), inputs, values };
}
