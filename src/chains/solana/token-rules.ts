/** The type numbers of Token-2022 extensions. */
export const TRANSFER_FEE = 1;
export const SCALED = 25;

/**
 * Finds an extension of a token, and returns its data without the type and length. Undefined if the token
 * doesn't have it, null if the data is incomplete.
 */
export function findRule(rules: Uint8Array, kind: number): DataView | null | undefined {
  const view = new DataView(rules.buffer, rules.byteOffset, rules.byteLength);
  for (let at = 0; at + 4 <= rules.length; at += 4 + view.getUint16(at + 2, true)) {
    if (view.getUint16(at, true) !== kind) continue;
    const length = view.getUint16(at + 2, true);
    return at + 4 + length <= rules.length
      ? new DataView(rules.buffer, rules.byteOffset + at + 4, length)
      : null;
  }
  return undefined;
}
