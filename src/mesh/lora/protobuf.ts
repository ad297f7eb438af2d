const VARINT = 0;
const FIXED64 = 1;
const BYTES = 2;
const START_GROUP = 3;
const END_GROUP = 4;
const FIXED32 = 5;

/**
 * The values that the app reads take at most 5 bytes. Only negative numbers take 10, and those are skipped.
 */
const VALUE_BYTES = 5;
const LONGEST_VARINT = 10;

type Tag = { readonly field: number; readonly wire: number };

/** Reads Protocol Buffers. Its methods return null or false if the data is damaged. */
export class PbReader {
  readonly #bytes: Uint8Array;
  #at = 0;

  constructor(bytes: Uint8Array) {
    this.#bytes = bytes;
  }

  get eof(): boolean {
    return this.#at === this.#bytes.length;
  }

  varint(): number | null {
    let value = 0;
    for (let place = 0; place < LONGEST_VARINT && !this.eof; place += 1) {
      const byte = this.#next();
      // A bit shift would cut the value off at 32 bits.
      value += (byte & 127) * 2 ** (7 * place);
      if (byte < 128) return place < VALUE_BYTES ? value : null;
    }
    return null;
  }

  fixed32(): number | null {
    const bytes = this.#take(4);
    return bytes && new DataView(bytes.buffer, bytes.byteOffset).getUint32(0, true);
  }

  bytes(): Uint8Array | null {
    const length = this.varint();
    return length === null ? null : this.#take(length);
  }

  tag(): Tag | null {
    const value = this.varint();
    if (value === null) return null;
    const wire = value % 8;
    return wire === START_GROUP || wire === END_GROUP
      ? null
      : { field: Math.floor(value / 8), wire };
  }

  skip(wire: number): boolean {
    if (wire === VARINT) return this.#skipVarint();
    if (wire === FIXED64) return this.#take(8) !== null;
    if (wire === BYTES) return this.bytes() !== null;
    return wire === FIXED32 && this.#take(4) !== null;
  }

  #skipVarint(): boolean {
    for (let place = 0; place < LONGEST_VARINT && !this.eof; place += 1) {
      if (this.#next() < 128) return true;
    }
    return false;
  }

  #next(): number {
    this.#at += 1;
    return this.#bytes[this.#at - 1] as number;
  }

  #take(length: number): Uint8Array | null {
    if (length > this.#bytes.length - this.#at) return null;
    this.#at += length;
    return this.#bytes.subarray(this.#at - length, this.#at);
  }
}

/** Writes Protocol Buffers. It takes numbers as unsigned 32-bit integers. */
export class PbWriter {
  readonly #bytes: number[] = [];

  varint(value: number): this {
    let rest = value >>> 0;
    while (rest > 127) {
      this.#bytes.push((rest & 127) | 128);
      rest >>>= 7;
    }
    this.#bytes.push(rest);
    return this;
  }

  tag(field: number, wire: number): this {
    return this.varint(field * 8 + wire);
  }

  varintField(field: number, value: number): this {
    return this.tag(field, VARINT).varint(value);
  }

  fixed32Field(field: number, value: number): this {
    this.tag(field, FIXED32);
    for (const shift of [0, 8, 16, 24]) this.#bytes.push((value >>> shift) & 255);
    return this;
  }

  bytesField(field: number, bytes: Uint8Array): this {
    this.tag(field, BYTES).varint(bytes.length);
    for (const byte of bytes) this.#bytes.push(byte);
    return this;
  }

  finish(): Uint8Array<ArrayBuffer> {
    return Uint8Array.from(this.#bytes);
  }
}

type Kind = 'varint' | 'fixed32' | 'bytes';
type Fields = Readonly<Record<string, readonly [field: number, kind: Kind]>>;
type Values<Of extends Fields> = {
  readonly [Name in keyof Of]?: Of[Name][1] extends 'bytes' ? Uint8Array : number;
};

const WIRES: Readonly<Record<Kind, number>> = { varint: VARINT, fixed32: FIXED32, bytes: BYTES };

/**
 * Reads the named fields of a message; null if the message is damaged. If a field occurs several times, the
 * last one counts. A number that is cut off is left out. With `isFirstOnly`, reading stops after the first
 * named field.
 */
export function readFields<Of extends Fields>(
  bytes: Uint8Array,
  fields: Of,
  isFirstOnly = false,
): Values<Of> | null {
  const reader = new PbReader(bytes);
  const values: Record<string, number | Uint8Array> = {};
  while (!reader.eof) {
    const tag = reader.tag();
    if (!tag) return null;
    const wanted = Object.entries(fields).find(
      ([, [field, kind]]) => field === tag.field && WIRES[kind] === tag.wire,
    );
    if (!wanted) {
      if (!reader.skip(tag.wire)) return null;
      continue;
    }
    const [name, [, kind]] = wanted;
    const value = reader[kind]();
    if (value !== null) values[name] = value;
    else if (kind === 'bytes' || isFirstOnly) return null;
    if (isFirstOnly) break;
  }
  return values as Values<Of>;
}
