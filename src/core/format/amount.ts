/** Converts base units to exact decimal text: no grouping, no exponent, no trailing zeros. */
export function formatAmount(base: string | bigint, decimals: number): string {
  const text = String(base);
  if (!/^-?\d+$/.test(text)) throw new RangeError(`amount: no whole base units: ${text}`);
  if (!Number.isInteger(decimals) || decimals < 0 || decimals > 255) {
    throw new RangeError(`amount: decimals out of range: ${decimals}`);
  }
  const value = BigInt(text);
  const digits = String(value < 0n ? -value : value).padStart(decimals + 1, '0');
  const point = digits.length - decimals;
  const fraction = digits.slice(point).replace(/0+$/, '');
  return `${value < 0n ? '-' : ''}${digits.slice(0, point)}${fraction && `.${fraction}`}`;
}
