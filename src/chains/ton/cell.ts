import { bytesToHex, concatBytes } from '../../core/bytes.ts';
import { sha256 } from '../../core/digest/sha256.ts';
import { uintBytes } from '../../core/uint-bytes.ts';

/** A cell, TON's unit of data: up to 1023 bits, and references to up to 4 other cells. */
export type Cell = {
  /** The bits as text, with "0" or "1" for each. */
  readonly bits: string;
  readonly refs: readonly Cell[];
  /** Set if only the hash and depth of the cell are known, not its content. */
  readonly known?: { readonly hash: Uint8Array; readonly depth: number };
};

export const cell = (bits: string, ...refs: readonly Cell[]): Cell => ({ bits, refs });

export function uintBits(value: bigint | number, length: number): string {
  const bits = value.toString(2).padStart(length, '0');
  if (value < 0 || bits.length !== length) throw new RangeError(`${value} in ${length} bits`);
  return bits;
}

export const bytesBits = (bytes: Uint8Array): string =>
  uintBits(BigInt(`0x${bytesToHex(bytes)}`), 8 * bytes.length);

export const hashCell = (one: Cell): Uint8Array =>
  one.known?.hash ??
  sha256(
    concatBytes(
      describe(one),
      ...one.refs.map((ref) => uintBytes(depthOf(ref), 2)),
      ...one.refs.map(hashCell),
    ),
  );

const depthOf = ({ refs, known }: Cell): number =>
  known?.depth ?? (refs.length === 0 ? 0 : 1 + Math.max(...refs.map(depthOf)));

/** The header and data of a cell. If the bits don't fill the last byte, it is padded with a "1" and zeros. */
function describe({ bits, refs }: Cell): Uint8Array {
  const isFull = bits.length % 8 === 0;
  const closed = isFull ? bits : `${bits}1`.padEnd(8 * Math.ceil(bits.length / 8), '0');
  const size = closed.length / 8;
  const data = size === 0 ? new Uint8Array() : uintBytes(BigInt(`0b${closed}`), size);
  return concatBytes(Uint8Array.of(refs.length, isFull ? 2 * size : 2 * size - 1), data);
}

const MAGIC = Uint8Array.of(0xb5, 0xee, 0x9c, 0x72);

/** Serializes up to 255 cells as a "bag of cells" (BoC), the format for the network. */
export function serializeBoc(root: Cell): Uint8Array {
  const cells: Cell[] = [root];
  // Each cell comes after all cells that refer to it.
  const places = new Map<Cell, readonly number[]>();
  for (const one of cells) {
    places.set(
      one,
      one.refs.map((ref) => cells.push(ref) - 1),
    );
  }
  const body = concatBytes(
    ...cells.flatMap((one) => [describe(one), Uint8Array.from(places.get(one) ?? [])]),
  );
  const head = [uintBytes(1, 1), uintBytes(2, 1), uintBytes(cells.length, 1), uintBytes(1, 1)];
  return concatBytes(
    MAGIC,
    ...head,
    uintBytes(0, 1),
    uintBytes(body.length, 2),
    uintBytes(0, 1),
    body,
  );
}

/** Reads a bag of cells that `serializeBoc` has written. */
export function parseBoc(bytes: Uint8Array): Cell {
  const count = bytes[6] ?? 0;
  const found: { bits: string; places: Uint8Array }[] = [];
  let at = 12;
  for (let index = 0; index < count; index += 1) {
    const [refCount = 0, sizes = 0] = bytes.subarray(at);
    const size = Math.ceil(sizes / 2);
    const data = bytes.subarray(at + 2, at + 2 + size);
    const bits = size === 0 ? '' : bytesBits(data);
    const end = at + 2 + size + refCount;
    found.push({
      bits: sizes % 2 === 0 ? bits : bits.slice(0, bits.lastIndexOf('1')),
      places: bytes.subarray(end - refCount, end),
    });
    at = end;
  }
  const take = (index: number): Cell => {
    const one = found[index];
    if (!one) throw new Error('damaged bag of cells');
    return cell(one.bits, ...[...one.places].map(take));
  };
  return take(0);
}
