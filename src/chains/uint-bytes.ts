/** A whole number in so many bytes, the high one first. A number that doesn't fit would lose money. */
export function uintBytes(value: bigint | number, size: number): Uint8Array<ArrayBuffer> {
  const bytes = new Uint8Array(size);
  let rest = BigInt(value);
  for (let at = size - 1; at >= 0; at -= 1) {
    bytes[at] = Number(rest & 255n);
    rest >>= 8n;
  }
  if (rest !== 0n) throw new RangeError(`${value} doesn't fit into ${size} bytes`);
  return bytes;
}

export const uintBytesLowFirst = (value: bigint | number, size: number): Uint8Array<ArrayBuffer> =>
  uintBytes(value, size).reverse();
