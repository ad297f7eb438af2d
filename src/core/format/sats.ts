/** The value of one unit of an invoice's amount, by its suffix, in tenths of a millisatoshi (BOLT #11). */
const UNITS: Readonly<Record<string, number>> = { m: 1e9, u: 1e6, n: 1e3, p: 1 };

/**
 * The amount of a main network invoice in millisatoshis, read from its first characters without decoding the
 * rest. Null if the payer chooses the amount.
 */
export function bolt11AmountMsat(invoice: string): number | null {
  const separator = invoice.lastIndexOf('1');
  if (separator <= 4 || separator > 20) return null;
  const [, digits, unit = ''] = /^lnbc(\d+)([munp])$/.exec(invoice.slice(0, separator)) ?? [];
  const amount = Number(digits) * (UNITS[unit] ?? 0);
  return amount > 0 ? Math.round(amount / 10) : null;
}

/** Formats satoshis with at most one decimal place: "1,234.6". */
export function satsLabel(msat: number): string {
  const isWhole = msat % 1000 === 0;
  const text = isWhole ? String(msat / 1000) : (Math.round(msat / 100) / 10).toFixed(1);
  return text.replace(/\B(?=(\d{3})+(?!\d))/g, ',');
}
