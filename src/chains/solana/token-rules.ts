/** What the newer token program calls its rules. */
export const TRANSFER_FEE = 1;
export const SCALED = 25;

/**
 * One of the rules that a token has, without its kind and its length, which it begins with. Undefined for a
 * token that hasn't this one, null for one that is cut off.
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
