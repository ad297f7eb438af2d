/**
 * Encodes a whole number in big-endian order. Throws if it doesn't fit, because a cut amount would lose
 * money.
 */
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
