import { formatAmount } from '../../core/format/amount.ts';

/**
 * Converts an amount to plain digits, without superfluous zeros or an exponent. Null if it isn't an amount.
 */
export function toAmountString(value: unknown): string | null {
  const text = typeof value === 'number' ? String(value) : value;
  const parts = typeof text === 'string' ? NUMBER.exec(text) : null;
  if (!parts) return null;
  const [, whole = '', fraction = '', exponent = '0'] = parts;
  const digits = whole + fraction;
  if (digits === '') return null;
  const point = whole.length + Number(exponent);
  const left = digits.slice(0, Math.max(0, point)).padEnd(point, '0').replace(/^0+/, '') || '0';
  const right = (point < 0 ? '0'.repeat(-point) + digits : digits.slice(point)).replace(/0+$/, '');
  return right === '' ? left : `${left}.${right}`;
}

/** Rounds an amount in plain digits up to this number of decimals, so that nobody pays too little. */
export function roundUp(amount: string, decimals: number): string {
  const [whole = '0', fraction = ''] = amount.split('.');
  if (fraction.length <= decimals) return amount;
  const units = BigInt(whole + fraction.slice(0, decimals)) + 1n;
  return formatAmount(units, decimals);
}

const NUMBER = /^(\d*)(?:\.(\d*))?(?:e([+-]?\d{1,2}))?$/i;
