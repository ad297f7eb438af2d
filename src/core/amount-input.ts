import { en } from './text.ts';

/**
 * Turns the amount that the user typed into whole base units. The amount stays decimal text or a big
 * integer throughout: floating point would lose money. Forms show the texts of the errors.
 */
export function parseDecimalToBaseUnits(text: string | null | undefined, decimals: number): string {
  if (!Number.isInteger(decimals) || decimals < 0) {
    throw new Error(en('decimals must be a non-negative integer'));
  }
  const amount = (text ?? '').trim();
  if (amount === '' || amount === '.') throw new Error(en('empty amount'));
  if (amount.startsWith('-')) throw new Error(en('negative amount'));
  const parts = /^(\d*)(?:\.(\d*))?$/.exec(amount);
  if (!parts) throw new Error(en('non-numeric amount'));
  const [, whole = '', fraction = ''] = parts;
  if (fraction.length > decimals) throw new Error(en('too many decimal places for this token'));
  return BigInt(whole + fraction.padEnd(decimals, '0')).toString();
}

/** Like `parseDecimalToBaseUnits`, but gives "0" for invalid text, which `amountIsValid` then refuses. */
export function parseAmountInput(text: string | null | undefined, decimals: number): string {
  try {
    return parseDecimalToBaseUnits(text, decimals);
  } catch {
    return '0';
  }
}

/** Whether an amount is above 0 and within the balance, both in base units. A null balance sets no limit. */
export function amountIsValid(amount: string, balance: string | null): boolean {
  const isWhole = (text: string) => /^-?\d+$/.test(text);
  if (!isWhole(amount) || BigInt(amount) <= 0n) return false;
  return balance === null || (isWhole(balance) && BigInt(amount) <= BigInt(balance));
}
